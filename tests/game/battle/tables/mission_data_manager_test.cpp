/*
 * Checks the tables of missions, levels and waves, which are read together from six texts that
 * refer to each other by number. Cells that leave something open are drawn at random, so one test
 * reads the same sheet many times and gathers what comes up. What was drawn has to stay the same
 * when it is asked for again. The last test turns the ids of spoils into names by way of two more
 * tables.
 */
#include "game/battle/tables/mission_data_manager.h"

#include <set>

#include "engine/services/random.h"
#include "game/battle/tables/element_data_manager.h"
#include "game/battle/tables/enemy_data_manager.h"
#include "tests/game/tables.h"
#include "ui/texts/common_text_manager.h"

class MissionTables : public TablesTest {
protected:
    MissionTables() { ReadSample<EnemyDataManager>("enemies"); }

    // Level 12 leaves its second mission open with an x. Level 3 has no icons, no usable coin or
    // amount, and no waves of its own.
    std::vector<std::string> sheet{
        "h\n7001,7,a,2\n12003,x,b,x\n",
        "h\n1,Foot",
        "h\n2,1,second,Tower,11\n1,1,first,,1",
        "h\n12,2,,floor,7001,x,12003,3/x/5,4,9\n3,41,,<monster>,7001,7001,7001,,5,abc",
        "h\n1201,12,1,0,3,,0,,5,,\n1202,12,2,0,4,,4,,4,, far \n12010,120,10,0,1,,1,,1,,odd",
        "h\n10,last,,,normal\r,x,key\nnote,,,,\r,,\n11,bug,,,bug,5,key",
    };
};

TEST_F(MissionTables, AreReadCellByCell) {
    auto& table = Read<MissionDataManager>(sheet);
    // The highest number counts, not that of the last row.
    EXPECT_EQ(table.MaxHierarchyID, 12);
    EXPECT_EQ(table.GetLevelGroupNameData(1)->tower_Name, "Tower");
    const auto& level = *table.GetBattleNameList(12);
    EXPECT_EQ(level.missionList[2], &table.GetMissionByID(12003));
    // The x between the slashes is dropped.
    EXPECT_EQ(level.monsterIcon, (std::vector{3, 5}));
    EXPECT_EQ(level.coinType, CoinType::Lumen);

    const auto waves = table.GetBattleEnemyListByHierarchyID(12);
    ASSERT_EQ(waves.size(), 2u);
    EXPECT_EQ(waves.at(1).size(), 2u) << "0 is nobody";
    EXPECT_EQ(table.GetBattleScene(12, 1), "battle_bg_000");
    EXPECT_EQ(table.GetBattleScene(12, 2), "far");
    // The key is the level, a 0 and the wave written together, so wave 10 of level 12 finds the
    // row 12010, though that row's own cells say level 120.
    EXPECT_EQ(table.GetBattleScene(12, 10), "odd");

    // The carriage return inside the cell is cut off, and the row that starts with a note adds no
    // mission.
    EXPECT_EQ(table.GetNormalIkuseiMissionID(), std::vector<std::string>{"normal"});
    EXPECT_EQ(table.GetBugWorldIkuseiMissionID(), std::vector<std::string>{"bug"});
    EXPECT_EQ(table.GetProgressMissionData(11)->Hap005Money, 5);

    // An x would be drawn, but 8001 is a number that no mission has, so the sixth cell is refused.
    sheet[3] = "h\n1,1,,floor,7001,8001,7001,,1,1";
    EXPECT_EQ(PlaceOfMistake<MissionDataManager>(sheet), "3, line 2, column 6");
}

TEST_F(MissionTables, DrawWhatIsLeftOpenAndKeepIt) {
    Random::SetSeed(1);
    std::set<int> missions, coins, amounts;
    // With ten amounts, 100 readings miss one of them about 3 times in 10000, and the fixed seed
    // makes the outcome the same on each run.
    for (int start = 0; start < 100; ++start) {
        const auto& table = Read<MissionDataManager>(sheet);
        missions.insert(table.GetBattleNameList(12)->missionList[1]->mission_ID);
        coins.insert(static_cast<int>(table.GetBattleNameList(3)->coinType));
        amounts.insert(table.GetBattleNameList(3)->medalNum);
    }
    EXPECT_EQ(missions, (std::set{7001, 12003}));
    EXPECT_EQ(coins, (std::set{0, 1, 2}));
    EXPECT_EQ(amounts, (std::set{1, 2, 3, 4, 5, 6, 7, 8, 9, 10}));

    auto& table = *MissionDataManager::Instance;
    // This is a copy, so the next call is compared with what was drawn the first time.
    const auto icons = table.GetBattleNameDictionary().back()->monsterIcon;
    EXPECT_EQ(icons.size(), 1u);
    EXPECT_EQ(table.GetBattleNameDictionary().back()->monsterIcon, icons);
    // The sheet has no waves for level 3, so they are drawn as well, and then kept.
    const auto waves = table.GetBattleEnemyListByHierarchyID(3);
    EXPECT_EQ(waves.at(3).size(), 3u);
    EXPECT_EQ(table.GetBattleEnemyListByHierarchyID(3), waves);
    EXPECT_EQ(table.GetBattleScene(3, 1), "battle_bg_000");
}

TEST_F(MissionTables, ListTheSpoilsByIdWithTheirNames) {
    std::vector<std::string> texts(25);
    texts[19] = "fang,Fang,Fang,Fang";  // materials
    // The fang is in both texts, and the name from the materials is the one that is shown.
    texts[16] = "fang,Other,Other,Other\ngold,Gold,Gold,Gold";
    Read<CommonTextManager>(texts);
    Read<ElementDataManager>({"h\nh\n5,a,1,fang\n172,b,1,gold \n9,c,1,nameless"});
    LevelMissionData shown;
    std::vector items{172, 9, 5, 44, 172};
    shown.SetItemMessage(items);
    // The items come out sorted by id: 5, 9, 172, 172. Doubles stay, the unknown 44 is left out,
    // and an item without a name shows its key.
    EXPECT_EQ(shown.ItemNameIconIndex,
              (std::vector<std::pair<std::string, int>>{{"Fang", 0}, {"nameless", 0}, {"Gold", 2}, {"Gold", 2}}));
    EXPECT_EQ(complaints.size(), 2u) << "there is no 44, and no name for the nameless";
}

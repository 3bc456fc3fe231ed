// What is open in the tower, what its levels ask and pay, and the ready-made members of the debug menu.
#include "game/battle/menu/tower_levels.h"

#include <ranges>
#include <set>
#include <span>

#include "game/battle/rules/missions.h"
#include "game/battle/tables/battle_character_data_manager.h"
#include "game/battle/tables/enemy_data_manager.h"
#include "tests/game/training/record/player_fixture.h"

using namespace TowerLevels;

class TowerTest : public PlayerFixture {
protected:
    // The enemies come on top of the tables of the player fixture, and the records are loaded
    // last.
    TowerTest() {
        ReadSample<EnemyDataManager>("enemies");
        records.LoadAllData();
    }
    CharacterBattleData& records = BattleRecords();
};

TEST_F(TowerTest, TheArenaOpensWithTheThirdTab) {
    // A tab opens one level after a full block: 50 still shows only the first, 51 adds the second.
    // Level 101 opens the third and the arena, which is tab 5, while the fourth waits for 201.
    // Even a negative level leaves the first tab open.
    const std::pair<int, std::string> cases[] = {{1, "1"},      {50, "1"},      {51, "12"},      {100, "12"},
                                                 {101, "1235"}, {201, "12345"}, {9999, "12345"}, {-3, "1"}};
    for (const auto& [highest, expected] : cases) {
        records.HighestBattleLevel = highest;
        std::string open;
        for (int tab = 1; tab <= ArenaTab; ++tab) open += IsTabOpen(tab) ? std::to_string(tab) : "";
        EXPECT_EQ(open, expected) << highest;
    }
}

TEST_F(TowerTest, TheMenuRemembersOnlyAnOpenGroup) {
    // Groups have ten levels, so level 25 lies in group 3 (21 to 30) and group 4 is still closed.
    records.HighestBattleLevel = 25;
    SaveMenuRecord(3);
    EXPECT_EQ(QavEncoder::Decrypt(Store::ReadTextFromMemory(MenuRecordEntry)), "hierarchy_group_id:3");
    EXPECT_EQ(LoadMenuRecord(), 3);
    for (const int group : {0, 4, 21, 999}) {
        SaveMenuRecord(group);
        // The valid record saved before must not come back in place of a refused one.
        EXPECT_EQ(LoadMenuRecord(), std::nullopt) << group;
    }
    // One text deciphers but has no number, the other does not decipher. Both mean that nothing is
    // remembered, and neither may throw.
    for (const std::string& text : {QavEncoder::Encrypt("hierarchy_group_id:x"), std::string("not enciphered")}) {
        Store::StockTextInMemory(MenuRecordEntry, text);
        EXPECT_EQ(LoadMenuRecord(), std::nullopt) << text;
    }
}

TEST_F(TowerTest, AGroupIsCompleteWithAllThirtyStars) {
    for (int level = 11; level <= 20; ++level) records.UpdateBattleMissionRecord(level, {true, true, true});
    EXPECT_TRUE(IsMissionComplete(2));
    // Both ends of the group are tried, since a wrong boundary would miss one of them. A new
    // record replaces the old one, so a star can be taken away and given back before the next
    // level is tried.
    for (const int level : {11, 20}) {
        records.UpdateBattleMissionRecord(level, {true, false, true});
        EXPECT_FALSE(IsMissionComplete(2));
        records.UpdateBattleMissionRecord(level, {true, true, true});
    }
}

TEST_F(TowerTest, EveryLevelCanBeFought) {
    records.UpdateBattleMissionRecord(20, {false, true, false});
    for (int level = 1; level <= MissionDataManager::Instance->MaxHierarchyID; ++level) {
        const auto battle = BattleOf(level, {QAVUserData::Instance->IkuseiData});
        EXPECT_TRUE(battle->IsComplete()) << level;
        // Levels above 200 have no missions, and the battle must be complete without them.
        EXPECT_EQ(battle->MissionDatas.size(), level <= 200 ? 3u : 0u) << level;
    }
    const auto twentieth = BattleOf(20, {});
    EXPECT_EQ(twentieth->bgmName, "J7_BGM_080");
    // The missions keep their places: only the second was recorded as done for level 20.
    EXPECT_FALSE(twentieth->MissionDatas[0].cleared);
    EXPECT_TRUE(twentieth->MissionDatas[1].cleared);
}

TEST_F(TowerTest, NeighbouringFloorsDiffer) {
    struct Floor {
        std::set<int> pictures;
        std::string backdrop;
    };
    std::vector<Floor> floors;
    for (int level = 1; level <= LastTowerGroup * LevelsInGroup; ++level) {
        const auto battle = BattleOf(level, {});
        Floor floor{.backdrop = battle->BattleScene};
        // Pictures are collected in a set over all waves, so an enemy that appears several times
        // counts once.
        for (const auto* enemy : battle->BattleWaveEnemyDatas | std::views::values | std::views::join)
            floor.pictures.insert(enemy->spriteID);
        if (level % 50 == 0) {
            const int boss = battle->BattleWaveEnemyDatas.at(3).at(1)->spriteID;
            // The floor itself is not in the list yet, so the boss of every fiftieth level is
            // compared only with the floors below it.
            for (const Floor& below : floors) EXPECT_FALSE(below.pictures.contains(boss)) << level;
        }
        floors.push_back(floor);
    }
    // A window of five floors slides up one floor at a time. Adding 5 on the left avoids
    // subtracting from an unsigned size, which would wrap around with fewer than five floors.
    for (size_t first = 0; first + 5 <= floors.size(); ++first) {
        std::set<int> pictures;
        std::set<std::string> backdrops;
        for (const Floor& floor : std::span(floors).subspan(first, 5)) {
            pictures.insert(floor.pictures.begin(), floor.pictures.end());
            backdrops.insert(floor.backdrop);
        }
        EXPECT_GE(pictures.size(), 5u) << "from floor " << first + 1;
        EXPECT_GE(backdrops.size(), 2u) << "from floor " << first + 1;
    }
}

TEST_F(TowerTest, CoinsAreDueOnceAndForThreeStars) {
    BattleConfirmModalOption result{ConfirmModalType::TowerResult, 7};
    result.missionData.missionMessages = {{true}, {false}, {true}};
    // Two stars out of three are not enough.
    EXPECT_FALSE(IsRewardDue(result));
    result.missionData.missionMessages[1].clear = true;
    EXPECT_TRUE(IsRewardDue(result));
    records.UpdateGotRewardLevel(7);
    // Loading again shows that the paid level was saved and not just remembered.
    records.LoadAllData();
    EXPECT_FALSE(IsRewardDue(result));
}

TEST_F(TowerTest, FindsBeginWithTheCoins) {
    using Items = std::vector<std::pair<std::string, int>>;
    // Gold comes before silver although it was found last. Finds with a count of 0 stay in the
    // list in their former order, while "odd" is left out.
    EXPECT_EQ(GetSorttedItemList({{"fang", 0}, {"coral", 3}, {"odd", 7}, {"eye", 0}, {"silver", 1}, {"gold", 2}}),
              (Items{{"gold", 2}, {"silver", 1}, {"coral", 3}, {"fang", 0}, {"eye", 0}}));
}

TEST_F(TowerTest, AWrongReadyMadeMemberCostsOnlyItsLine) {
    // The first table translates words into numbers for the second. Of the four rows only the
    // first is kept: the second repeats its id, the third names an unknown character and the
    // fourth is too short. An unknown skill costs only that skill, so the first row keeps skill 7.
    const auto& sheet = Read<BattleCharacterDataManager>({
        "word,number\nS,2\nキャラ,\nRuna,1\nnote,\nスキル,\nOar,7\n",
        "header\n"
        "3,Runa,S,50,500,,1,2,3,4,5,6,Oar,Unknown,,,,a,b,c,d,e\n"
        "3,Runa,S,1,500,,1,2,3,4,5,6,,,,,,,,,,\n"
        "4,Nobody,S,1,500,,1,2,3,4,5,6,,,,,,,,,,\n"
        "5,Runa,S,1,500\n",
    });
    ASSERT_EQ(sheet.GetAllDebugPartyMemberData().size(), 1u);
    const DebugPartyMemberData& member = sheet.GetAllDebugPartyMemberData()[0];
    EXPECT_EQ(member.DebugPanelText(), "ID3 RunaS Lv50");
    EXPECT_EQ(member.Skills, std::vector{7});
    EXPECT_EQ(member.BonusLck, 6);
    // A word defined twice is a mistake of the whole table, so it throws and names the place of
    // the second definition.
    EXPECT_EQ(PlaceOfMistake<BattleCharacterDataManager>({"h\nS,2\nS,3\n", "h\n"}), "0, line 3, column 1");
}

// Requests, missions and spoils.
#include "game/battle/rules/action_outcome.h"
#include "game/battle/rules/battle_request.h"
#include "game/battle/rules/missions.h"
#include "game/battle/rules/spoils.h"
#include "tests/game/characters/combat/combat_fixture.h"

class RewardTest : public CombatFixture {
protected:
    // The progress is kept in a singleton that outlasts a single test, so it is set up anew before
    // each one.
    RewardTest() { MirelManager::Instance().InitMirelData(); }
    static int Progress(int type) { return MirelManager::Instance().GetMirelProgress(type); }
};

TEST_F(RewardTest, ARequestNeedsBothSides) {
    EXPECT_TRUE(BoardBattleOfGroup(3, "")->IsComplete());
    EXPECT_FALSE(BoardBattleOfGroup(999, "")->IsComplete());
    // Of the two groups asked for, only the unknown one is complained about.
    EXPECT_EQ(complaints.size(), 1u);

    BattleData request{.BattleWaveEnemyDatas = {{1, {&EnemyRow()}}}};
    EXPECT_FALSE(request.IsComplete());
    request.BattleAllieDatas = {Record()};
    EXPECT_TRUE(request.IsComplete());
    // One wave without enemies spoils the request, although the first wave and the allies are
    // still in order.
    request.BattleWaveEnemyDatas[2] = {};
    EXPECT_FALSE(request.IsComplete());
}

TEST_F(RewardTest, OnlyStoriesBorrowTheMenusEnemies) {
    auto tables = ReadSample<KeptTables>("enemies").tables;
    // The row for group 31 names enemy 1001 of the board and enemy 7 of the menus.
    tables.at(3).text = "h\n1,,,,1001,,,,7,31,bg";
    EnemyDataManager& enemies = *EnemyDataManager::Instance;
    enemies.DataProcess(tables);
    // Looked up after the tables are processed, because the expectations compare the addresses of
    // rows.
    const auto *ofBoard = enemies.GetIkuseienemyByID(1001), *ofMenu = enemies.GetEnemyByID(7);

    EXPECT_EQ(DrawBattleOfGroup(31, true).value().enemies, (EnemyRows{ofBoard, ofMenu}));
    EXPECT_EQ(BoardBattleOfGroup(31, "")->IkuseiEnemyDatas, EnemyRows{ofBoard});
}

TEST_F(RewardTest, EachTypeOfMissionHasItsComparison) {
    const BattleMissionRecord record{.TurnCount = 5, .SportTypeCharacterCount = 2, .EnemyWeakenAbilityAttackCount = 3};
    // Thresholds on both sides of the recorded value show the direction: 5 turns meet a limit of 5
    // but not of 4, while 2 sporty characters meet a demand for 2 but not for 3. An unknown id is
    // not cleared, even with a threshold of 0.
    const struct {
        int id, threshold;
        bool cleared;
    } cases[] = {
        {1001, 5, true},  {1001, 4, false},  {7001, 2, true},  {7001, 3, false},  {11001, 2, true}, {11001, 3, false},
        {12001, 3, true}, {12001, 2, false}, {13001, 9, true}, {15001, 0, false}, {999, 0, false},
    };
    for (const auto& c : cases)
        EXPECT_EQ(CheckThisMissionIsClear({.mission_ID = c.id, .mission_Pow = c.threshold}, record), c.cleared) << c.id;
}

TEST_F(RewardTest, ATowerLevelKeepsOldStarsPaysItsMaterialsAndOpensTheNext) {
    const MissionTable::MissionList quick{1001, 1, "", 3}, unharmed{3001, 3, "", 0}, healthy{13001, 13};
    // The ailment has to be there before CheckMission looks at the field, as it costs the third
    // star.
    Put(Member(), STATUS_EFFECT_KIND_ID_BLIND);
    BattleMissionRecord record{.GotDamage = 4};
    CheckMission(record, Field(), 2);
    // The second mission is marked as cleared earlier and keeps its star in spite of the damage
    // taken now. Material 2 is listed twice, hence the count of 2.
    BattleData request{
        .MissionDatas = {{&quick}, {&unharmed, true}, {&healthy}}, .GotElements = {2, 1, 2}, .hierarchyID = 4};
    BattleRecords().HighestBattleLevel = 4;

    const auto shown = SettleTowerLevel(request, record).missionData.missionMessages;
    EXPECT_TRUE(shown.at(0).clear && !shown.at(0).oriClear);
    EXPECT_EQ(BattleRecords().GetBattleMissionRecord(4), (CharacterBattleData::Stars{true, true, false}));
    EXPECT_EQ(BattleRecords().GetElementCount(2), 2);
    EXPECT_EQ(Progress(MirelType::WinsOnTab(1)), 1);
    // Settling level 4 again must not open yet another level: the highest stays at 5.
    SettleTowerLevel(request, record);
    EXPECT_EQ(BattleRecords().HighestBattleLevel, 5);
}

TEST_F(RewardTest, TheArenaKeepsTheBestTotalAndNoSingleHit) {
    const auto hit = Member({.m_hp = 1, .m_str = 9000}).NormalAttack(Enemy());
    BattleMissionRecord record;
    CheckBattleMission(hit, ActionType::ATTACK, 201, record);
    EXPECT_EQ(Progress(MirelType::FirstDamage), 0);
    EXPECT_EQ(CalculateTougiMissionScore(201, record).insertTougiRecord->Score, hit.CalculateResult.TotalDamage());
    // A later total of 5 is worse than the one before and must not replace it.
    CalculateTougiMissionScore(201, {.TotalDamageValue = 5});
    EXPECT_EQ(Progress(MirelType::ArenaDamage), record.TotalDamageValue);

    CheckBattleMission(hit, ActionType::ATTACK, 45, record);  // the tower's fifth group
    EXPECT_EQ(Progress(MirelType::FirstDamage), 1);
}

TEST_F(RewardTest, SpoilsFollowTheEnemiesRows) {
    auto &first = EnemyRow(), &second = EnemyRow();
    first.Exp = 30, second.Exp = 45;
    first.ElementFallenRateDictionary = {{3, 100}, {4, 0}};
    second.ElementFallenRateDictionary = {};
    const TrainingSpoils spoils = RollTrainingSpoils({&first, &second}, true, 1.5f);
    // 30 + 45 = 75, times 1.5 is 112.5, doubled by the flag is 225. Cutting off the fraction
    // before doubling would give 224.
    EXPECT_EQ(spoils.AllExps, 225);
    EXPECT_EQ(spoils.GotItemList, std::vector{3});

    second.ElementFallenRateDictionary = {{5, 10}, {6, 30}};
    // An enemy drops at most one item, so the rates share one hundred: 10 for item 5, 30 for item
    // 6 and the other 60 for nothing.
    EXPECT_NEAR(Percent([&] { return GetFallenItemsList(second) == 6; }), 30, 3);
    EXPECT_NEAR(Percent([&] { return !GetFallenItemsList(second); }), 60, 3);
    first.m_ID = 1005;  // summoned from the board: its drops are no materials
    // Item 3 still has a rate of 100 in this row, so the new id alone makes the difference.
    EXPECT_FALSE(GetFallenItemsList(first));
}

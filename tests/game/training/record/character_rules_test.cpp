/*
 * Checks the arithmetic of a trainee: how base values, presents, equipment, cards and events add
 * up, how levels and gains are counted, and when missions, the last door and skill plans allow a
 * step. Each fixture test starts from the same base stats, set in the constructor. Several pairs
 * of functions first preview a change and then apply it; the preview has to be taken first,
 * because applying alters the trainee it reads. Many expected numbers depend on where a value is
 * rounded down or capped.
 */
#include "game/characters/stats/card_id.h"
#include "game/training/record/event_gain.h"
#include "game/training/record/gain_scaling.h"
#include "game/training/record/last_door.h"
#include "game/training/record/level_up.h"
#include "game/training/record/skill_plan.h"
#include "game/training/record/wearing.h"
#include "tests/caught_log.h"
#include "tests/game/training/record/player_fixture.h"

class CharacterRules : public PlayerFixture {
protected:
    CharacterRules() {
        trainee.Property.BaseProperty = {
            .m_Lv = 10, .m_hp = 100, .m_str = 50, .m_vit = 40, .m_int = 30, .m_end = 20, .m_agi = 10, .m_lck = 5};
    }
    // Playing a card is not enough for its gain to count; CheckWaitForUseCard has to run
    // afterwards to log it.
    void Play(Card card) {
        trainee.CardBag.PlayCard(trainee.CardBag.AddCard(card));
        trainee.CardLog.CheckWaitForUseCard(trainee.CardBag);
    }

    CharacterIkuseiData& trainee = Trainee();
};

TEST_F(CharacterRules, StatsAreTheSumOfTheirSourcesUpToTheLimit) {
    trainee.LearnedSkills.SetNewLeranedSkills({Skill(1), Skill(23)});
    // The base stats without the level happen to add up to 255, and each point is worth 5; this
    // has nothing to do with the limit of 255 below. The two skills bring the other 200.
    EXPECT_EQ(trainee.GetBattleValue(), 255 * 5 + 200);

    trainee.CharacterIkuseiPresent.SetUpPresentList({8, -1});  // 10 of everything
    trainee.EquipmentInfo.SetEquipment(Equipment(2));          // 18 STR
    trainee.AttachWakuwakuEffect("Equipment_Power_10");
    // Only the stronger frame counts: 18 × 1.5 = 27. Adding both percentages would give 28.
    trainee.AttachWakuwakuEffect("Equipment_Power_50");
    Play(Card::IKUSEI_CARD_Propertyup_STR);
    trainee.EventLog.AddEvent(IkuseiEventData::EventLog(CharacterBaseProperty{.m_str = -5, .m_vit = 400}));

    EXPECT_EQ(trainee.GetFullProperty(true).m_str, 50 + 10 + 27 + 2 - 5);
    EXPECT_EQ(trainee.GetFullPropertyWithoutEquipment().m_str, 50 + 10 + 2 - 5);
    EXPECT_EQ(trainee.GetFullPropertyWithOutBaseProperty(true).m_str, 10 + 27 + 2 - 5);
    // 40 + 10 + 400 = 450 is cut to the default limit; the next line passes a higher one and sees
    // the full sum.
    EXPECT_EQ(trainee.GetFullProperty(true).m_vit, 255);
    EXPECT_EQ(trainee.GetFullProperty(true, 999).m_vit, 450);
}

TEST_F(CharacterRules, BoardAndBattleBoostAttackAndDefenceInTheirOwnWays) {
    trainee.Property.BaseProperty.m_str = 51;
    trainee.InclinationSkill.isActiveInclination = true;  // character 1 is the sporting kind
    Play(Card::IKUSEI_CARD_PropertyupTmp_STR_1);
    Play(Card::IKUSEI_CARD_PropertyupTmp_VIT_1);
    // With nothing worn, the board shows neither the card nor the inclination in the attack, while
    // in battle 51 × 1.5 = 76 and 76 × 1.5 = 114.
    EXPECT_EQ(BoardFigures(trainee).Atk, 51);
    EXPECT_FALSE(BoardFigures(trainee).IsAtkTmpUp);
    EXPECT_EQ(BattleFigures(trainee).Atk, 114);

    trainee.AttachWakuwakuEffect("Equipment_Power_20");
    trainee.EquipmentInfo.SetEquipment(Equipment(1));  // 12 STR, 14 with the frame
    trainee.EquipmentInfo.SetEquipment(Equipment(6));  // 6 VIT, 7 with the frame
    EXPECT_EQ(PlainFigures(trainee).Atk, 65);
    // The board multiplies once, 65 × 2.25 = 146.25. The battle rounds down after each factor: 97,
    // then 145. Merging the two calculations would shift one of them by a point.
    EXPECT_EQ(BoardFigures(trainee).Atk, 146);
    EXPECT_EQ(BattleFigures(trainee).Atk, 145);
    // 10 is 7 × 1.5 rounded down, with the frame's share; 9 is 6 × 1.5, without it.
    EXPECT_EQ(BoardFigures(trainee).Def, 10);
    EXPECT_EQ(BattleFigures(trainee).Def, 9);
}

TEST(LevelUp, CountsUpToTheCap) {
    using enum LevelCounting;
    const struct {
        int level, experience;
        LevelCounting counting;
        // A level costs 100. From 98 with 350, OnePastCap counts two levels but newLevel stops at
        // 99, and the 150 left over is cut to 100. UpToCap counts only the level that is really
        // gained, so 250 leaves 150, again cut to 100.
        int counted, newLevel, left;
    } cases[] = {
        {10, 230, OnePastCap, 2, 12, 30}, {10, 99, OnePastCap, 0, 10, 99}, {98, 350, OnePastCap, 2, 99, 100},
        {98, 250, OnePastCap, 2, 99, 50}, {98, 250, UpToCap, 1, 99, 100},  {99, 120, UpToCap, 0, 99, 100},
    };
    for (const auto& c : cases) {
        SCOPED_TRACE(testing::Message() << c.level << " with " << c.experience);
        const LevelUp up = CountLevels(c.level, c.experience, 99, c.counting);
        EXPECT_EQ(std::tuple(up.counted, up.newLevel, up.experienceLeft), std::tuple(c.counted, c.newLevel, c.left));
        // Tells where the count began: reaching 99 on the way does not set it.
        EXPECT_EQ(up.wasAtCap, c.level == 99);
    }
}

TEST_F(CharacterRules, ALevelUpBringsWhatItsNoticeShowed) {
    trainee.CharacterIkuseiPresent.SetUpPresentList({0, 6});
    trainee.CurrentHp = 1;
    const LevelUp up = CountLevels(trainee, 330, run.LevelCap(), LevelCounting::OnePastCap);
    // Has to be taken before ApplyLevelUp, which changes the trainee that this reads.
    const CharacterBaseProperty shown = StatsAfterLevelUp(trainee, up);
    ApplyLevelUp(trainee, up);

    const CharacterBaseProperty got = trainee.GetFullPropertyWithoutEquipment();
    EXPECT_EQ(std::tuple(got.m_Lv, got.m_exp), std::tuple(13, 30));
    // Present 0 gives 1 STR per level, here 3, and the gain is kept apart from the base stats.
    EXPECT_EQ(got.m_str, trainee.Property.BaseProperty.m_str + 3);
    EXPECT_EQ(std::tuple(got.m_Lv, got.m_hp, got.m_str), std::tuple(shown.m_Lv, shown.m_hp, shown.m_str));
    EXPECT_EQ(trainee.CurrentHp, got.m_hp);
}

TEST_F(CharacterRules, AnEventsLossLeavesOneAndNeverHeals) {
    trainee.CurrentHp = 4;
    EventPropertyData loss;
    loss.Property.eHp = loss.Property.eLck = -10;
    // Only a preview: 5 - 10 is held at 1, and the trainee is still unchanged for ApplyGain.
    EXPECT_EQ(StatusAfterGain(trainee, loss).NewProperty.m_lck, 1);
    ApplyGain(trainee, loss);
    EXPECT_EQ(trainee.GetFullProperty(true).m_lck, 1);
    EXPECT_EQ(trainee.CurrentHp, 1);
}

TEST_F(CharacterRules, HealthThatBootsGaveGoesWithThem) {
    const auto wear = [](int id) { WearFound(*IkuseiEquipmenetDataManager::Instance->GetEquipmenetById(id)); };
    wear(15);  // 10 HP
    trainee.ResetCurrentHp();
    EXPECT_EQ(trainee.CurrentHp, 110);
    // Item 14 takes the place of item 15, so the maximum drops by 10 and the current health has to
    // follow.
    wear(14);
    EXPECT_EQ(trainee.CurrentHp, 100);
}

TEST_F(CharacterRules, OnlyTheSixStatsHaveTheLimitOfTheFrames) {
    const int limit = trainee.CharacterWakuwakuEffect.MaxProperty;
    trainee.Property.BaseProperty.m_hp = trainee.Property.BaseProperty.m_str = limit + 10;
    const CharacterBaseProperty stats = StatsAfterMeeting(trainee, {.m_hp = 1, .m_str = 1});
    // Health may go past the limit, 10 + 1 above it, while STR is cut back to it.
    EXPECT_EQ(std::tuple(stats.m_hp, stats.m_str), std::tuple(limit + 11, limit));
}

TEST(GainFactors, RoundDownAfterEachFactor) {
    EventPropertyData gain;
    gain.Property.eStr = 5;
    const GainFactors factors{.magnification = 1.5f, .doubled = true};
    // 5 × 1.5 = 7.5 becomes 7 and is then doubled to 14. Rounding only at the end would give 15.
    EXPECT_EQ(factors.Scale(gain).Property.eStr, 14);
    EXPECT_EQ(factors.Product(), 3);
}

TEST_F(CharacterRules, MissionsMayBeSkippedExceptInTheBugWorld) {
    EXPECT_EQ(trainee.MissionProgress, 0);
    trainee.FinishIkuseiMission("ikusei_mission_boss2");
    EXPECT_EQ(trainee.GetNowMissionData()->MissionID, "ikusei_mission_jinki4");
    trainee.FinishIkuseiMission("ikusei_mission_iseki");
    // Created after the missions are finished, so it catches only what GetNowMissionData itself
    // logs.
    CaughtLog log(Log::Level::Info);
    EXPECT_EQ(trainee.GetNowMissionData(), nullptr);
    EXPECT_EQ(log.Take(), CaughtLog::Lines{}) << "the board asks in every frame";

    QAVUserData::Instance->bugWorldData.ChangeState(QAVUserData::BugWorldState::OnBugWorld);
    trainee.InitializeMissionLog();
    trainee.FinishIkuseiMission("ikusei_mission_bugboss1");
    // Finishing a later mission out of turn does not move the trainee on here.
    EXPECT_EQ(trainee.GetNowMissionData()->MissionID, "ikusei_mission_hikking1");
}

TEST_F(CharacterRules, TheLastDoorWantsCodeGrivvelsAndLevel99) {
    run.LastUnlockBossMap = {"BattleBoss_10", "BattleBoss_20", "BattleBoss_30", "BattleBoss_40", "BattleBoss_50"};
    run.isGotSecretCode = true;
    // 99 comes last on purpose: the check after the loop then fails only for the boss that was
    // removed. Level 100 does not open the door either.
    for (const int level : {98, 100, 99}) {
        trainee.Property.BaseProperty.m_Lv = level;
        EXPECT_EQ(IsLastDoorOpen(trainee, run), level == 99);
    }
    run.LastUnlockBossMap.pop_back();
    EXPECT_FALSE(IsLastDoorOpen(trainee, run));
}

TEST(GlintPiece, GrowsWithTheFragmentStories) {
    const struct {
        int amount;
        bool inBugWorld;
        int coins;
        float power;
    } cases[] = {{-6, false, 0, 1}, {1, false, 0, 1.5f}, {2, false, 1000, 1.5f}, {7, false, 5000, 3}, {7, true, 0, 1}};
    // Power starts with the first fragment and coins with the second. An amount below zero counts
    // as none, and the bug world gives no bonus at all.
    for (const auto& c : cases) {
        const GlintPiece bonus = GlintPiece::For(c.amount, c.inBugWorld);
        EXPECT_EQ(std::tuple(bonus.StartCoin, bonus.CoinAndExpPower), std::tuple(c.coins, c.power)) << c.amount;
    }
}

TEST_F(CharacterRules, APlanPaysForEveryLevelAboveTheLearnedOne) {
    using enum SkillPlan::Raising;
    const int group = Skill(2).GroupId;
    trainee.LearnedSkills.SetNewLeranedSkills({Skill(2)});
    const auto price = [&](int level) { return SkillPlan::LevelOf(group, level)->m_FragmentRed; };
    // Enough for levels 3 and 4 with 1 left over, so a third raise has to be refused.
    QAVCoinManager::SetDataByEnum(FragmentType::Red, price(3) + price(4) + 1);

    SkillPlan plan(QAVUserData::Instance->IkuseiData);
    // A plan cannot go below the level already learned.
    EXPECT_FALSE(plan.Lower(group));
    EXPECT_EQ(plan.Raise(group), Done);
    // Takes the whole plan back to the learned level, which also frees the fragments reserved for
    // it.
    plan.Drop(group);
    EXPECT_EQ(plan.PlannedLevel(group), 2);
    // The order of the three calls is certain, since elements in braces are evaluated from left to
    // right.
    EXPECT_EQ((std::vector{plan.Raise(group), plan.Raise(group), plan.Raise(group)}),
              (std::vector{Done, Done, TooDear}));
    plan.Learn();
    EXPECT_EQ(trainee.LearnedSkills.CreateSaveData(), R"({"LearnedSkills":[4]})");
    EXPECT_EQ(QAVCoinManager::GetDataByEnum(FragmentType::Red), 1);

    trainee.LearnedSkills.SetNewLeranedSkills({Skill(10)});
    // The plan was made earlier but sees the skill learned since then.
    EXPECT_EQ(plan.Raise(group), AtTop);
}

/*
 * Checks the choices made without a player: what a fighter's situation is, which skill and target
 * follow from it, what enemies do by their table, and whether a battle starts on automatic play.
 * The fixture's fighters stand in the field of a real BattleTurn, so the chooser under test sees
 * each change made to them. A situation is read first, a kind of action is then completed with
 * skill and targets, and a plain attack is what remains when no skill fits. Several tests change
 * one scene step by step, so the order of their steps matters. Random choices are measured as
 * shares of many runs or pinned down by a seed.
 */
#include "game/battle/rules/auto_play.h"
#include "game/battle/rules/battle_turn.h"
#include "save/qav_option_data_manager.h"
#include "tests/game/characters/combat/combat_fixture.h"

class ChoiceTest : public CombatFixture {
protected:
    using Situation = CommonAiStatus;
    using Kind = CommonAiActions;

    // Puts the fixture's fighters into the field that turn works on; otherwise turn.Choice would
    // judge a field without them.
    BattleField& Field() override { return turn.Field; }
    Situation SituationOf(BattleProperty& actor) {
        return turn.Choice.CheckCharacterCurrentStatus({Field(), *actor.BattleSlot}).AiStatus;
    }
    // The chooser lives as long as the test, so what it chose for one fighter can bear on the next
    // call, even though the message is handed out here.
    BattleMessage Choose(BattleProperty& actor, Kind kind) {
        BattleMessage action(Field(), *actor.BattleSlot);
        turn.Choice.FinishAction(action, kind);
        return action;
    }

    BattleTurn turn;
};

TEST_F(ChoiceTest, TheMostPressingSituationCounts) {
    // The three skills heal, revive and cure. Situations of other fighters count only while the
    // actor can do something about them, as the step that takes away all points shows.
    BattleProperty& actor =
        Member(Plain, {SKILL_ID_HATSUGENCHIRYO_LV1, SKILL_ID_TOKONCHUNYU_LV1, SKILL_ID_IJHOCHIRYO_LV1});
    BattleProperty &other = Member(), &third = Member();
    // The steps pile up: each change is added to all earlier ones, and the expected situation is
    // the most urgent of those then present. Half of 900 HP is the limit, so 451 is not yet low
    // and 450 is. Without points the helping skills drop out and the earlier boost shows again as
    // TMP_POWER_UP. Moving a step changes what the later ones mean.
    const std::pair<std::function<void()>, Situation> steps[] = {
        {[] {}, Situation::NORMAL},
        {[&] { actor.battle_property.m_kakusei = 50; }, Situation::CAN_USE_KAKUSEI},
        {[&] { Use(actor, SKILL_ID_NETSUITAME_LV1, actor); }, Situation::TMP_POWER_UP},
        {[&] { Put(other, STATUS_EFFECT_KIND_ID_BLIND); }, Situation::BADSTATUS_ALLIES},
        {[&] { Put(actor, STATUS_EFFECT_KIND_ID_POISON); }, Situation::BADSTATUS_OTHER},
        {[&] { other.battle_property.SetCurrentHp(451); }, Situation::BADSTATUS_OTHER},
        {[&] { other.battle_property.SetCurrentHp(450); }, Situation::LOW_HP_ALLIES},
        {[&] { actor.battle_property.SetCurrentHp(1); }, Situation::LOW_HP_SELF},
        {[&] { Put(actor, STATUS_EFFECT_KIND_ID_RAKUTAN); }, Situation::LOW_HP_ALLIES},
        {[&] { third.battle_property.SetCurrentHp(0); }, Situation::DEAD_ALLIES},
        {[&] { actor.battle_property.m_cp = 0; }, Situation::TMP_POWER_UP},
        {[&] { actor.ForceRandomAction = true; }, Situation::BADSTATUS_CONFUSE},
        {[&] { actor.SkipAction = true; }, Situation::SKIP_TURN},
    };
    for (const auto& [change, situation] : steps) {
        change();
        EXPECT_EQ(SituationOf(actor), situation) << EnumName(situation);
    }
}

TEST_F(ChoiceTest, TwoHelpersDoNotChooseTheSame) {
    const std::vector skills{SKILL_ID_HATSUGENCHIRYO_LV1, SKILL_ID_TOKONCHUNYU_LV1, SKILL_ID_IJHOCHIRYO_LV1};
    BattleProperty &first = Member(Plain, skills), &second = Member(Plain, skills), &ailing = Member(),
                   &fallen = Member();
    // The second helper falls back to a plain attack and needs somebody to aim it at.
    Enemy();
    ailing.battle_property.SetCurrentHp(5);
    Put(ailing, STATUS_EFFECT_KIND_ID_POISON);
    fallen.battle_property.SetCurrentHp(0);
    // The first helper takes the needy one, and the second, with the same skills, must then find
    // nothing left to do. Healing and curing go to the same member without getting in each other's
    // way, as the kinds are kept apart.
    for (const auto& [kind, needy] :
         {std::pair{Kind::SKILL_HEAL, &ailing}, {Kind::SKILL_RECOVERY, &ailing}, {Kind::SKILL_REVIVE, &fallen}}) {
        EXPECT_EQ(Choose(first, kind).targets, Slots{needy->BattleSlot});
        const BattleMessage other = Choose(second, kind);
        EXPECT_TRUE(other.actionType == ActionType::ATTACK && !other.skill && other.targets == Field().Enemies);
    }
}

TEST_F(ChoiceTest, SkillsSeekWeaknessesAndShunWhatIsUseless) {
    BattleProperty& mage =
        Member(Plain, {SKILL_ID_SODENMAHI_LV1, SKILL_ID_HYOSUITOUKETU_ZEN_LV1, SKILL_ID_KYOSEIMOUDOKU_LV1});
    auto &thunderShy = EnemyRow(), &iceShy = EnemyRow();
    // A value of 2 marks a weakness, while the 0 below means that poison cannot take hold at all.
    thunderShy.m_Attribute_Resistance[SKILL_ATTRIBUTE_THUNDER] = 2;
    thunderShy.m_Effect_Status_Resistance[STATUS_EFFECT_KIND_ID_POISON] = 0;
    iceShy.m_Attribute_Resistance[SKILL_ATTRIBUTE_ICE] = 2;
    BattleProperty &first = Enemy(thunderShy), &second = Enemy(iceShy);
    const auto thunderAtFirst = [&] {
        return Percent([&] { return Choose(mage, Kind::SKILL_ATTACK).targets == Slots{first.BattleSlot}; });
    };
    // Thunder suits the first enemy and ice the second, so each is chosen about half of the time.
    EXPECT_NEAR(thunderAtFirst(), 50, 3);
    // Once the second enemy throws spells back, only thunder at the first is left.
    Use(second, SKILL_ID_MAHOHANSYA_LV1, second);
    EXPECT_EQ(thunderAtFirst(), 100);

    // The first enemy is immune to poison, so the second gets it in spite of the reflection. When
    // that one is poisoned too, the skill has no use and a plain attack takes its place.
    EXPECT_EQ(Percent([&] { return Choose(mage, Kind::SKILL_BADSTATUS).targets == Slots{second.BattleSlot}; }), 100);
    Put(second, STATUS_EFFECT_KIND_ID_POISON);
    EXPECT_EQ(Choose(mage, Kind::SKILL_BADSTATUS).actionType, ActionType::ATTACK);
}

TEST_F(ChoiceTest, APassiveIsNoBoostThatSomebodyHasAlready) {
    BattleProperty& member = Member(Plain, {SKILL_ID_ISEI_UP_LV1, SKILL_ID_NETSUITAME_LV1});
    Enemy();
    // Brings the passive into effect. It must not pass for the boost that the active skill would
    // give, so that skill is still chosen.
    member.DoTurnStartCheck("");
    EXPECT_EQ(Choose(member, Kind::SKILL_ATTACK_ENCHANT).actionType, ActionType::SKILL);
    Use(member, SKILL_ID_NETSUITAME_LV1, member);
    EXPECT_EQ(Choose(member, Kind::SKILL_ATTACK_ENCHANT).actionType, ActionType::ATTACK);
}

TEST_F(ChoiceTest, NobodyPaysForASkillWithTheLastHp) {
    BattleProperty& member = Member(Plain, {SKILL_ID_MOROHAZASHI_LV1});
    Enemy();
    // The skill is paid for with 90 HP: from 91 one point is left, from 90 none would be.
    for (const auto& [hp, type] : {std::pair{91, ActionType::SKILL}, {90, ActionType::ATTACK}}) {
        member.battle_property.SetCurrentHp(hp);
        EXPECT_EQ(Choose(member, Kind::SKILL_ATTACK).actionType, type) << hp;
    }
}

TEST_F(ChoiceTest, TheOnlySkillIsDrawnLikeOneOfMany) {
    BattleProperty& mage = Member(Plain, {SKILL_ID_SODENMAHI_LV1});
    Enemy();
    const auto next = [] { return Random::Range(0, 1'000'000); };
    // The same seed gives the same numbers, so the first value drawn after the choice tells how
    // many the choice has used. If the only skill were taken without a draw, draws[1] would come
    // next instead of draws[2].
    Random::SetSeed(7);
    const std::array draws{next(), next(), next()};
    Random::SetSeed(7);
    Choose(mage, Kind::SKILL_ATTACK);
    EXPECT_EQ(next(), draws[2]);  // one for the skill, one for its target
}

TEST_F(ChoiceTest, AnInclinationIsUsedWhereItHelps) {
    using enum Inclination;
    const struct {
        Inclination inclination;
        int hp, enemyHp;
        // worthSports is the caller's word on whether Sports is worthwhile; the other two
        // inclinations are used without it. Variety needs HP below half of 900, so 449 will do and
        // 450 will not.
        bool worthSports, used;
    } cases[] = {
        {Variety, 449, 900, false, true},      {Variety, 450, 900, true, false}, {Intelligence, 900, 101, false, true},
        {Intelligence, 900, 100, true, false}, {Sports, 900, 101, true, true},   {Sports, 900, 101, false, false},
        {Sports, 900, 100, true, false},
    };
    BattleProperty &member = Member(), &enemy = Enemy();
    member.BattleSlot->isAtIkusei = true;
    // An enemy with 100 HP is within reach of this attack value and needs no special skill, while
    // one with 101 is just beyond it.
    member.ikuseiATK = 100;
    for (const auto& c : cases) {
        SCOPED_TRACE(&c - cases);
        member.BattleSlot->Inclination = c.inclination;
        member.battle_property.SetCurrentHp(c.hp);
        enemy.battle_property.SetCurrentHp(c.enemyHp);
        const double share = Percent([&] {
            BattleMessage action(Field(), *member.BattleSlot);
            turn.Choice.ChooseForMember(action, c.worthSports);
            return action.actionType == ActionType::INCLINATIONSKILL;
        });
        // How often the inclination is used is left open; it only has to occur at some time or not
        // at all.
        EXPECT_EQ(share > 0, c.used);
    }
}

TEST_F(ChoiceTest, AnEnemyFollowsItsTableWhileItCan) {
    Read<EnemyAIDataManager>({"title\nids,7\n-\n1,10,,1\n2,-2,,1\n3,10,,1"});
    Member();
    // The last argument ties this enemy to the ids of the table read above.
    BattleProperty& enemy = Enemy(Plain, {SKILL_ID_SEIKENDUKI_LV10}, 7);
    // Plays the enemy's part of one turn. A turn without any action gives nullopt, which has to be
    // found out before an action is drawn.
    const auto next = [&]() -> std::optional<ActionType> {
        turn.NewTurn();
        turn.DecideEnemies();
        return turn.HasActionsLeft() ? std::optional(turn.DrawNextAction()->actionType) : std::nullopt;
    };
    // The first row leads to a skill and the second to no action. The third is like the first, but
    // without points it ends in a plain attack. Sleep stops the fourth turn, which the counter
    // still includes.
    EXPECT_EQ(next(), ActionType::SKILL);
    EXPECT_EQ(next(), std::nullopt);
    enemy.battle_property.m_cp = 0;
    EXPECT_EQ(next(), ActionType::ATTACK);
    Put(enemy, STATUS_EFFECT_KIND_ID_SLEEP);
    EXPECT_EQ(next(), std::nullopt);
    EXPECT_EQ(enemy.BattleSlot->TurnCounter, 4);
}

TEST_F(ChoiceTest, AutomaticPlayStopsForBossesAsTheOptionSays) {
    using enum BattleAutoSystemSettng;
    // With ON the last battle decides, with OFF nothing starts automatically, and bosses matter
    // only with STOPATBOSS. Which names are bosses depends on the board: NAME_098 is one there,
    // even with a blank behind it, but not elsewhere.
    const struct {
        BattleAutoSystemSettng setting;
        bool last, board;
        const char* enemy;
        bool automatic, boss;
    } cases[] = {
        {ON, true, true, "NAME_098", true, false},          {ON, false, true, "NAME_001", false, false},
        {OFF, true, false, "NAME_001", false, false},       {STOPATBOSS, true, true, "NAME_001", true, false},
        {STOPATBOSS, true, true, "NAME_098 ", false, true}, {STOPATBOSS, true, false, "NAME_098", true, false},
        {STOPATBOSS, true, false, "NAME_112", false, true}, {STOPATBOSS, true, true, "NAME_120", false, true},
    };
    FighterSlot& enemy = *Enemy().BattleSlot;
    for (const auto& c : cases) {
        SCOPED_TRACE(&c - cases);
        Field().isIkuseiMode = c.board;
        enemy.EnemyData->LanguageKey = c.enemy;
        AutoPlayPlan plan{c.setting, c.last};
        EXPECT_EQ(plan.DecideAtStart(Field(), 1) == BattleOptionType::AUTO, c.automatic);

        // The option starts as 1 so that a kept value can be told from a written one. If the plan
        // gave way to a boss, remembering MANUAL leaves the 1 in place; otherwise it is
        // overwritten.
        QAVOptionDataManager::SetInt("LastIkuseiBattleAutoSystemSetting", 1);
        plan.Remember(BattleOptionType::MANUAL);
        EXPECT_EQ(AutoPlayPlan::FromOptions().lastBattleWasAutomatic, c.boss);
    }
    AutoPlayPlan plan{STOPATBOSS, true};
    // The last case has left NAME_120 on the board. It prevented an automatic start but does not
    // stop a battle here, whereas NAME_046 does, and just once for each plan.
    EXPECT_FALSE(plan.StopsForBoss(Field(), 1));
    enemy.EnemyData->LanguageKey = "NAME_046";
    EXPECT_TRUE(plan.StopsForBoss(Field(), 1));
    EXPECT_FALSE(plan.StopsForBoss(Field(), 1));
}

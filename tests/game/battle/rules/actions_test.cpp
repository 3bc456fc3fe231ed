// Chosen actions: their targets, their order and their results.
#include "game/battle/rules/commands.h"
#include "game/battle/rules/targeting.h"
#include "game/battle/rules/turn_order.h"
#include "tests/game/characters/combat/combat_fixture.h"

// The helpers build an action without performing it, so a test can look at the choice itself or
// call DoAction when the scene is set.
class ActionTest : public CombatFixture {
protected:
    BattleMessage Attack(BattleProperty& actor, Slots targets = {}) {
        BattleMessage action(Field(), *actor.BattleSlot);
        action.targets = std::move(targets);
        return action;
    }
    // Targets are set after SetCommand, so the list given here is the one that counts, whatever
    // the command did to it. The action gets the address of the skill's row, not a row of its own.
    BattleMessage Cast(BattleProperty& actor, SkillId id, Slots targets = {}) {
        BattleMessage action = Attack(actor);
        SetCommand(action, ActionType::SKILL, &Row(id));
        action.targets = std::move(targets);
        return action;
    }
    // The inclination is written into the actor's slot and stays there after the action, so later
    // checks on the same fighter still see it.
    BattleMessage Incline(BattleProperty& actor, Inclination inclination, Slots targets = {}) {
        actor.BattleSlot->Inclination = inclination;
        BattleMessage action = Attack(actor, std::move(targets));
        action.actionType = ActionType::INCLINATIONSKILL;
        return action;
    }
    // Gives one entry per result in the order of the results and keeps repeats, so a double strike
    // on one target shows its slot twice. Slots are compared by address, which tells apart
    // fighters with equal values.
    static Slots Reached(const BattleResults& results) {
        Slots slots;
        for (const auto& result : results) slots.push_back(&result.TargetSlot());
        return slots;
    }
};

TEST_F(ActionTest, ASkillIsPaidForOrCancelled) {
    BattleProperty &member = Member(), &enemy = Enemy();
    const int cost = Row(SKILL_ID_SEIKENDUKI_LV1).m_MpCost;
    // This pays for one cast and is one point short of a second. With a cost of 10 it would be 19,
    // then 9, and 9 again after the cancelled cast, whose single result lands on the actor.
    member.battle_property.m_cp = 2 * cost - 1;
    Cast(member, SKILL_ID_SEIKENDUKI_LV1, {enemy.BattleSlot}).DoAction();
    EXPECT_EQ(member.battle_property.m_cp, cost - 1);
    EXPECT_EQ(Reached(Cast(member, SKILL_ID_SEIKENDUKI_LV1, {enemy.BattleSlot}).DoAction()), Slots{member.BattleSlot});
    EXPECT_TRUE(member.SkillCancle);
    EXPECT_EQ(member.battle_property.m_cp, cost - 1);
}

TEST_F(ActionTest, AnAwakeningComesFirstAndCostsTheGaugeAlone) {
    // The same enemy takes the blows of all four rounds, hence its many HP, while each round
    // brings a new member.
    BattleProperty& enemy = Enemy({.m_hp = 9000});
    // Level goes up at each full 50 of the gauge: 49 gives 0, 99 still gives 1, and 100 gives 2.
    // Even at level 0 the action reports the member before the enemy and empties the gauge.
    for (const auto& [gauge, level] : {std::pair{49, 0}, {50, 1}, {99, 1}, {100, 2}}) {
        BattleProperty& member = Member({.m_hp = 9, .m_kakusei = gauge});
        EXPECT_EQ(CommandsOf(*member.BattleSlot).kakuseiPercent, 50 * level);
        member.isKakusei = true;
        const auto results = Cast(member, SKILL_ID_SODENMAHI_LV10, {enemy.BattleSlot}).DoAction();
        EXPECT_EQ(Reached(results), (Slots{member.BattleSlot, enemy.BattleSlot}));
        EXPECT_EQ(member.KakuseiLevel(), level);
        EXPECT_EQ(member.battle_property.m_kakusei, 0);
    }
}

TEST_F(ActionTest, ASecondStrikeGoesToAnotherWhenTheFirstHasFelled) {
    // The frail member is made first and so stands first in Party. That order matters below, where
    // the blows have to reach first the frail one and then the sturdy one.
    BattleProperty &frail = Member({.m_hp = 1}), &sturdy = Member(), &enemy = Enemy(Plain, {}, 66);
    // The sturdy member survives the first blow, so both results are his. He must also be standing
    // afterwards, because the next attack needs him as its second target.
    EXPECT_EQ(Reached(Attack(enemy, {sturdy.BattleSlot}).DoAction()), Slots(2, sturdy.BattleSlot));
    EXPECT_EQ(Reached(Attack(enemy, {frail.BattleSlot}).DoAction()), Field().Party);
}

TEST_F(ActionTest, RepeatedHitsAddUpUntilTheTargetFalls) {
    Field().isIkuseiMode = true;
    BattleProperty &enemy = Enemy(), &frail = Member({.m_hp = 100}), &armoured = Member();
    // With 100 HP the target is down early, and the list ends at two results.
    EXPECT_EQ(Cast(enemy, SKILL_ID_HAYABUSAGERI_LV10, {frail.BattleSlot}).DoAction().size(), 2u);

    armoured.ikuseiDef = 500;
    // The cast above was paid from the same points. Without this refill the next one could be
    // cancelled and its last result would not show the hits.
    enemy.battle_property.m_cp = 20;
    const auto results = Cast(enemy, SKILL_ID_HAYABUSAGERI_LV10, {armoured.BattleSlot}).DoAction();
    // The last result holds the HP after the whole series, 900 - 3 = 897, so each hit goes on from
    // what the one before has left.
    EXPECT_EQ(results.back().TargetNewProperty->CurrentHp(), 900 - 3);
}

TEST_F(ActionTest, FallenTargetsAreReplacedExceptForHelp) {
    BattleProperty &member = Member(), &fallenMember = Member(), &fallen = Enemy(), &first = Enemy(), &second = Enemy();
    fallen.battle_property.SetCurrentHp(0);
    fallenMember.battle_property.SetCurrentHp(0);
    const Slots living{first.BattleSlot, second.BattleSlot};
    // Either living enemy may stand in for the fallen one, so only membership is checked. The
    // inclination skill below has a fixed substitute, the first living enemy in the field's order.
    EXPECT_TRUE(IsAmong(living, Attack(member, {fallen.BattleSlot}).DoAction().at(0).TargetSlot()));
    EXPECT_EQ(Reached(Cast(member, SKILL_ID_HYOSUITOUKETU_ZEN_LV1, {first.BattleSlot}).DoAction()), living);
    EXPECT_EQ(Reached(Incline(member, Inclination::Intelligence, {fallen.BattleSlot}).DoAction()), Slots{living[0]});
    // A skill that helps keeps its fallen target, although a living member is there to take it.
    EXPECT_EQ(Reached(Cast(member, SKILL_ID_HATSUGENCHIRYO_LV1, {fallenMember.BattleSlot}).DoAction()),
              Slots{fallenMember.BattleSlot});
}

TEST_F(ActionTest, TheStrongestRevivalRaisesWhomItWasMeantForOrElseAnother) {
    BattleProperty &member = Member(), &first = Member(), &second = Member();
    // Every call restores the points and fells the second member again, since the cast before has
    // spent the one and may have undone the other.
    const auto raised = [&](int hpOfFirst) {
        member.battle_property.m_cp = 90;
        first.battle_property.SetCurrentHp(hpOfFirst);
        second.battle_property.SetCurrentHp(0);
        return Reached(Cast(member, SKILL_ID_TOKONCHUNYU_LV10, {first.BattleSlot}).DoAction());
    };
    // Both are down here, so a random pick between them would also hit the first one half of the
    // time. Twenty rounds in a row make such luck very unlikely.
    for (int i = 0; i < 20; ++i) EXPECT_EQ(raised(0), Slots{first.BattleSlot});
    EXPECT_EQ(raised(1), Slots{second.BattleSlot});
}

TEST_F(ActionTest, InclinationSkillsBoostAndShield) {
    Field().isIkuseiMode = true;
    BattleProperty &sporty = Member({.m_hp = 9, .m_end = 30}), &funny = Member();
    Incline(sporty, Inclination::Sports).DoAction();
    // The boost is one half: m_end of 30 comes out as 45 in m_vit. Once used, the inclination is
    // no longer among the commands.
    EXPECT_EQ(sporty.GetCurrentSkillEffect_ForDamageCalculate().StrPower, 1.5f);
    EXPECT_EQ(sporty.GetCurrentSkillEffect_Status().m_vit, 45);
    EXPECT_FALSE(CommandsOf(*sporty.BattleSlot).inclination);

    funny.battle_property.SetCurrentHp(100);
    // One result for each of the two party members; no enemy is on the field yet.
    EXPECT_EQ(Incline(funny, Inclination::Variety).DoAction().size(), 2u);
    Enemy().NormalAttack(funny);
    // The skill restores 270, which is 30 percent of 900, and the blow after it takes just 1: 100
    // + 270 - 1 = 369.
    EXPECT_EQ(funny.CurrentHp(), 100 + 270 - 1);
}

TEST_F(ActionTest, ConfusionTurnsTheAim) {
    BattleProperty &member = Member(), &enemy = Enemy();
    member.ForceRandomAction = enemy.ForceRandomAction = true;
    // IsEnemy tells the side on the field, not the side opposite the actor. For a member 71
    // therefore means mostly foes, for an enemy mostly its own friends. The action starts without
    // targets, so at(0) throws if the choice finds none.
    const auto atEnemies = [&](BattleProperty& actor, auto choose) {
        return Percent([&] {
            BattleMessage action = Attack(actor);
            choose(action);
            return action.targets.at(0)->IsEnemy();
        });
    };
    const auto skill = [](SkillId id) {
        // The id is captured by value because the returned function outlives the parameter.
        return [id](BattleMessage& action) { SetSelectedSkill(action, Row(id), action.Actor().CharacterGroup); };
    };
    EXPECT_EQ(atEnemies(member, skill(SKILL_ID_HATSUGENCHIRYO_LV1)), 100);
    EXPECT_NEAR(atEnemies(member, skill(SKILL_ID_SEIKENDUKI_LV1)), 71, 3);
    EXPECT_NEAR(atEnemies(member, SetAutoNormalAttack), 29, 3);
    EXPECT_NEAR(atEnemies(enemy, skill(SKILL_ID_SEIKENDUKI_LV1)), 71, 3);
    EXPECT_NEAR(atEnemies(enemy, EnemyAttackAction), 71, 3);

    enemy.ForceRandomAction = false;
    EXPECT_EQ(atEnemies(enemy, skill(SKILL_ID_SEIKENDUKI_LV1)), 0);
    EXPECT_EQ(atEnemies(enemy, skill(SKILL_ID_HATSUGENCHIRYO_LV1)), 100);
}

TEST_F(ActionTest, CoverThenGuardsThenQuickBlowsThenSpeed) {
    // The actions stand in reverse order of their turn: cover, guard, quick blow, then agility 90
    // before 30. Each draw must pick the last one left, which is then removed.
    std::vector<BattleMessage> actions{
        Attack(Enemy({.m_hp = 1, .m_agi = 30})), Attack(Member({.m_hp = 1, .m_agi = 90})),
        Cast(Enemy(), SKILL_ID_SIPPUKEN_LV1),    Cast(Member(), SKILL_ID_CHOBOUGYO_LV1),
        Cast(Member(), SKILL_ID_MIGAWARI_LV1),
    };
    for (; !actions.empty(); actions.pop_back()) EXPECT_EQ(&DrawFirstToAct(actions)->Actor(), &actions.back().Actor());
}

TEST_F(ActionTest, OnTheBoardLevelIsSpeedAndTiesAreDrawn) {
    Field().isIkuseiMode = true;
    BattleProperty &member = Member({.m_Lv = 30, .m_hp = 1, .m_agi = 200}), &enemy = Enemy({.m_hp = 1, .m_agi = 30});
    const auto memberFirst = [&] {
        // The pointer leads into an argument that lives until the end of this statement, so the
        // actor's side is read at once.
        return Percent([&] { return !DrawFirstToAct({Attack(member), Attack(enemy)})->Actor().IsEnemy(); });
    };
    // The member's level of 30 ties with the enemy's agility of 30; had his agility of 200
    // counted, he would come first each time. One more point for the enemy, 31 against 30, settles
    // it, until the Sports boost lifts the member above that.
    EXPECT_NEAR(memberFirst(), 50, 3);
    Put(enemy, {.property_for_Calculate = {.m_agi = 1}});
    EXPECT_EQ(memberFirst(), 0);
    Incline(member, Inclination::Sports).DoAction();
    EXPECT_EQ(memberFirst(), 100);
}

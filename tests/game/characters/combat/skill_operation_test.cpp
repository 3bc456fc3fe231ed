/*
 * Runs short operation texts on one host and one target and checks what each step leaves in the
 * result or on the fighters. Steps are parted by slashes and carried out from left to right, so a
 * condition or a mistake decides whether the later ones run. Both fighters last for a whole test,
 * so HP spent or statuses put on in one run are still there in the next. The last test needs no
 * fighters: it looks at how a text is stored and checked.
 */
#include "game/characters/combat/skill_operation.h"

#include "tests/game/characters/combat/combat_fixture.h"

class OperationTest : public CombatFixture {
protected:
    // The text takes the place of the carrier's own operation, while the carrier still gives the
    // rest, such as the level that picks a status row.
    SkillCalculate Run(const std::string& text, SkillId carrier = SKILL_ID_SEIKENDUKI_LV1) {
        return SkillCalculate(Row(carrier).GetNamePack()).WithOperation(text).ActiveSkill(target, host);
    }

    // The base class is constructed first, so the tables are loaded by the time these two are
    // made.
    BattleProperty& host = Member({.m_hp = 300, .m_str = 50, .m_vit = 20, .m_end = 30, .m_agi = 100});
    BattleProperty& target = Enemy({.m_hp = 200, .m_cp = 5});
};

TEST_F(OperationTest, ChangesStats) {
    // A raise is a share of the host's m_end of 30, so 0.5 gives 15; Def_Up goes by m_vit 20
    // instead, so 1.5 gives 30. All_Down takes a percentage of each of the host's stats: 15% of 50
    // is 7.5, cut to 7. Strx1.5 keeps only the gain: 75 less 50. Hp is a share of the target's 200
    // and takes at least 1. WeakAttack=0 stops the steps after it, and unknown words do nothing.
    const struct {
        const char* text;
        Stats change;
    } cases[] = {
        {"0.5Return_Int=Set_Agi_Up", {.m_agi = 15}},
        {"1.5Return_Int=Set_Vit_Up/1.5Return_Int=Set_Def_Up", {.m_vit = 45 + 30}},
        {"0.25Return_Int=Set_Str_Down", {.m_str = -7}},
        {"15Return_Int=Set_All_Down", {.m_str = -7, .m_vit = -3, .m_end = -4, .m_agi = -15}},
        {"Strx1.5Return_Int=Set_Anything", {.m_str = 25}},
        {"Hpx0.05x2Return_Int=Set_Hp", {.m_currentHp = -20}},
        {"Hpx0.001x1Return_Int=Set_Hp", {.m_currentHp = -1}},
        {"Request_FULLHP/1Return_Int=Set_Lck_Up", {.m_lck = 30}},
        {"1Return_Int=Set_Int_Up/WeakAttack=0Return_Int/1Return_Int=Set_Lck_Up", {.m_int = 30}},
        {"1Return_Int=Set_Nonsense/just words", {}},
    };
    for (const auto& c : cases) EXPECT_EQ(Run(c.text).skillState->property_for_Calculate, c.change) << c.text;

    // One point lost makes the condition fail, so the step after it gives nothing.
    host.battle_property.AddCurrentHp(-1);
    EXPECT_EQ(Run("Request_FULLHP/1Return_Int=Set_Lck_Up").skillState->property_for_Calculate, Stats{});
}

TEST_F(OperationTest, TakesAStatusFromItsRowOfTheSkillsLevel) {
    // The row of level 3 takes 10 HP for 3 turns. A carrier of another level would pick another
    // row.
    const auto poison = Run("Return_Int=Set_POISON", SKILL_ID_KYOSEIMOUDOKU_LV3).skillState;
    EXPECT_EQ(poison->statusEffectKind, STATUS_EFFECT_KIND_ID_POISON);
    EXPECT_EQ(poison->property_for_Calculate.m_currentHp, -10);
    EXPECT_EQ(poison->EffectTime, 3);
    EXPECT_THROW(Run("Return_Int=Set_SOKUSHI"), std::runtime_error);  // it has no rows

    const auto cure = Run("Return_Int=Set_EFFECT_REMOVE_BAD").skillState;
    EXPECT_EQ(cure->effectRemove, QavIkuseiEnums::EffectRemove::EFFECT_REMOVE_BAD);
}

TEST_F(OperationTest, HealsTheLivingAndRevivesTheFallen) {
    // Sets the HP anew for each call. A use that changes nothing still counts as landed, but
    // hasHpHeal is set only if the HP has moved.
    const auto after = [&](int hp, const char* text) {
        target.battle_property.SetCurrentHp(hp);
        const auto result = Run(text, SKILL_ID_HATSUGENCHIRYO_LV1).GetAttackResult();
        EXPECT_TRUE(!result.AttackResult && result.Landed());
        EXPECT_EQ(result.hasHpHeal, target.CurrentHp() != hp);
        return target.CurrentHp();
    };
    constexpr const char *heal = "30Return_Int=Set_HpRecover", *revive = "20Return_Int=Set_Revive";
    // 30% of the maximum of 200 is 60, so 50 becomes 110. Healing leaves a fighter at 0 HP alone,
    // and reviving leaves a living one alone.
    EXPECT_EQ(after(50, heal), 110);
    EXPECT_EQ(after(200, heal), 200);
    EXPECT_EQ(after(0, heal), 0);
    EXPECT_EQ(after(0, revive), 40);
    EXPECT_EQ(after(1, revive), 1);
    // From here on the host stays awakened: 60 times 1.4 is 84. The status put on the target next
    // blocks healing altogether.
    Put(host, {.EffectTime = 1, .IsOnKakuseiMode = true, .kakuseiMode = 1});
    EXPECT_EQ(after(50, heal), 134);
    Put(target, STATUS_EFFECT_KIND_ID_RAKUTAN);
    EXPECT_EQ(after(50, heal), 50);
}

TEST_F(OperationTest, CostsAndDrains) {
    // 300 times 0.1 times 2 is 60, taken from the host at once.
    EXPECT_EQ(Run("SelfHpx0.1x2Return_Int=Set_Hp").SkillHpCost, 60);
    EXPECT_EQ(host.CurrentHp(), 240);
    // SelfTotalHp goes by the maximum of 300, not by the 240 that are left, which would give 120.
    EXPECT_EQ(Run("SelfTotalHpx0.5Return_Int=Set_NormalDamage").NormalDamage, 150);
    // The result reports the full 7, though the target has only 5 and stops at 0.
    EXPECT_EQ(Run("7Return_Int=Set_Mp_Down").MpRecover, -7);
    EXPECT_EQ(target.battle_property.m_cp, 0);
}

TEST_F(OperationTest, ANumberThatCantBeReadStopsItThere) {
    EXPECT_THROW(Run("SelfHpx0.1x1Return_Int=Set_Hp/EffectTimes=two/SelfHpx0.1x1Return_Int=Set_Hp"),
                 std::runtime_error);
    // The first step has already cost 30 when the second throws. The third never runs, and the
    // cost isn't given back.
    EXPECT_EQ(host.CurrentHp(), 270);
}

TEST(SkillOperation, IsReadOnceAndKnowsItsMistakes) {
    const std::string text = "<value1>Return_Int=AttackTimes/Normalx<value2>Return_Int=Set_NormalDamage";
    // The same address means that a text with the same values is parsed once and shared. Other
    // values get their own entry, so the hit count follows value1.
    EXPECT_EQ(&SkillOperation::Of(text, 3, 0.7f), &SkillOperation::Of(text, 3, 0.7f));
    EXPECT_EQ(SkillOperation::Of(text, 3, 0.7f).HitCount(), 3);
    EXPECT_EQ(SkillOperation::Of(text, 4, 0.7f).HitCount(), 4);
    EXPECT_EQ(SkillOperation::Of(text, 4, 0.7f).Complaint(), "");

    // The constructor doesn't throw on a mistake but keeps a complaint. It also catches what
    // running passes over in silence, such as the name of a stat that doesn't exist.
    for (const char* wrong :
         {"Return_Int=Set_POISSON", "1Return_Int=Set_Luck_Up", "Magicalx2Return_Int=Set_MagicDamage",
          "Normalx2,5Return_Int=Set_NormalDamage", "EffectTimes=1.5", "Request_HALFHP/EffectTimes=1",
          "30xAnyReturn_Bool=Set_Luck", "EffectTimes=1/", "2.5Return_Int=AttackTimes/EffectTimes=1"})
        EXPECT_NE(SkillOperation(wrong).Complaint(), "") << wrong;
}

// Effects, passives, the awakening gauge and the checks of a turn.
#include "tests/game/characters/combat/combat_fixture.h"

DESCRIBE(KeptTables) { KeptTables::DescribeBase(c); }

// Members and enemies come from the fixture; Put lays an effect on a fighter directly, while Use
// goes through a skill. The lines returned by the checks are compared by their keys, in order.
class FighterTest : public CombatFixture {
protected:
    // Keeps order and duplicates, so a comparison also notices an effect that was moved or added
    // twice.
    static std::vector<StatusEffectKind> Kinds(const BattleProperty& fighter) {
        std::vector<StatusEffectKind> kinds;
        for (const auto& effect : fighter.Effects()) kinds.push_back(effect->statusEffectKind);
        return kinds;
    }
};

TEST_F(FighterTest, AnEffectReplacesThoseOfItsKindOrSkill) {
    BattleProperty& fighter = Member();
    const auto poison = std::make_shared<SkillState>(SkillState{.statusEffectKind = STATUS_EFFECT_KIND_ID_POISON});
    Put(fighter, STATUS_EFFECT_KIND_ID_POISON);
    // With false the new effect takes the place of the poison that Put laid; with true, below, it
    // is added although the same one is already there.
    fighter.AddNewSkillState(poison, false);
    EXPECT_EQ(fighter.Effects(), SkillStates{poison});
    fighter.AddNewSkillState(poison, true);
    EXPECT_EQ(fighter.Effects(), (SkillStates{poison, poison}));

    fighter.Effects().clear();
    const auto boost = std::make_shared<SkillState>(SkillState{.skillId = SKILL_ID_NETSUITAME_LV1});
    // These two share a skill and have no kind set. Both entries are replaced by the new effect,
    // so two remain and they are not merged into one.
    Put(fighter, *boost), Put(fighter, *boost);
    fighter.AddNewSkillState(boost, false);
    EXPECT_EQ(fighter.Effects(), (SkillStates{boost, boost}));
}

TEST_F(FighterTest, DispelsAndCuresTakeWhatIsTheirs) {
    BattleProperty& fighter = Member();
    Put(fighter, {.skillId = SKILL_ID_HYOSAIBOHEKI_LV1});
    // The wall is taken away, as the empty list shows, but does not count in the answer.
    EXPECT_FALSE(fighter.RemoveGood());
    EXPECT_TRUE(fighter.Effects().empty());

    for (const auto kind : {STATUS_EFFECT_KIND_ID_CURSE, STATUS_EFFECT_KIND_ID_SOKUSHI, STATUS_EFFECT_KIND_ID_KIZETSU,
                            STATUS_EFFECT_KIND_ID_MAHOHANSYA})
        Put(fighter, kind);
    // Run for its effect on the flags: the curse sets NoSkill, which the cure has to take back at
    // once, without waiting for another check.
    fighter.CheckIsNeedSkipAction("", nullptr);
    EXPECT_TRUE(fighter.NoSkill);
    EXPECT_TRUE(fighter.RemoveAllBadState());
    EXPECT_FALSE(fighter.NoSkill);
    EXPECT_TRUE(fighter.RemoveGood());
    // SOKUSHI counts neither as a bad state to cure nor as a good one to dispel, so it outlasts
    // both calls.
    EXPECT_EQ(Kinds(fighter), std::vector{STATUS_EFFECT_KIND_ID_SOKUSHI});
    // The slot keeps its own list of statuses, which must follow each removal.
    EXPECT_EQ(fighter.BattleSlot->statusLog, Kinds(fighter));
}

TEST_F(FighterTest, PassivesCountFromTheStart) {
    const BattleProperty& fighter =
        Member({.m_hp = 50, .m_vit = 41},
               {SKILL_ID_BOGYO_UP_LV10, SKILL_ID_KAKUSEI_UP_LV1, SKILL_ID_ISEI_UP_LV10, SKILL_ID_IJOTAISEI_UP_LV10});
    // property keeps the plain value, and battle_property the one with the passives worked in.
    EXPECT_EQ(fighter.property.m_vit, 41);
    EXPECT_EQ(fighter.battle_property.m_vit, 61);
    EXPECT_EQ(fighter.battle_property.m_kakusei, 30);
    EXPECT_EQ(fighter.passiveSkillCalculate.BadStateGardRate, 0.5f);
    // A bonus that holds only at full hit points is kept in a separate sum, so the ordinary one
    // stays at 0.
    EXPECT_EQ(fighter.passiveSkillCalculate.Normal_STRINT_Power, 0);
    EXPECT_EQ(fighter.fullHpOnlyPassiveSkillCalculate.Normal_STRINT_Power, 1.8f);
}

TEST_F(FighterTest, OnTheBoardEachMemberBringsItsOwnWounds) {
    Field().isIkuseiMode = true;
    // The trainee's wounds must not reach the others: the last member below still has 900.
    Trainee().CurrentHp = 7;
    const auto wounded = Record(), overfull = Record();
    wounded->CurrentHp = 12;
    overfull->CurrentHp = 950;
    EXPECT_EQ(Member(wounded).CurrentHp(), 12);
    // A stored value above the maximum is cut to it, here from 950 to 900.
    EXPECT_EQ(Member(overfull).CurrentHp(), 900);
    EXPECT_EQ(Member().CurrentHp(), 900);

    constexpr int SeaBoots = 15;
    wounded->EquipmentInfo.SetEquipment(Equipment(SeaBoots));
    // The battle's maximum has to agree with the record's own once something is worn.
    EXPECT_EQ(Member(wounded).property.m_hp, wounded->MaxHp());
}

TEST_F(FighterTest, TheGaugeGetsTheTurnsPointsAtItsEnd) {
    using enum AddKakuseiStates;
    const auto record = Record();
    // A recovery of 50 adds half to the points gained: 30 become 45.
    record->CharacterWakuwakuEffect.BattleKakuseiRecover = 50;
    BattleProperty& fighter = Member(record);
    fighter.AddBattkeKakusei(NormalAttackSuccessed, true);
    fighter.Clone()->AddBattkeKakusei(CriticalAttackSuccessed, true);  // reaches the live one
    fighter.AddBattkeKakusei(OnSkillAttack, false);
    // Until the turn ends the points wait here, apart from the gauge.
    EXPECT_EQ(fighter.battleKakuseiAddValue, 45);
    fighter.DoTurnEndCheck("");
    EXPECT_EQ(fighter.battle_property.m_kakusei, 20 + 10 + 15);

    fighter.AddBattkeKakusei(DodgeSkillAttack, false);
    fighter.battle_property.SetCurrentHp(0);
    fighter.AddBattkeKakusei(CriticalAttackSuccessed, false);
    fighter.DoTurnEndCheck("");
    // The waiting sum was emptied at the first turn's end, so only the new 30 are added and the
    // gauge goes from 45 to 75. Being at 0 hit points does not keep them from being paid in.
    EXPECT_EQ(fighter.battle_property.m_kakusei, 45 + 20 + 10);
}

TEST_F(FighterTest, StatusesHinderAsTheTurnBegins) {
    const struct {
        StatusEffectKind kind;
        const char* line;
        // A pointer to the member, so that one loop can look at a different flag for each status.
        bool BattleProperty::*flag;
    } cases[] = {
        {STATUS_EFFECT_KIND_ID_SLEEP, "sleep", &BattleProperty::SkipAction},
        {STATUS_EFFECT_KIND_ID_KIZETSU, "battle_faint", &BattleProperty::SkipAction},
        {STATUS_EFFECT_KIND_ID_CONFUSE, "battle_confusion", &BattleProperty::ForceRandomAction},
        {STATUS_EFFECT_KIND_ID_CURSE, "curse", &BattleProperty::NoSkill},
    };
    for (const auto& c : cases) {
        SCOPED_TRACE(c.line);
        BattleProperty& fighter = Member();
        // The effect lasts one turn: it works at this start, ends with this turn and is gone at
        // the next start.
        Put(fighter, c.kind, 1);
        EXPECT_EQ(fighter.DoTurnStartCheck(""), BattleLines{c.line});
        EXPECT_TRUE(fighter.*c.flag);
        EXPECT_EQ(fighter.DoTurnEndCheck(""), BattleLines{"strong_badstatus_clear"});
        EXPECT_EQ(fighter.DoTurnStartCheck(""), BattleLines{});
        // The flag is cleared by the check at the start of the turn, not by the end of the status,
        // so it is looked at after that check.
        EXPECT_FALSE(fighter.*c.flag);
    }
    // Nothing is put on this enemy; being made with 71 is enough to have its action forced.
    BattleProperty& muddled = Enemy(Plain, {}, 71);
    muddled.DoTurnStartCheck("");
    EXPECT_TRUE(muddled.ForceRandomAction);
}

TEST_F(FighterTest, AHitWakesASleeperWhoStillLosesItsAction) {
    BattleProperty& sleeper = Member(Lucky);
    // Put returns the effect it has laid, so the skill that caused it can be filled in afterwards.
    Put(sleeper, STATUS_EFFECT_KIND_ID_SLEEP).skillId = SKILL_ID_KYOSEISUIMIN_LV1;
    EXPECT_EQ(sleeper.CheckIsNeedSkipAction("", nullptr), BattleLines{"badstatus_succeed"});
    // Given the row of a skill, the check speaks only if that skill caused the status. The level
    // does not matter: the sleep came from LV1 and LV4 still matches.
    EXPECT_EQ(sleeper.CheckIsNeedSkipAction("", &Row(SKILL_ID_KYOSEIMOUDOKU_LV1)), BattleLines{});
    EXPECT_EQ(sleeper.CheckIsNeedSkipAction("", &Row(SKILL_ID_KYOSEISUIMIN_LV4)), BattleLines{"badstatus_succeed"});

    Enemy().NormalAttack(sleeper);
    // Being woken is not told at the start of the turn but by the next check, which also removes
    // the status from fighter and slot. SkipAction stays set for that turn.
    EXPECT_EQ(sleeper.GetTurnStartCheckLog(""), BattleLines{});
    EXPECT_EQ(sleeper.CheckIsNeedSkipAction("", nullptr), BattleLines{"badstatus_clear"});
    EXPECT_TRUE(sleeper.SkipAction);
    EXPECT_FALSE(sleeper.HasStatus(STATUS_EFFECT_KIND_ID_SLEEP));
    EXPECT_FALSE(sleeper.BattleSlot->CheckHasStatus(STATUS_EFFECT_KIND_ID_SLEEP));
}

TEST_F(FighterTest, PoisonThatKillsSilencesWhatFollows) {
    BattleProperty& enemy = Enemy({.m_hp = 5});
    // Damage is stored as a negative change: 5 - 9 would be -4, but hit points stop at 0.
    Put(enemy, STATUS_EFFECT_KIND_ID_POISON).property_for_Calculate.m_currentHp = -9;
    Put(enemy, STATUS_EFFECT_KIND_ID_EXCITE).Excite_Kakusei = 8;
    // The excitement still fills the gauge by 8, but after the death its line is left out.
    EXPECT_EQ(enemy.DoTurnEndCheck(""), (BattleLines{"poison_damage", "party_death"}));
    EXPECT_EQ(enemy.CurrentHp(), 0);
    EXPECT_EQ(enemy.battle_property.m_kakusei, 8);
}

TEST_F(FighterTest, TheTurnsEndRestoresAndExpires) {
    const auto record = Record({.m_hp = 200, .m_cpRecover = 3});
    // Recovery is a percentage of the maximum: 10 of 200 hit points gives 20 a turn.
    record->CharacterWakuwakuEffect.TurnRecover = 10;
    BattleProperty& fighter = Member(record);
    fighter.battle_property.SetCurrentHp(50);
    // RAKUTAN holds back the recovery at the first turn's end, so the fighter stays at 50; once it
    // has run out, the second brings 70.
    Put(fighter, STATUS_EFFECT_KIND_ID_RAKUTAN, 1);
    // Laid for one turn like RAKUTAN, but this one does not run out at the turn's end and is still
    // there afterwards.
    Put(fighter, STATUS_EFFECT_KIND_ID_BARIA, 1);
    Use(fighter, SKILL_ID_CHOBOUGYO_LV1, fighter);
    Use(fighter, SKILL_ID_HYOSAIBOHEKI_LV1, fighter);

    EXPECT_EQ(fighter.DoTurnEndCheck(""),
              (BattleLines{"effective_rakutan", "strong_badstatus_clear", "chobougyo_clear", "elemental_guard_clear"}));
    EXPECT_EQ(fighter.CurrentHp(), 50);
    EXPECT_EQ(Kinds(fighter), std::vector{STATUS_EFFECT_KIND_ID_BARIA});
    fighter.DoTurnEndCheck("");
    EXPECT_EQ(fighter.CurrentHp(), 70);
    // Two turn ends with 3 points each: RAKUTAN held back the hit points but not these.
    EXPECT_EQ(fighter.battle_property.m_cp, 6);
}

// Damage, hits and bad statuses.
#include "tests/game/characters/combat/combat_fixture.h"

// Blows and Hits ask SkillCalculate directly for 300 results and keep the least and the most. They
// take the host first, while ActiveSkill takes the target first.
class DamageTest : public CombatFixture {
protected:
    static Range Blows(BattleProperty& host, BattleProperty& target) {
        return Spread([&] { return SkillCalculate().ActiveSkill(target, host).NormalAttack().TotalDamage(); });
    }
    static Range Hits(BattleProperty& host, SkillId id, BattleProperty& target) {
        return Spread([&] { return SkillCalculate(Row(id).GetNamePack()).ActiveSkill(target, host).TotalDamage(); });
    }
    // Level 1 multiplies by 1.4 and level 2 by 2, as the expected numbers below show.
    static void Awaken(BattleProperty& fighter, int level) {
        Put(fighter, {.EffectTime = 1, .IsOnKakuseiMode = true, .kakuseiMode = level});
    }
};

// Half of m_vit 41 is 20, cut down, so 90 to 109 become 70 to 89. The power of 2.5 comes
// afterwards: 175 to 222. The spell is held off by m_end instead: 100 takes 50, and 40 to 59 times
// 2.5 give 100 to 147.
TEST_F(DamageTest, HalfTheDefenceComesOffBeforeThePowers) {
    BattleProperty& host = Member();
    BattleProperty& target = Enemy({.m_hp = 900, .m_vit = 41, .m_end = 100, .m_lck = 900});
    EXPECT_EQ(Blows(host, target), Range(70, 89));
    EXPECT_EQ(Hits(host, SKILL_ID_SEIKENDUKI_LV10, target), Range(175, 222));
    EXPECT_EQ(Hits(host, SKILL_ID_SODENMAHI_LV10, target), Range(100, 147));

    // This takes the whole strength of 100 away, and a blow that lands still does 1.
    Put(host, {.property_for_Calculate = {.m_str = -100}});
    EXPECT_EQ(Blows(host, target), Range(1, 1));
}

// The five factors make 6, so a plain blow does 540 to 654.
TEST_F(DamageTest, FactorsMultiply) {
    const auto record = Record();
    record->CharacterWakuwakuEffect.BattleAtkPower = 50;
    record->EquipmentInfo.SetEquipment(Equipment(17));
    BattleProperty& host = Member(record);
    auto& row = EnemyRow(Lucky, {}, 1004);
    row.m_Attribute_Resistance[SKILL_ATTRIBUTE_PHYSIC] = 2;
    BattleProperty& tiger = Enemy(row);
    Awaken(host, 2);
    Put(tiger, {.CHOBOUGYODamageDecrease = 0.5f});
    EXPECT_EQ(Blows(host, tiger), Range(90 * 6, 109 * 6));  // 1.5 × 2 × 2 × 0.5 × 2
    EXPECT_TRUE(host.NormalAttack(tiger).CalculateResult.skillState->IsWeakAttack);

    // The cap comes after the factors: 654 is cut to 600.
    host.BattleSlot->Bonuses.BattleMaxDamage = 600;
    EXPECT_EQ(Blows(host, tiger).second, 600);

    host.BattleSlot->Bonuses.BattleDamageDecrease = 50;
    // Together a quarter: 90 gives 22.5 and 109 gives 27.25, both cut down.
    EXPECT_EQ(Hits(tiger, SKILL_ID_SEIKENDUKI_LV10, host), Range(22, 27));  // 2.5 × 0.5 × 0.2
}

// Half of m_vit 500 would leave a plain blow at 1, so a least value of 162 shows that each blow
// here was critical. The roll is made around 180, from 162 to 197. The passive multiplies that by
// 1.8 again, and the guard halves it to 81 and 98.
TEST_F(DamageTest, ACriticalHitIgnoresDefenceButNotAGuard) {
    BattleProperty& luckless = Enemy({.m_hp = 900, .m_vit = 500});
    const Range plain = Blows(Member(), luckless);
    EXPECT_EQ(plain, Range(162, 197));
    EXPECT_EQ(Blows(Member(Plain, {SKILL_ID_ISEI_UP_LV10}), luckless), Range(291, 354));  // 1.8 at full HP
    Put(luckless, {.CHOBOUGYODamageDecrease = 0.5f});
    EXPECT_EQ(Blows(Member(), luckless), Range(81, 98));
}

// Here the passive multiplies a plain roll, so the top is 109 times 1.8, cut to 196, and not the
// 197 of a critical roll.
TEST_F(DamageTest, TheFullHpPassiveEndsWithTheFirstWound) {
    BattleProperty& host = Member(Plain, {SKILL_ID_ISEI_UP_LV10});
    BattleProperty& target = Enemy(Lucky);
    host.DoTurnStartCheck("");
    EXPECT_EQ(Blows(host, target), Range(162, 196));
    // The skill costs its user HP. Were that taken before the damage is reckoned, the host would
    // no longer be at full HP and would lose the 1.8.
    const auto harpoon = Use(host, SKILL_ID_MOROHAZASHI_LV1, target);
    EXPECT_GE(harpoon.CalculateResult.TotalDamage(), 291) << "its own price comes after the blow";
    // One point below the maximum of 900 is enough to end the bonus.
    host.battle_property.SetCurrentHp(899);
    EXPECT_EQ(Blows(host, target), Range(90, 109));
}

TEST_F(DamageTest, OnTheBoardEquipmentStandsForTheStatsAndEnemiesAlwaysHitPlainly) {
    // Must come before the fighters are made, because their slots take the mode when they get
    // their data.
    Field().isIkuseiMode = true;
    BattleProperty& member = Member({.m_hp = 900, .m_str = 3, .m_vit = 70, .m_agi = 1000});
    member.ikuseiDef = 20;
    BattleProperty& enemy = Enemy(Lucky);
    Put(enemy, {.property_for_Calculate = {.m_str = 500}});  // not against the board's party
    // Half of ikuseiDef 20 comes off: 90 to 109 become 80 to 99. Half of m_vit 70 would have taken
    // 35, and the added strength of 500 would have raised the blow far above this.
    EXPECT_EQ(Blows(enemy, member), Range(80, 99));
    EXPECT_EQ(Percent([&] { return enemy.NormalAttack(member).AttackResult; }), 100);
    // The member has no m_int, yet the spell does 2250 or more, so the damage doesn't rest on that
    // stat here.
    EXPECT_GE(Hits(member, SKILL_ID_SODENMAHI_LV10, enemy).first, 2250);
}

TEST_F(DamageTest, BlindnessLeavesATenthOfTheAccuracy) {
    BattleProperty& host = Member();
    BattleProperty& target = Enemy({.m_hp = 900, .m_agi = 10, .m_lck = 900});
    // Counts only whether the skill hit, not what it did.
    const auto hits = [&](SkillId id) { return Percent([&] { return Use(host, id, target).AttackResult; }); };
    EXPECT_NEAR(hits(SKILL_ID_SEIKENDUKI_LV1), 95, 2);
    Put(host, STATUS_EFFECT_KIND_ID_BLIND);
    // A tenth of 95, cut to 9. The two skills after it hit in spite of blindness.
    EXPECT_NEAR(hits(SKILL_ID_SEIKENDUKI_LV1), 9, 2);
    EXPECT_EQ(hits(SKILL_ID_SIPPUKEN_LV1), 100);
    EXPECT_EQ(hits(SKILL_ID_SODENMAHI_LV1), 100);
}

// An attack on the covered member reports the substitute's slot as its target, while healing stays
// with the member it was meant for.
TEST_F(DamageTest, ASubstituteTakesHarmButNotHelp) {
    BattleProperty &covered = Member(Lucky), &substitute = Member(Lucky), &enemy = Enemy();
    Use(substitute, SKILL_ID_MIGAWARI_LV1, covered);
    covered.battle_property.SetCurrentHp(1);
    EXPECT_EQ(&enemy.NormalAttack(covered).TargetSlot(), substitute.BattleSlot);
    EXPECT_EQ(&Use(substitute, SKILL_ID_HATSUGENCHIRYO_LV1, covered).TargetSlot(), covered.BattleSlot);
    // The cover is still in place, but a substitute without HP no longer takes the blow.
    substitute.battle_property.SetCurrentHp(0);
    EXPECT_EQ(&enemy.NormalAttack(covered).TargetSlot(), covered.BattleSlot);
}

TEST_F(DamageTest, ReflectionWallsAndBarriers) {
    BattleProperty& caster = Enemy({.m_hp = 900, .m_int = 100});
    BattleProperty &mirror = Member(), &walled = Member(), &shielded = Member();
    // The mirror lasts for more than one use: it first returns damage and then a status.
    Use(mirror, SKILL_ID_MAHOHANSYA_LV1, mirror);
    // The result still reports the damage, although the caster is the one who loses it.
    const int damage = Use(caster, SKILL_ID_SODENMAHI_LV1, mirror).CalculateResult.MagicDamage;
    EXPECT_EQ(caster.CurrentHp(), 900 - damage);
    Use(caster, SKILL_ID_KYOSEIMOUDOKU_LV1, mirror);
    EXPECT_TRUE(caster.HasStatus(STATUS_EFFECT_KIND_ID_POISON));
    EXPECT_TRUE(mirror.IsAtFullHp());
    EXPECT_FALSE(mirror.HasStatus(STATUS_EFFECT_KIND_ID_POISON));

    Use(walled, SKILL_ID_HYOSAIBOHEKI_LV1, walled);
    // The wall stops the whole blow and reports it through ElementGard.
    EXPECT_TRUE(Use(caster, SKILL_ID_HYOSUITOUKETU_LV1, walled).CalculateResult.ElementGard);
    EXPECT_TRUE(walled.IsAtFullHp());

    // This barrier serves once: the first spell takes a single point, from 900 to 899, and the
    // second does its full damage.
    shielded.isVarietySkill = true;
    Use(caster, SKILL_ID_SODENMAHI_LV10, shielded);
    EXPECT_EQ(shielded.CurrentHp(), 899);
    EXPECT_GT(Use(caster, SKILL_ID_SODENMAHI_LV10, shielded).CalculateResult.MagicDamage, 1);
}

// The chances fit a base of 50 plus m_int less m_end: 50 + 10 - 20 is 40, and 50 + 10 - 70 falls
// below 0 and counts as 0. Awakening makes 40 into 56 and a resistance of 0.5 makes it 20. A
// resistance of 0 wins over any awakening, since it multiplies too.
TEST_F(DamageTest, ABadStatusLandsByWitAgainstEndurance) {
    const struct {
        int endurance, awakening;
        float resistance;
        double percent;
    } cases[] = {{70, 0, 1, 0}, {20, 0, 1, 40}, {20, 1, 1, 56}, {20, 0, 0.5f, 20}, {0, 2, 0, 0}};
    for (const auto& c : cases) {
        SCOPED_TRACE(c.percent);
        // Each case needs a new pair, because effects stay on a fighter.
        BattleProperty& host = Member({.m_hp = 9, .m_int = 10});
        Awaken(host, c.awakening);
        auto& row = EnemyRow({.m_hp = 9, .m_end = c.endurance});
        row.m_Effect_Status_Resistance[STATUS_EFFECT_KIND_ID_POISON] = c.resistance;
        BattleProperty& target = Enemy(row);
        EXPECT_NEAR(Percent([&] { return Use(host, SKILL_ID_KYOSEIMOUDOKU_LV1, target).Landed(); }), c.percent, 3);
    }
    BattleProperty& guarding = Member();
    Use(guarding, SKILL_ID_CHOBOUGYO_LV1, guarding);
    // The enemy's m_int of 100 against no endurance would make the status sure without the guard.
    EXPECT_FALSE(Use(Enemy(), SKILL_ID_KYOSEISUIMIN_LV1, guarding).Landed());
}

TEST_F(DamageTest, InstantDeathSparesOnlyTheImmune) {
    auto& row = EnemyRow();
    // Here 0 means immune and 1 means no protection.
    row.m_Effect_Status_Resistance[STATUS_EFFECT_KIND_ID_SOKUSHI] = 0;
    BattleProperty &immune = Enemy(row), &mortal = Enemy(), &member = Member();
    EXPECT_FALSE(Use(member, SKILL_ID_ANSATSU_LV1, immune).Landed());
    // Instant death is reported as normal damage equal to the target's HP.
    EXPECT_EQ(Use(member, SKILL_ID_ANSATSU_LV1, mortal).CalculateResult.NormalDamage, 900);
    Use(immune, SKILL_ID_ANSATSU_LV1, member);
    EXPECT_TRUE(immune.IsAlive() && !mortal.IsAlive() && !member.IsAlive());
}

TEST_F(DamageTest, OnlyAnEnemysWeaknessMakesItFaint) {
    auto& row = EnemyRow();
    // A factor above 1 is a weakness, and an ice attack on it makes the enemy faint.
    row.m_Attribute_Resistance[SKILL_ATTRIBUTE_ICE] = 2;
    BattleProperty &weak = Enemy(row), &hardy = Enemy(), &member = Member();
    EXPECT_TRUE(Use(member, SKILL_ID_HYOSUIGIRI_LV1, weak).isWeakAttackAndKizetsu);
    EXPECT_FALSE(Use(member, SKILL_ID_HYOSUIGIRI_LV1, hardy).isWeakAttackAndKizetsu);
    // The same skill turned on a member doesn't make the member faint.
    Use(weak, SKILL_ID_HYOSUIGIRI_LV1, member);
    EXPECT_TRUE(weak.HasStatus(STATUS_EFFECT_KIND_ID_KIZETSU));
    EXPECT_FALSE(hardy.HasStatus(STATUS_EFFECT_KIND_ID_KIZETSU) || member.HasStatus(STATUS_EFFECT_KIND_ID_KIZETSU));
}

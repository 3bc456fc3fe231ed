// The damage rule. All of it is single precision, and the order of the factors is part of the rule.
#include <cmath>

#include "game/characters/combat/combat_log.h"
#include "game/characters/combat/enemy_resistance.h"
#include "game/characters/combat/fighter_slot.h"
#include "game/characters/combat/skill_calculate.h"
#include "game/characters/stats/skill_id.h"

namespace {

constexpr int UsualDamageCap = 99999;
constexpr float SpecialWeaponAttack = 2, SpecialWeaponDefence = 0.2f;

// Each default leaves a hit unchanged: 1 for what is multiplied, 0 for the guard, which is a share
// taken off.
struct Factors {
    // of the attacker
    float normalPower = 1, skillPower = 1, criticalPower = 1;
    float fullHp = 1;
    float attackPower = 1;
    float awakening = 1;
    float frameCards = 1;
    float jinkiAttack = 1;
    // of the target
    float guard = 0;
    float elementDefence = 1;
    float resistance = 1;
    float targetDecrease = 1;
    float jinkiDecrease = 1;
};

// A sum of 0 means that no passive contributed, and as a factor it would wipe out the damage.
float OneIfZero(float power) { return power == 0 ? 1 : power; }

void SetPowers(Factors& factors, const BattleProperty& host, SkillAttribute attribute) {
    const SkillState& passives = host.passiveSkillCalculate;
    if (host.IsAtFullHp())
        factors.fullHp = OneIfZero(std::max(host.fullHpOnlyPassiveSkillCalculate.Normal_STRINT_Power, 0.0f));
    const SkillState effects = host.GetCurrentSkillEffect_ForDamageCalculate();
    // The sum is the factor itself, not an addition to 1: a total of 1.5 multiplies by 1.5. A
    // total of 0 or less counts as 1.
    const float attackPower = effects.StrPower + (effects.PowerOf(attribute) + passives.PowerOf(attribute));

    const float bonus = std::max(factors.fullHp, 1.0f);  // a factor of its own, so no other power suffers from it
    factors.normalPower = OneIfZero(passives.StrPower) * bonus;
    factors.skillPower = OneIfZero(passives.Skill_STRINT_Power) * bonus;
    // The full-HP bonus is left out here because CriticalHit multiplies by fullHp itself, while
    // plain hits get it through the two powers above.
    factors.criticalPower = OneIfZero(passives.CriticalPower);
    factors.attackPower = attackPower > 0 ? attackPower : 1;
    factors.awakening = host.KakuseiPower();
}

// `aimedAt` is the skill's target also when `target` is the caster of reflected magic.
void SetBonuses(Factors& factors, const FighterSlot& host, const FighterSlot& aimedAt, const FighterSlot& target) {
    if (host.HasSpecialWeaponAgainst(aimedAt)) factors.jinkiAttack = SpecialWeaponAttack;
    if (target.HasSpecialWeaponAgainst(host)) factors.jinkiDecrease = SpecialWeaponDefence;
    // 25 percent gives 25 / -100 + 1 = 0.75. From 100 percent on the factor stays at 0 instead of
    // turning negative.
    if (const int percent = target.Bonuses.BattleDamageDecrease; percent > 0)
        factors.targetDecrease = std::max(static_cast<float>(percent) / -100 + 1, 0.0f);
    if (const int percent = host.Bonuses.BattleAtkPower; percent > 0)
        factors.frameCards = static_cast<float>(percent) / 100 + 1;
}

// A critical hit passes by defence, attackPower and elementDefence, so walls do not weaken it. The
// guard does, as a last step of its own.
int CriticalHit(const Factors& f, int base, float power) {
    // The fraction is dropped before the other factors: a base of 101 with critical power 1.5
    // gives 151, and awakening at 2.0 makes that 302, not 303.
    const auto blow = static_cast<float>(Truncate(f.criticalPower * static_cast<float>(base) * power));
    const float dealt = f.awakening * blow * f.frameCards * f.jinkiAttack * f.resistance * f.targetDecrease;
    const int damage = Truncate(f.fullHp * dealt * f.jinkiDecrease);
    return f.guard > 0 ? Truncate(std::max(1 - f.guard, 0.0f) * static_cast<float>(damage)) : damage;
}

// Only the power that fits the action raises the base, and other action types leave it alone. For
// an ATTACK with base 100, normal power 1.5 and defence 41, the base becomes 150, half the defence
// is 20 in whole numbers, and the blow is 130. It never falls below 1 before the factors.
int PlainHit(const Factors& f, int base, float power, int defence, ActionType actionType) {
    if (actionType == ActionType::ATTACK) base = Truncate(std::floor(f.normalPower * static_cast<float>(base)));
    if (actionType == ActionType::SKILL) base = Truncate(std::floor(f.skillPower * static_cast<float>(base)));
    const auto blow = static_cast<float>(std::max(base - defence / 2, 1));
    return Truncate(f.frameCards * blow * f.attackPower * power * f.awakening * f.jinkiAttack * f.elementDefence *
                    f.resistance * f.targetDecrease * f.jinkiDecrease);
}

void Report(const Factors& f, const SkillCalculate& action, const BattleProperty& target, int attack, float power,
            int defence) {
    TraceCombat("normalAttackPower:{}", f.normalPower);
    TraceCombat("criticalAttackPower:{}", f.criticalPower);
    TraceCombat("attaterPower:{}", f.attackPower);
    TraceCombat("target_Kakusei_def_Power:1");
    TraceCombat("target_elements_Def:{}", f.elementDefence);
    TraceCombat("target_has_CHOBOUGYO:{}", f.guard);
    TraceCombat("target_elements_Resistance:{}", f.resistance);
    ReportCombat("{} → {}: attack {}, defence {}, {} × {}", action.Host().BattleSlot->GetCharacterName(),
                 target.BattleSlot->GetCharacterName(), attack, defence, EnumName(action.SkillBase.m_SkillID), power);
    ReportCombat("powers {} {} {} {}, full HP {}, awakening {}, frame cards {}, special weapon {}", f.normalPower,
                 f.skillPower, f.criticalPower, f.attackPower, f.fullHp, f.awakening, f.frameCards, f.jinkiAttack);
    ReportCombat("guard {}, element {}, resistance {}, frame cards {}, special weapon {}", f.guard, f.elementDefence,
                 f.resistance, f.targetDecrease, f.jinkiDecrease);
}

// Runs the plain rule again at 90 and 110 percent of the attack. The figures shown are those
// before the minimum of 1 and the cap.
void ReportRange(const Factors& factors, int attack, float power, int defence, ActionType actionType) {
    const auto damageAt = [&](float spread) {
        const int base = std::max(Truncate(spread * static_cast<float>(attack)), 1);
        return PlainHit(factors, base, power, defence, actionType);
    };
    ReportCombat("===== ダメージ範囲:{} - {} =====", damageAt(0.9f), damageAt(1.1f));
}

}  // namespace

// `target` is who takes the damage, while Target() is whom the skill was aimed at; they differ for
// reflected magic. Besides returning the damage, a call can set ElementGard and IsWeakAttack and
// use up the target's barrier, so it must run once per hit and not as a preview.
int SkillCalculate::DamageCalculate(BattleProperty& target, int attack, float skillPower, int target_def,
                                    bool isCriticalDamage, ActionType actionType) {
    const SkillAttribute attribute = SkillBase.m_Attribute;
    Factors factors;
    SetPowers(factors, Host(), attribute);
    SetBonuses(factors, *Host().BattleSlot, *Target().BattleSlot, *target.BattleSlot);

    const SkillState shields = target.GetCurrentSkillEffect_ForDamageCalculate();
    const float wall = shields.DecreaseOf(attribute);
    TraceCombat("Enemy Element Def:{}", wall);
    // Only a wall of exactly 1 counts as full protection. A plain hit then comes to 0 and is
    // lifted to 1 at the end.
    if (wall == 1) ElementGard = true;
    factors.guard = shields.CHOBOUGYODamageDecrease;
    // Wall and guard are added, not multiplied: 0.5 and 0.25 let a quarter through. The maximum
    // keeps a total above 1 from making the damage negative.
    factors.elementDefence = std::max(1 - (wall + factors.guard), 0.0f);

    // Taken from the fighter that was aimed at, so reflected magic keeps the resistance of its
    // first target.
    factors.resistance = ResistanceOf(*Target().BattleSlot, attribute);
    if (factors.resistance == Weakness) skillState->IsWeakAttack = true;

    int cap = target.CheckVarietySkillActive() ? 1 : UsualDamageCap;
    if (!Host().IsEnemy()) cap = Host().BattleSlot->Bonuses.BattleMaxDamage;

    // The check spares an ordinary battle the formatting and the two extra calculations for the
    // range.
    if (IsCombatTraced()) {
        Report(factors, *this, target, attack, skillPower, target_def);
        if (!isCriticalDamage) ReportRange(factors, attack, skillPower, target_def, actionType);
    }
    using Stats = CharacterBaseProperty;
    const int damage = isCriticalDamage
                           ? CriticalHit(factors, Stats::GetCalculateCriticalDamage(attack), skillPower)
                           : PlainHit(factors, Stats::GetCalculateAtk(attack, 0), skillPower, target_def, actionType);
    // The minimum is applied before the cap, so the cap has the last word: an enemy's hit on a
    // barrier does exactly 1.
    return std::min(std::max(damage, 1), cap);
}

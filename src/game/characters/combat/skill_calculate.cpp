/*
 * Works out one action and applies it to the fighters. ActiveSkill fixes host and target and runs
 * the operation, whose steps fill in damage, healing and the effect in skillState; NormalAttack
 * reads both fighters, so they must be set before it. GetAttackResult then chooses by attribute
 * and behaviour between a plain effect, a bad status, damage and an instant kill, and rolls where
 * the path asks for it. It changes the live HP and effects directly, and the result carries
 * snapshots of both fighters taken after that.
 */
#include "game/characters/combat/skill_calculate.h"

#include "engine/services/random.h"
#include "game/characters/combat/combat_log.h"
#include "game/characters/combat/enemy_resistance.h"
#include "game/characters/combat/fighter_slot.h"
#include "game/characters/combat/skill_operation.h"

using enum SkillAttribute;
using enum SkillBehaviorType;
using enum StatusEffectKind;

namespace {

int RollPercent() { return Random::Range(0, 100); }

bool IsFriendly(SkillAIAttribute use) {
    // Relies on the order of the enum: a use inserted between these two counts as friendly, and
    // ActiveSkill then lets no substitute step in.
    return use >= SkillAIAttribute::SKILL_AI_ATTRIBUTE_HEAL &&
           use <= SkillAIAttribute::SKILL_AI_ATTRIBUTE_GUARD_ENCHANT;
}

int StatOf(const BattleProperty& fighter, int CharacterBaseProperty::*stat) {
    return fighter.WithEffects(fighter.battle_property.*stat, stat);
}

void VoidFaint(SkillState& effect) {
    effect.statusEffectKind = STATUS_EFFECT_KIND_ID_NONE;
    effect.EffectTime = 0;
}

std::shared_ptr<BattleProperty> TakeSnapshot(BattleProperty& fighter) {
    // Copied before the reset, so the snapshot keeps the damage for UpdateStatus to show while the
    // live fighter starts its next action at 0.
    auto snapshot = std::make_shared<BattleProperty>(fighter, false);
    fighter.GotDamageValue = 0;
    return snapshot;
}

}  // namespace

// There is no operation here, so ActiveSkill merely sets the two fighters unless WithOperation
// adds one. The physical attribute sends GetAttackResult down the damage path.
SkillCalculate::SkillCalculate() { SkillBase.m_Attribute = SKILL_ATTRIBUTE_PHYSIC; }

SkillCalculate::SkillCalculate(const SkillNamePack& skillInfo) : SkillBase(skillInfo.GetBase()) {
    skillState->skillId = skillInfo.m_SkillID;
    WithOperation(skillInfo.Operation);
}

SkillCalculate& SkillCalculate::WithOperation(const std::string& text) {
    // Keeping a plain pointer works because Of returns a reference into a cache that is never
    // emptied. A replacement text is still filled with the skill's own two values.
    Operation = &SkillOperation::Of(text, SkillBase.m_Value_1, SkillBase.m_Value_2);
    return *this;
}

BattleProperty& SkillCalculate::Target() const {
    if (!target_Property) throw std::runtime_error(fmt::format("skill {} needs a target", SkillBase.m_ID));
    return *target_Property;
}

void SkillCalculate::ShowOperationMethod() const { Log::Info(Operation ? Operation->Text() : ""); }

SkillCalculate& SkillCalculate::PassiveSkill(BattleProperty& host) {
    host_Property = &host;
    if (Operation) Operation->DoCalculateResult(*this);
    return *this;
}

SkillCalculate& SkillCalculate::ActiveSkill(BattleProperty& target, BattleProperty& host) {
    host_Property = &host;
    target_Property = &target;
    // Help for a friend and anything aimed at oneself is never intercepted.
    if (!IsFriendly(SkillBase.m_AIAttribute) && &target != &host) {
        BattleProperty* substitute = target.GetMIGAWARI_Character();
        // A later hit of a series aims at a snapshot, which must not be swapped for the live fighter of its own slot.
        if (substitute && substitute->IsAlive() && substitute->BattleSlot != target.BattleSlot)
            target_Property = substitute;
    }
    // Runs after the swap, so the steps reckon with the substitute's defence and resistances, not
    // those of the fighter first aimed at.
    if (Operation) Operation->DoCalculateResult(*this);
    return *this;
}

// ---- the normal attack

SkillCalculate& SkillCalculate::NormalAttack() {
    const bool enemyOnBoard = Host().IsEnemy() && Host().BattleSlot->isIkuseiMode;
    // An enemy on the board lands no critical. RollCritical stands on the left, so it is evaluated
    // even then.
    const bool critical = RollCritical() && !enemyOnBoard;
    int attack = Host().PhysicalAttack();
    int defence = Target().PhysicalDefence();
    // Against a party member on the board both figures are used as they come; otherwise the
    // strength and vitality effects are added here.
    if (!Target().BattleSlot->isAtIkusei) {
        attack = Host().WithEffects(attack, &CharacterBaseProperty::m_str);
        defence = Target().WithEffects(defence, &CharacterBaseProperty::m_vit);
    }
    // Exactly one of the two damage fields is filled below. RollHit and isCriticalDamage later
    // tell a critical by CriticalDamage being above 0.
    isNormalAttack = true;
    (critical ? CriticalDamage : NormalDamage) =
        DamageCalculate(Target(), attack, 1, defence, critical, ActionType::ATTACK);
    return *this;
}

bool SkillCalculate::RollCritical() const {
    // Tests the stored luck, without effects: a target with 0 is always hit critically, and no
    // roll is drawn.
    if (Target().battle_property.m_lck == 0) return true;
    constexpr auto luck = &CharacterBaseProperty::m_lck;
    return RollPercent() < CharacterBaseProperty::GetCriticalRate(StatOf(Host(), luck), StatOf(Target(), luck));
}

// ---- the result

BattleSkillCalculateResult SkillCalculate::GetAttackResult() {
    BattleSkillCalculateResult result;
    result.hasHpHeal = hasHpHeal;
    // A status change lands without a roll.
    if (SkillBase.m_Attribute == SKILL_ATTRIBUTE_STATUS_CHANGE) {
        result.AttackResult = true;
        Target().AddNewSkillState(skillState, false);
    } else if (SkillBase.m_Attribute == SKILL_ATTRIBUTE_BAD_STATUS) {
        ApplyBadStatus(result);
    } else {
        const bool faints = skillState->statusEffectKind == STATUS_EFFECT_KIND_ID_KIZETSU;
        // Party members don't faint. The blow keeps its damage and loses only this part of its
        // effect.
        if (faints && !Target().IsEnemy()) skillState->statusEffectKind = STATUS_EFFECT_KIND_ID_NONE;
        if (TotalDamage() >= 1) {
            ApplyDamage(result);
        } else if (SkillBase.m_BehaviorType == SKILL_BEHAVIOR_INSTANT_KILL) {
            ApplyInstantKill(result);
        }
    }
    result.HostNewProperty = TakeSnapshot(Host());
    result.TargetNewProperty = TakeSnapshot(Target());
    result.CalculateResult = *this;
    // The copy may outlive the fighters, so it must not point at them. Calling Host() on it would
    // dereference null, and Target() throws; use the snapshots instead.
    result.CalculateResult.host_Property = result.CalculateResult.target_Property = nullptr;
    return result;
}

bool BattleSkillCalculateResult::Landed() const {
    if (AttackResult) return true;
    // A heal has no damage and passes. A blow of 40 that missed still carries its 40, so it counts
    // as not landed; a failed status or kill is caught by its attribute or behaviour.
    const auto& skill = CalculateResult.SkillBase;
    return !CalculateResult.haveDamage() && skill.m_Attribute != SKILL_ATTRIBUTE_BAD_STATUS &&
           skill.m_BehaviorType != SKILL_BEHAVIOR_INSTANT_KILL;
}

bool SkillCalculate::RollBadStatus(bool reflected) const {
    const int wit = StatOf(Host(), &CharacterBaseProperty::m_int);
    const int endurance = StatOf(reflected ? Host() : Target(), &CharacterBaseProperty::m_end);
    const auto chance = static_cast<float>(CharacterBaseProperty::GetBadStateSkillSuccessRate(wit, endurance));
    // With a chance of 60, a guard rate of 0.25 and a power of 1 the rate is 45. A resistance of
    // 0.5 makes that 22.5, so rolls up to 22 succeed. As the comparison is strict, a resistance of
    // 0 fails even on a roll of 0.
    const int rate = Truncate((1 - Target().passiveSkillCalculate.BadStateGardRate) * chance * Host().KakuseiPower());

    const bool kills = SkillBase.m_BehaviorType == SKILL_BEHAVIOR_INSTANT_KILL;
    const StatusEffectKind kind = kills ? STATUS_EFFECT_KIND_ID_SOKUSHI : skillState->statusEffectKind;
    return ResistanceOf(*Target().BattleSlot, kind) * static_cast<float>(rate) > static_cast<float>(RollPercent());
}

void SkillCalculate::ApplyBadStatus(BattleSkillCalculateResult& result) {
    const bool reflected = Target().IsOnMahohansya();
    // A mirror turns the status on its caster, whose own endurance and guard then count.
    BattleProperty& victim = reflected ? Host() : Target();
    result.AttackResult = RollBadStatus(reflected) && !victim.IsOnBadStateGard();
    if (!result.AttackResult) return;

    if (!reflected) result.isWeakAttackAndKizetsu = WeakAttackKizetsu;
    // HurtTarget sets this mark. Clearing it here means that a mark found during the sleep comes
    // from a hit taken after it began.
    if (skillState->statusEffectKind == STATUS_EFFECT_KIND_ID_SLEEP) victim.isOnDamage = false;
    victim.AddNewSkillState(skillState, false);
}

void SkillCalculate::ApplyInstantKill(BattleSkillCalculateResult& result) {
    BattleProperty& target = Target();
    if (target.IsEnemy()) {
        // There is no roll here. An enemy is spared only by a resistance of exactly 0 or when the
        // operation has not left the death status in skillState; 0.1 does not save it.
        if (ResistanceOf(*target.BattleSlot, STATUS_EFFECT_KIND_ID_SOKUSHI) == 0) return;
        if (skillState->statusEffectKind != STATUS_EFFECT_KIND_ID_SOKUSHI) return;
    }
    result.AttackResult = true;
    // Read before the HP are taken, so the damage equals what was left: 120 HP give a blow of 120.
    NormalDamage = target.GotDamageValue = target.CurrentHp();
    target.battle_property.DidecreaseHp(NormalDamage);
}

bool SkillCalculate::RollHit() const {
    const auto& stats = Host().battle_property;
    const int agility = Target().battle_property.m_agi;
    const int accuracy = Host().HasStatus(STATUS_EFFECT_KIND_ID_BLIND) ? stats.GetOnBlindStateAccuracyRate(agility)
                                                                       : stats.GetCalculateAccuracyRate(agility);
    // Drawn even for a sure hit, so the trace has a figure. With an accuracy of 90 a roll of 89
    // hits and 90 misses.
    const int roll = RollPercent();
    TraceCombat("AttackSuccessRate => {} || Get Rate => {}", accuracy, roll);

    const bool sure = CriticalDamage > 0 || MagicDamage > 0 || SkillBase.m_BehaviorType == SKILL_BEHAVIOR_SIPPUKEN ||
                      (isNormalAttack && Host().BattleSlot->isIkuseiMode);
    return sure || roll < accuracy;
}

void SkillCalculate::ApplyDamage(BattleSkillCalculateResult& result) {
    result.AttackResult = RollHit();
    result.isCriticalDamage = CriticalDamage > 0;
    if (!result.AttackResult) return Target().AddNewSkillState(skillState, false);  // a miss leaves its effect too

    TraceCombat("Damage !!! => {}", TotalDamage());
    // AttackResult stays true for a reflected spell although the target loses nothing; the damage
    // is found on the host.
    if (MagicDamage > 0 && Target().IsOnMahohansya()) return ReflectMagic();
    HurtTarget(result);
}

void SkillCalculate::ReflectMagic() {
    if (!ElementGard) {
        Host().battle_property.AddCurrentHp(-MagicDamage);
        Host().GotDamageValue = MagicDamage;
    }
    // GetAttackResult removes a faint only when the target is a party member. Here the target may
    // be an enemy and the effect falls on the host, so the host is checked as well.
    if (!Host().IsEnemy() && skillState->statusEffectKind == STATUS_EFFECT_KIND_ID_KIZETSU) VoidFaint(*skillState);
    Host().AddNewSkillState(skillState, false);
}

void SkillCalculate::HurtTarget(BattleSkillCalculateResult& result) {
    BattleProperty& target = Target();
    if (target.IsEnemy()) {
        result.isWeakAttackAndKizetsu = WeakAttackKizetsu;
        const bool faints = skillState->statusEffectKind == STATUS_EFFECT_KIND_ID_KIZETSU;
        // Only a resistance of exactly 2 lets an enemy faint; at 1.5 the blow still hurts but the
        // faint and its flag are withdrawn.
        if (faints && ResistanceOf(*target.BattleSlot, SkillBase.m_Attribute) != Weakness) {
            VoidFaint(*skillState);
            result.isWeakAttackAndKizetsu = false;
        }
    }
    // A wall brings the damage to 0 and leaves isOnDamage unset, yet the effect below is still
    // added.
    const int damage = ElementGard ? 0 : TotalDamage();
    TraceCombat("CurrentHp:{}", target.CurrentHp());
    target.battle_property.AddCurrentHp(-damage);
    TraceCombat("After CurrentHp:{}", target.CurrentHp());
    target.GotDamageValue = damage;
    if (damage >= 1) target.isOnDamage = true;
    target.AddNewSkillState(skillState, false);
}

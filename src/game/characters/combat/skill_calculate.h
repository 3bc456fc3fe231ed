// Works out one action of one fighter on one target, and lives no longer than that:
//
//     SkillCalculate(skill).ActiveSkill(target, host).GetAttackResult();
//
// `ActiveSkill` runs the skill's operation, which finds the damage and heals at once. `GetAttackResult` decides whether
// the action lands, and applies damage and effect.
#pragma once

#include <memory>

#include "game/characters/combat/battle_property.h"

class SkillOperation;

class SkillCalculate {
public:
    CharacterSkillBase SkillBase;
    const SkillOperation* Operation = nullptr;
    BattleProperty* host_Property = nullptr;    // both are none again in a result
    BattleProperty* target_Property = nullptr;  // none for a passive

    std::shared_ptr<SkillState> skillState = std::make_shared<SkillState>();  // what the action leaves on somebody
    int NormalDamage = 0, CriticalDamage = 0, MagicDamage = 0;
    int SkillHpCost = 0, HpRecover = 0, MpRecover = 0;
    bool isNormalAttack = false;
    bool hasHpHeal = false;          // somebody wounded was healed
    bool WeakAttackKizetsu = false;  // an enemy faints if this is its weakness
    bool ElementGard = false;        // a wall keeps all of it off

    SkillCalculate();  // of a normal attack
    explicit SkillCalculate(const SkillNamePack& skillInfo);
    SkillCalculate& WithOperation(const std::string& text);  // in place of the skill's own

    SkillCalculate& PassiveSkill(BattleProperty& host);
    SkillCalculate& ActiveSkill(BattleProperty& target, BattleProperty& host);  // a substitute may step in
    SkillCalculate& NormalAttack();
    BattleSkillCalculateResult GetAttackResult();

    // The damage rule (damage.cpp). `target` is the host itself when magic is thrown back.
    int DamageCalculate(BattleProperty& target, int attack, float skillPower, int target_def, bool isCriticalDamage,
                        ActionType actionType);

    BattleProperty& Host() const { return *host_Property; }
    BattleProperty& Target() const;  // an error for a passive
    int TotalDamage() const { return NormalDamage + CriticalDamage + MagicDamage; }
    bool haveDamage() const { return NormalDamage > 0 || CriticalDamage > 0 || MagicDamage > 0; }
    void ShowOperationMethod() const;

private:
    bool RollCritical() const;
    bool RollHit() const;
    bool RollBadStatus(bool reflected) const;

    void ApplyBadStatus(BattleSkillCalculateResult& result);
    void ApplyInstantKill(BattleSkillCalculateResult& result);
    void ApplyDamage(BattleSkillCalculateResult& result);
    void ReflectMagic();
    void HurtTarget(BattleSkillCalculateResult& result);
};

struct BattleSkillCalculateResult {
    bool AttackResult = false;  // a blow, a spell or a status has landed; false for a heal
    bool isCriticalDamage = false;
    bool isWeakAttackAndKizetsu = false;
    bool hasHpHeal = false;
    SkillCalculate CalculateResult;
    std::shared_ptr<BattleProperty> HostNewProperty, TargetNewProperty;  // as they stood afterwards

    // Also true for what can't miss because it tries no harm: a heal, a cure, a dispel, a summons.
    bool Landed() const;
    FighterSlot& TargetSlot() const { return *TargetNewProperty->BattleSlot; }
};

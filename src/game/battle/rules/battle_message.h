// One fighter's action of a turn, from its choice until it is played: who does what to whom.
#pragma once

#include "game/battle/rules/battle_field.h"
#include "game/characters/combat/skill_calculate.h"

using BattleResults = std::vector<BattleSkillCalculateResult>;  // in the order in which they are shown

class BattleMessage {
public:
    ActionType actionType = ActionType::ATTACK;
    const CharacterSkillBase* skill = nullptr;  // an inclination skill gets the row that it borrows when it is played
    TargetGroup targetGroup = TargetGroup::ENEMY;
    Slots targets;

    BattleMessage(const BattleField& field, FighterSlot& actor) : field(&field), actor(&actor) {}

    const BattleField& Field() const { return *field; }
    FighterSlot& Actor() const { return *actor; }
    BattleProperty& Fighter() const { return *actor->Property; }
    bool UsesSkill(SkillBehaviorType behaviour) const { return skill && skill->m_BehaviorType == behaviour; }
    bool SkillNameHas(std::string_view part) const { return skill && ::SkillNameHas(skill->m_SkillID, part); }

    // These play the action on the live fighters: they pay, look for new targets where the old have fallen, and hit.
    BattleResults DoAction();  // by its type
    BattleResults DoNormalAttackAction();
    BattleResults DoKakuseiAction();
    BattleResults DoSkillAction();
    BattleResults DoBattleInclinationSkillAction();

private:
    BattleResults OpenWithKakusei();
    bool HasFallenTarget() const;
    bool PayForSkill();
    void RenewSkillTargets();
    void UseSkillOn(FighterSlot& target, BattleResults& results);
    void StrikeRepeatedly(FighterSlot& target, BattleResults& results);
    void StrikeAgain(FighterSlot& firstTarget, BattleResults& results);

    void UseSportsInclination(BattleResults& results);
    void UseIntelligenceInclination(BattleResults& results);
    void UseVarietyInclination(BattleResults& results);
    void AimAtSelf();

    const BattleField* field;
    FighterSlot* actor;
};

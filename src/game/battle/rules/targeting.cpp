/*
 * Gives a battle message its command and its targets, for both sides, and lets confusion turn them
 * around. SetCommand clears the old targets and sets a default group, so it has to come before the
 * picking. Every pick ends in SetTargetByTargetArray, which takes the whole list or draws one from
 * it. Skills are written from the party's side, and AimOf mirrors them where needed.
 * EnemyAttackAction takes an enemy's earlier choice and adapts it when the points are missing or
 * the target has fallen.
 */
#include "game/battle/rules/targeting.h"

#include "core/util/weighted_draw.h"
#include "game/characters/combat/combat_log.h"

using enum SkillBehaviorType;
using enum SkillTarget;

namespace {

bool RollConfusion() { return Random::Range(0, 100) <= 70; }

bool IsAttack(const CharacterSkillBase& skill) {
    const SkillBehaviorType behaviour = skill.m_BehaviorType;
    if (behaviour == SKILL_BEHAVIOR_ELEMENTAL_ATK) return true;
    // Relies on the order of the enum: the behaviours between these two count as attacks. The
    // elemental attack is asked for separately.
    return behaviour >= SKILL_BEHAVIOR_NORMAL_ATK && behaviour <= SKILL_BEHAVIOR_SIPPUKEN;
}

SkillTarget AimOf(const CharacterSkillBase& skill, bool confused, TurnSet turn) {
    // Without confusion the side decides: the party's skills go where they are written to go, an
    // enemy's are mirrored, so its ENEMY becomes FRIEND, the party. The roll is only made for a
    // confused fighter's attack.
    const bool asWritten = confused ? IsAttack(skill) && RollConfusion() : turn == TurnSet::PLAYER;
    return asWritten ? skill.m_SkillTarget : Mirror(skill.m_SkillTarget);
}

TargetGroup GroupAimedAt(SkillTarget aim, TurnSet turn) {
    // The group of oneself depends on whose turn it is, so it can't be read from the aim alone.
    if (aim == SKILL_TARGET_SELF) return GroupOf(turn);
    return aim == SKILL_TARGET_ENEMY || aim == SKILL_TARGET_ENEMY_ALL ? TargetGroup::ENEMY : TargetGroup::ALLIES;
}

void AttackOneOf(BattleMessage& message, TargetGroup group) {
    SetCommand(message, ActionType::ATTACK);
    // Set after SetCommand, which has just put the group back to ENEMY.
    message.targetGroup = group;
    SetTargetByTargetArray(message, message.Field().Living(group), false);
}

}  // namespace

SkillTarget Mirror(SkillTarget target) {
    switch (target) {
        case SKILL_TARGET_ENEMY: return SKILL_TARGET_FRIEND;
        case SKILL_TARGET_FRIEND: return SKILL_TARGET_ENEMY;
        case SKILL_TARGET_ENEMY_ALL: return SKILL_TARGET_FRIEND_ALL;
        case SKILL_TARGET_FRIEND_ALL: return SKILL_TARGET_ENEMY_ALL;
        // A skill for oneself stays with oneself, whoever uses it.
        default: return target;
    }
}

bool TargetsAll(const CharacterSkillBase& skill) {
    return skill.m_SkillTarget == SKILL_TARGET_ENEMY_ALL || skill.m_SkillTarget == SKILL_TARGET_FRIEND_ALL;
}

void PickSelf(BattleMessage& message) { SetTargetByTargetArray(message, {&message.Actor()}, false); }

// The allies are those of the enemy, so this draws from the enemies' side.
void EnemyRandomPickAllie(BattleMessage& message, bool pickAll) {
    SetTargetByTargetArray(message, message.Field().Living(TargetGroup::ENEMY), pickAll);
}

void EnemyRandomPickPlayer(BattleMessage& message, bool pickAll) {
    SetTargetByTargetArray(message, message.Field().Living(TargetGroup::ALLIES), pickAll);
}

void RandomPickDeadPlayer(BattleMessage& message, bool pickAll) {
    SetTargetByTargetArray(message, message.Field().GetDeadAllie(), pickAll);
}

void SetTargetByTargetArray(BattleMessage& message, Slots candidates, bool pickAll) {
    // An empty list is passed on as no targets, without a draw, so whoever reads the targets must
    // expect none.
    message.targets = pickAll || candidates.empty() ? candidates : Slots{DrawEvenly(candidates)};
    // Only what is aimed at the party is reported. The group therefore has to be set before the
    // targets are picked.
    if (message.targetGroup != TargetGroup::ALLIES) return;
    for (const FighterSlot* target : message.targets) {
        ReportCombat("[スキル目標選択] {} の {} は {} に使用", message.Actor().GetCharacterName(),
                     EnumName(message.actionType), target->GetCharacterName());
    }
}

void SetCommand(BattleMessage& message, ActionType type, const CharacterSkillBase* skill) {
    message.actionType = type;
    message.skill = skill;
    // The default is the view of the party. Callers acting for an enemy or a confused fighter must
    // set the group again afterwards.
    message.targetGroup = skill ? GroupAimedAt(skill->m_SkillTarget, TurnSet::PLAYER) : TargetGroup::ENEMY;
    message.targets.clear();
}

Slots TargetCandidates(const BattleMessage& message) {
    if (message.skill && message.skill->m_SkillTarget == SKILL_TARGET_SELF) return {&message.Actor()};
    // Only a revival aimed at the party looks for the fallen. One that was turned on the enemies
    // gets the living there.
    const bool revives = message.targetGroup == TargetGroup::ALLIES && message.UsesSkill(SKILL_BEHAVIOR_REVIVE);
    return revives ? message.Field().GetDeadAllie() : message.Field().Living(message.targetGroup);
}

bool NeedsChoiceOfTarget(const BattleMessage& message) {
    // A plain attack has no skill and always needs a target to be chosen.
    return !message.skill || !(TargetsAll(*message.skill) || message.skill->m_SkillTarget == SKILL_TARGET_SELF);
}

void PickAmongCandidates(BattleMessage& message) {
    SetTargetByTargetArray(message, TargetCandidates(message), message.skill && TargetsAll(*message.skill));
}

void SetSelectedSkill(BattleMessage& message, const CharacterSkillBase& skill, TurnSet currentTurn) {
    // ForceRandomAction is what marks a fighter as confused here. The aim may come out of a roll,
    // so it is taken once and kept for the rest of the method.
    const SkillTarget aim = AimOf(skill, message.Fighter().ForceRandomAction, currentTurn);
    TraceCombat("Skill Target =>{}", EnumName(aim));
    SetCommand(message, ActionType::SKILL, &skill);
    // Replaces the group that SetCommand derived from the skill as written, and must come before
    // the picking, which goes by the group.
    message.targetGroup = GroupAimedAt(aim, currentTurn);

    // No enemy ever aims at the party's fallen.
    const bool enemyAtParty = currentTurn == TurnSet::ENEMY && message.targetGroup == TargetGroup::ALLIES;
    // TargetsAll may look at the skill as written, because mirroring changes the side but never
    // turns one target into all.
    if (enemyAtParty) return EnemyRandomPickPlayer(message, TargetsAll(skill));
    PickAmongCandidates(message);
}

void SetAutoNormalAttack(BattleMessage& message) {
    const bool astray = message.Fighter().ForceRandomAction && RollConfusion();
    AttackOneOf(message, astray ? TargetGroup::ALLIES : TargetGroup::ENEMY);
}

void EnemyAttackAction(BattleMessage& message) {
    // A plain attack is set up anew, so its target is drawn among those alive now and not kept
    // from the earlier choice.
    if (message.actionType == ActionType::ATTACK) return EnemyDoNormalAttack(message);
    if (message.actionType != ActionType::SKILL) return;
    if (!message.Fighter().CanPay(message.skill->m_MpCost)) return EnemyDoNormalAttack(message);

    // Only a single target is checked. Where several were chosen, the list stays as it is even if
    // some have fallen.
    const bool lostItsTarget = message.targets.size() == 1 && !message.targets.front()->IsAlive();
    if (lostItsTarget && message.targetGroup == TargetGroup::ALLIES)
        SetSelectedSkill(message, *message.skill, TurnSet::ENEMY);
}

void EnemyDoNormalAttack(BattleMessage& message) {
    const bool astray = message.Fighter().ForceRandomAction && RollConfusion();
    // The reverse of SetAutoNormalAttack: going astray means hitting the enemies' own side.
    AttackOneOf(message, astray ? TargetGroup::ENEMY : TargetGroup::ALLIES);
}

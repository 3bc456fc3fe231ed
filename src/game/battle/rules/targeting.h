// Whom an action aims at when no player chooses. A skill's target is written as the party sees it, and mirrored for an
// enemy; confusion may mirror it too.
#pragma once

#include "game/battle/rules/battle_message.h"

SkillTarget Mirror(SkillTarget target);
bool TargetsAll(const CharacterSkillBase& skill);

// One of them by chance, or all. The names are as an enemy would say it: its "allies" are the enemies.
void PickSelf(BattleMessage& message);  // nothing calls it
void EnemyRandomPickAllie(BattleMessage& message, bool pickAll);
void EnemyRandomPickPlayer(BattleMessage& message, bool pickAll);
void RandomPickDeadPlayer(BattleMessage& message, bool pickAll);
void SetTargetByTargetArray(BattleMessage& message, Slots candidates, bool pickAll);

// A party member's command without its targets. `skill` is none unless the type is SKILL.
void SetCommand(BattleMessage& message, ActionType type, const CharacterSkillBase* skill = nullptr);
Slots TargetCandidates(const BattleMessage& message);    // for such a command
bool NeedsChoiceOfTarget(const BattleMessage& message);  // else it goes to all of them
void PickAmongCandidates(BattleMessage& message);

void SetSelectedSkill(BattleMessage& message, const CharacterSkillBase& skill, TurnSet currentTurn);
void SetAutoNormalAttack(BattleMessage& message);

// An enemy looks again when its moment has come.
void EnemyAttackAction(BattleMessage& message);
void EnemyDoNormalAttack(BattleMessage& message);

// How much of an element or a bad status gets through to an enemy: 1 is all of it, 0 is nothing.
#pragma once

#include "game/characters/combat/combat_terms.h"

class FighterSlot;
namespace EnemyTable {
struct EnemyList;
}

inline constexpr float Weakness = 2;

// 1, with a word in the log, for what the row does not list.
float GetEnemyAttribute_Resistance(const EnemyTable::EnemyList& row, SkillAttribute attribute);
float GetEnemyBadState_Resistance(const EnemyTable::EnemyList& row, StatusEffectKind kind);

// 1 for a party member.
float ResistanceOf(const FighterSlot& slot, SkillAttribute attribute);
float ResistanceOf(const FighterSlot& slot, StatusEffectKind kind);

/*
 * Finds the factor by which an enemy's table row scales an element or a status; whatever has no
 * entry, or a slot without a row, counts as 1.
 */
#include "game/characters/combat/enemy_resistance.h"

#include "engine/services/log.h"
#include "game/battle/tables/enemy_table.h"
#include "game/characters/combat/fighter_slot.h"

float GetEnemyAttribute_Resistance(const EnemyTable::EnemyList& row, SkillAttribute attribute) {
    const auto listed = row.m_Attribute_Resistance.find(attribute);
    if (listed != row.m_Attribute_Resistance.end()) return listed->second;
    Log::Warning("！！未知属性！！{} から　耐性=1　で返す", EnumName(attribute));
    return 1;
}

float GetEnemyBadState_Resistance(const EnemyTable::EnemyList& row, StatusEffectKind kind) {
    const auto listed = row.m_Effect_Status_Resistance.find(kind);
    if (listed != row.m_Effect_Status_Resistance.end()) return listed->second;
    Log::Info("！！未知状態！！{} から　掛かれるため　1　で返す", EnumName(kind));
    // 1 is full effect, not certain success: in RollBadStatus a rate of 30 stays 30 and must still
    // beat the roll.
    return 1;
}

float ResistanceOf(const FighterSlot& slot, SkillAttribute attribute) {
    return slot.EnemyRow ? GetEnemyAttribute_Resistance(*slot.EnemyRow, attribute) : 1;
}

float ResistanceOf(const FighterSlot& slot, StatusEffectKind kind) {
    return slot.EnemyRow ? GetEnemyBadState_Resistance(*slot.EnemyRow, kind) : 1;
}

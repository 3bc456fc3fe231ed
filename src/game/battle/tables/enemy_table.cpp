/*
 * Fills an enemy's stats from nine sheet numbers and packs an enemy into the form that the battle
 * screen takes. Skill ids become name packs through SkillDataManager, whose instance has to exist
 * by then.
 */
#include "game/battle/tables/enemy_table.h"

#include "game/characters/skills/skill_data_manager.h"

namespace EnemyTable {
namespace {

CharacterBaseProperty StatsOf(const std::array<int, 9>& param) {
    const auto [hp, cp, cpRecover, str, vit, intelligence, end, agi, lck] = param;
    CharacterBaseProperty stats;
    stats.SetNpcGrow(hp, cp, str, vit, intelligence, end, agi, lck);
    // SetNpcGrow does not take the CP recovery, so it is set apart from the other eight.
    stats.m_cpRecover = cpRecover;
    return stats;
}

std::vector<SkillNamePack> NamePacks(const std::vector<QavIkuseiEnums::SkillId>& skills) {
    std::vector<SkillNamePack> packs;
    for (const auto id : skills) packs.emplace_back(SkillDataManager::Instance->GetSkillBySkillId(id));
    return packs;
}

}  // namespace

void EnemyList::SetParameter(const std::array<int, 9>& param) { property = StatsOf(param); }

BattleUiEnemyData EnemyList::GetBattleUiData(bool isNPC) const {
    return {.id = m_ID,
            .spriteId = spriteID,
            .isNPC = isNPC,
            .withdraws = m_role >= QavIkuseiEnums::EnemyRole::IKUSEI_ENEMY_ROLE_CHALLENGE_SPORT,
            .Name = name,
            .LanguageKey = isNPC ? "" : nameKey,
            .newProperty = property,
            .newUsableSkillList = NamePacks(m_Skills)};
}

void IkuseiEnemyList::SetParameter(const std::array<int, 9>& param) { property = StatsOf(param); }

BattleUiEnemyData IkuseiEnemyList::GetBattleUiData() const {
    // Fields not named here keep their defaults, so spriteId is 0 and isNPC and withdraws are
    // false.
    return {.id = m_ID, .Name = m_name, .newProperty = property, .newUsableSkillList = NamePacks(m_Skills)};
}

}  // namespace EnemyTable

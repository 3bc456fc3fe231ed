/*
 * Fills in skill texts, copies table rows into learned skills and writes rows to the log. A
 * SkillNamePack holds its own copy of the texts and values and goes back to SkillDataManager by id
 * for the rest, so the table must be loaded before GetBase.
 */
#include "game/characters/skills/qav_character_skill.h"

#include "core/util/text.h"
#include "engine/services/log.h"
#include "game/characters/skills/skill_data_manager.h"
#include "game/characters/stats/skill_id.h"

namespace QavCharacterSkill {

std::string SkillFacts::WithValues(std::string text) const {
    text = Replace(std::move(text), "<value1>", fmt::to_string(m_Value_1));
    return Replace(std::move(text), "<value2>", fmt::to_string(m_Value_2));
}

SkillNamePack::SkillNamePack(const CharacterSkillBase& row)
    : SkillFacts(row), m_SkillID(row.m_SkillID), m_SystemType(row.m_SystemType), GroupId(row.GroupId) {}

const CharacterSkillBase& SkillNamePack::GetBase() const {
    return SkillDataManager::Instance->GetSkillBySkillId(m_SkillID);
}

float CharacterSkillBase::Power() const {
    // Only a multiple attack takes the second value as a factor: 20 and 3 give 60, where another
    // behavior gives 20.
    return m_BehaviorType == QavIkuseiEnums::SkillBehaviorType::SKILL_BEHAVIOR_MULTI_ATK ? m_Value_1 * m_Value_2
                                                                                         : m_Value_1;
}

void CharacterSkillBase::ShowData() const {
    Log::Info("|Skill| ID:{} [SkillID:{}] [Name:{}] [Lv:{}] [SystemType:{}] [Target:{}]\n", m_ID,
              SkillIdName(m_SkillID), m_skillName, m_Level, EnumName(m_SystemType), EnumName(m_SkillTarget));
}

void StatusEffectBase::ShowData() const {
    Log::Info("|StatusEffect| ID:{} [SkillID:{}] [Name:{}] [Lv:{}] [StatusTypeId:{}] \n", m_ID, EnumName(m_SkillID),
              m_skillName, m_Level, m_StatusTypeId);
}

}  // namespace QavCharacterSkill

std::string SkillIdName(QavIkuseiEnums::SkillId id) {
    const std::string_view name = EnumName(id);
    // An id from the sheet need not have an enumerator; its name is then empty and the number
    // stands in for it.
    return name.empty() ? std::to_string(static_cast<int>(id)) : std::string(name);
}

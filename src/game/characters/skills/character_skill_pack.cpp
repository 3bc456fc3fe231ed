/*
 * Turns the learned skills into a JSON list of bare ids and back, taking names, levels and values
 * afresh from SkillDataManager, whose table must be read before LoadData. An id that the table
 * lacks goes into Foreign, and CreateSaveData writes it out again, so it survives a load and a
 * save.
 */
#include "game/characters/skills/character_skill_pack.h"

#include <algorithm>

#include "core/json.h"
#include "engine/services/log.h"
#include "game/characters/skills/skill_data_manager.h"

using QavCharacterSkill::SaveCharacterSkillPack;

DESCRIBE(SaveCharacterSkillPack) { c.Field("LearnedSkills", &SaveCharacterSkillPack::LearnedSkills); }

std::string CharacterSkillPack::CreateSaveData() const {
    SaveCharacterSkillPack stored;
    for (const SkillNamePack& skill : LeranedSkills) stored.LearnedSkills.push_back(static_cast<int>(skill.m_SkillID));
    // Unknown ids go last: 5, 999, 7 with 999 unknown is saved as 5, 7, 999.
    stored.LearnedSkills.insert(stored.LearnedSkills.end(), Foreign.begin(), Foreign.end());
    return ToJson(stored);
}

void CharacterSkillPack::LoadData(const std::string& text) {
    const auto stored = FromJson<SaveCharacterSkillPack>(text);
    LeranedSkills.clear();
    Foreign.clear();
    for (const int id : stored.LearnedSkills) {
        if (const auto* skill = SkillDataManager::Instance->FindSkill(static_cast<QavIkuseiEnums::SkillId>(id))) {
            LeranedSkills.emplace_back(*skill);
        } else {
            Log::Warning("There is no skill {}", id);
            Foreign.push_back(id);
        }
    }
}

void CharacterSkillPack::SetNewLeranedSkills(const std::vector<SkillNamePack>& skills) {
    for (const SkillNamePack& skill : skills) {
        // Searched by group, since each level has an id of its own; a match is overwritten where
        // it stands and keeps its place in the order.
        const auto known = std::ranges::find(LeranedSkills, skill.GroupId, &SkillNamePack::GroupId);
        if (known == LeranedSkills.end()) {
            LeranedSkills.push_back(skill);
        } else {
            *known = skill;
        }
    }
}

void CharacterSkillPack::RemoveSkillByGroupId(int group) {
    std::erase_if(LeranedSkills, [group](const SkillNamePack& skill) { return skill.GroupId == group; });
}

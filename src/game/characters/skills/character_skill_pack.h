// The skills that a character has learned, one level of each.
#pragma once

#include <vector>

#include "game/characters/skills/qav_character_skill.h"

namespace QavCharacterSkill {

struct CharacterSkillPack {
    std::vector<SkillNamePack> LeranedSkills;  // in the order of learning
    std::vector<int> Foreign;                  // ids that only another version knows, kept for that one

    // Only ids are stored. A damaged text raises an error and changes nothing.
    std::string CreateSaveData() const;
    void LoadData(const std::string& text);

    void SetNewLeranedSkills(const std::vector<SkillNamePack>& skills);  // another level takes the old one's place
    void RemoveSkillByGroupId(int group);
    void ReplaceAll(std::vector<SkillNamePack> skills) { LeranedSkills = std::move(skills); }
};

struct SaveCharacterSkillPack {
    std::vector<int> LearnedSkills;
};

}  // namespace QavCharacterSkill

using QavCharacterSkill::CharacterSkillPack;

// How much a skill is worth against each of those whom it could be used on.
#pragma once

#include "game/battle/rules/battle_message.h"

using Skills = std::vector<const CharacterSkillBase*>;

struct SkillRating {
    const CharacterSkillBase* Skill = nullptr;
    FighterSlot* Target = nullptr;
    float Points = 0;
};

// Each skill with its best target. Skills that are of no use to anybody are left out.
std::vector<SkillRating> calculSkillValue(const BattleMessage& action, const Skills& skills);

// One of those that have the most points.
SkillRating DrawAmongBest(std::vector<SkillRating> ratings);
SkillRating GetRandomInMaxPoint(std::vector<SkillRating> ratings);  // the same, but a list of one takes no draw

Slots GetTargetFriendLegalGroup(const BattleMessage& action, const CharacterSkillBase& skill);
bool HasGatheredStrength(const BattleProperty& fighter);

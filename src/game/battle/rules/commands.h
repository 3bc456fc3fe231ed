// What the player may tell a party member to do.
#pragma once

#include "game/battle/rules/battle_message.h"

struct CommandChoices {
    bool attack = false, skill = false, kakusei = false, inclination = false;
    int kakuseiPercent = 0;  // as the awakening's label tells it: 0, 50 or 100
};

CommandChoices CommandsOf(const FighterSlot& member);
std::vector<const CharacterSkillBase*> ActiveSkillsOf(const FighterSlot& member);
int CostFor(const FighterSlot& member, const CharacterSkillBase& skill);  // nothing while it awakens
// Why the skill can't be used now, as a text key; or empty. A revival needs somebody fallen.
std::string RefusalOf(const BattleMessage& action, const CharacterSkillBase& skill);
bool CanUseSkill(const BattleMessage& action, const CharacterSkillBase& skill);
std::string InclinationSkillName(QavIkuseiEnums::InclinationType inclination);
std::string InclinationSkillInfo(QavIkuseiEnums::InclinationType inclination);  // what it does

// What the battle's debug pages and its trials share.
#pragma once

#include <span>
#include <vector>

#include "game/battle/tables/battle_data.h"
#include "game/characters/combat/combat_terms.h"

class FighterSlot;

std::vector<StatusEffectKind> GivableStatuses();
void GiveStatus(FighterSlot& target, StatusEffectKind kind, int level);  // nothing resists it

// The first levels of the skills that help an apprentice of that inclination, the most useful first: an N card has room
// for two.
std::span<const SkillId> UsefulSkills(QavIkuseiEnums::InclinationType inclination);

PartyMembers FinishedParty(size_t members);  // the first who have finished, in the best that the bag has

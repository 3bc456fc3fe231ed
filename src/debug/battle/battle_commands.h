// What the battle's debug pages and its trials share.
#pragma once

#include <vector>

#include "game/characters/combat/combat_terms.h"

class FighterSlot;

std::vector<StatusEffectKind> GivableStatuses();
void GiveStatus(FighterSlot& target, StatusEffectKind kind, int level);  // nothing resists it

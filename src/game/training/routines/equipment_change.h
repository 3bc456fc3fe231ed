// Weapon or armour is exchanged without the player being asked: by a smith, or by a trap.
#pragma once

#include <string>

#include "engine/objects/routine.h"
#include "game/characters/stats/qav_ikusei_enums.h"

// Weapon or armour goes that many ranks up or down. The change is shown with the first text; the second tells that
// there is none, with an empty slot or past the last rank.
Routine ChangeEquipmentRank(QavIkuseiEnums::EquipmentType type, int ranks, std::string changedKey,
                            std::string unchangedKey);

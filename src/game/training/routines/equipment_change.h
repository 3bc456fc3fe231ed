// Weapon or armour is exchanged without the player being asked: by a smith, or by a trap.
#pragma once

#include <string>

#include "engine/objects/routine.h"
#include "game/characters/stats/qav_ikusei_enums.h"

// Weapon or armour goes that many ranks up or down, and the change is shown with the text. With an empty slot or past
// the last rank there is none; then the player is told that.
Routine ChangeEquipmentRank(QavIkuseiEnums::EquipmentType type, int ranks, std::string changedKey, Routine tellOfNone);

// The six traps of the chests. A present or the card of dawn averts any of them.
#pragma once

#include "engine/objects/routine.h"
#include "game/training/items/treasure_chest_data.h"

// One that can't do its harm here, for want of a strong enemy or a lower rank, does nothing.
Routine SpringTrap(const TreasureChestData::TreasureChestList& trap);

Routine ChestNotice(std::string message);

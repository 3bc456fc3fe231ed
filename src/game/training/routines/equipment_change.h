// Weapon or armour is exchanged without the player being asked: by a smith, or by a trap.
#pragma once

#include <string>

#include "engine/objects/routine.h"
#include "game/characters/stats/qav_ikusei_enums.h"

struct ShopYesNoDialogueOption;
namespace IkuseiEquipmentList {
struct EquipmenetList;
}

// Puts it on the trainee, and gives the window that shows what that has done to attack or defence.
ShopYesNoDialogueOption SetParamChangeDialogueOption(const IkuseiEquipmentList::EquipmenetList& equipment,
                                                     const std::string& messageKey);

// What the trainee would wear after going that many ranks up or down. None with an empty slot, or past the last rank.
const IkuseiEquipmentList::EquipmenetList* EquipmentOfOtherRank(QavIkuseiEnums::EquipmentType type, int ranks);

// Makes that change and shows it with the first text, or tells with the second that there is none.
Routine ChangeEquipmentRank(QavIkuseiEnums::EquipmentType type, int ranks, std::string changedKey,
                            std::string unchangedKey);

// A piece of equipment is shown to the player before it is put on: in a shop, out of a chest, from a smith.
#pragma once

#include <functional>
#include <string>

#include "engine/objects/routine.h"

struct ShopYesNoDialogueOption;
namespace IkuseiEquipmentList {
struct EquipmenetList;
}

// The window with its picture and name, and with what it would do to the trainee's attack or defence.
ShopYesNoDialogueOption EquipmentWindow(const IkuseiEquipmentList::EquipmenetList& equipment, std::string message);

// Asks with that window. Who wants something weaker than what is worn is asked again, and a no leads back to the
// window.
Routine OfferEquipment(IkuseiEquipmentList::EquipmenetList equipment, std::string question, std::function<void()> take);

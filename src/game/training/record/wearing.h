// What a piece of the run's equipment would do for the trainee, and putting it on.
#pragma once

#include <optional>

namespace IkuseiEquipmentList {
struct EquipmenetList;
}

// The attack with a weapon, or the defence with an armour.
struct EquipmentTrial {
    int before = 0, after = 0;
};

// None for the other types. The trainee keeps what it wears.
std::optional<EquipmentTrial> TryOn(const IkuseiEquipmentList::EquipmenetList& equipment);

bool IsWorn(const IkuseiEquipmentList::EquipmenetList& equipment);  // or another one like it

bool IsAboveWorn(const IkuseiEquipmentList::EquipmenetList& equipment);  // also when nothing is worn there

bool IsWeakerThanWorn(const IkuseiEquipmentList::EquipmenetList& equipment);  // only weapons and armours can be

// What it replaces is gone. The achievements count the new piece.
void WearFound(const IkuseiEquipmentList::EquipmenetList& equipment);

// The rules of the bag: what it holds for a slot, its order, who wears what, and crafting. They need no screen.
#pragma once

#include "game/training/record/character_battle_data.h"

namespace Outfitting {

using Item = CharacterBattleData::Item;
using Member = CharacterBattleData::Member;
using Party = CharacterBattleData::Party;
using QavIkuseiEnums::EquipmentType;

inline constexpr int SlotCount = 5;  // the types 1 to 5
inline constexpr auto CraftedEntry = "UserDataFile/CreatedEquipment.data";

std::vector<Item> ItemsOfType(const std::vector<Item>& bag, EquipmentType type);
Member WearerOf(const Party& party, const Item& item);  // or none

// Tries on whatever nobody in the party wears, and keeps what doesn't lower the battle value.
void SetBestEquipment(CharacterIkuseiData& member, const Party& party, const std::vector<Item>& bag);

// Each sorting goes the other way than the last; one that would move nothing is left out.
enum class BagOrder { ById, ByBonus };
void ReSortEquipmentList(std::vector<Item>& bag, BagOrder order, bool& decreasingSort);

std::vector<const BattleEquipmentList*> OpenRecipes(EquipmentType type);
bool CanBeCreated(const BattleEquipmentList& recipe);
// Materials go and the item comes in one step, so no store can fall between. False when materials are short.
bool Create(const BattleEquipmentList& recipe);
bool AddToEquipmentData(int equipmentId);  // true for the first of its kind

}  // namespace Outfitting

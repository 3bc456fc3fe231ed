/*
 * Works on lists of items and on the battle records, and draws nothing. Dressing a member narrows
 * the bag to one slot's unworn items and tries each on, judging by the battle value. Sorting turns
 * the caller's direction flag with each run. Crafting spends the materials and adds the item to
 * the records; calling StoreSaveData afterwards is left to the caller.
 */
#include "game/battle/party/outfitting.h"

#include "core/util/stable_sort.h"
#include "core/util/text.h"
#include "game/training/items/ikusei_equipmenet_data_manager.h"
#include "game/training/record/qav_user_data.h"
#include "save/simple_save_text_file.h"

namespace Outfitting {
namespace {

// Puts each candidate on for real and takes it off again if the value falls below the best so far.
// Equal values keep the newcomer: with a best of 50, a 50 stays on and a 49 is undone.
void TryOn(CharacterIkuseiData& member, const std::vector<Item>& candidates) {
    int best = member.GetBattleValue();
    for (const Item& candidate : candidates) {
        const Item previous = member.EquipmentInfo.GetEquipment(candidate->EquipmentType);
        member.EquipmentInfo.SetEquipment(candidate);
        const int value = member.GetBattleValue();
        if (value < best) member.EquipmentInfo.SetEquipment(previous);
        best = std::max(best, value);
    }
}

// Negating both keys reverses the order; the key not asked for breaks ties, and the stable sort
// leaves full ties as they were.
std::vector<Item> Sorted(std::vector<Item> bag, BagOrder order, bool decreasing) {
    const float sign = decreasing ? -1 : 1;
    StableSortBy(bag, [=](const Item& item) {
        const float id = sign * static_cast<float>(item->m_ID);
        const float bonus = sign * item->property.GetHighestEquipmentValue();
        return order == BagOrder::ById ? std::pair(id, bonus) : std::pair(bonus, id);
    });
    return bag;
}

bool HaveSameIds(const std::vector<Item>& one, const std::vector<Item>& other) {
    return std::ranges::equal(one, other, [](const Item& a, const Item& b) { return a->m_ID == b->m_ID; });
}

}  // namespace

// ---- Wearing

std::vector<Item> ItemsOfType(const std::vector<Item>& bag, EquipmentType type) {
    std::vector<Item> items = bag;
    std::erase_if(items, [type](const Item& item) { return item->EquipmentType != type; });
    return items;
}

Member WearerOf(const Party& party, const Item& item) {
    const auto wears = [&](const Member& member) { return member->EquipmentInfo.HavingSameEquipment(item); };
    const auto wearer = std::ranges::find_if(party, wears);
    return wearer == party.end() ? nullptr : *wearer;
}

void SetBestEquipment(CharacterIkuseiData& member, const Party& party, const std::vector<Item>& bag) {
    constexpr int passes = 2;
    // The second pass tries the early slots again now that the later ones are filled. Anything
    // worn in the party is left out, the member's own items included if the member belongs to it.
    for (int pass = 0; pass < passes; ++pass) {
        for (int type = 1; type <= SlotCount; ++type) {
            std::vector<Item> candidates = ItemsOfType(bag, static_cast<EquipmentType>(type));
            std::erase_if(candidates, [&](const Item& item) { return WearerOf(party, item) != nullptr; });
            TryOn(member, candidates);
        }
    }
}

void ReSortEquipmentList(std::vector<Item>& bag, BagOrder order, bool& decreasingSort) {
    if (bag.size() <= 1) return;
    const auto sortAndTurn = [&] { return Sorted(bag, order, std::exchange(decreasingSort, !decreasingSort)); };
    const bool isAllSame = std::ranges::all_of(bag, [&](const Item& item) { return item->m_ID == bag[0]->m_ID; });
    const std::vector<Item> sorted = sortAndTurn();
    // Ids 1, 2, 3 with an increasing sort due come back unchanged, so a second sort gives 3, 2, 1.
    // When all ids are equal the comparison can't show a change, so one sort has to do.
    bag = HaveSameIds(sorted, bag) && !isAllSame ? sortAndTurn() : sorted;
}

// ---- Crafting

std::vector<const BattleEquipmentList*> OpenRecipes(EquipmentType type) {
    auto recipes = IkuseiEquipmenetDataManager::Instance->GetBattleEquipmentLists();
    std::erase_if(recipes, [type](const BattleEquipmentList* recipe) {
        return recipe->EquipmentType != type || recipe->openLevel > BattleRecords().HighestBattleLevel;
    });
    return recipes;
}

bool CanBeCreated(const BattleEquipmentList& recipe) {
    return std::ranges::all_of(recipe.createElementList, [](const auto& need) {
        return BattleRecords().GetElementCount(need.first) >= need.second;
    });
}

bool Create(const BattleEquipmentList& recipe) {
    // Checked before anything is spent, so a refusal leaves the records as they were.
    if (!CanBeCreated(recipe)) return false;
    CharacterBattleData& records = BattleRecords();
    for (const auto& [material, amount] : recipe.createElementList) records.MinusElement(material, amount);
    if (AddToEquipmentData(recipe.m_ID))
        MirelManager::Instance().AddMirelProgress(MirelType::CraftedEquipment, 1, true);
    records.AddEquipment(recipe.GetSimpleEquipment());
    records.SavePartyData();  // somebody may have worn one of the materials
    return true;
}

// Rebuilds the list while looking for the id and drops pieces that aren't numbers: "3,7," and 9
// give "3,7,9,". A known id returns before anything is written.
bool AddToEquipmentData(int equipmentId) {
    const std::string stored = SimpleSaveTextFile::ReadTextFromMemory(CraftedEntry);
    std::string text;
    for (const std::string_view piece : Split(stored, ",")) {
        const auto id = ParseNumber<int>(piece);
        if (id == equipmentId) return false;
        if (id) text += fmt::format("{},", *id);
    }
    SimpleSaveTextFile::StockTextInMemory(CraftedEntry, fmt::format("{}{},", text, equipmentId));
    return true;
}

}  // namespace Outfitting

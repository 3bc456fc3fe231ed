// What achievements count. The numbers stand in the save, and in the sheet as the thousands of an id.
#pragma once

#include <utility>
#include <vector>

namespace MirelType {
constexpr int Cards = 1, BattleMissions = 2, TopLevelCharacters = 4, CraftedEquipment = 5, CampEvents = 6;
constexpr int CardsUsed = 8;
constexpr int FirstDamage = 11, LastDamage = 14, PoisonKills = 15;
constexpr int EquipmentFound = 16, NoEquipment = 17, NoCard = 18, NoDamage = 19, BattlesWon = 20, EquipmentBought = 21;
constexpr int NoRest = 22, CoinsEarned = 23, LevelSquares = 24, AbilitySquares = 25, EventSquares = 26;
constexpr int FriendSquares = 27;
constexpr int FrameCards = 101, FinishedCharacters = 102, SpecialWeapons = 103, Grivvels = 104, ArenaDamage = 109;

constexpr int EventsOf(int characterId) { return 27 + characterId; }
constexpr int WinsOnTab(int tabId) { return 104 + tabId; }
}  // namespace MirelType

// Values by type of progress, in the order in which the types came: stored texts keep it.
template <class Value>
class ByMirelType {
public:
    ByMirelType(std::initializer_list<std::pair<int, Value>> entries = {}) : entries(entries) {}

    const Value* Find(int type) const {
        for (const auto& entry : entries) {
            if (entry.first == type) return &entry.second;
        }
        return nullptr;
    }
    Value& operator[](int type) {
        for (auto& entry : entries) {
            if (entry.first == type) return entry.second;
        }
        return entries.emplace_back(type, Value{}).second;
    }
    auto begin() const { return entries.begin(); }
    auto end() const { return entries.end(); }

private:
    std::vector<std::pair<int, Value>> entries;
};

/*
 * Reads facts about a square's kind from its enum name and from its place in a numbered row of the
 * enum. The rows must stay unbroken and in order, since kinds are also reached by counting on from
 * the first.
 */
#include "game/board/map/masu_kinds.h"

#include <charconv>

#include "engine/objects/type_name.h"
#include "game/characters/stats/masu_type.h"

namespace {

bool Among(MasuType kind, MasuType first, MasuType last) { return kind >= first && kind <= last; }

// Of a row of kinds that are numbered from 1.
MasuType Nth(MasuType first, int number) { return static_cast<MasuType>(static_cast<int>(first) + number - 1); }

}  // namespace

std::string_view KindToken(MasuType kind) {
    const std::string_view name = EnumName(kind);
    // A name without a bar is returned whole.
    return name.substr(0, name.find('_'));
}

int KindIndex(MasuType kind) {
    const std::string_view name = EnumName(kind);
    const size_t bar = name.rfind('_');
    int index = 0;
    // If no digits follow the last bar, index stays 0.
    if (bar != name.npos) std::from_chars(name.data() + bar + 1, name.data() + name.size(), index);
    return index;
}

// The value of the first building has to be 1, which gives Entrance_1.
MasuType EntranceOf(MapName building) { return Nth(MasuType::Entrance_1, static_cast<int>(building)); }

bool IsGrivvel(MasuType kind) { return Among(kind, MasuType::BattleBoss_10, MasuType::BattleBoss_50); }

std::optional<int> IslandOpenedBy(MasuType kind) {
    // BattleBoss_30 gives 30 / 10 + 1 = 4. BattleBoss_50 gives 6, past the last island, and so
    // opens none.
    const int next = KindIndex(kind) / 10 + 1;
    return IsGrivvel(kind) && next <= LastIsland ? std::optional(next) : std::nullopt;
}

std::optional<MasuType> KindOnceBeaten(MasuType kind) {
    if (IsGrivvel(kind)) return MasuType::Level_1;
    if (Among(kind, MasuType::BattleBoss_1, MasuType::BattleBoss_5)) return Nth(MasuType::Level_1, KindIndex(kind));
    // The number is kept: Treasure_3 becomes Level_3.
    if (Among(kind, MasuType::Treasure_1, MasuType::Treasure_5)) return Nth(MasuType::Level_1, KindIndex(kind));
    return std::nullopt;
}

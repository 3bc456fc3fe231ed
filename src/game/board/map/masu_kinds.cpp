#include "game/board/map/masu_kinds.h"

#include <charconv>

#include "engine/objects/type_name.h"
#include "game/characters/stats/masu_type.h"

namespace {

bool Among(MasuType kind, MasuType first, MasuType last) { return kind >= first && kind <= last; }

MasuType LevelSquare(int index) { return static_cast<MasuType>(static_cast<int>(MasuType::Level_1) + index - 1); }

}  // namespace

std::string_view KindToken(MasuType kind) {
    const std::string_view name = EnumName(kind);
    return name.substr(0, name.find('_'));
}

int KindIndex(MasuType kind) {
    const std::string_view name = EnumName(kind);
    const size_t bar = name.rfind('_');
    int index = 0;
    if (bar != name.npos) std::from_chars(name.data() + bar + 1, name.data() + name.size(), index);
    return index;
}

bool IsGrivvel(MasuType kind) { return Among(kind, MasuType::BattleBoss_10, MasuType::BattleBoss_50); }

std::optional<int> IslandOpenedBy(MasuType kind) {
    const int next = KindIndex(kind) / 10 + 1;
    return IsGrivvel(kind) && next <= LastIsland ? std::optional(next) : std::nullopt;
}

std::optional<MasuType> KindOnceBeaten(MasuType kind) {
    if (IsGrivvel(kind)) return MasuType::Level_1;
    if (Among(kind, MasuType::BattleBoss_1, MasuType::BattleBoss_5)) return LevelSquare(KindIndex(kind));
    if (Among(kind, MasuType::Treasure_1, MasuType::Treasure_5)) return LevelSquare(KindIndex(kind));
    return std::nullopt;
}

// What the name of a square's kind says. "BattleBoss_30" has the token "BattleBoss" and the index 30.
#pragma once

#include <optional>
#include <string_view>

#include "game/characters/stats/qav_ikusei_enums.h"

enum class MapName;

std::string_view KindToken(MasuType kind);
int KindIndex(MasuType kind);  // 0 when the name has none

MasuType EntranceOf(MapName building);

// Islands count from 0. Those between these two lie under fog until the Grivvel of the island before has fallen.
constexpr int FirstFoggedIsland = 2, LastIsland = 5;

// The guardians of the islands, who stand on their squares as figures.
bool IsGrivvel(MasuType kind);
// The island from which the fog lifts when the boss of this square falls.
std::optional<int> IslandOpenedBy(MasuType kind);
// The level square that takes the place of a beaten boss or an opened chest. Other kinds stay what they are.
std::optional<MasuType> KindOnceBeaten(MasuType kind);

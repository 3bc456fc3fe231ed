// What the name of a square's kind says. "BattleBoss_30" has the token "BattleBoss" and the index 30.
#pragma once

#include <optional>
#include <string_view>

#include "game/characters/stats/qav_ikusei_enums.h"

std::string_view KindToken(MasuType kind);
int KindIndex(MasuType kind);  // 0 when the name has none

// The guardians of the islands, who stand on their squares as figures.
bool IsGrivvel(MasuType kind);
// The island from which the fog lifts when the boss of this square falls.
std::optional<int> IslandOpenedBy(MasuType kind);
// The level square that takes the place of a beaten boss or an opened chest. Other kinds stay what they are.
std::optional<MasuType> KindOnceBeaten(MasuType kind);

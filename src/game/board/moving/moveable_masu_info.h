// One step of a way over the board.
#pragma once

#include <vector>

#include "engine/objects/entity.h"
#include "game/characters/stats/qav_ikusei_enums.h"

class Masu;

struct moveableMasuInfo {
    Ref<Masu> masu;
    GoDirection goDirectionFromCharacter = GoDirection::None;  // in which the square is entered
};

using MasuPath = std::vector<moveableMasuInfo>;  // without the square where it begins, and without roads

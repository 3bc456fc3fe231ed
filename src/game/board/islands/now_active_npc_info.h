// Somebody who stands on the board. The search chooses the square, the map loader who it is.
#pragma once

#include "game/board/moving/moveable_masu_info.h"

class BoardToken;

struct NowActiveNpcInfo {
    Ref<BoardToken> npc;
    Ref<Masu> currentMasu;
    int distanceToPlayer = 0;  // in steps, when the square was chosen
    MasuPath path;
};

// The square of a building's boss or of an island's Grivvel. Once beaten it is a practice yard.
#pragma once

#include "game/board/squares/masu.h"

class BattleBossMasu : public Masu {
public:
    Routine BlockAction() override;

    // The battle calls it as soon as it is won, and this component is gone then. When a map is built anew, its loader
    // does the same for the beaten ones, and lifts their fogs.
    void ResetMasu(bool bindToPlayer);
};

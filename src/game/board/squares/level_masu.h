// A practice yard: the trainee gains levels.
#pragma once

#include "game/board/squares/masu.h"

class LevelMasu : public Masu {
public:
    Routine BlockAction() override;
};

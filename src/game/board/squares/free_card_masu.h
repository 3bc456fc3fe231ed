// A square with a roulette of cards, two of which the trainee gets.
#pragma once

#include "game/board/squares/masu.h"

class FreeCardMasu : public Masu {
public:
    Routine BlockAction() override;
    void PrepareAction() override;
};

// While it lives, the stage of the stories has the screen and the gamepad, outside any story.
#pragma once

#include "game/board/run/qav_game_master.h"

class LentScreen {
public:
    LentScreen();
    LentScreen(const LentScreen&) = delete;
    ~LentScreen();

private:
    HiddenBoard hidden;
};

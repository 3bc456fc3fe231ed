// The screen goes to the stage of the stories, and comes back.
#pragma once

#include "game/board/run/qav_game_master.h"  // upwards: the stage hides the board

void LendScreen();
void TakeScreenBack();

// While it lives, the stage has the screen and the gamepad, outside any story.
class LentScreen {
public:
    LentScreen();
    LentScreen(const LentScreen&) = delete;
    ~LentScreen();

private:
    HiddenBoard hidden;
};

// How the game lends its screen to the story library.
#pragma once

#include "game/board/run/qav_game_master.h"

// The library's cameras and music in place of the page's, its selection and its hints.
void LendScreen();
void TakeScreenBack();

// While it lives, the stage of the stories has the screen and the gamepad, outside any story.
class LentScreen {
public:
    LentScreen();
    LentScreen(const LentScreen&) = delete;
    ~LentScreen();

private:
    HiddenBoard hidden;
};

// Whoever reads the stories: what their keys and touches mean.
#pragma once

#include "story/player.h"

namespace Story {

class Reader {
public:
    Input Read(const Frame& frame, const Pad& pad);

    bool WantsAuto = false;  // stays from one story to the next

private:
    bool Hurries(const Pad& pad);

    int framesHeld = 0;  // the key that hurries
    int framesSinceTouch = 0;
    bool isByPad = false;
};

}  // namespace Story

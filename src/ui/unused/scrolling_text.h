// Moves its rectangle on and on in one direction, by its own size, and begins again.
#pragma once

#include "engine/objects/object.h"

class ScrollingText : public Component {
public:
    enum class ScrollDirection { Right, Left, Up, Down };
    ScrollDirection Direction = ScrollDirection::Right;
    float Speed = 0.01f;    // share of its size in each frame
    float ResetMargin = 0;  // how much further than its size it goes
    float Progress = 0;

    void OnEnable() override;
    void OnFrame() override;
};

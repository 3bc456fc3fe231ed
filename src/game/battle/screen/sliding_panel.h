// A part of the battle's screen that slides in and out. It is inactive while it is away.
#pragma once

#include "engine/animation/tween.h"

class SlidingPanel : public Component {
public:
    Vector2 Away{-80, 0};  // from its place

    void Show();  // anew, when it is there already
    void Hide();
    bool IsShown() const { return shown; }  // false as soon as it begins to leave

private:
    Tween MoveTo(float presence, float seconds);

    std::optional<Vector2> place;
    Tween movement;
    bool shown = false;
};

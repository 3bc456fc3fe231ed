// A player with a gamepad who can't wait: on every screen that comes some button is pressed before the screen is ready.
// Directions and confirm must lead on all the same. The seed of the run replays it.
#pragma once

#include <random>

#include "engine/objects/component.h"

class SimpleGamePadCatcher;

class EarlyHand {
public:
    EarlyHand();

    // For so much game time, or until the program quits. Raises an error when a screen answers neither.
    void Play(double seconds);

private:
    void MeetScreen();
    void GoOn();

    template <class List>
    const auto& OneOf(const List& list) {
        return list[dice() % std::size(list)];
    }

    std::mt19937 dice;
    Ref<SimpleGamePadCatcher> front;  // of the screen that was met last
};

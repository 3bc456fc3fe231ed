// A stranger who plays at random, now at a person's pace and now in a hurry, whatever the screen is doing. The seed of
// the run replays it.
#pragma once

#include <deque>
#include <random>
#include <string>
#include <vector>

#include "engine/objects/math.h"

class Monkey {
public:
    Monkey();

    // For so much game time, or until the program quits. Raises an error when the log has one, when a destroyed
    // object stays in memory, or when the screen is dead.
    void Play(double seconds);

private:
    void Act();
    void TapSomething();
    void Pause();
    void Check();

    bool Chance(float share) { return Between(0, 1) < share; }
    float Between(float from, float to) { return std::uniform_real_distribution(from, to)(dice); }
    template <class List>
    const auto& OneOf(const List& list) {
        return list[dice() % std::size(list)];
    }
    Vector2 Anywhere();
    void Did(std::string deed);

    std::mt19937 dice;
    bool hasty = false;
    std::deque<Vector2> lastTaps;
    std::deque<std::string> lastDeeds;

    size_t lastSight = 0;
    double checkedAt = 0, usableAt, changedAt;
};

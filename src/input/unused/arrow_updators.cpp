/*
 * Snaps raw axis values to one of eight directions or none; a repeated call at the same game time
 * is ignored.
 */
#include "input/unused/arrow_updators.h"

#include <algorithm>
#include <cmath>
#include <numbers>
#include <utility>

#include "engine/objects/time.h"

void ArrowPadUpdator::Update(float axis_x, float axis_y) {
    if (std::exchange(lastUpdated, Time::Now()) == Time::Now()) return;
    RawPos = {axis_x, axis_y};
    QuickPos = {std::nearbyint(axis_x), std::nearbyint(axis_y)};
    std::shift_right(history.begin(), history.end(), 1);
    history[0] = QuickPos;
    const bool isSingle = (QuickPos.x != 0) != (QuickPos.y != 0);
    // From (1, 1) to (1, 0), Pos stays diagonal for three readings and turns on the fourth;
    // diagonals and the centre count at once.
    if (!isSingle || std::all_of(history.begin(), history.begin() + 4, [&](Vector2 p) { return p == QuickPos; })) {
        Pos = QuickPos;
    }
}

void ArrowStickUpdator::Update(float axis_x, float axis_y) {
    if (std::exchange(lastUpdated, Time::Now()) == Time::Now()) return;
    RawPos = {axis_x, axis_y};
    Pos = Vector2(0);
    if (glm::length(RawPos) <= Threshold) return;
    const float eighth = std::numbers::pi_v<float> / 4;
    // 50 degrees are 1.11 eighths, which round to 45 degrees and give (1, 1).
    const float angle = std::round(std::atan2(axis_y, axis_x) / eighth) * eighth;
    Pos = {std::round(std::cos(angle)), std::round(std::sin(angle))};
}

// Two ways to turn a raw stick or direction pad into one of eight directions.
#pragma once

#include <array>

#include "engine/objects/math.h"

// A single direction counts only after four readings, so that a diagonal can be released without passing through one.
class ArrowPadUpdator {
public:
    Vector2 Pos{0}, QuickPos{0}, RawPos{0};

    void Update(float axis_x, float axis_y);

private:
    std::array<Vector2, 8> history{};  // the newest first
    double lastUpdated = -1;
};

// Each direction owns an eighth of the circle.
class ArrowStickUpdator {
public:
    static constexpr float Threshold = 0.6f;

    Vector2 Pos{0}, RawPos{0};

    void Update(float axis_x, float axis_y);

private:
    double lastUpdated = -1;
};

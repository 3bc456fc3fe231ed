// A number that moves to where it is sent, a frame at a time, and starts and stops softly.
#pragma once

#include <algorithm>
#include <cmath>

#include "story/frame.h"

namespace Story {

class Glide {
public:
    Glide(float value = 0) : from(value), to(value) {}

    void To(float target, float seconds) {
        if (target == to) return;
        from = Value();
        to = target;
        frames = static_cast<int>(std::lround(seconds * framesPerSecond));
        done = 0;
    }
    void Step() { done = std::min(done + 1, frames); }
    void Finish() { done = frames; }

    float Value() const {
        if (!IsMoving()) return to;
        const float part = static_cast<float>(done) / static_cast<float>(frames);
        return std::lerp(from, to, part * part * (3 - 2 * part));
    }
    float Target() const { return to; }
    bool IsMoving() const { return done < frames; }

private:
    float from, to;
    int frames = 0, done = 0;
};

}  // namespace Story

/*
 * Keeps the game's clocks: each BeginFrame measures the step since the last one and adds it to the
 * unscaled time and, scaled, to the game time.
 */
#include "engine/time.h"

#include <algorithm>
#include <chrono>

void Time::SetScale(float value) { scale = std::clamp(value, 0.0f, 10.0f); }

void Time::BeginFrame() {
    using Clock = std::chrono::steady_clock;
    static const auto start = Clock::now();
    const double former = real;
    real = IsVirtual() ? former + virtualStep : std::chrono::duration<double>(Clock::now() - start).count();
    ++frame;
    // After 3 seconds of loading both clocks go on by at most 0.1, while real takes the whole 3.
    unscaledDelta = static_cast<float>(std::min(real - former, 0.1));  // a slow load swallows no animation
    delta = unscaledDelta * scale;
    unscaled += unscaledDelta;
    now += delta;
}

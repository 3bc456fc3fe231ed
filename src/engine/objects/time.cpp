/*
 * Moves the game's clocks on, once per BeginFrame, by the time since the previous call or by the
 * fixed virtual step.
 */
#include "engine/objects/time.h"

#include <algorithm>
#include <chrono>
#include <optional>
#include <utility>

namespace {

using Clock = std::chrono::steady_clock;
std::optional<Clock::time_point> lastFrame;  // on the real clock, which starts with its first

}  // namespace

void Time::SetScale(float value) { scale = std::clamp(value, 0.0f, 10.0f); }

double Time::UseVirtualClock(double secondsPerFrame) {
    // Makes the next frame on the real clock count 0 s.
    lastFrame.reset();
    return std::exchange(virtualStep, secondsPerFrame);
}

void Time::BeginFrame() {
    const auto clock = Clock::now();
    const double passed =
        IsVirtual() ? virtualStep : std::chrono::duration<double>(clock - lastFrame.value_or(clock)).count();
    lastFrame = clock;
    real += passed;
    ++frame;
    // A frame of 0.5 s at scale 2 adds 0.5 to `real`, 0.1 to `unscaled` and 0.2 to `now`.
    unscaledDelta = static_cast<float>(std::min(passed, 0.1));  // a slow load swallows no animation
    delta = unscaledDelta * scale;
    unscaled += unscaledDelta;
    now += delta;
}

#include "engine/objects/time.h"

#include <algorithm>
#include <chrono>

void Time::SetScale(float value) { scale = std::clamp(value, 0.0f, 10.0f); }

void Time::BeginFrame() {
    using Clock = std::chrono::steady_clock;
    static auto last = Clock::now();
    const auto clock = Clock::now();
    const double passed = IsVirtual() ? virtualStep : std::chrono::duration<double>(clock - last).count();
    last = clock;
    real += passed;
    ++frame;
    unscaledDelta = static_cast<float>(std::min(passed, 0.1));  // a slow load swallows no animation
    delta = unscaledDelta * scale;
    unscaled += unscaledDelta;
    now += delta;
}

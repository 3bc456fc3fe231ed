#include "engine/objects/time.h"

#include <algorithm>
#include <chrono>

void Time::SetScale(float value) { scale = std::clamp(value, 0.0f, 10.0f); }

void Time::BeginFrame() {
    using Clock = std::chrono::steady_clock;
    static const auto start = Clock::now();
    const double former = real;
    real = IsVirtual() ? former + virtualStep : std::chrono::duration<double>(Clock::now() - start).count();
    ++frame;
    // A slow load swallows no animation, and time never goes back when the real clock takes over.
    unscaledDelta = static_cast<float>(std::clamp(real - former, 0.0, 0.1));
    delta = unscaledDelta * scale;
    unscaled += unscaledDelta;
    now += delta;
}

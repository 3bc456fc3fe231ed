/*
 * Gathers frames over at least one second of real time, then writes their average rate and the
 * longest gap between two, and starts anew.
 */
#include "debug/menu/frame_rate_counter.h"

#include <fmt/format.h>

#include <algorithm>

#include "engine/draw/text.h"
#include "engine/objects/time.h"
#include "engine/objects/type.h"

DESCRIBE(FrameRateCounter) {
    c.Base<Component>();
    c.Field("Label", &FrameRateCounter::Label);
}

void FrameRateCounter::OnWake() {
    Instance = this;
    GetObject().SetActive(false);
}

// Starting afresh here keeps the time spent hidden from counting as one long frame.
void FrameRateCounter::OnEnable() {
    frames = 0;
    since = last = Time::Real();
    slowest = 0;
}

void FrameRateCounter::OnFrame() {
    const double now = Time::Real();
    slowest = std::max(slowest, now - std::exchange(last, now));
    ++frames;
    if (now - since < 1) return;
    // 30 frames in one second, the slowest taking 0.05, read "30 FPS, 50 ms".
    Label->SetText(fmt::format("{:.0f} FPS, {:.0f} ms", frames / (now - since), slowest * 1000));
    frames = 0, since = now, slowest = 0;
}

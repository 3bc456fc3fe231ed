#include "play/frame_times.h"

#include <fmt/format.h>

#include <algorithm>
#include <chrono>
#include <ctime>
#include <vector>

#include "engine/draw/gl.h"
#include "engine/draw/screen.h"
#include "engine/objects/time.h"
#include "engine/objects/world.h"
#include "engine/services/jobs.h"

namespace {

using Clock = std::chrono::steady_clock;

double Milliseconds(Clock::duration time) { return std::chrono::duration<double, std::milli>(time).count(); }

struct FrameTime {
    double all, game, calls;

    std::string Text() const {
        return fmt::format("{:.1f} ms (game {:.1f}, calls {:.1f}, picture {:.1f})", all, game, calls,
                           all - game - calls);
    }
};

}  // namespace

std::string MeasureFrames(double seconds) {
    Clock::time_point laidOut, called;
    const auto note = [&](std::string_view next) {
        if (next == "drawing") laidOut = Clock::now();
        if (next == "ends of the frame") called = Clock::now();
    };
    std::vector<FrameTime> frames;
    const std::clock_t spent = std::clock();  // by all threads; it tells something on a busy machine, too
    for (const double end = Time::Unscaled() + seconds; Time::Unscaled() < end;) {
        Screen::NeedPicture();
        Jobs::Wait();  // as only the virtual clock does
        const auto start = Clock::now();
        World::Frame(note);
        glFinish();
        frames.push_back(
            {Milliseconds(Clock::now() - start), Milliseconds(laidOut - start), Milliseconds(called - laidOut)});
    }
    if (frames.empty()) return "no frame";
    std::ranges::sort(frames, {}, &FrameTime::all);
    const double processor = 1000.0 * double(std::clock() - spent) / CLOCKS_PER_SEC / double(frames.size());
    return fmt::format("{} x {}: {}; worst {}; processor {:.0f} ms", Screen::Width(), Screen::Height(),
                       frames[frames.size() / 2].Text(), frames.back().Text(), processor);
}

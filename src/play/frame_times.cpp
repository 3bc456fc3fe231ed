#include "play/frame_times.h"

#include <fmt/format.h>

#include <algorithm>
#include <chrono>
#include <ctime>
#include <thread>
#include <vector>

#include "engine/draw/gl.h"
#include "engine/draw/painting.h"
#include "engine/draw/screen.h"
#include "engine/objects/time.h"
#include "engine/objects/world.h"

namespace {

// Of a thread or of all of them, in milliseconds.
double BusyTime(clockid_t of) {
    timespec busy{};
    clock_gettime(of, &busy);
    return double(busy.tv_sec) * 1e3 + double(busy.tv_nsec) / 1e6;
}

// In milliseconds. Busy is the main thread alone: other programs don't lengthen that.
struct Spent {
    double time = 0, busy = 0;

    static Spent Now() {
        const std::chrono::duration<double, std::milli> time = std::chrono::steady_clock::now().time_since_epoch();
        return {time.count(), BusyTime(CLOCK_THREAD_CPUTIME_ID)};
    }
    Spent operator-(const Spent& o) const { return {time - o.time, busy - o.busy}; }
};

struct FrameTime {
    Spent all, longest;
    std::string_view part;  // of the frame, which took longest

    std::string Text() const {
        return fmt::format("{:.1f} ms, busy {:.1f} ({} {:.1f}, busy {:.1f})", all.time, all.busy, part, longest.time,
                           longest.busy);
    }
};

FrameTime TimeFrame() {
    FrameTime frame;
    const Spent start = Spent::Now();
    Spent last = start;
    std::string_view part;
    const auto enter = [&](std::string_view next) {
        if (part == "picture") glFinish();
        const Spent now = Spent::Now();
        if (now.time - last.time > frame.longest.time) frame.longest = now - last, frame.part = part;
        last = now;
        part = next;
    };
    World::Frame(enter);
    enter("");
    frame.all = last - start;
    return frame;
}

}  // namespace

std::string MeasureFrames(double seconds) {
    using Clock = std::chrono::steady_clock;
    constexpr std::chrono::microseconds pace(16'667);
    if (Screen::Window()) glFinish();  // the script's own frames may have been too fast for the device
    // The virtual clock waits for whatever is still to come. A player has frames meanwhile, one in each sixtieth.
    const double step = Time::UseVirtualClock(0);
    std::vector<FrameTime> frames;
    auto next = Clock::now();
    for (const double end = Time::Unscaled() + seconds; Time::Unscaled() < end;) {
        Screen::NeedPicture();
        frames.push_back(TimeFrame());
        next = std::max(next + pace, Clock::now());
        std::this_thread::sleep_until(next);
    }
    Time::UseVirtualClock(step);
    if (frames.empty()) return "no frame";
    const auto busiest = *std::ranges::max_element(frames, {}, [](const FrameTime& one) { return one.all.busy; });
    std::ranges::sort(frames, {}, [](const FrameTime& one) { return one.all.time; });
    return fmt::format("{} x {}: {}; worst {}; busiest {}", Screen::Width(), Screen::Height(),
                       frames[frames.size() / 2].Text(), frames.back().Text(), busiest.Text());
}

std::string CompareWaysToDraw(double seconds) {
    const auto drawFrames = [](int count) {
        const double before = BusyTime(CLOCK_PROCESS_CPUTIME_ID);
        for (int i = 0; i < count; ++i) {
            Screen::NeedPicture();
            World::Frame();
        }
        glFinish();
        return BusyTime(CLOCK_PROCESS_CPUTIME_ID) - before;
    };
    // In turns, so that both meet the same scenes and the same load of the machine.
    constexpr int untilSettled = 12, turn = 30;
    double parts = 0, whole = 0;
    int frames = 0;
    for (const double end = Time::Unscaled() + seconds; Time::Unscaled() < end; frames += turn) {
        for (const auto way : {Painting::Ways::Parts, Painting::Ways::Whole}) {
            Painting::Way = way;
            drawFrames(untilSettled);
            (way == Painting::Ways::Parts ? parts : whole) += drawFrames(turn);
        }
    }
    Painting::Way = Painting::Ways::Parts;
    return fmt::format("{} x {}: {:.1f} ms, whole {:.1f}", Screen::Width(), Screen::Height(), parts / frames,
                       whole / frames);
}

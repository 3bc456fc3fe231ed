// What it costs to copy and to step the animated controls of a full screen.
#include <benchmark/benchmark.h>

#include "engine/objects/time.h"
#include "engine/objects/world.h"
#include "ui/motion/ui_playable.h"

namespace {

// One set of keys, 0 to 4 and back to 0, drives five properties, so five curves are evaluated for
// each control. The parts before the slash are the names of the children that MakeScreen creates;
// both places must change together.
std::shared_ptr<Clip> Bob() {
    auto clip = std::make_shared<Clip>();
    const Data keys = Data::Map{{"0", 0}, {"0.5", 4}, {"1", 0}};
    FromData(clip->Fields, Data::Map{{"AnchoredPosition.y", keys},
                                     {"Scale.x", keys},
                                     {"Plate/Scale.y", keys},
                                     {"Plate/Rotation.z", keys},
                                     {"Label/AnchoredPosition.x", keys}});
    clip->Loop = true;
    clip->OnLoad({});
    return clip;
}

// The screen is created inactive, so nothing in it runs until the caller activates it or a copy of
// it. All controls share one clip.
Object& MakeScreen(int controls) {
    Object& screen = *Object::Create("Screen", nullptr, false);
    const auto clip = Bob();
    for (int i = 0; i < controls; ++i) {
        Object& control = *Object::Create("Control", &screen);
        Object::Create("Plate", &control);
        Object::Create("Label", &control);
        control.Add<Animator>();
        control.Add<UIPlayable>()->states = {{.name = "fl_wait", .isDefaultState = true, .loopAnimation = clip}};
    }
    return screen;
}

void StepControls(benchmark::State& state) {
    Time::UseVirtualClock(1 / 60.0);
    // Activated only when the whole screen is built, and before the measured loop begins.
    MakeScreen(static_cast<int>(state.range(0))).SetActive(true);
    for (auto _ : state) World::Frame();
    World::Clear();
}
BENCHMARK(StepControls)->Arg(300)->Unit(benchmark::kMicrosecond);

// The screen itself stays inactive as the template. The measured time covers copying, activating
// and destroying, while the frame after each copy runs with the clock paused.
void CopyControls(benchmark::State& state) {
    Object& screen = MakeScreen(static_cast<int>(state.range(0)));
    for (auto _ : state) {
        Object& copy = *Copy(screen);
        copy.SetActive(true);
        DestroyNow(&copy);
        state.PauseTiming();
        World::Frame();
        state.ResumeTiming();
    }
    World::Clear();
}
BENCHMARK(CopyControls)->Arg(300)->Unit(benchmark::kMicrosecond);

}  // namespace

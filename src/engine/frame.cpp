// The order of a frame. This file knows all parts of the engine, and none of them knows it.
#include "engine/animation/played_clip.h"
#include "engine/animation/tween.h"
#include "engine/draw/screen.h"
#include "engine/input/input.h"
#include "engine/objects/promise.h"
#include "engine/objects/scene.h"
#include "engine/objects/time.h"
#include "engine/objects/type.h"
#include "engine/objects/world.h"
#include "engine/services/jobs.h"
#include "engine/services/log.h"
#include "engine/services/preferences.h"
#include "engine/sound/sound.h"
#include "engine/ui/event_system.h"
#include "engine/ui/layout.h"
#include "engine/ui/scroll_view.h"
#include "engine/ui/selectable.h"

// From first to last. Starts run before each group of steps, so that nothing is stepped or drawn unstarted.
void World::Frame(const std::function<void(std::string_view)>& before) {
    struct Entry {
        std::string_view name;
        void (*run)();
    };
    static constexpr Entry order[] = {
        {"clock", Time::BeginFrame},
        {"window", Screen::Begin},  // canvases follow its size
        {"finished jobs", Jobs::BringBack},
        {"scenes", Scenes::PutInPlace},
        {"input", Input::Pump},
        {"sound", StepSound},
        {"starts", RunStarts},
        {"fixed steps", RunFixedSteps},
        {"pointer and selection", EventSystem::Step},
        {"starts", RunStarts},
        {"frame steps", [] { RunStep(Step::Frame); }},
        {"routines", RoutineQueue::Step},
        {"tweens", Tween::StepAll},
        {"looks of controls", Selectable::UpdateLooks},  // the animators get triggers from it
        {"starts", RunStarts},
        {"clips", Animated::StepAll},
        {"starts", RunStarts},
        {"late steps", [] { RunStep(Step::Late); }},
        {"starts", RunStarts},
        {"first poses", Animated::ShowFresh},  // layout counts on them
        {"layout", LayoutGroup::UpdateAll},
        {"scroll views", ScrollView::UpdateAll},
        {"drawing", Screen::Draw},
        {"ends of the frame", RoutineQueue::EndOfFrame},
        {"unheard errors", UnhandledRejections::EndOfFrame},
        {"destruction", DestroyPending},
        {"picture", Screen::Present},
        {"preferences", Preferences::StoreChanges},
    };
    for (const auto& [name, run] : order) {
        if (before) before(name);
        try {
            run();
        } catch (...) {  // it ends its entry only
            Log::Error("{}: {}", name, MessageOf(std::current_exception()));
        }
    }
}

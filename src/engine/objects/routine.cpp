/*
 * Keeps the started routines and carries each from wait to wait. Start runs a routine to its first
 * wait, which BeginWait records; Step and EndOfFrame then resume those whose wait is over.
 * Stopping may happen from inside the routine itself, so End only marks such a run, and whoever
 * called into it finishes the job. Ended runs leave the list once no pass is walking through it.
 */
#include "engine/objects/routine.h"

#include <fmt/format.h>

#include <cstring>

#include "engine/objects/component.h"
#include "engine/objects/object.h"
#include "engine/objects/promise.h"
#include "engine/objects/time.h"
#include "engine/services/log.h"

namespace {

std::vector<std::shared_ptr<RoutineRun>> runs;
int passes = 0;  // steps that walk through `runs` just now

std::string Describe(const RoutineRun& run) {
    const char* file = std::strrchr(run.where.file_name(), '/');
    return fmt::format("{} waits {:.1f} s at {}:{}", run.host ? run.host->ClassName() : "a lost routine",
                       Time::Unscaled() - run.waitSince, file ? file + 1 : run.where.file_name(), run.where.line());
}

void End(RoutineRun& run) {
    run.running = false;
    run.wait = nullptr;
    // Destroying the root frame also destroys the routines it awaits, as their owners lie in it. A
    // frame whose code is on the call stack must stay; End is called again once that code has
    // returned.
    if (run.root && !run.inside) std::exchange(run.root, nullptr).destroy();
}

void Forget() {
    if (passes == 0) std::erase_if(runs, [](const auto& run) { return !run->root; });
}

}  // namespace

// The end is fixed when the wait is made: 0.2 made at 12.0 is over in the first step at 12.2 or
// later.
Seconds::Seconds(double seconds) : end(Time::Now() + seconds) {}
bool Seconds::IsOver() { return Time::Now() >= end; }

void RoutineHandle::Stop() {
    if (run) End(*run);
}

RoutineHandle RoutineQueue::Start(Component* host, Routine routine) {
    if (!routine || !host || host->IsDestroyed()) return {};
    auto run = std::make_shared<RoutineRun>();
    run->host = host;
    // Takes the frame away from the Routine, whose destructor would otherwise destroy it at the
    // end of this call.
    const auto handle = std::exchange(routine.handle, nullptr);
    handle.promise().run = run.get();
    run->root = run->current = handle;
    runs.push_back(run);
    Resume(run);
    return RoutineHandle(run);
}

void RoutineQueue::StopAll(const Component* host) {
    ++passes;
    for (size_t i = 0; i < runs.size(); ++i) {
        if (runs[i]->running && runs[i]->host == host) End(*std::shared_ptr(runs[i]));
    }
    --passes;
    Forget();
}

void RoutineQueue::BeginWait(RoutineRun& run, Wait& wait, std::source_location where) {
    run.wait = &wait;
    run.where = where;
    run.waitFrame = Time::Frame();
    run.waitSince = Time::Unscaled();
    run.reported = false;
}

void RoutineQueue::Continue(const std::shared_ptr<RoutineRun>& run) {
    if (Fails && !run->error && !dynamic_cast<RoutineEnded*>(run->wait) && Fails(run->where)) {
        Fails = nullptr;  // once is enough
        run->error = std::make_exception_ptr(std::runtime_error("a step that was made to fail"));
    }
    Resume(run);
}

void RoutineQueue::Resume(const std::shared_ptr<RoutineRun>& run) {
    run->wait = nullptr;
    run->inside = true;
    // Resumes the innermost routine. When that ends, control passes straight to its caller, so one
    // call may finish several levels.
    run->current.resume();
    run->inside = false;
    const auto root = Routine::Handle::from_address(run->root.address());
    if (root.done()) {
        if (root.promise().error) {
            Log::Error("{}: {}", run->host ? run->host->ClassName() : "routine", MessageOf(root.promise().error));
        }
        End(*run);
    } else if (!run->running) {  // stopped while it ran
        End(*run);
    }
}

void RoutineQueue::Step() {
    ++passes;
    // Routines started during the pass lie beyond count and are first asked in the next one.
    // Indexes hold because Forget erases nothing meanwhile.
    for (size_t i = 0, count = runs.size(); i < count; ++i) {
        RoutineRun& run = *runs[i];
        if (!run.wait || run.wait->AtEndOfFrame()) continue;
        // This is what makes NextFrame wait at all, since its IsOver is true from the start.
        if (run.waitFrame == Time::Frame() && !run.wait->InSameFrame()) continue;
        bool over = true;
        run.inside = true;  // the condition lies in the routine's memory, and may stop it
        try {
            over = run.wait->IsOver();
        } catch (...) {
            // The variable over is still true here, so the routine is resumed and the error is
            // raised at its co_await.
            run.error = std::current_exception();
        }
        run.inside = false;
        if (!run.running) {
            End(run);
        } else if (over) {
            Continue(std::shared_ptr(runs[i]));
        } else if (!run.reported && Time::Unscaled() - run.waitSince > 10 && dynamic_cast<Until*>(run.wait)) {
            run.reported = true;
            Log::Info("{}", Describe(run));  // most often the player is thinking
        }
    }
    --passes;
    Forget();
}

void RoutineQueue::EndOfFrame() {
    ++passes;
    for (size_t i = 0, count = runs.size(); i < count; ++i) {
        if (runs[i]->wait && runs[i]->wait->AtEndOfFrame()) Continue(std::shared_ptr(runs[i]));
    }
    --passes;
    Forget();
}

std::vector<std::string> RoutineQueue::Waiting() {
    std::vector<std::string> waiting;
    for (const auto& run : runs) {
        if (run->wait) waiting.push_back(Describe(*run));
    }
    return waiting;
}

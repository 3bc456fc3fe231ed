/*
 * Moves values toward a goal over time. Start puts a shared Run into the list `all`, and the
 * handle it returns points at that same Run, so the setters can still change a movement that is
 * already listed. StepAll goes through the list, and each Run turns its clock into a part of the
 * way, gives that to its move function and calls its listeners. Killing only clears a flag; the
 * next StepAll takes the run off the list.
 */
#include "engine/animation/tween.h"

#include "engine/objects/time.h"
#include "engine/services/random.h"

#include <algorithm>
#include <cmath>
#include <numbers>

// Start fills the first four members by position, so their order matters.
struct Tween::Run {
    Owner owner;  // of the moving function
    Ref<Entity> target;
    std::function<void(float)> move;
    float seconds;

    double begin = 0;  // on its clock, the delay not counted
    float delay = 0;
    ::Ease ease = DefaultEase;
    int passes = 1;
    bool unscaled = false, running = true, moving = false, completed = false;
    std::vector<OwnedFunction<void()>> onStart, onUpdate, onEnd;

    double Clock() const { return unscaled ? Time::Unscaled() : Time::Now(); }
    void Step();
};

// The list shares ownership, so a movement goes on when nobody keeps its handle.
std::vector<std::shared_ptr<Tween::Run>> Tween::all;

namespace {

// An error ends one function, not the others.
template <class F, class... Args>
void Try(const F& function, Args... args) {
    try {
        function(args...);
    } catch (...) {
        // Nothing is marked as failed: a move or update function that throws is called again in
        // the next step.
        Log::Error("tween: {}", MessageOf(std::current_exception()));
    }
}

}  // namespace

void Tween::Run::Step() {
    if (target.IsDestroyed()) running = false;
    // Below zero while the delay lasts. The delay is read anew each time, so Delay also works on a
    // listed run.
    const double time = Clock() - begin - delay;
    if (!running || time < 0) return;
    if (!std::exchange(moving, true)) {
        for (const auto& function : onStart) Try(function);
    }
    // A start function may have killed the run; then the value is not touched at all.
    if (!running) return;
    const bool over = passes != Endless && time >= static_cast<double>(seconds) * passes;
    // Even passes go forth, odd ones back. With 2 seconds and two passes, time 3 gives pass 1.5
    // and part 0.5; at time 4 the run is over, 2 wraps to 0, and the value ends where it began.
    // One pass ends at part 1.
    const double pass = std::fmod(over ? passes : seconds > 0 ? time / seconds : 0, 2);  // the second goes back
    Try(move, Eased(ease, static_cast<float>(pass <= 1 ? pass : 2 - pass)));
    for (const auto& function : onUpdate) Try(function);
    // A run killed by its own update does not count as completed, even in its last step.
    if (!over || !running || target.IsDestroyed()) return;
    // Both flags change before the end functions run, so these find the tween ended, and Ended
    // gives them a resolved promise.
    running = false;
    completed = true;
    for (const auto& function : onEnd) Try(function);
}

void Tween::StepAll() {
    // What a callback begins has its first step in the next frame.
    for (const auto& run : std::vector(all)) run->Step();
    std::erase_if(all, [](const auto& run) {
        if (run->running) return false;
        // A handle may stay with the owner, whose memory these would keep.
        run->owner = nullptr;
        run->move = nullptr;
        run->onStart.clear(), run->onUpdate.clear(), run->onEnd.clear();
        return true;
    });
}

Tween Tween::Start(Owner owner, Entity* target, float seconds, std::function<void(float)> move) {
    // A negative time becomes 0, which ends at the first step after the delay.
    auto run = std::make_shared<Run>(Run{std::move(owner), target, std::move(move), std::max(seconds, 0.0f)});
    run->begin = run->Clock();
    all.push_back(run);
    return Tween(std::move(run));
}

// ---- what moves

namespace {

Vector3 Place(const Object& object) {
    return object.IsRect ? Vector3(object.AnchoredPosition, object.Position.z) : object.Position;
}

void SetPlace(Object& object, Vector3 place) {
    // Place reads x and y of a rectangle from its anchored position but z from Position, so a
    // rectangle needs both written.
    object.Position = place;
    if (object.IsRect) object.AnchoredPosition = Vector2(place);
}

}  // namespace

Tween Tween::Position(const Ref<Object>& target, Vector3 to, float seconds) {
    Object& object = *target;
    return Start(target, &object, seconds, [&object, to, from = std::optional<Vector3>()](float part) mutable {
        // Still empty until the first step after the delay, which fixes the starting place.
        if (!from) from = Place(object);
        SetPlace(object, Between(*from, to, part));
    });
}

Tween Tween::X(const Ref<Object>& target, float to, float seconds) {
    // The choice yields the field itself, not a copy, and is made now, not at the first step. Only
    // this one axis is written, so X and Y can run together on one object.
    return Member(target, target->IsRect ? target->AnchoredPosition.x : target->Position.x, to, seconds);
}

Tween Tween::Y(const Ref<Object>& target, float to, float seconds) {
    return Member(target, target->IsRect ? target->AnchoredPosition.y : target->Position.y, to, seconds);
}

Tween Tween::Z(const Ref<Object>& target, float to, float seconds) {
    return Member(target, target->Position.z, to, seconds);
}

Tween Tween::WorldPosition(const Ref<Object>& target, Vector3 to, float seconds) {
    Object& object = *target;
    return Start(target, &object, seconds, [&object, to, from = std::optional<Vector3>()](float part) mutable {
        if (!from) from = object.WorldPosition();
        object.SetWorldPosition(Between(*from, to, part));
    });
}

Tween Tween::Scale(const Ref<Object>& target, Vector3 to, float seconds) {
    return Member(target, target->Scale, to, seconds);
}

Tween Tween::Shake(const Ref<Object>& target, float strength, float seconds, int jolts) {
    // Each jolt throws the object to about the opposite side.
    const int count = std::max(1, static_cast<int>(seconds * static_cast<float>(jolts)));
    std::vector<Vector3> throws(static_cast<size_t>(count) + 1, Vector3(0));
    // Angles count in half turns: 0 to 2 is the full circle, and each step adds 90 to 270 degrees.
    float angle = Random::Range(0.0f, 2.0f);
    for (int i = 1; i < count; ++i) {
        angle += Random::Range(0.5f, 1.5f);
        // With 0.5 seconds and 30 jolts count is 15: the first throw reaches 14/15 of the
        // strength, the last 1/15. The entries at both ends stay zero, so the object starts and
        // ends at its place.
        const float distance = strength * static_cast<float>(count - i) / static_cast<float>(count);
        throws[static_cast<size_t>(i)] =
            Vector3(std::cos(angle * std::numbers::pi_v<float>), std::sin(angle * std::numbers::pi_v<float>), 0) *
            distance;
    }
    Object& object = *target;
    const auto move = [&object, throws, from = std::optional<Vector3>()](float part) mutable {
        if (!from) from = Place(object);
        const float at = part * static_cast<float>(throws.size() - 1);
        // At part 1 `at` is the last index; the limit keeps last + 1 inside the list.
        const auto last = std::min(static_cast<size_t>(at), throws.size() - 2);
        SetPlace(object, *from + Between(throws[last], throws[last + 1], at - static_cast<float>(last)));
    };
    return Start(target, &object, seconds, move).Ease(::Ease::Linear);
}

// ---- how it moves

Tween Tween::Delay(float seconds) const {
    if (run) run->delay = seconds;
    return *this;
}

Tween Tween::Ease(::Ease ease) const {
    if (run) run->ease = ease;
    return *this;
}

Tween Tween::BackAndForth(int passes) const {
    if (run) run->passes = passes;
    return *this;
}

Tween Tween::UnscaledTime() const {
    if (run) {
        run->unscaled = true;
        // The two clocks differ, so the beginning must be read again from the new one.
        run->begin = run->Clock();
    }
    return *this;
}

Tween Tween::OnStart(Owner owner, std::function<void()> function) const {
    if (run) run->onStart.push_back({std::move(owner), std::move(function)});
    return *this;
}

Tween Tween::OnUpdate(Owner owner, std::function<void()> function) const {
    if (run) run->onUpdate.push_back({std::move(owner), std::move(function)});
    return *this;
}

Tween Tween::OnEnd(Owner owner, std::function<void()> function) const {
    if (run) run->onEnd.push_back({std::move(owner), std::move(function)});
    return *this;
}

Promise<> Tween::Ended() const {
    Promise<> ended;
    if (run && run->completed) ended.Resolve();
    // Only a run that can still complete gets the function; a killed one has no end to report.
    if (IsRunning()) OnEnd(nullptr, [ended] { ended.Resolve(); });
    return ended;
}

bool Tween::IsRunning() const { return run && run->running; }

void Tween::Kill() const {
    if (run) run->running = false;
}

void Tween::KillAll(const Entity* target) {
    for (const auto& run : all) {
        // Without the first test, a null target would match the runs that have none.
        if (target && run->target.Get() == target) run->running = false;
    }
}

void Tween::KillAll() {
    for (const auto& run : all) run->running = false;
}

/*
 * Leads an object through the states of its controller. Step advances the clip, takes one
 * transition at most, shows the pose and only then fires the events that were passed. Truth values
 * and triggers are merely collected until Take reads them. A clip from PlayClip goes before the
 * states, which stand still until it is stopped.
 */
#include "engine/animation/animator.h"

#include <algorithm>

DESCRIBE(Animator) {
    c.Base<Component>();
    c.Field("Controller", &Animator::Controller);
    c.Field("Speed", &Animator::Speed);
    c.Operation("Play", &Animator::Play);
    c.Operation("SetTrigger", &Animator::SetTrigger);
}

void Animator::OnEnable() {
    Animated::OnEnable();
    Follow();
    // Follow does nothing if the controller is the same as before, so the mark is also set here.
    fresh = true;
}

void Animator::OnDisable() {
    // Switching off only the component keeps the state, its clip and the triggers; an inactive
    // object loses them all.
    if (!GetObject().IsActive()) Forget();
}

void Animator::Forget() {
    following = nullptr;
    state = nullptr;
    playing.reset();
    past.reset();
    flags.clear();
    triggers.clear();
}

// Forget clears the remembered controller, so Follow takes it for a new one and enters its first
// state.
void Animator::Restart() {
    Forget();
    Follow();
}

// Cheap when nothing has changed, so whatever needs the state can call it first. A new controller
// starts at its first state, but truth values and triggers stay.
void Animator::Follow() {
    if (following == Controller) return;
    following = Controller;
    state = nullptr;
    playing.reset();
    if (following && !following->States.empty()) Enter(following->States.front(), 0, 0);
}

void Animator::Enter(const State& next, float from, float fade) {
    state = &next;
    playing = next.second.Clip ? std::make_shared<PlayedClip>(next.second.Clip, GetObject(), from) : nullptr;
    fadeTime = 0;
    fadeLength = fade;
    fresh = true;
}

void Animator::Play(const std::string& name, float from) { CrossFade(name, 0, from); }

// An unknown name leaves the present state playing.
void Animator::CrossFade(const std::string& name, float seconds, float from) {
    Follow();
    const State* next = following ? following->Find(name) : nullptr;
    if (next) Enter(*next, from, seconds);
}

void Animator::SetBool(const std::string& name, bool value) {
    if (value) {
        flags.insert(name);
    } else {
        flags.erase(name);
    }
}

// Stays set until a transition that needs it is taken, or until Forget.
void Animator::SetTrigger(const std::string& name) { triggers.insert(name); }

const std::string& Animator::StateName() {
    static const std::string none;
    Follow();
    return state ? state->first : none;
}

const std::string& Animator::StateTag() {
    static const std::string none;
    Follow();
    return state ? state->second.Tag : none;
}

void Animator::Check() const {
    if (!Controller) return;
    for (const auto& [name, one] : Controller->States) CheckEvents(one.Clip, GetObject());
}

// ---- time

void Animator::Step(float seconds) {
    std::vector<PassedEvent> events;
    Advance(seconds, events);
    fresh = false;
    if (IsSwitchedOn()) Show();
    // Fired last, so that a handler calling Play doesn't replace the clip in the middle of
    // Advance.
    for (const PassedEvent& event : events) event.Fire();
}

void Animator::Advance(float seconds, std::vector<PassedEvent>& events) {
    Follow();
    // Neither Speed nor transitions apply to such a clip.
    if (past) return past->Advance(seconds, events);
    if (!state) return;
    // Fades run in plain seconds, while the clip's time is scaled by both speeds.
    fadeTime += seconds;
    if (playing) playing->Advance(seconds * Speed * state->second.Speed, events);
    if (!Take(following->FromAny)) Take(state->second.Transitions);
}

bool Animator::Take(const std::vector<AnimationTransition>& transitions) {
    const bool over = !playing || playing->Passes() >= 1;
    const auto isTriggered = [this](const std::string& name) { return triggers.contains(name); };
    const auto isSet = [this](const std::string& name) { return flags.contains(name) || triggers.contains(name); };
    for (const AnimationTransition& transition : transitions) {
        const auto& [to, when, unless, atEnd, fade] = transition;
        // A transition without conditions waits for the end even if AtEnd is false; otherwise it
        // would be taken at once.
        if ((atEnd || (when.empty() && unless.empty())) && !over) continue;
        if (!std::ranges::all_of(when, isSet) || std::ranges::any_of(unless, isSet)) continue;
        // A truth value that stays set doesn't lead to the same state again and again.
        const bool again = &transitions == &following->FromAny && to == state->first;
        if (again && std::ranges::none_of(when, isTriggered)) continue;
        // Only triggers are used up; truth values stay.
        for (const auto& name : when) triggers.erase(name);
        Enter(*following->Find(to), 0, fade);
        return true;
    }
    return false;
}

void Animator::Show() {
    const auto shown = past ? past : playing;
    // 0.1 seconds into a fade of 0.4 gives 0.25. A fade of 0 fails the comparison, so nothing is
    // divided by zero.
    if (shown) shown->Show(!past && fadeTime < fadeLength ? fadeTime / fadeLength : 1);
}

// ---- clips past the states

void Animator::PlayClip(std::shared_ptr<Clip> clip, float from) {
    past = std::make_shared<PlayedClip>(std::move(clip), GetObject(), from);
    fresh = true;
    GoOn();
}

// The state's clip was not advanced meanwhile and goes on from where it stood.
void Animator::StopClip() {
    past.reset();
    fresh = true;
}

float Animator::Length() {
    Follow();
    const auto& clip = past ? past : playing;
    return clip ? clip->Source().Length : 0;
}

float Animator::Passes() {
    Follow();
    const auto& clip = past ? past : playing;
    // With no clip the answer is 1, a finished pass, which agrees with how Take judges the end.
    return clip ? clip->Passes() : 1;
}

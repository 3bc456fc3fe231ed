/*
 * Steps a control through its named states: the entry clip runs first, then the loop or the held
 * last pose takes over, and only then are the listeners told. Playing by name leads to the
 * overload that takes a State, which sets playing and looping; OnFrame watches the animator for
 * the end of the entry. Since playing points into states, that vector must not grow or shrink
 * meanwhile.
 */
#include "ui/motion/ui_playable.h"

#include "engine/objects/run_surely.h"
#include "engine/services/log.h"

#include <algorithm>

using UIPlayableState = UIPlayable::State;

DESCRIBE(UIPlayableState) {
    c.Field("name", &UIPlayableState::name);
    c.Field("isDefaultState", &UIPlayableState::isDefaultState);
    c.Field("animation", &UIPlayableState::animation);
    c.Field("loopAnimation", &UIPlayableState::loopAnimation);
    c.Field("onAnimationEnd", &UIPlayableState::onAnimationEnd);
    c.Field("m_OnAnimationEndDisposable", &UIPlayableState::m_OnAnimationEndDisposable);
}

DESCRIBE(UIPlayable) {
    c.Base<Component>();
    c.Field("states", &UIPlayable::states);
    c.Field("defaultStateAnimation", &UIPlayable::defaultStateAnimation);
    c.Operation("Play", static_cast<void (UIPlayable::*)(const std::string&)>(&UIPlayable::Play));
}

void UIPlayable::Play(State* state) {
    if (!IsEnabled() || !state) return;
    playing = state;
    looping = false;
    if (state->animation) {
        animator()->PlayClip(state->animation);
    } else {
        animator()->StopClip();
    }
    // Without an entry clip the state ends here, inside the call, instead of a frame later.
    OnFrame();
}

void UIPlayable::Play(State* state, Owner owner, std::function<void()> onEnterAction) {
    // Added before playing, since a state without an entry clip raises its end inside Play. If the
    // component is off, the action stays listed for a later end.
    if (state && onEnterAction) state->m_OnAnimationEndDisposable.Add(std::move(owner), std::move(onEnterAction));
    Play(state);
}

void UIPlayable::Play(const std::string& stateName) { Play(stateName, nullptr, nullptr); }

void UIPlayable::Play(const std::string& stateName, Owner owner, std::function<void()> onEnterAction) {
    if (State* state = Find(stateName)) return Play(state, std::move(owner), std::move(onEnterAction));
    Log::Error("{} has no state {}", GetObject().Name, stateName);
    if (onEnterAction) onEnterAction();  // whoever waits for it must not wait for ever
}

Promise<> UIPlayable::Played(const std::string& stateName) {
    Promise<> ended;
    Play(stateName, nullptr, [ended] { ended.Resolve(); });
    return ended;
}

UIPlayable::State* UIPlayable::Find(std::string_view stateName) {
    const auto found = std::ranges::find(states, stateName, &State::name);
    return found == states.end() ? nullptr : &*found;
}

UIPlayable::State* UIPlayable::defaultState() {
    const auto found = std::ranges::find(states, true, &State::isDefaultState);
    return found == states.end() ? nullptr : &*found;
}

void UIPlayable::SetDefaultState(State* state) {
    for (State& s : states) s.isDefaultState = &s == state;
}

Ref<Animator> UIPlayable::animator() {
    if (!animatorOfObject) animatorOfObject = Get<Animator>();
    if (!animatorOfObject) animatorOfObject = GetObject().Add<Animator>();
    return animatorOfObject;
}

void UIPlayable::Check() const {
    for (const State& state : states) {
        CheckEvents(state.animation, GetObject());
        CheckEvents(state.loopAnimation, GetObject());
    }
}

// ---- steps

void UIPlayable::OnEnable() {
    State* first = defaultState();
    if (!first) return;
    Play(first);
    // Setting looping without OnPlay leaves the listeners untold. Without an entry clip Play has
    // already ended the state, and a listener may have started another one, hence both checks.
    if (defaultStateAnimation == StateAnimationType::Loop && playing == first && !looping) PlayLoopAnimation();
}

void UIPlayable::OnDisable() {
    playing = nullptr;
    // Reads the field, not animator(), which would add an Animator just to stop it.
    if (animatorOfObject) animatorOfObject->StopClip();
}

void UIPlayable::OnFrame() {
    if (!playing || looping) return;
    if (playing->animation && animator()->Passes() < 1) return;
    // The loop starts before the listeners run: one of them may play another state, whose clip the
    // loop would then replace.
    PlayLoopAnimation();
    OnPlay(*playing);
}

void UIPlayable::PlayLoopAnimation() {
    looping = true;
    if (playing->loopAnimation) {
        animator()->PlayClip(playing->loopAnimation);
    } else if (playing->animation && animator()->Passes() < 1) {
        animator()->PlayClip(playing->animation, 1);  // its last pose
    }
}

void UIPlayable::OnPlay(State& state) {
    Event<> end = state.onAnimationEnd;
    // Works on a copy, so that listeners can change the event meanwhile. The bindings are taken
    // out and run one by one, which leaves Raise the other listeners.
    for (const Binding& binding : std::exchange(end.Bindings, {})) RunSurely(binding);
    end.Raise();
    // An action that plays the state once more may wait for that end.
    const Event<> once = std::exchange(state.m_OnAnimationEndDisposable, {});
    once.Raise();
}

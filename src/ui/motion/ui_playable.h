// Plays the authored looks of a control by name: its way in and out, idle, focused, pressed, disabled.
//
// Each state has an entry clip, then perhaps a loop. Screens wait for the ends of entry clips, and close by them.
#pragma once

#include "engine/animation/animator.h"
#include "engine/objects/event.h"
#include "engine/objects/promise.h"

class UIPlayable : public Component, public IChecked {
public:
    enum class StateAnimationType {
        Enter,  // the default state plays its entry clip
        Loop,   // it begins with its loop, and nobody is told
    };

    struct State {
        std::string name;
        bool isDefaultState = false;
        std::shared_ptr<Clip> animation;      // the entry
        std::shared_ptr<Clip> loopAnimation;  // follows it; without one the last pose is held
        Event<> onAnimationEnd;               // at the end of the entry
        Event<> m_OnAnimationEndDisposable;   // the same, for listeners that are told once
    };

    std::vector<State> states;
    StateAnimationType defaultStateAnimation = StateAnimationType::Enter;

    // Nothing plays while the component is off. The action then waits, like that of a state that another one
    // interrupted, until its state is next played to its end. A state without an entry clip ends inside the call, and
    // so does the action of an unknown name.
    virtual void Play(State* state);
    void Play(State* state, Owner owner, std::function<void()> onEnterAction);
    void Play(const std::string& stateName);
    void Play(const std::string& stateName, Owner owner, std::function<void()> onEnterAction);
    Promise<> Played(const std::string& stateName);  // plays it; resolves where that action would run

    State* Find(std::string_view stateName);  // the first of that name, or none
    State* defaultState();
    void SetDefaultState(State* state);
    State* currentState() const { return playing; }
    bool IsCurrent(std::string_view stateName) const { return playing && playing->name == stateName; }
    Ref<Animator> animator();  // of the same object, which gets one when it has none

    void OnEnable() override;
    void OnDisable() override;
    void OnFrame() override;
    void Check() const override;

protected:
    virtual void OnPlay(State& state);  // its entry is over

private:
    void PlayLoopAnimation();

    Ref<Animator> animatorOfObject;
    State* playing = nullptr;
    bool looping = false;  // the entry is over
};

// Plays the states of an animation controller on its object, or a clip past them.
//
// While it is enabled, its clip wins over what code set earlier in the frame. What the clip of the last state moved
// and the present one doesn't stays as it is.
#pragma once

#include "engine/animation/animation_controller.h"
#include "engine/animation/played_clip.h"

#include <set>

class Animator : public Animated {
public:
    std::shared_ptr<AnimationController> Controller;  // with another one it begins anew
    float Speed = 1;

    // An unknown state or trigger does nothing. `from` counts in passes: 0.5 is the middle of the clip.
    void Play(const std::string& state) { Play(state, 0); }
    void Play(const std::string& state, float from);
    void CrossFade(const std::string& state, float seconds, float from = 0);
    void SetBool(const std::string& name, bool value);
    bool GetBool(const std::string& name) const { return flags.contains(name); }
    void SetTrigger(const std::string& name);
    void ResetTrigger(const std::string& name) { triggers.erase(name); }
    void Restart();  // back to the first state, all truth values and triggers cleared

    // Goes on at once. A step of 0 seconds applies what is pending, and shows it.
    void Step(float seconds);

    const std::string& StateName();  // empty without a controller
    const std::string& StateTag();

    // Plays a clip past the states, until it is stopped. The states rest meanwhile.
    void PlayClip(std::shared_ptr<Clip> clip, float from = 0);
    void StopClip();

    // Of the clip that plays, be it a state's or not.
    float Length();  // seconds
    float Passes();  // 1 at the end; beyond it for loops

    void OnEnable() override;
    void OnDisable() override;
    void Check() const override;

protected:
    void Advance(float seconds, std::vector<PassedEvent>& events) override;
    void Show() override;
    bool GoesOnSwitchedOff() const override { return past != nullptr; }  // screens wait for the end of such clips

private:
    using State = std::pair<std::string, AnimationState>;

    void Forget();  // the next activation begins anew
    void Follow();  // takes notice of an exchanged controller
    void Enter(const State& next, float from, float fade);
    bool Take(const std::vector<AnimationTransition>& transitions);

    std::shared_ptr<AnimationController> following;
    const State* state = nullptr;               // in `following`
    std::shared_ptr<PlayedClip> playing, past;  // shared: while one is shown, game code may play another
    float fadeTime = 0, fadeLength = 0;
    std::set<std::string> flags, triggers;
};

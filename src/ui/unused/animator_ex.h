// What screens ask an animator, and wait for.
#pragma once

#include "engine/animation/animator.h"

class AnimatorEx {
public:
    static bool IsState(const Ref<Animator>& animator, const std::string& name) {
        return animator->StateName() == name;
    }
    static bool IsTag(const Ref<Animator>& animator, const std::string& name) { return animator->StateTag() == name; }
    static bool IsEnd(const Ref<Animator>& animator) { return animator->Passes() >= 1; }

    // Until the state is entered anew; it isn't enough that it is the current one.
    static Routine WaitState(Ref<Animator> animator, std::string name);
    static Routine WaitTag(Ref<Animator> animator, std::string name);
    static Routine WaitEnd(Ref<Animator> animator);  // a frame at least
};

// Tells whether an authored animation is running. Its clips call both operations.
class AnimatorExtension : public Component {
public:
    bool IsPlayingAnimation() const { return isPlayingAnimation; }
    void PlayAnimation() { isPlayingAnimation = true; }
    void OnFinishAnimation() { isPlayingAnimation = false; }

private:
    bool isPlayingAnimation = false;
};

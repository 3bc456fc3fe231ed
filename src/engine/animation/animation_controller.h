// The states of an animator: which clip each plays, and when one leads to another.
#pragma once

#include "engine/animation/clip.h"

// Taken when everything in `When` is set and nothing in `Unless`. A trigger is used up by that.
struct AnimationTransition {
    std::string To;
    std::vector<std::string> When, Unless;  // truth values and triggers
    bool AtEnd = false;                     // waits for the end of the clip
    float Fade = 0;                         // seconds
};

struct AnimationState {
    std::shared_ptr<::Clip> Clip;  // a state without one is at its end at once
    float Speed = 1;
    std::string Tag;
    std::vector<AnimationTransition> Transitions;
};

class AnimationController : public Asset {
public:
    std::vector<std::pair<std::string, AnimationState>> States;  // it begins with the first
    std::vector<AnimationTransition> FromAny;                    // looked at before those of the state

    void OnLoad(AssetBytes bytes) override;  // checks that the transitions lead somewhere
    const std::pair<std::string, AnimationState>* Find(std::string_view state) const;
};

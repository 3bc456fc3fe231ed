/*
 * Describes the controller's data to the loader and rejects a graph with no states or with a
 * transition to an unknown one. The animator relies on this: it enters the first state and follows
 * transitions without testing their targets again.
 */
#include "engine/animation/animation_controller.h"

#include <algorithm>

DESCRIBE(AnimationTransition) {
    c.Field("To", &AnimationTransition::To);
    c.Field("When", &AnimationTransition::When);
    c.Field("Unless", &AnimationTransition::Unless);
    c.Field("AtEnd", &AnimationTransition::AtEnd);
    c.Field("Fade", &AnimationTransition::Fade);
}

DESCRIBE(AnimationState) {
    c.Field("Clip", &AnimationState::Clip);
    c.Field("Speed", &AnimationState::Speed);
    c.Field("Tag", &AnimationState::Tag);
    c.Field("Transitions", &AnimationState::Transitions);
}

DESCRIBE(AnimationController) {
    c.Base<Asset>();
    c.Field("States", &AnimationController::States);
    c.Field("FromAny", &AnimationController::FromAny);
}

void AnimationController::OnLoad(AssetBytes) {
    if (States.empty()) throw DataError("no states");
    const auto check = [this](const std::vector<AnimationTransition>& transitions) {
        for (const auto& transition : transitions) {
            if (!Find(transition.To)) throw DataError("no state " + transition.To);
        }
    };
    check(FromAny);
    for (const auto& [name, state] : States) check(state.Transitions);
}

// The first state of that name wins, and an unknown name gives null. The result points into
// States, so it holds only while that vector is unchanged.
const std::pair<std::string, AnimationState>* AnimationController::Find(std::string_view state) const {
    const auto found = std::find_if(States.begin(), States.end(), [&](const auto& s) { return s.first == state; });
    return found == States.end() ? nullptr : &*found;
}

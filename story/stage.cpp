/*
 * Runs the begun acts in the order they began, and ends them together.
 */
#include "story/stage.h"

#include <algorithm>

namespace Story {

void Stage::Step(Frame& frame) {
    HasBegun = true;
    SpeakerSide = -1;
    // Counted by index, since a new act may move the vector's storage; it still gets its step in
    // this frame.
    for (size_t i = 0; i < acts.size(); ++i) acts[i]->Step(frame, *this);  // one may begin another
}

bool Stage::HoldsStory() const { return std::ranges::any_of(acts, &Act::HoldsStory); }

void Stage::Hurry() {
    for (const auto& act : acts) {
        if (act->HoldsStory()) act->Hurry();
    }
}

void Stage::End(Frame& frame) {
    for (const auto& act : acts) act->End(frame);
    acts.clear();
}

}  // namespace Story

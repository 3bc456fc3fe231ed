/*
 * Sets the neighbour links of controls in pairs, always on both sides, and builds rows, columns
 * and grids by running such a pair function along a list.
 */
#include "input/pad_links.h"

#include <algorithm>

namespace PadLinks {

namespace {

// A single control with joined ends is linked to itself; an empty list is left alone.
void Chain(const Controls& controls, Ends ends, const auto& link) {
    for (size_t i = 1; i < controls.size(); ++i) link(controls[i - 1], controls[i]);
    if (ends == Ends::Joined && !controls.empty()) link(controls.back(), controls.front());
}

}  // namespace

void SideBySide(const Ref<Selectable>& left, const Ref<Selectable>& right) {
    left->RightLink = right;
    right->LeftLink = left;
}

void OneAbove(const Ref<Selectable>& upper, const Ref<Selectable>& lower) {
    upper->DownLink = lower;
    lower->UpLink = upper;
}

void Row(const Controls& controls, Ends ends) { Chain(controls, ends, SideBySide); }
void Column(const Controls& controls, Ends ends) { Chain(controls, ends, OneAbove); }

// The number of columns must be above 0, or the loop would not advance.
void Grid(const Controls& controls, size_t columns, Ends rowEnds) {
    for (size_t first = 0; first < controls.size(); first += columns) {
        const size_t end = std::min(first + columns, controls.size());
        Row({controls.begin() + first, controls.begin() + end}, rowEnds);
        if (end == controls.size()) return;
        for (size_t i = first; i < end; ++i) {
            if (i + columns < controls.size()) {
                OneAbove(controls[i], controls[i + columns]);
            } else {
                // With 5 controls in 3 columns, control 2 has nothing at index 5 below it, so down
                // leads to control 4. Only this direction is set: up from control 4 still leads to
                // control 1.
                controls[i]->DownLink = controls.back();
            }
        }
    }
}

}  // namespace PadLinks

// Where the directions of a gamepad lead among the controls of a list or a grid. Links that these don't set stay as
// they were authored.
#pragma once

#include "engine/ui/selectable.h"

namespace PadLinks {

using Controls = std::vector<Ref<Selectable>>;

enum class Ends { Open, Joined };  // joined: beyond the last comes the first

// Of any list of references to controls.
Controls Of(const auto& controls) { return {controls.begin(), controls.end()}; }

// Both ways.
void SideBySide(const Ref<Selectable>& left, const Ref<Selectable>& right);
void OneAbove(const Ref<Selectable>& upper, const Ref<Selectable>& lower);

void Row(const Controls& controls, Ends ends = Ends::Open);
void Column(const Controls& controls, Ends ends = Ends::Open);
// Filled row by row. Where the last row is short, down leads to its last control.
void Grid(const Controls& controls, size_t columns, Ends rowEnds = Ends::Joined);

}  // namespace PadLinks

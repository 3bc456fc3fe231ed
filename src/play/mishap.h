// One error somewhere in the game, to see that it costs only itself.
#pragma once

#include <string>

namespace Mishap {

// From now on the game's routines go on for a while as usual; then a step of one of them fails, once. The seed of the
// run says which, or a part of the place as the log names it: "src/frontend/qav_menu.cpp:90, Routine QavMenu::Open()".
// What else the log says from then on may be a consequence, so no error counts as unexpected any more.
void Await(std::string place = "");

bool HasCome();
void CheckLast();  // fails when its place was named and never reached: it may have another name by now

// From now on writes into the file each place that could be named above, with the time at which it is reached first.
void ListPlaces(const std::string& file);

}  // namespace Mishap

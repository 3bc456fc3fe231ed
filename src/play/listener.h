// What somebody with closed eyes would complain about, or send to a friend: judges or records the mix that the game
// makes while a script is played.
#pragma once

#include <string>
#include <vector>

namespace Listener {

// With the name of a WAV file, the mix is also written there from now on.
void Start(const std::string& recording = "");

// All that has grated since the first start, each with its time.
const std::vector<std::string>& Complaints();

}  // namespace Listener

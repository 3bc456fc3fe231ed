// What somebody with closed eyes would complain about, or send to a friend: judges or records the mix that the game
// makes while a script is played.
#pragma once

#include <string>
#include <vector>

namespace Listener {

// From now on. With the name of a WAV file, the mix is also written there.
void Start(const std::string& recording = "");

// All that grated since then, each with its time.
const std::vector<std::string>& Complaints();

}  // namespace Listener

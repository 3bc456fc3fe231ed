// Reading an entry of the save store that may be damaged.
#pragma once

#include <functional>
#include <string>

// False when the entry is absent or empty, or when `read` raises a runtime_error. Then a copy is kept aside; the entry
// stays until its owner writes it anew, for a version of the game that can read it.
bool ReadEntry(const std::string& entry, const std::function<void(const std::string&)>& read);

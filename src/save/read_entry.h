// Reading an entry of the save store that may be damaged.
#pragma once

#include <functional>
#include <string>

// False when the entry is absent or empty, or when `read` raises a runtime_error; then it is kept aside and deleted.
bool ReadEntry(const std::string& entry, const std::function<void(const std::string&)>& read);

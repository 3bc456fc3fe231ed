// The tools read, write and delete only inside the folder for what the game stores.
#pragma once

#include <filesystem>

namespace DataFolder {

// Whether a path, counted from that folder, stays in it and passes no symbolic link.
bool Holds(const std::filesystem::path& path);

}  // namespace DataFolder

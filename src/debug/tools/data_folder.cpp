/*
 * Follows a relative path step by step from the persistent folder and refuses empty or rooted
 * paths, dot steps and symbolic links.
 */
#include "debug/tools/data_folder.h"

#include "engine/services/paths.h"

bool DataFolder::Holds(const std::filesystem::path& path) {
    if (path.empty() || path.has_root_path()) return false;
    std::filesystem::path reached = Paths::Persistent();
    for (const std::filesystem::path& step : path) {
        reached /= step;
        // A step that does not exist yet is no link, so the path of a new file can pass.
        if (step == "." || step == ".." || std::filesystem::is_symlink(reached)) return false;
    }
    return true;
}

/*
 * Resolves names to paths below the persistent folder and reads, replaces or deletes whole files
 * there; GetFilepath refuses a name that leaves the folder before the device is touched.
 */
#include "save/file_system_wrapper.h"

#include "engine/services/local_file.h"
#include "engine/services/paths.h"

std::filesystem::path FileSystemWrapper::GetFilepath(const std::string& filename) {
    if (!StaysInFolder(filename)) throw std::invalid_argument(filename + " lies outside the data folder");
    return Paths::Persistent() / filename;
}

bool FileSystemWrapper::IsExist(const std::string& filename) { return std::filesystem::exists(GetFilepath(filename)); }

// Tests the path one step at a time: for "a/b" first "a", then "a/b". A step that does not exist
// is no link, so a path still to be created can pass.
bool FileSystemWrapper::Holds(const std::filesystem::path& path) {
    if (path.empty() || !StaysInFolder(path.string())) return false;
    std::filesystem::path reached = Paths::Persistent();
    for (const std::filesystem::path& step : path) {
        reached /= step;
        if (step == "." || std::filesystem::is_symlink(reached)) return false;
    }
    return true;
}

void FileSystemWrapper::Delete(const std::string& filename) {
    const auto folder = std::filesystem::path(filename).parent_path();
    // Only the way to the file is checked: removing a link as the last step takes the link itself,
    // not its target.
    if (!folder.empty() && !Holds(folder)) throw std::invalid_argument(filename + " is no place in the data folder");
    std::filesystem::remove(GetFilepath(filename));
}

FileBytes FileSystemWrapper::LoadBinary(const std::string& filename) {
    return IsExist(filename) ? FileBytes(ReadFile(GetFilepath(filename))) : FileBytes();
}

std::string FileSystemWrapper::LoadString(const std::string& filename) {
    return std::string(LoadBinary(filename).Text());
}

void FileSystemWrapper::SaveString(const std::string& filename, std::string_view text) {
    ReplaceFile(GetFilepath(filename), text);
}

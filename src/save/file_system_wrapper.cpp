#include "save/file_system_wrapper.h"

#include "engine/services/local_file.h"
#include "engine/services/paths.h"

std::filesystem::path FileSystemWrapper::GetFilepath(const std::string& filename) {
    if (!StaysInFolder(filename)) throw std::invalid_argument(filename + " lies outside the data folder");
    return Paths::Persistent() / filename;
}

bool FileSystemWrapper::IsExist(const std::string& filename) { return std::filesystem::exists(GetFilepath(filename)); }

void FileSystemWrapper::Delete(const std::string& filename) {
    const auto file = GetFilepath(filename);
    auto folder = Paths::Persistent();
    for (const auto& step : std::filesystem::path(filename).parent_path()) {
        folder /= step;
        if (std::filesystem::is_symlink(folder)) throw std::invalid_argument(filename + " lies behind a link");
    }
    std::filesystem::remove(file);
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

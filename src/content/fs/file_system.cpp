/*
 * Answers reads from a folder or from an ordered list of other file systems. The union keeps no
 * table of its own: each call asks its members again through ExistsFromWhere and passes the
 * request to the first that has the name. OpenRead and ReadAllText build on ReadAllBytes, so they
 * work over each kind.
 */
#include "content/fs/file_system.h"

#include "engine/services/local_file.h"

#include <filesystem>
#include <stdexcept>
#include <streambuf>
#include <unordered_set>

namespace {

// Reads forward through the bytes of one file and ends with them.
class LimitedInputStream : private std::streambuf, public std::istream {
public:
    // The streambuf base is listed first, so it is built before istream receives it. The stream
    // keeps the file itself, because the pointers given to setg lead into its bytes.
    explicit LimitedInputStream(FileBytes file) : std::istream(this), bytes(std::move(file)) {
        char* const first = const_cast<char*>(bytes.Text().data());  // a stream buffer asks for it and only reads
        setg(first, first, first + bytes.size());
    }

private:
    FileBytes bytes;
};

}  // namespace

namespace Game {

std::unique_ptr<std::istream> IFileSystem::OpenRead(const std::string& path) const {
    auto bytes = ReadAllBytes(path);
    return bytes ? std::make_unique<LimitedInputStream>(std::move(bytes)) : nullptr;
}

std::string ReadAllText(const IFileSystem& fs, const std::string& path) {
    return DecodeText(fs.ReadAllBytes(path).Text());
}

std::vector<std::string> UnionFileSystem::GetFiles() const {
    std::vector<std::string> files;
    // The set gets a copy of each name, so the list may take the original. Members with a, b and
    // b, c give a, b, c.
    std::unordered_set<std::string> seen;
    for (const auto& member : FileSystems)
        for (auto& file : member->GetFiles())
            if (seen.insert(file).second) files.push_back(std::move(file));
    return files;
}

std::optional<FileInfo> UnionFileSystem::GetFileInfo(const std::string& path) const {
    const auto* const holder = ExistsFromWhere(path);
    return holder ? holder->GetFileInfo(path) : std::nullopt;
}

// Unlike a single pack, which returns empty bytes, the union throws for an unknown name.
FileBytes UnionFileSystem::ReadAllBytes(const std::string& path) const {
    const auto* const holder = ExistsFromWhere(path);
    if (!holder) throw std::runtime_error("File " + path + " not found.");
    return holder->ReadAllBytes(path);
}

// The pointer is borrowed from FileSystems, so it must not outlive the union's hold on that
// member.
const IFileSystem* UnionFileSystem::ExistsFromWhere(const std::string& path) const {
    for (const auto& member : FileSystems)
        if (member->Exists(path)) return member.get();
    return nullptr;
}

}  // namespace Game

std::vector<std::string> DirectFileSystem::GetFiles() const {
    std::vector<std::string> files;
    for (const auto& entry : std::filesystem::recursive_directory_iterator(baseDir))
        if (entry.is_regular_file()) files.push_back(entry.path().generic_string());
    return files;
}

// Builds the answer from the path alone, without touching the disk; Hash and Size keep their
// defaults.
std::optional<Game::FileInfo> DirectFileSystem::GetFileInfo(const std::string& path) const {
    const auto full = (std::filesystem::path(baseDir) / path).string();
    return Game::FileInfo{.Path = full, .PackFilePath = full};
}

FileBytes DirectFileSystem::ReadAllBytes(const std::string& path) const {
    return FileBytes(ReadFile(std::filesystem::path(baseDir) / path));
}

bool DirectFileSystem::Exists(const std::string& path) const {
    return std::filesystem::is_regular_file(std::filesystem::path(baseDir) / path);
}

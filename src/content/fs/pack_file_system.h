// A pack (.vp) holds many content files in one: a table of names, ranges and hashes, then the bytes. It is mapped once;
// reading a file gives a view into it.
#pragma once

#include "content/fs/file_system.h"

#include <map>

class PackFileSystem : public Game::IFileSystem {
public:
    struct FileInfo {
        std::string Filename;
        int32_t Position = 0;
        int32_t Size = 0;
        Cfs::Hash128 Hash;
    };
    std::map<std::string, FileInfo> Files;

    explicit PackFileSystem(const std::string& path);
    explicit PackFileSystem(FileBytes data);

    // A name that the pack doesn't hold gives none.
    std::vector<std::string> GetFiles() const override;
    std::optional<Game::FileInfo> GetFileInfo(const std::string& path) const override;
    FileBytes ReadAllBytes(const std::string& path) const override;
    bool Exists(const std::string& path) const override { return Files.contains(path); }

    // Where a file lies on the device; an error for a pack in memory. Nothing calls it.
    struct RangeInfo {
        std::string FilePath;
        int32_t Position = 0, Size = 0;
    };
    std::optional<RangeInfo> GetRange(const std::string& path) const;

private:
    PackFileSystem(FileBytes data, std::string path);

    std::string filePath;
    FileBytes pack;
};

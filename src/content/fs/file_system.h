// The read-only file systems that all content is read through: a folder, and a union that looks them up in order.
// Names are relative, with forward slashes, and compared exactly. All operations may run on several threads at once.
#pragma once

#include "core/util/hash128.h"
#include "engine/services/file_bytes.h"

#include <cstdint>
#include <istream>
#include <memory>
#include <optional>
#include <string>
#include <vector>

namespace Game {

enum class FileType : int32_t { File, Packed, Stream };

struct FileInfo {
    std::string Path;
    Cfs::Hash128 Hash;  // zero where the file system keeps none
    Game::FileType FileType = Game::FileType::File;
    std::string PackFilePath;  // the local file that holds the bytes
    int32_t Position = 0;      // of the first byte in that file
    int32_t Size = 0;          // 0 where the file system doesn't know it

    bool IsBlock() const { return FileType != Game::FileType::Stream; }
    bool IsFile() const { return FileType == Game::FileType::File; }
};

class IFileSystem {
public:
    virtual ~IFileSystem() = default;
    virtual std::vector<std::string> GetFiles() const = 0;
    virtual std::optional<FileInfo> GetFileInfo(const std::string& path) const = 0;
    virtual FileBytes ReadAllBytes(const std::string& path) const = 0;
    virtual bool Exists(const std::string& path) const = 0;
    std::unique_ptr<std::istream> OpenRead(const std::string& path) const;
};

std::string ReadAllText(const IFileSystem& fs, const std::string& path);

// Several file systems as one: the first that holds a name serves it.
class UnionFileSystem : public IFileSystem {
public:
    std::vector<std::shared_ptr<const IFileSystem>> FileSystems;

    explicit UnionFileSystem(std::vector<std::shared_ptr<const IFileSystem>> members)
        : FileSystems(std::move(members)) {}
    std::vector<std::string> GetFiles() const override;  // each name once, at its first place
    std::optional<FileInfo> GetFileInfo(const std::string& path) const override;
    FileBytes ReadAllBytes(const std::string& path) const override;
    bool Exists(const std::string& path) const override { return ExistsFromWhere(path) != nullptr; }
    const IFileSystem* ExistsFromWhere(const std::string& path) const;
};

}  // namespace Game

// A folder on the device.
class DirectFileSystem : public Game::IFileSystem {
public:
    explicit DirectFileSystem(std::string folder) : baseDir(std::move(folder)) {}
    std::vector<std::string> GetFiles() const override;  // with the folder's own path before each
    std::optional<Game::FileInfo> GetFileInfo(const std::string& path) const override;  // of a missing file too
    FileBytes ReadAllBytes(const std::string& path) const override;
    bool Exists(const std::string& path) const override;

private:
    std::string baseDir;
};

// The union that the game's content is read from. It is replaced as a whole when packs are added: fetch it anew.
class RogueFileSystem {
public:
    inline static std::shared_ptr<const Game::UnionFileSystem> Instance;  // none until start-up has mounted it

    static void Init(std::vector<std::shared_ptr<const Game::IFileSystem>> packs) {
        Instance = std::make_shared<const Game::UnionFileSystem>(std::move(packs));
    }
};

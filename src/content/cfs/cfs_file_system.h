// A content store as a file system, to stand beside the packs.
#pragma once

#include "content/cfs/cfs.h"
#include "content/fs/file_system.h"

class CfsFileSystem : public Game::IFileSystem {
public:
    explicit CfsFileSystem(std::shared_ptr<const Cfs::Cfs> content) : cfs(std::move(content)) {}
    std::vector<std::string> GetFiles() const override;
    std::optional<Game::FileInfo> GetFileInfo(const std::string& path) const override;
    FileBytes ReadAllBytes(const std::string& path) const override { return cfs->GetBytes(path); }
    bool Exists(const std::string& path) const override { return cfs->Exists(path); }

private:
    std::shared_ptr<const Cfs::Cfs> cfs;
};

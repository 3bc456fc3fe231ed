/*
 * Answers file system queries from the store's index. GetFileInfo needs just an index entry, so it
 * also describes files that aren't on the device yet, with the hash and size of the decoded
 * content.
 */
#include "content/cfs/cfs_file_system.h"

std::vector<std::string> CfsFileSystem::GetFiles() const {
    std::vector<std::string> names;
    for (const auto& [name, file] : cfs->Bucket.Files) names.push_back(name);
    return names;
}

std::optional<Game::FileInfo> CfsFileSystem::GetFileInfo(const std::string& path) const {
    const auto found = cfs->Bucket.Files.find(path);
    if (found == cfs->Bucket.Files.end()) return std::nullopt;
    const auto& file = found->second;
    return Game::FileInfo{.Path = path,
                          .Hash = file.OrigHash,
                          .PackFilePath = cfs->LocalPathFromFile(path).string(),  // holds the bytes as they are stored
                          .Size = file.OrigSize};
}

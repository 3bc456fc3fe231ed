// Keeps a store's image in a file: a commit appends its chunk, and a file grown too long is compacted. The file that a
// compaction replaced stays beside it as ".prev"; what an opening had to cut off as ".damaged".
#pragma once

#include "save/cabinet/cabinet_writer.h"

#include <functional>
#include <mutex>

namespace VelkorCabinet {

class Cabinet::FileStorage final : public IStorage {
public:
    // Called after each commit and each compaction. The chunk's memory is used again, the image's is not.
    std::function<void(int32_t commitId, std::string_view chunk)> OnCommit;
    std::function<void(int32_t commitId, const ByteSpan& image, const std::string& previousFile)> OnRebuild;
    bool EnableRebuild = true;

    // bufSize: the longest chunk. A file compacts when longer than minSize and factor times its last compacted length.
    FileStorage(std::string path, size_t bufSize, size_t minSize, float factor, bool flashOnCommit);

    void Commit() override;
    void Rebuild();
    void Dispose() { disposed = true; }

    const std::string& Path() const { return path; }
    std::string PrevFilePath() const { return path + ".prev"; }
    ByteArray ReadFile() const;  // from any thread, also during a commit

private:
    void open() override;
    void checkUsable() const;
    size_t append(std::string_view chunk);

    const std::string path;
    const size_t minSize;
    const float factor;
    const bool flashOnCommit;
    const ByteArray buf;
    size_t rebuildThreshold = 0;
    bool disposed = false;
    mutable std::mutex fileLock;  // held while the file is changed or read, never during a hook
};

}  // namespace VelkorCabinet

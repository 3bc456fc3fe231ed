// Moves files from the content server into a content store, one after the other. Each grows beside its place and is
// moved there when its hash is right; what has come stays for the next try, also after the program has ended.
#pragma once

#include "content/cfs/cfs.h"
#include "engine/objects/routine.h"

#include <memory>

namespace Cfs {

class Downloader {
public:
    static inline bool Interrupt = false;  // while set, transfers rest

    using Progress = std::function<void(const FileInfo& file, float part)>;  // of the file; 1 when it is in its place

    // What can't be fetched is an error that names it.
    static Routine DownloadIndex(std::shared_ptr<Cfs> cfs);
    static Routine Download(std::shared_ptr<Cfs> cfs, std::vector<FileInfo> files, Progress progress);

private:
    static Routine DownloadFile(std::shared_ptr<Cfs> cfs, FileInfo file, Progress progress);
};

}  // namespace Cfs

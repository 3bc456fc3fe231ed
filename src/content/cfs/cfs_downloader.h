// Brings one content store up to date with a tag, a named release of the content.
#pragma once

#include "content/cfs/cfs.h"
#include "engine/objects/entity.h"
#include "engine/objects/routine.h"

#include <memory>

namespace Cfs {

class CfsDownloader : public SharedOwner {
public:
    struct DownloadParam {
        std::filesystem::path LocalRoot;
        std::string Tag;
        std::string BaseUrl;                                  // ends in '/'
        NameFilter FilenameFilter;                            // which names the store knows; all without it
        std::function<bool(const FileInfo&)> DownloadFilter;  // which of them it fetches; all without it
        std::function<void()> FinishCallback;
        // Whether the tag is asked for only once, or anew at each start that finds the server.
        bool CacheTagFile = false;
    };
    // The number of the file, how many there are, the part of it that is there, and the same in MiB.
    using Progress = std::function<void(int current, int total, float part, int size, int totalSize)>;

    explicit CfsDownloader(DownloadParam param) : param(std::move(param)) {}

    Routine Setup();   // finds out what to fetch
    int Size() const;  // of all of it in MiB, be it on the device or not
    Routine Run(Progress progress);

    const std::shared_ptr<::Cfs::Cfs>& Cfs() const { return cfs; }  // there after the setup

private:
    Routine ReadTag();
    void Report(const FileInfo& file, float part, const Progress& progress);

    const DownloadParam param;
    std::string tag;
    std::shared_ptr<::Cfs::Cfs> cfs;
    std::vector<FileInfo> downloadFiles;
    bool isSetup = false;
    std::string reported;  // the file that comes just now
    int current = 0;       // its number among those that had to be fetched
};

}  // namespace Cfs

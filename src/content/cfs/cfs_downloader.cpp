/*
 * Leads a store from a tag to its finished files: ReadTag gets the tag, Setup loads the indexes it
 * lists and picks the files, and Run fetches them. Run does the setup itself if nobody has. The
 * tag is kept on disk as a fallback for starts without a server.
 */
#include "content/cfs/cfs_downloader.h"

#include "content/cfs/downloader.h"
#include "core/util/text.h"
#include "engine/services/http.h"
#include "engine/services/local_file.h"
#include "engine/services/log.h"

namespace Cfs {
namespace {

int Mebibytes(float bytes) { return static_cast<int>(bytes / 1048576); }

}  // namespace

Routine CfsDownloader::ReadTag() {
    const auto kept = param.LocalRoot / "tag";
    const bool isKept = std::filesystem::exists(kept);
    if (isKept && param.CacheTagFile) {
        tag = ReadFile(kept);
        co_return;
    }
    if (param.CacheTagFile || IsReachable(param.BaseUrl)) {
        const HttpRequest request({.Url = param.BaseUrl + "tag/" + param.Tag});
        Log::Info("WWW get from {}tag/{}", param.BaseUrl, param.Tag);
        co_await request;
        // With nothing kept there is no fallback, so the answer is taken whether or not an error
        // is set.
        if (request.Error().empty() || !isKept) {
            tag = Trim(request.Text());
            co_return;
        }
        Log::Warning("the last content is used, because the server doesn't answer: {}", request.Error());
    }
    if (isKept) tag = ReadFile(kept);
}

Routine CfsDownloader::Setup() {
    co_await ReadTag();
    cfs = std::make_shared<::Cfs::Cfs>(param.LocalRoot, param.BaseUrl, ParseTagList(tag));
    // Has to be set before the indexes are loaded, because their lines are filtered while they are
    // parsed.
    cfs->Filter = param.FilenameFilter;
    co_await Downloader::DownloadIndex(cfs);
    if (!tag.empty()) ReplaceFile(param.LocalRoot / "tag", tag);  // it has proved to be one

    downloadFiles.clear();
    for (const auto& [name, file] : cfs->Bucket.Files) {
        if (file.OrigSize > 0 && (!param.DownloadFilter || param.DownloadFilter(file))) downloadFiles.push_back(file);
    }
    isSetup = true;
}

int CfsDownloader::Size() const {
    int size = 0;
    // Each file is rounded down by itself: two files of 1.5 MiB add 2, and one below 1 MiB adds
    // nothing.
    for (const FileInfo& file : downloadFiles) size += file.OrigSize / 1048576;
    return size;
}

Routine CfsDownloader::Run(Progress progress) {
    Downloader::Interrupt = false;
    try {
        if (!isSetup) co_await Setup();
        current = 0;
        Downloader::Progress report;
        if (progress) report = [this, progress](const FileInfo& file, float part) { Report(file, part, progress); };
        co_await Downloader::Download(cfs, downloadFiles, report);
    } catch (...) {
        // The server may have dropped what an old tag names.
        if (param.CacheTagFile) std::filesystem::remove(param.LocalRoot / "tag");
        throw;
    }
    if (param.FinishCallback) param.FinishCallback();
}

void CfsDownloader::Report(const FileInfo& file, float part, const Progress& progress) {
    // A new name moves the number on: calls for a, a, b report 1, 1, 2. The test for 0 counts the
    // first file of a repeated run even if the last run ended with the same one.
    if (current == 0 || reported != file.Filename) current++;
    reported = file.Filename;
    const auto size = static_cast<float>(file.OrigSize);
    progress(current, static_cast<int>(downloadFiles.size()), part, Mebibytes(size * part), Mebibytes(size));
}

}  // namespace Cfs

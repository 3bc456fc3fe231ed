/*
 * Fetches the indexes of a store first and then the files they name, one at a time. DownloadFile
 * loops over request, hash check and pause until the partial file is right, and then renames it
 * into place. Setting Interrupt stops the running request and holds the loop until it is cleared.
 */
#include "content/cfs/downloader.h"

#include "core/util/text.h"
#include "engine/services/http.h"
#include "engine/services/jobs.h"
#include "engine/services/local_file.h"
#include "engine/services/log.h"

namespace Cfs {
namespace {

constexpr int triesWithoutProgress = 3;

// A missing file counts as 0 bytes, so a first download and a resumed one take the same path.
uint64_t SizeOf(const std::filesystem::path& path) {
    std::error_code none;
    const auto size = std::filesystem::file_size(path, none);
    return none ? 0 : size;
}

bool IsHash(const std::string& entry) { return entry.size() == 32; }  // else the path of a text that holds one

// Of a shipped store only the first index counts.
void LoadShippedIndex(Cfs& cfs) {
    if (cfs.BucketPath.empty()) throw std::runtime_error("the shipped content has no index");
    const std::string& entry = cfs.BucketPath.front();
    if (IsHash(entry)) return cfs.LoadBucketFromStreamingAssets(entry);
    if (!StaysInFolder(entry)) throw std::runtime_error(entry + " lies outside the shipped content");
    cfs.LoadBucketFromStreamingAssets(std::string(Trim(ReadFile(cfs.LocalRoot / entry))));
}

}  // namespace

Routine Downloader::DownloadIndex(std::shared_ptr<Cfs> cfs) {
    if (cfs->UseStreamingAssets) co_return LoadShippedIndex(*cfs);
    // The order matters: each index is merged over the earlier ones, so for a name in several of
    // them the last entry wins.
    for (const std::string& entry : cfs->BucketPath) {
        std::string hash = entry;
        if (!IsHash(entry)) {
            const HttpRequest pointer({.Url = cfs->BaseUri + entry});
            co_await pointer;
            hash = Trim(pointer.Text());
        }
        if (cfs->ExistsByBucket(hash)) {
            cfs->LoadBucketFromStreamingAssets(hash);
        } else {
            const HttpRequest index({.Url = cfs->urlFromHash(hash)});
            co_await index;
            cfs->writeBucket(hash, index.Text());
        }
    }
}

Routine Downloader::Download(std::shared_ptr<Cfs> cfs, std::vector<FileInfo> files, Progress progress) {
    if (cfs->UseStreamingAssets) co_return;
    for (const FileInfo& file : files) {
        // Presence is enough here, because a file gets its final name only after its hash was
        // right.
        if (!cfs->Exists(file.Filename)) co_await DownloadFile(cfs, file, progress);
    }
}

Routine Downloader::DownloadFile(std::shared_ptr<Cfs> cfs, FileInfo file, Progress progress) {
    const auto path = cfs->LocalPathFromFile(file.Filename);
    const auto url = cfs->UrlFromFile(file.Filename);
    auto partial = path;
    partial += ".download";
    const auto size = static_cast<uint64_t>(file.Size);

    // The greatest length reached so far. It isn't lowered when the partial file is deleted, so a
    // file that keeps arriving damaged at full length brings nothing new after the first time, and
    // the third failure ends the loop.
    uint64_t most = SizeOf(partial);
    for (int failures = 0;;) {  // in a row, without anything new
        if (Interrupt) co_await Until([] { return !Interrupt; });
        std::string error;
        // A partial file that already has its full size goes straight to the hash check.
        if (SizeOf(partial) < size) {
            HttpRequest request({.Url = url, .File = partial});
            while (!request.IsDone()) {
                co_await NextFrame();
                if (Interrupt) request.Stop();
                if (progress) progress(file, static_cast<float>(request.Length()) / static_cast<float>(size));
            }
            if (request.Length() > most) {
                most = request.Length();
                failures = 0;
            }
            const auto outcome = request.Outcome();
            // An interruption isn't a failure: the count stays, and the loop waits at its top.
            if (outcome == HttpRequest::Failure::Stopped) continue;
            // Trouble with the local file ends the download at once, without further tries.
            if (outcome == HttpRequest::Failure::File) throw std::runtime_error(request.Error());
            // After a refusal by status the next try starts from nothing instead of resuming.
            if (outcome == HttpRequest::Failure::Status) std::filesystem::remove(partial);
            error = request.Error();
        }
        if (error.empty()) {
            const auto hash = co_await Jobs::Run([partial] { return Md5(MapFile(partial).Text()); });
            if (hash == file.Hash) break;
            error = "it arrived damaged";
            std::filesystem::remove(partial);
        }
        if (++failures == triesWithoutProgress) {
            throw std::runtime_error(fmt::format("{} can't be downloaded: {}", file.Filename, error));
        }
        Log::Error("error downloading {} from {}, {}", file.Filename, url, error);
        co_await Seconds(2);
    }
    // Both paths lie in the same folder, so the complete file appears under its hash in one step,
    // and Exists doesn't see a half-written one.
    std::filesystem::rename(partial, path);
    if (progress) progress(file, 1);
}

}  // namespace Cfs

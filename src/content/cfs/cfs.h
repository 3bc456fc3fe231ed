// A content store: a folder of downloaded files named by their hash, and the index that says which content they hold.
// It does no networking. Once the index is complete, reads may run on several threads at once.
#pragma once

#include "content/cfs/bucket.h"
#include "engine/services/file_bytes.h"

#include <filesystem>
#include <string>
#include <vector>

namespace Cfs {

struct CheckResult {
    int32_t AllFileCount = 0;
    int32_t DownloadedFileCount = 0;
    int32_t RemovedFileCount = 0;
    int32_t ErrorCount = 0;
};

class Cfs {
public:
    std::filesystem::path LocalRoot;
    std::string BaseUri;                  // of the content server; ends in '/'
    std::vector<std::string> BucketPath;  // the entries of the tag
    NameFilter Filter;                    // which names of an index count; all without it
    ::Cfs::Bucket Bucket;
    // For files that are `Crypted`: 32 and 16 bytes. Nothing sets them. Without a key these are read as stored.
    std::string CryptoKey, CryptoIv;
    bool Canceling = false;  // somebody has asked for the downloads to end
    const bool UseStreamingAssets = false;

    Cfs(std::filesystem::path localRoot, std::string baseUri, std::vector<std::string> bucketPath);
    // A copy of the server's folder that is shipped with the program, and never changed. Nothing opens one.
    Cfs(std::filesystem::path localRoot, std::vector<std::string> bucketPath);

    // By content name. An unknown one is an error.
    std::filesystem::path LocalPathFromFile(const std::string& name) const;
    std::string UrlFromFile(const std::string& name) const;
    FileBytes GetBytes(const std::string& name) const;
    std::string GetString(const std::string& name) const;
    bool Exists(const std::string& name) const;  // known and on the device
    bool ExistsInBucket(const std::string& name) const { return Bucket.Files.contains(name); }

    // By hash text. Anything but 32 hexadecimal digits is an error, because the text becomes a file name.
    std::filesystem::path localPathFromHash(const std::string& hash) const;
    std::string urlFromHash(const std::string& hash) const;
    bool ExistsByBucket(const std::string& hash) const;
    void writeFile(const std::string& hash, std::string_view data, ContentAttr attr = None) const;

    // Takes an index into the map. Data with another hash is refused; a damaged file is deleted, to be fetched anew.
    void LoadBucketFromStreamingAssets(const std::string& hash);
    void writeBucket(const std::string& hash, std::string_view data);

    // Deletes what the index doesn't name and, with a full check, stored files with another hash.
    CheckResult Check(bool fullCheck) const;
    void ClearCache();
    void CancelDownload() { Canceling = true; }

private:
    const FileInfo& Find(const std::string& name) const;
    void RefuseIfShipped() const;
};

}  // namespace Cfs

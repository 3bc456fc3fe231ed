/*
 * Keeps stored files in one local folder under their hashes and finds them by content name through
 * the merged index in Bucket. A read goes from the name to the hash, the path and the mapped
 * bytes, which are then deciphered, inflated and cut to length as needed. Indexes have to be
 * loaded first, and Filter set before that, because it is applied while an index is parsed. A
 * shipped store uses the server's folder layout and refuses writes and checks.
 */
#include "content/cfs/cfs.h"

#include "engine/services/local_file.h"
#include "engine/services/log.h"

#include <openssl/evp.h>
#include <zlib.h>

#include <set>
#include <stdexcept>

namespace Cfs {
namespace {

constexpr size_t cipherKeySize = 32, cipherBlockSize = 16;

// CFB works as a stream: the output is as long as the input and nothing is held back, so no final
// call is needed, and padding stays at the end of the result. The lengths are checked first
// because OpenSSL gets bare pointers.
std::string Decipher(std::span<const uint8_t> stored, const std::string& key, const std::string& iv) {
    if (key.size() != cipherKeySize || iv.size() != cipherBlockSize) {
        throw std::invalid_argument("CryptoKey needs 32 bytes, and CryptoIv 16");
    }
    const auto bytes = [](const std::string& text) { return reinterpret_cast<const uint8_t*>(text.data()); };
    const std::unique_ptr<EVP_CIPHER_CTX, decltype(&EVP_CIPHER_CTX_free)> aes(EVP_CIPHER_CTX_new(),
                                                                              EVP_CIPHER_CTX_free);
    std::string content(stored.size(), '\0');
    int length = 0;
    const bool done = EVP_DecryptInit_ex(aes.get(), EVP_aes_256_cfb128(), nullptr, bytes(key), bytes(iv)) &&
                      EVP_DecryptUpdate(aes.get(), reinterpret_cast<uint8_t*>(content.data()), &length, stored.data(),
                                        static_cast<int>(stored.size()));
    if (!done) throw std::runtime_error("a stored file can't be deciphered");
    return content;
}

// The first two digits become a folder: "ab12..." lies at "data/ab/12...".
std::string PathOnServer(const std::string& hash) { return "data/" + hash.substr(0, 2) + "/" + hash.substr(2); }

// The zlib header is skipped and the checksum behind the data isn't read.
std::string Inflate(std::span<const uint8_t> stored, size_t size) {
    std::string content(size, '\0');
    z_stream stream{};
    if (stored.size() < 2 || inflateInit2(&stream, -MAX_WBITS) != Z_OK) return "";
    stream.next_in = const_cast<uint8_t*>(stored.data()) + 2;
    stream.avail_in = static_cast<uInt>(stored.size() - 2);
    stream.next_out = reinterpret_cast<uint8_t*>(content.data());
    stream.avail_out = static_cast<uInt>(size);
    inflate(&stream, Z_FINISH);
    // A stream that breaks off leaves total_out below size, and this shorter length is what
    // GetBytes detects.
    content.resize(stream.total_out);
    inflateEnd(&stream);
    return content;
}

}  // namespace

Cfs::Cfs(std::filesystem::path localRoot, std::string baseUri, std::vector<std::string> bucketPath)
    : LocalRoot(std::move(localRoot)), BaseUri(std::move(baseUri)), BucketPath(std::move(bucketPath)) {
    std::filesystem::create_directories(LocalRoot);
}

// Joining an empty path adds the trailing separator that urlFromHash relies on. The folder isn't
// created here, unlike in the other constructor.
Cfs::Cfs(std::filesystem::path localRoot, std::vector<std::string> bucketPath)
    : LocalRoot(std::move(localRoot)),
      BaseUri("file://" + (LocalRoot / "").string()),
      BucketPath(std::move(bucketPath)),
      UseStreamingAssets(true) {}

void Cfs::RefuseIfShipped() const {
    if (UseStreamingAssets) throw std::logic_error("cant write to streaming assets");
}

const FileInfo& Cfs::Find(const std::string& name) const {
    const auto found = Bucket.Files.find(name);
    if (found != Bucket.Files.end()) return found->second;
    const auto message = fmt::format("cfs file '{}' is not found.", name);
    const bool isPlain = name.find("script") != name.npos || name.find("font") != name.npos;
    throw std::runtime_error(isPlain ? message : "<color=red><b>" + message + "</b></color>");
}

std::filesystem::path Cfs::LocalPathFromFile(const std::string& name) const {
    return localPathFromHash(Find(name).Hash.ToString());
}

std::string Cfs::UrlFromFile(const std::string& name) const { return urlFromHash(Find(name).Hash.ToString()); }

FileBytes Cfs::GetBytes(const std::string& name) const {
    const auto& file = Find(name);
    const auto size = static_cast<size_t>(file.OrigSize);
    auto content = MapFile(LocalPathFromFile(name));
    // The order is fixed: the cipher lies outside the compression, so inflating first would meet
    // enciphered bytes.
    if (file.Attr & Crypted && !CryptoKey.empty()) content = FileBytes(Decipher(content, CryptoKey, CryptoIv));
    if (file.Attr & Compressed) content = FileBytes(Inflate(content, size));
    // More bytes than OrigSize are fine: 20 enciphered bytes without compression are stored as 32,
    // and the slice cuts off the last 12. Fewer mean damage.
    if (content.size() < size) throw std::runtime_error(fmt::format("cfs file '{}' is damaged.", name));
    return content.Slice(0, size);
}

std::string Cfs::GetString(const std::string& name) const { return DecodeText(GetBytes(name).Text()); }

bool Cfs::Exists(const std::string& name) const {
    return ExistsInBucket(name) && std::filesystem::exists(LocalPathFromFile(name));
}

std::filesystem::path Cfs::localPathFromHash(const std::string& hash) const {
    // Built just for its check, which throws on text that isn't a hash. Parentheses instead of
    // braces would declare a variable.
    Hash128{hash};
    return LocalRoot / (UseStreamingAssets ? PathOnServer(hash) : hash);
}

std::string Cfs::urlFromHash(const std::string& hash) const {
    Hash128{hash};
    return BaseUri + PathOnServer(hash);
}

bool Cfs::ExistsByBucket(const std::string& hash) const { return std::filesystem::exists(localPathFromHash(hash)); }

void Cfs::writeFile(const std::string& hash, std::string_view data, ContentAttr attr) const {
    RefuseIfShipped();
    // Enciphered data is filled with zeros to whole blocks: 20 bytes leave 4 over, so 12 are
    // added. A multiple of 16 is written as it is.
    const size_t lastBlock = data.size() % cipherBlockSize;
    if (!(attr & Crypted) || lastBlock == 0) return ReplaceFile(localPathFromHash(hash), data);
    ReplaceFile(localPathFromHash(hash), std::string(data).append(cipherBlockSize - lastBlock, '\0'));
}

void Cfs::LoadBucketFromStreamingAssets(const std::string& hash) {
    const auto path = localPathFromHash(hash);
    const auto index = MapFile(path);
    if (Md5(index.Text()) != Hash128(hash)) {
        if (UseStreamingAssets) throw std::runtime_error(fmt::format("cfs index '{}' is damaged.", hash));
        std::filesystem::remove(path);
        throw std::runtime_error(fmt::format("cfs index '{}' was damaged and is deleted.", hash));
    }
    // The new index is parsed completely before it is merged, so a bad line throws and leaves the
    // loaded entries as they were.
    Bucket.Merge(::Cfs::Bucket(index.Text(), Filter));
}

void Cfs::writeBucket(const std::string& hash, std::string_view data) {
    // Checked before writing, so that damaged data doesn't replace a file under this hash.
    if (Md5(data) != Hash128(hash)) throw std::runtime_error(fmt::format("cfs index '{}' arrived damaged.", hash));
    writeFile(hash, data);
    LoadBucketFromStreamingAssets(hash);
}

// Works by elimination: the set starts with the names of the regular files in the folder, what the
// tag and the index explain is erased from it, and the rest is deleted. The indexes must therefore
// be loaded before, or content would count as unknown.
CheckResult Cfs::Check(bool fullCheck) const {
    RefuseIfShipped();
    CheckResult result;
    std::set<std::string> files;
    for (const auto& entry : std::filesystem::directory_iterator(LocalRoot))
        if (entry.is_regular_file()) files.insert(entry.path().filename().string());
    result.AllFileCount = static_cast<int32_t>(files.size());

    for (const auto& hash : BucketPath) result.DownloadedFileCount += static_cast<int32_t>(files.erase(hash));
    for (const auto& [name, file] : Bucket.Files) {
        const auto hash = file.Hash.ToString();
        // Two names may share one hash. The first erases it, so the stored file is counted and
        // hashed once. Files that aren't on the device are skipped here as well.
        if (!files.erase(hash)) continue;
        result.DownloadedFileCount++;
        if (!fullCheck) continue;
        const FileBytes stored = MapFile(LocalRoot / hash);  // an enciphered one is filled up to whole blocks
        const auto actual = Md5(stored.Text().substr(0, static_cast<size_t>(file.Size))).ToString();
        if (actual == hash) continue;
        Log::Error("invalid file hash '{}' expect {} but {}", name, hash, actual);
        result.ErrorCount++;
        std::error_code error;
        if (!std::filesystem::remove(LocalRoot / hash, error))
            Log::Error("cannot delete error file {}, {}", hash, error.message());
    }
    // Partial downloads, which end in ".download", are among these leftovers too.
    for (const auto& name : files) {
        result.RemovedFileCount++;
        std::error_code error;
        if (std::filesystem::remove(LocalRoot / name, error)) continue;
        Log::Error("cannot delete file {}, {}", name, error.message());
        result.ErrorCount++;
    }
    return result;
}

void Cfs::ClearCache() {
    if (UseStreamingAssets) return Log::Error("cannot delete {}, it is shipped with the program", LocalRoot.string());
    std::error_code error;
    std::filesystem::remove_all(LocalRoot, error);
    if (error) return Log::Error("cannot delete {}, {}", LocalRoot.string(), error.message());
    CancelDownload();
}

}  // namespace Cfs

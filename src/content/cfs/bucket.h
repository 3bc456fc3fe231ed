// The index of a content store: which stored file holds which content file.
#pragma once

#include "core/util/hash128.h"

#include <cstdint>
#include <functional>
#include <map>
#include <string>
#include <string_view>
#include <vector>

namespace Cfs {

// How the bytes of a stored file are encoded. Bits; unknown ones are ignored.
enum ContentAttr : int32_t { None = 0, Compressed = 1, Crypted = 2, All = 3 };

struct FileInfo {
    Hash128 Hash;  // of the stored bytes; names the stored file
    std::string Filename;
    int32_t Size = 0;  // of the stored bytes
    Hash128 OrigHash;  // of the content; packs carry the same value
    int32_t OrigSize = 0;
    ContentAttr Attr = None;
};

using NameFilter = std::function<bool(const std::string&)>;

struct Bucket {
    std::map<std::string, FileInfo> Files;

    Bucket() = default;
    explicit Bucket(std::string_view index, const NameFilter& filter = nullptr);  // the text of a bucket index file
    void Merge(const Bucket& other);                                              // the other's entries win
};

// The entries of a tag: hashes of bucket indexes, or paths of texts that hold one.
std::vector<std::string> ParseTagList(std::string_view text);

}  // namespace Cfs

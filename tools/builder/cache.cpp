#include "cache.h"

#include <fmt/format.h>
#include <openssl/evp.h>
#include <unistd.h>

#include <chrono>
#include <cstdlib>

#include "engine/local_file.h"

namespace fs = std::filesystem;

namespace {

const fs::path& Root() {
    static const fs::path root = [] {
        const char* cache = std::getenv("XDG_CACHE_HOME");
        const char* home = std::getenv("HOME");
        return (cache && *cache ? fs::path(cache) : fs::path(home && *home ? home : "/tmp") / ".cache") /
               "skarnholt-content";
    }();
    return root;
}

void MarkUsed(const fs::path& path) { fs::last_write_time(path, fs::file_time_type::clock::now()); }

}  // namespace

std::string Cache::Key(std::initializer_list<std::string_view> parts) {
    std::string all;
    for (const auto part : parts) all.append(fmt::format("{}:", part.size())).append(part);
    unsigned char hash[EVP_MAX_MD_SIZE];
    unsigned size = 0;
    EVP_Digest(all.data(), all.size(), hash, &size, EVP_sha256(), nullptr);
    std::string key;
    for (int i = 0; i < 16; ++i) key += fmt::format("{:02x}", hash[i]);
    return key;
}

std::string Cache::Get(const std::string& key, const std::function<std::string()>& make) {
    const auto path = Root() / key.substr(0, 2) / key;
    if (fs::exists(path)) {
        MarkUsed(path);
        return ReadFile(path);
    }
    std::string made = make();
    fs::create_directories(path.parent_path());
    // Several builds may make the same: each writes a file of its own, and the last one stays.
    const auto sibling = fs::path(fmt::format("{}.{}", path.string(), getpid()));
    ReplaceFile(sibling, made);
    fs::rename(sibling, path);
    return made;
}

fs::path Cache::Folder(const std::string& key, const std::function<void(const fs::path&)>& fill) {
    const auto path = Root() / key.substr(0, 2) / key;
    if (!fs::exists(path)) {
        const auto sibling = fs::path(fmt::format("{}.{}", path.string(), getpid()));
        fs::remove_all(sibling);
        fs::create_directories(sibling);
        fill(sibling);
        std::error_code another;  // build was faster
        fs::rename(sibling, path, another);
        if (another) fs::remove_all(sibling);
    }
    MarkUsed(path);
    return path;
}

void Cache::RemoveOld() {
    const auto limit = fs::file_time_type::clock::now() - std::chrono::hours(24 * 30);
    std::error_code ignored;
    for (const auto& group : fs::directory_iterator(Root(), ignored)) {
        for (const auto& entry : fs::directory_iterator(group, ignored)) {
            if (entry.last_write_time(ignored) < limit) fs::remove_all(entry, ignored);
        }
    }
}

/*
 * Keeps files and folders below the user's cache folder, grouped by the first two characters of
 * their key. New content is written under a name of its own in `new` and then renamed into place,
 * so that a lookup meets a finished entry or none. A lookup also renews the time of last write, by
 * which RemoveOld tells what is still in use.
 */
#include "cache.h"

#include <fmt/format.h>
#include <openssl/evp.h>
#include <unistd.h>

#include <atomic>
#include <chrono>
#include <cstdlib>
#include <fstream>

#include "engine/services/local_file.h"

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

fs::path PathOf(const std::string& key) { return Root() / key.substr(0, 2) / key; }

// Whether the entry is there; it then counts as used today.
bool Use(const std::string& key) {
    std::error_code absent;
    // Setting the time fails for an absent entry, so one call both tests and renews it.
    fs::last_write_time(PathOf(key), fs::file_time_type::clock::now(), absent);
    return !absent;
}

// Several builds and threads may make the same: each writes to a place of its own, and the last one stays.
fs::path NewPath() {
    static std::atomic<int> count = 0;
    fs::create_directories(Root() / "new");
    return Root() / "new" / fmt::format("{}.{}", getpid(), ++count);
}

}  // namespace

std::string Cache::Key(std::initializer_list<std::string_view> parts) {
    std::string all;
    // The length before each part keeps the borders: "ab", "c" gives `2:ab1:c`, but "a", "bc"
    // gives `1:a2:bc`.
    for (const auto part : parts) all.append(fmt::format("{}:", part.size())).append(part);
    unsigned char hash[EVP_MAX_MD_SIZE];
    unsigned size = 0;
    EVP_Digest(all.data(), all.size(), hash, &size, EVP_sha256(), nullptr);
    std::string key;
    // The key takes 16 of the 32 bytes of SHA-256, as 32 hex digits.
    for (int i = 0; i < 16; ++i) key += fmt::format("{:02x}", hash[i]);
    return key;
}

std::optional<std::string> Cache::Find(const std::string& key) {
    if (!Use(key)) return std::nullopt;
    return ReadFile(PathOf(key));
}

void Cache::Add(const std::string& key, const std::string& content) {
    const auto unfinished = NewPath();
    if (!(std::ofstream(unfinished, std::ios::binary) << content << std::flush)) {
        throw std::runtime_error(fmt::format("cannot write {}", unfinished.string()));
    }
    fs::create_directories(PathOf(key).parent_path());
    fs::rename(unfinished, PathOf(key));
}

std::string Cache::Get(const std::string& key, const std::function<std::string()>& make) {
    if (auto found = Find(key)) return std::move(*found);
    std::string made = make();
    Add(key, made);
    return made;
}

std::optional<fs::path> Cache::FindFolder(const std::string& key) {
    return Use(key) ? std::optional(PathOf(key)) : std::nullopt;
}

fs::path Cache::AddFolder(const std::function<std::string(const fs::path&)>& fill) {
    const auto unfinished = NewPath();
    // A process number can come round again, so an earlier build may have left something under
    // this name.
    fs::remove_all(unfinished);
    fs::create_directories(unfinished);
    const auto path = PathOf(fill(unfinished));
    fs::create_directories(path.parent_path());
    std::error_code another;  // build was faster
    // A folder can't replace one that has content, so the entry that came first stays and this one
    // is dropped.
    fs::rename(unfinished, path, another);
    if (another) fs::remove_all(unfinished);
    return path;
}

void Cache::RemoveOld() {
    const auto limit = fs::file_time_type::clock::now() - std::chrono::hours(24 * 30);
    std::error_code ignored;
    // `new` is a group like the others, so what broken-off builds left there goes after 30 days as
    // well.
    for (const auto& group : fs::directory_iterator(Root(), ignored)) {
        for (const auto& entry : fs::directory_iterator(group, ignored)) {
            if (entry.last_write_time(ignored) < limit) fs::remove_all(entry, ignored);
        }
    }
}

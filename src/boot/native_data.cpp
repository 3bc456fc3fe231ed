/*
 * Compares the content's story files with the version, hashes and sizes noted on the device, and
 * copies those that differ. Extract picks the files and hands them to jobs, where Write checks and
 * stores one file and gives trouble back as a Failure instead of raising it. Extract gathers the
 * results in the order of starting, then flushes. The hash list is saved after the flush and the
 * version last, so that a start which was cut short leaves the old version behind and the next one
 * compares again.
 */
#include "boot/native_data.h"

#include <deque>
#include <map>

#include "content/fs/file_system.h"
#include "core/util/text.h"
#include "engine/objects/time.h"
#include "engine/services/jobs.h"
#include "engine/services/local_file.h"
#include "engine/services/log.h"
#include "engine/services/paths.h"
#include "save/simple_save_text_file.h"

namespace {

constexpr size_t mostWrites = 9;  // at the same time
constexpr size_t steps = 30;      // of the progress

constexpr auto VersionFile = "zrj7_data_version", HashFile = "zrj7_data_hash";
const OwnName names[] = {VersionFile, HashFile};

struct File {
    std::string path, name, hash;  // in the content, on the device
    bool hasOlder;                 // an earlier version's is there
};

// Below which name a file lies on the device.
std::string NameOf(std::string path) {
    constexpr std::string_view folder = "zrj7_data/";
    // Searching from the front again also catches a folder name that an erasure has joined
    // together. "a/zrj7_data/b/zrj7_data/c" becomes "a/b/c".
    for (size_t at; (at = path.find(folder)) != path.npos;) path.erase(at, folder.size());
    return path;
}

std::map<std::string, std::string> ReadHashes(const std::filesystem::path& list) {
    std::map<std::string, std::string> hashes;
    if (!std::filesystem::exists(list)) return hashes;
    const std::string text = ReadFile(list);
    for (const auto line : Split(text, "\n")) {
        const auto parts = Split(Trim(line), ":");
        // Lines that aren't name:hash are dropped, so their files count as changed when the
        // version differs.
        if (parts.size() == 2) hashes[std::string(parts[0])] = parts[1];
    }
    return hashes;
}

// Compares sizes, not contents. For a missing file file_size gives the largest uintmax_t, which no
// size from 0 up equals.
bool IsWhole(const std::string& name, int32_t size) {
    std::error_code missing;
    return std::filesystem::file_size(Paths::Persistent() / name, missing) == static_cast<uintmax_t>(size);
}

struct Failure {
    std::string what;         // nothing when all went well
    bool stopsStart = false;  // the device refuses what can't be done without
};

Failure Write(const Game::IFileSystem& content, const File& file) {
    try {
        if (!StaysInFolder(file.name)) return {file.path + " would leave its folder"};
        if (file.name.empty() || OwnName::IsTaken(file.name)) return {file.path + " would replace a file of the game"};
        const FileBytes bytes = content.ReadAllBytes(file.path);
        // Checked before anything is written, so a damaged file leaves the older one in place.
        if (Cfs::Md5(bytes.Text()).ToString() != file.hash) return {file.path + " is damaged"};
        ReplaceUnflushed(Paths::Persistent() / file.name, bytes.Text());
        return {};
    } catch (const std::filesystem::filesystem_error& error) {
        // This handler must stand before the one for std::exception, from which filesystem_error
        // derives, or the start would go on without the file.
        return {error.what(), !file.hasOlder};
    } catch (const std::exception& error) {
        return {error.what()};
    }
}

Failure Flush() {
    try {
        FlushFiles(Paths::Persistent());
        return {};
    } catch (const std::exception& error) {
        return {error.what(), true};
    }
}

}  // namespace

Routine NativeData::Extract(std::function<void(float)> progress) {
    const auto content = RogueFileSystem::Instance;
    const auto versionFile = Paths::Persistent() / VersionFile, hashFile = Paths::Persistent() / HashFile;
    const std::string version = Game::ReadAllText(*content, "zrj7_data/version");
    const bool isCurrent = std::filesystem::exists(versionFile) && ReadFile(versionFile) == version;

    auto hashes = ReadHashes(hashFile);
    std::vector<File> files;
    for (const std::string& path : content->GetFiles()) {
        if (path.find("zrj7_data") == path.npos || path == "zrj7_data/version") continue;
        const auto info = content->GetFileInfo(path);
        File file{path, NameOf(path), info->Hash.ToString()};
        // A name that isn't in the list yet gets an empty hash here and so counts as changed.
        const bool hasChanged = !isCurrent && hashes[file.name] != file.hash;
        file.hasOlder = hasChanged && std::filesystem::is_regular_file(Paths::Persistent() / file.name);
        if (hasChanged || !IsWhole(file.name, info->Size)) files.push_back(file);
    }
    if (isCurrent && files.empty()) co_return;

    const double beganAt = Time::Real();
    bool isComplete = true;
    std::string refusal;
    std::deque<std::pair<std::string, Promise<Failure>>> writes;
    for (size_t next = 0; next < files.size() || !writes.empty();) {
        if (next < files.size() && writes.size() < mostWrites) {
            const File& file = files[next++];
            hashes[file.name] = file.hash;
            writes.emplace_back(file.name, Jobs::Run([content, file] { return Write(*content, file); }));
            // With 95 files 95 / 30 = 3, so progress is told after 3, 6, ... 93 started writes.
            // Below 30 files the division would give 0, and no progress is told.
            if (files.size() < steps || next % (files.size() / steps) != 0) continue;
            progress(static_cast<float>(next) / static_cast<float>(files.size()));
            co_await NextFrame();
            continue;
        }
        const auto failure = co_await writes.front().second;
        if (!failure->what.empty()) {
            Log::Error("Write All Byte Fail :{}", failure->what);
            hashes.erase(writes.front().first);  // the next start tries again
            isComplete = false;
            // Remembered, not raised yet: the other files are still stored and listed, and the
            // next start needn't copy them again.
            if (failure->stopsStart) refusal = failure->what;
        }
        writes.pop_front();
    }
    Log::Info("DataSetup: {:.3f}s", Time::Real() - beganAt);

    // The marks below must not reach the device before what they tell of.
    if (!files.empty()) {
        const auto failure = co_await Jobs::Run(Flush);
        if (!failure->what.empty()) throw std::runtime_error(failure->what);
    }
    std::string list;
    for (const auto& [name, hash] : hashes) list += fmt::format("{}:{}\n", name, hash);
    // If one of 200 new files failed, its hash is gone from the list and the version stays old, so
    // the next start compares the hashes and copies just that one.
    if (SimpleSaveTextFile::TrySaveFile(hashFile, list) && isComplete) {
        SimpleSaveTextFile::TrySaveFile(versionFile, version);
    }
    if (!refusal.empty()) throw std::runtime_error(refusal);
}

#include "boot/native_data.h"

#include <deque>
#include <map>

#include "content/fs/file_system.h"
#include "core/util/text.h"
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
};

// Below which name a file lies on the device.
std::string NameOf(std::string path) {
    constexpr std::string_view folder = "zrj7_data/";
    for (size_t at; (at = path.find(folder)) != path.npos;) path.erase(at, folder.size());
    return path;
}

std::map<std::string, std::string> ReadHashes(const std::filesystem::path& list) {
    std::map<std::string, std::string> hashes;
    if (!std::filesystem::exists(list)) return hashes;
    const std::string text = ReadFile(list);
    for (const auto line : Split(text, "\n")) {
        const auto parts = Split(Trim(line), ":");
        if (parts.size() == 2) hashes[std::string(parts[0])] = parts[1];
    }
    return hashes;
}

// Gives back what went wrong.
std::string Write(const Game::IFileSystem& content, const File& file) {
    try {
        if (!StaysInFolder(file.name)) return file.path + " would leave its folder";
        if (file.name.empty() || OwnName::IsTaken(file.name)) return file.path + " would replace a file of the game";
        const FileBytes bytes = content.ReadAllBytes(file.path);
        if (Cfs::Md5(bytes.Text()).ToString() != file.hash) return file.path + " is damaged";
        ReplaceUnflushed(Paths::Persistent() / file.name, bytes.Text());
        return "";
    } catch (const std::exception& error) {
        return error.what();
    }
}

}  // namespace

Routine NativeData::Extract(std::function<void(float)> progress) {
    const auto content = RogueFileSystem::Instance;
    const auto versionFile = Paths::Persistent() / VersionFile, hashFile = Paths::Persistent() / HashFile;
    const std::string version = Game::ReadAllText(*content, "zrj7_data/version");
    if (std::filesystem::exists(versionFile) && ReadFile(versionFile) == version) co_return;

    auto hashes = ReadHashes(hashFile);
    std::vector<File> files;
    for (const std::string& path : content->GetFiles()) {
        if (path.find("zrj7_data") == path.npos || path == "zrj7_data/version") continue;
        const File file{path, NameOf(path), content->GetFileInfo(path)->Hash.ToString()};
        if (hashes[file.name] != file.hash) files.push_back(file);
    }

    bool isComplete = true;
    std::deque<std::pair<std::string, Promise<std::string>>> writes;
    for (size_t next = 0; next < files.size() || !writes.empty();) {
        if (next < files.size() && writes.size() < mostWrites) {
            const File& file = files[next++];
            hashes[file.name] = file.hash;
            writes.emplace_back(file.name, Jobs::Run([content, file] { return Write(*content, file); }));
            if (files.size() < steps || next % (files.size() / steps) != 0) continue;
            progress(static_cast<float>(next) / static_cast<float>(files.size()));
            co_await NextFrame();
            continue;
        }
        const auto error = co_await writes.front().second;
        if (!error->empty()) {
            Log::Error("Write All Byte Fail :{}", *error);
            hashes.erase(writes.front().first);  // the next start tries again
            isComplete = false;
        }
        writes.pop_front();
    }

    // The marks below must not reach the device before what they tell of.
    if (!files.empty()) co_await Jobs::Run([folder = Paths::Persistent()] { FlushFiles(folder); });
    std::string list;
    for (const auto& [name, hash] : hashes) list += fmt::format("{}:{}\n", name, hash);
    if (SimpleSaveTextFile::TrySaveFile(hashFile, list) && isComplete) {
        SimpleSaveTextFile::TrySaveFile(versionFile, version);
    }
}

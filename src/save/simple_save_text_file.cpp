/*
 * Holds the progress as named texts in a map and stores it as one JSON file, plain or enciphered.
 * The stock functions touch memory only: ReadSaveData fills the map from the device, and
 * StoreSaveData writes it back. A small state file notes whether the data is enciphered, and a
 * version file marks a folder already brought up to date. A save that can't be read is put aside,
 * and those put aside are tried in its place.
 */
#include "save/simple_save_text_file.h"

#include "core/game_setting.h"
#include "core/json.h"
#include "core/util/for_now.h"
#include "core/util/qav_encoder.h"
#include "engine/services/local_file.h"
#include "engine/services/log.h"
#include "engine/services/paths.h"
#include "save/save_combie.h"
#include "save/save_troubles.h"
#include "save/stock_writer.h"

#include <algorithm>
#include <functional>
#include <optional>
#include <stdexcept>
#include <vector>

namespace {

constexpr auto DataFile = "QavSaveData.dat";
constexpr auto VersionFile = "simpleSaveFileSystemVersion.dat";
constexpr auto StateFile = "systemEncryptStateFilePath.dat";
constexpr auto Version = "2";
const OwnName names[] = {DataFile, VersionFile, StateFile};

using Stock = std::map<std::string, std::string>;

std::optional<Stock> ParseStock(const std::string& text, bool isEncrypted) {
    try {
        // Reading the wrong form is expected to fail, which is why it logs only a warning.
        const auto json = isEncrypted ? QavEncoder::Decrypt(text) : text;
        return FromJson<SaveCombie>(json).MakeData();
    } catch (const std::runtime_error& error) {
        Log::Warning("{} does not read as {} text: {}", DataFile, isEncrypted ? "enciphered" : "plain", error.what());
        // None means unreadable; a readable save without entries gives an empty table instead.
        return std::nullopt;
    }
}

// The program may have stopped between writing the state file and the data file.
std::optional<Stock> ReadStock(const std::filesystem::path& file, bool isEncrypted) {
    const std::string text = ReadFile(file);
    auto stock = ParseStock(text, isEncrypted);
    // When the state file already says "1" but the data is still plain, the first attempt fails
    // and this one reads it.
    return stock ? stock : ParseStock(text, !isEncrypted);
}

// The saves that could not be read at their time, the youngest first.
std::vector<std::filesystem::path> FormerlyPutAside(const std::filesystem::path& file) {
    std::vector<std::filesystem::path> saves;
    for (const auto& entry : std::filesystem::directory_iterator(file.parent_path())) {
        // Matches by the beginning, so numbered copies are found as well.
        if (entry.path().string().starts_with(file.string() + ".damaged")) saves.push_back(entry.path());
    }
    std::ranges::sort(saves, std::greater(), [](const auto& save) { return std::filesystem::last_write_time(save); });
    return saves;
}

// One that was put aside for want of the right pass phrase may be read by now, and takes its place again.
std::optional<Stock> TakeBack(const std::vector<std::filesystem::path>& aside, const std::filesystem::path& file,
                              bool isEncrypted) {
    // The first readable save wins; the others stay on the device under their names.
    for (const auto& save : aside) {
        auto stock = ReadStock(save, isEncrypted);
        if (!stock) continue;
        std::filesystem::rename(save, file);
        return stock;
    }
    return std::nullopt;
}

bool SaveState(bool isEncrypted) { return SimpleSaveTextFile::TrySaveFile(StateFile, isEncrypted ? "1" : "0"); }

}  // namespace

bool SimpleSaveTextFile::CheckStockTextExists(const std::string& path) { return saveDataCatcher.contains(path); }

void SimpleSaveTextFile::StockTextInMemory(const std::string& path, std::string text) {
    saveDataCatcher[path] = std::move(text);
}

std::string SimpleSaveTextFile::ReadTextFromMemory(const std::string& path) {
    const auto found = saveDataCatcher.find(path);
    return found == saveDataCatcher.end() ? "" : found->second;
}

void SimpleSaveTextFile::DeleteStockText(const std::string& path) { saveDataCatcher.erase(path); }

void SimpleSaveTextFile::StoreLater(const std::function<void()>& changes) {
    // While the flag is set StoreSaveData returns at once, so `changes` may call it freely.
    // Nothing is stored here afterwards; the caller does that.
    const ForNow waiting(nullptr, isWaiting, true);
    changes();
}

void SimpleSaveTextFile::StoreSaveData() {
    if (isWaiting) return;
    static StockWriter writer;
    const std::string& json = writer.ToJson(saveDataCatcher);
    const std::string text = GameSetting::UseEncodeSaveData ? QavEncoder::Encrypt(json) : json;
    // The state file goes first, and when it can't be written the data file stays untouched. A
    // stop between the two is covered by ReadStock, which tries both forms.
    if (isEncrypted != GameSetting::UseEncodeSaveData) {
        if (!SaveState(GameSetting::UseEncodeSaveData)) return;
        // Changed only after the state file is written, so that after a failure the next call
        // tries again.
        isEncrypted = GameSetting::UseEncodeSaveData;
    }
    // Told only when the data file was really written.
    if (TrySaveFile(DataFile, text) && OnDevice) OnDevice();
}

void SimpleSaveTextFile::ReadSaveData() {
    const bool isCurrent = ReadFileBase(VersionFile, SimpleDirRoot::PersistentDataPath) == Version;
    // A missing state file reads as an empty text and so counts as plain.
    isEncrypted = ReadFileBase(StateFile, SimpleDirRoot::PersistentDataPath) == "1";
    const auto file = FixFilePath(DataFile, SimpleDirRoot::PersistentDataPath);

    damagedSave.clear();
    const bool hasSave = std::filesystem::exists(BehindLink(file));
    // None stands for a missing save as well as an unreadable one; hasSave tells them apart below.
    auto stock = hasSave ? ReadStock(file, isEncrypted) : std::nullopt;
    if (!stock) {
        // PutAside runs as an argument of this log call, so the line can't be dropped as mere
        // logging. It has to come before TakeBack, whose rename would replace the unreadable file.
        if (hasSave) Log::Error("The saved progress cannot be read. It is kept as {}", PutAside(file).string());
        const auto aside = FormerlyPutAside(file);
        stock = TakeBack(aside, file, isEncrypted);
        if (stock && hasSave) SaveTroubles::Add(SaveTrouble::EntryDamaged);  // the younger progress is lost
        // The list starts with the youngest, so that one is named.
        if (!stock && !aside.empty()) damagedSave = aside.front();           // told of until there is new progress
    }
    // With nothing readable the game starts from an empty table.
    saveDataCatcher = stock ? std::move(*stock) : Stock();
    if (OnDevice) OnDevice();
    // With a save put aside and none readable the table is empty, and storing it now would write
    // empty progress. The version file also stays as it is, so the next start comes through here
    // again.
    if (isCurrent || !damagedSave.empty()) return;

    // Brings an older save into the form now in use; StoreSaveData then updates isEncrypted, which
    // the next line writes.
    if (isEncrypted != GameSetting::UseEncodeSaveData) StoreSaveData();
    // The version is written last and only after the state, so a failure there leads to another
    // attempt at the next start.
    if (SaveState(isEncrypted)) TrySaveFile(VersionFile, Version);
}

bool SimpleSaveTextFile::TrySaveFile(const std::string& path, const std::string& text) {
    try {
        SaveFileBase(path, text, SimpleDirRoot::PersistentDataPath);
        return true;
    } catch (const std::filesystem::filesystem_error& error) {
        // A failure of the device becomes false and a message for the player; other exceptions
        // pass through.
        Log::Error("The progress could not be stored: {}", error.what());
        SaveTroubles::Add(SaveTrouble::NotStored);
        return false;
    }
}

std::filesystem::path SimpleSaveTextFile::FixFilePath(const std::filesystem::path& path, SimpleDirRoot baseDir) {
    switch (baseDir) {
        case SimpleDirRoot::PersistentDataPath: return Paths::Persistent() / path;
        case SimpleDirRoot::StreamingAssetsPath: return Paths::Shipped() / path;
        case SimpleDirRoot::TemporaryCachePath: return Paths::Cache() / path;
        // The path is used as given, so a relative one starts from the working directory.
        case SimpleDirRoot::None: break;
    }
    return path;
}

void SimpleSaveTextFile::SaveFileBase(const std::string& path, const std::string& text, SimpleDirRoot baseDir) {
    const auto file = FixFilePath(path, baseDir);
    // Counts attempts, as it comes before the writing. The key is the path without its base, so
    // equal names in two folders share one count.
    pathSaveCountDic[path]++;
    Log::Info("=== Do SAVING ===");
    Log::Info("savePath:`{}` path:`{}`", file.string(), path);
    ReplaceFile(file, text);
    Log::Info("File Output Location => {}", file.string());
}

std::string SimpleSaveTextFile::ReadFileBase(const std::string& path, SimpleDirRoot baseDir) {
    const auto file = FixFilePath(path, baseDir);
    // Counts the reading of a missing file too, which gives an empty text.
    pathLoadCountDic[path]++;
    return std::filesystem::exists(file) ? ReadFile(file) : "";
}

bool SimpleSaveTextFile::CheckFileExistBase(const std::string& path, SimpleDirRoot baseDir) {
    return std::filesystem::exists(FixFilePath(path, baseDir));
}

void SimpleSaveTextFile::DelectFileBase(const std::string& path, SimpleDirRoot baseDir) {
    const auto file = FixFilePath(path, baseDir);
    // A missing file gives false and is only logged, while a failure to remove an existing one
    // raises an error.
    const bool existed = std::filesystem::remove(file);
    Log::Info("{}{}", existed ? "File Removed:" : "Not Found File at:", file.string());
}

void SimpleSaveTextFile::DeleteDir(const std::string& dir, SimpleDirRoot baseDir) {
    // `dir` must not be empty: joined to a base folder it would name that folder itself, and
    // everything in it would go.
    std::filesystem::remove_all(FixFilePath(dir, baseDir));
}

void SimpleSaveTextFile::ShowPathSaveLoadCount() {
    // The counts run since the start or the last ResetLoadAndSaveCount.
    Log::Info("===Save Count===");
    for (const auto& [path, count] : pathSaveCountDic) Log::Info("{} : {}", path, count);
    Log::Info("===Load Count===");
    for (const auto& [path, count] : pathLoadCountDic) Log::Info("{} : {}", path, count);
}

void SimpleSaveTextFile::ResetLoadAndSaveCount() {
    pathSaveCountDic.clear();
    pathLoadCountDic.clear();
}

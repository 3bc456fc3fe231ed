/*
 * Turns a pasted list into paths, then takes the texts of those files into the stock in memory or
 * deletes the files. Each path is handled by itself, so one that is refused does not stop the
 * rest. Reading asks that the path lie in the data folder, and deleting asks first that the game
 * made that folder. The caller stores the stock after ReadIntoStock.
 */
#include "debug/records/save_old_files.h"

#include "core/util/text.h"
#include "engine/services/log.h"
#include "engine/services/paths.h"
#include "game/training/record/character_saves.h"
#include "save/file_system_wrapper.h"
#include "save/simple_save_text_file.h"

namespace fs = std::filesystem;

namespace OldSaveFiles {
namespace {

constexpr auto Root = SimpleDirRoot::PersistentDataPath;

bool MayTouch(const std::string& path) {
    if (FileSystemWrapper::Holds(path)) return true;
    Log::Warning("`{}` is no place in the data folder", path);
    return false;
}

bool MayDelete(const std::string& path) {
    if (Paths::IsOurs()) return MayTouch(path);
    Log::Warning("`{}` stays: the game did not make the data folder", path);
    return false;
}

std::optional<std::string> ReadEntry(const std::string& path) {
    Log::Info(path);
    if (!MayTouch(path) || !fs::is_regular_file(SimpleSaveTextFile::FixFilePath(path, Root))) return std::nullopt;
    const std::string text = SimpleSaveTextFile::ReadFileBase(path, Root);
    Log::Info("oldData:{}", text);
    if (text.empty()) return std::nullopt;
    SimpleSaveTextFile::StockTextInMemory(path, text);
    return text;
}

}  // namespace

std::vector<std::string> PathsOf(const std::string& list) {
    std::vector<std::string> paths;
    for (const std::string_view line : Split(list, "\n")) {
        // Lines of blanks are dropped here, so no empty path gets as far as Delete.
        if (!Trim(line).empty()) paths.push_back(Replace(std::string(Trim(line)), "#", "/"));
    }
    return paths;
}

void ReadIntoStock(const std::vector<std::string>& paths) {
    for (const std::string& path : paths) {
        const auto text = ReadEntry(path);
        if (!text || path != CharacterSaves::CurrentEntry) continue;
        // The current entry's text can name a run. That run's own entry is then read too, though
        // the list need not mention it, and it passes the same folder check because the name comes
        // out of a file.
        if (const auto name = SaveName::Parse(*text)) ReadEntry(CharacterSaves::RunEntry(name->Text()));
    }
}

void Delete(const std::vector<std::string>& paths) {
    for (const std::string& path : paths) {
        // A directory in the list is passed over; only DeleteFolder removes one.
        if (!MayDelete(path) || fs::is_directory(SimpleSaveTextFile::FixFilePath(path, Root))) continue;
        SimpleSaveTextFile::DelectFileBase(path, Root);
    }
}

void DeleteFolder(const std::string& path) {
    if (SimpleSaveTextFile::CheckFileExistBase(path, Root) && MayDelete(path))
        SimpleSaveTextFile::DeleteDir(path, Root);
}

}  // namespace OldSaveFiles

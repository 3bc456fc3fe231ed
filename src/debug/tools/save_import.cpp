/*
 * Copies prepared saves from the content into the data folder. The menu offers the sets that
 * GetSaveDirs finds, and a choice sends its folder to doInportSavedata, which numbers the matching
 * files and hands them to Import one by one.
 */
#include "debug/tools/save_import.h"

#include <algorithm>

#include "content/fs/file_system.h"
#include "core/debug_command.h"
#include "debug/menu/conditions.h"
#include "debug/menu/debug_menu.h"
#include "engine/services/local_file.h"
#include "engine/services/paths.h"
#include "save/file_system_wrapper.h"

namespace {

// The prefix is compared as plain text: "set1" would also match "set10/", which the slash after a
// set's name prevents.
std::vector<std::string> TemplatesIn(const std::string& folder) {
    const std::string prefix = "static/all/savedata_template/" + folder;
    auto paths = RogueFileSystem::Instance->GetFiles();
    std::erase_if(paths, [&](const std::string& path) { return !path.starts_with(prefix); });
    return paths;
}

// Both checks come before the write, so a refused import leaves the old file untouched.
void Import(const std::string& path, const std::string& name) {
    const FileBytes bytes = RogueFileSystem::Instance->ReadAllBytes(path);
    if (bytes.Text().empty()) return DebugLog::Put("{} stays as it is: {} is empty", name, path);
    if (!FileSystemWrapper::Holds(name)) return DebugLog::Put("{} stays as it is: it is a link", name);
    DebugLog::Put("Save as {}", name);
    ReplaceFile(Paths::Persistent() / name, bytes.Text());
}

void ImportSaveData() {
    std::vector<DebugMenu::Choice> choices{
        {"すべてインポート（※大量にインポートされる！）", [] { doInportSavedata(""); }}};
    for (const std::string& set : GetSaveDirs()) choices.push_back({set, [set] { doInportSavedata(set + "/"); }});
    DebugMenu::OpenTree("import savedata", std::move(choices));
}

const DebugCommand import("ImportSaveData", OnlyIf(HasContent, ImportSaveData));

}  // namespace

std::vector<std::string> GetSaveDirs() {
    std::vector<std::string> sets;
    for (const std::string& path : TemplatesIn("")) {
        // A path ending in "set1/a.dat" gives "set1".
        const std::string set = std::filesystem::path(path).parent_path().filename();
        if (std::ranges::count(sets, set) == 0) sets.push_back(set);
    }
    return sets;
}

void doInportSavedata(const std::string& folder) {
    int number = 0;
    for (const std::string& path : TemplatesIn(folder)) {
        // Skipped text files use up no number, but refused imports do. Of a.dat, b.txt and c.dat,
        // the last becomes SAVE-DATA01.dat.
        if (path.find(".txt") == path.npos) Import(path, fmt::format("SAVE-DATA{:02}.dat", number++));
    }
}

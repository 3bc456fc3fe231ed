/*
 * Keeps typed values in one table and turns it into a single text and back. Table reads the file
 * at the first use, and every access goes through it. Changes stay in memory and set a flag; Flush
 * writes the file only when that flag is set.
 */
#include "save/prefs_formatter.h"

#include "core/util/text.h"
#include "engine/services/log.h"
#include "engine/services/paths.h"
#include "save/file_system_wrapper.h"
#include "save/simple_save_text_file.h"

namespace {

const OwnName name(PlayerSlot::FileName);

// An escaped "a : b" becomes "a \: b", which no longer contains the separator " : " that
// Deserialize splits at.
std::string Escape(const std::string& text) { return Replace(Replace(text, ":", "\\:"), ";", "\\;"); }
std::string Unescape(std::string_view text) { return Replace(Replace(std::string(text), "\\:", ":"), "\\;", ";"); }

struct ToText {
    std::string operator()(const std::string& value) const { return value; }
    std::string operator()(bool value) const { return value ? "True" : "False"; }
    // Takes integers and floats; for a truth value the plain bool overload wins over this
    // template.
    std::string operator()(auto value) const { return fmt::format("{}", value); }
};

}  // namespace

PrefsFormatter::Values& PrefsFormatter::Table() {
    if (!keyHashtable) keyHashtable = Deserialize(FileSystemWrapper::LoadString(PlayerSlot::FileName));
    return *keyHashtable;
}

std::optional<std::string> PrefsFormatter::GetString(const std::string& key) {
    const auto found = Table().find(key);
    if (found == Table().end()) return std::nullopt;
    return std::visit(ToText(), found->second);
}

std::string PrefsFormatter::GetString(const std::string& key, const std::string& defaultValue) {
    if (!HasKey(key)) Set(key, defaultValue);
    // The key is surely present here, so the optional holds a value.
    return *GetString(key);
}

void PrefsFormatter::DeleteKey(const std::string& key) {
    Table().erase(key);
    ifKeyChanged = true;
}

void PrefsFormatter::DeleteAll() {
    Table().clear();
    ifKeyChanged = true;
}

void PrefsFormatter::EndOk() {
    // Changes that were not flushed are lost, so call Flush first to keep them.
    keyHashtable.reset();
    ifKeyChanged = false;
}

std::string PrefsFormatter::Serialize() {
    std::string text;
    for (const auto& [key, value] : Table()) {
        // The letter is picked by the position of the type in Value: text 0, integer 1, truth
        // value 2, float 3. Reordering the variant would mislabel what is written. The integer 5
        // under "a" gives "a : 5 : I".
        if (!text.empty()) text += " ; ";
        text += fmt::format("{} : {} : {}", Escape(key), Escape(std::visit(ToText(), value)), "SIBF"[value.index()]);
    }
    return text;
}

PrefsFormatter::Values PrefsFormatter::Deserialize(std::string_view text) {
    Values values;
    for (const auto entry : Split(text, " ; ")) {
        const auto parts = Split(entry, " : ");
        // Also passes over an empty or missing file, which yields no entry of three parts.
        if (parts.size() < 3) continue;
        const auto key = Unescape(parts[0]), value = Unescape(parts[1]);
        const auto integer = ParseNumber<int32_t>(value);
        const auto number = ParseNumber<float>(value);
        const auto truth = ParseTruth(value);
        if (parts[2] == "S")
            values[key] = value;
        else if (parts[2] == "I" && integer)
            values[key] = *integer;
        else if (parts[2] == "F" && number)
            values[key] = *number;
        else if (parts[2] == "B" && truth)
            values[key] = *truth;
        else
            Log::Error("{}: '{}' has no readable value and is left out", PlayerSlot::FileName, key);
    }
    return values;
}

void PlayerSlot::Flush() {
    if (ifKeyChanged) SimpleSaveTextFile::TrySaveFile(FileName, Serialize());
}

void PlayerSlot::DeleteFile() { FileSystemWrapper::Delete(FileName); }

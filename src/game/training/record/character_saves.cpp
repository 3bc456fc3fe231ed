/*
 * Maps characters to their save entries and keeps the current run's name and the list of finished
 * characters. A SaveName's text is both the file name of an entry and the word stored in that
 * list, where a "|" follows each name. PutDamagedNamesAside removes texts that are no names at
 * all; the readers then pass over well-formed names whose character the tables lack, without
 * deleting them. The list and the entries are changed separately, so a caller who wants both gone
 * has to remove both.
 */
#include "game/training/record/character_saves.h"

#include <algorithm>

#include "core/json.h"
#include "core/util/text.h"
#include "engine/services/log.h"
#include "game/characters/stats/character_data_manager.h"
#include "save/damaged_entry.h"
#include "save/read_entry.h"
#include "save/save_combie.h"
#include "save/simple_save_text_file.h"

std::string SaveName::Text() const { return fmt::format("{}_{}", ToLower(EnumName(rarity)), id); }

// Takes the id from behind the last underscore, then tries each rarity until Text gives back the
// same string. Anything Text would not write is refused, such as an id with a leading zero.
std::optional<SaveName> SaveName::Parse(std::string_view text) {
    const auto id = ParseNumber<int>(Split(text, "_").back());
    if (!id) return std::nullopt;
    for (const auto rarity : AllRarities) {
        const SaveName name{*id, rarity};
        if (name.Text() == text) return name;
    }
    return std::nullopt;
}

namespace CharacterSaves {

namespace {

std::string FinishedList() { return SimpleSaveTextFile::ReadTextFromMemory(FinishedListEntry); }

std::optional<SaveName> KnownCharacter(std::string_view text) {
    // Empty is the normal state without a run, so it causes no warning.
    if (text.empty()) return std::nullopt;
    const auto name = SaveName::Parse(text);
    if (name && CharacterDataManager::Instance->HasCharacter(name->id)) return name;
    Log::Warning("The stored character {} is unknown", text);
    return std::nullopt;
}

// Of a character that the tables may not know.
bool IsName(const char* entry, std::string_view text) {
    // A well-formed name passes even if the tables lack its character, so it stays stored.
    // KnownCharacter is the stricter test.
    if (SaveName::Parse(text)) return true;
    if (!text.empty()) KeepDamagedEntry(entry, fmt::format("\"{}\" names no character", text));
    return false;
}

}  // namespace

void PutDamagedNamesAside() {
    if (!IsName(CurrentEntry, SimpleSaveTextFile::ReadTextFromMemory(CurrentEntry)))
        SimpleSaveTextFile::DeleteStockText(CurrentEntry);

    const std::string stored = FinishedList();
    std::string list;
    // The list is rebuilt with a "|" after each name, the form that AddToFinished and
    // RemoveFromFinished rely on. An empty piece is dropped without being kept as damaged.
    for (const auto name : Split(stored, "|")) {
        if (IsName(FinishedListEntry, name)) (list += name) += '|';
    }
    if (list != stored) SimpleSaveTextFile::StockTextInMemory(FinishedListEntry, list);
}

std::string RunEntry(std::string_view saveName) { return fmt::format("{}/{}.dat", RunFolder, saveName); }

std::string FinishedEntry(std::string_view saveName) { return fmt::format("outgame/character/{}.dat", saveName); }

bool IsRunInProgress() { return RunInProgress().has_value(); }

std::optional<SaveName> RunInProgress() { return KnownCharacter(SimpleSaveTextFile::ReadTextFromMemory(CurrentEntry)); }

std::vector<SaveName> Finished() {
    const std::string list = FinishedList();
    std::vector<SaveName> names;
    for (const auto text : Split(list, "|")) {
        if (const auto name = KnownCharacter(text)) names.push_back(*name);
    }
    return names;
}

bool IsFinished(const SaveName& name) {
    const std::string list = FinishedList();
    // Compares whole names, so id 1 is not found in a list that holds only id 12.
    return std::ranges::count(Split(list, "|"), name.Text()) > 0;
}

int FinishedLevel(const SaveName& name) {
    int level = 0;
    // The level stays 0 if there is no text to read. Only the stats part is parsed, which spares
    // loading the whole character.
    ReadEntry(FinishedEntry(name.Text()), [&](const std::string& text) {
        level = FromJson<CharacterBaseProperty>(FromJson<SaveCombie>(text).MakeData()["Property"]).m_Lv;
    });
    return level;
}

void AddToFinished(const SaveName& name) {
    // Finishing again with the same rarity adds no second name and keeps the old place in the
    // list.
    if (!IsFinished(name)) SimpleSaveTextFile::StockTextInMemory(FinishedListEntry, FinishedList() + name.Text() + "|");
}

void RemoveFromFinished(const SaveName& name) {
    if (!IsFinished(name)) return;
    // The "|" belongs to the searched text: without it, removing id 1 would also cut into the name
    // of id 12.
    SimpleSaveTextFile::StockTextInMemory(FinishedListEntry, Replace(FinishedList(), name.Text() + "|", ""));
}

void DeleteEntries(const SaveName& name) {
    SimpleSaveTextFile::DeleteStockText(RunEntry(name.Text()));
    SimpleSaveTextFile::DeleteStockText(FinishedEntry(name.Text()));
}

}  // namespace CharacterSaves

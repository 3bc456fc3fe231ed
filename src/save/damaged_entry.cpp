/*
 * Puts the unreadable text under the first free name in the same in-memory store, so the owner may
 * then overwrite its entry.
 */
#include "save/damaged_entry.h"

#include "engine/services/log.h"
#include "save/save_troubles.h"
#include "save/simple_save_text_file.h"

void KeepDamagedEntry(const std::string& entry, std::string_view reason) {
    const std::string text = SimpleSaveTextFile::ReadTextFromMemory(entry);
    std::string copy = entry + ".damaged";
    for (int number = 2; SimpleSaveTextFile::CheckStockTextExists(copy); ++number) {
        // An equal text under one of these names ends the call without a second copy, log line or
        // message.
        if (SimpleSaveTextFile::ReadTextFromMemory(copy) == text) return;  // the player knows of it
        copy = fmt::format("{}.damaged{}", entry, number);
    }
    Log::Error("{} is damaged: {}. Its text is kept as {}.", entry, reason, copy);
    SimpleSaveTextFile::StockTextInMemory(copy, text);
    SaveTroubles::Add(SaveTrouble::EntryDamaged);
}

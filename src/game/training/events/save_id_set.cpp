/*
 * Holds ids in a vector without duplicates and carries them to and from the store's memory as text
 * joined by commas. Load adds to the ids already held, so Clear must come first if the set is to
 * match the entry.
 */
#include "game/training/events/save_id_set.h"

#include <fmt/ranges.h>

#include <algorithm>

#include "core/util/text.h"
#include "save/damaged_entry.h"
#include "save/read_entry.h"
#include "save/simple_save_text_file.h"

bool SaveIdSet::Contains(int32_t saveId) const { return std::ranges::find(saveIds, saveId) != saveIds.end(); }

void SaveIdSet::Add(int32_t saveId) {
    // A repeated id keeps its first place: loading "12,-5,12" gives 12, -5.
    if (!Contains(saveId)) saveIds.push_back(saveId);
}

bool SaveIdSet::Remove(int32_t saveId) { return std::erase(saveIds, saveId) > 0; }

void SaveIdSet::Load() {
    ReadEntry(entry, [this](const std::string& text) {
        for (const std::string_view part : Split(text, ",")) {
            if (const auto saveId = ParseNumber<int32_t>(part)) {
                Add(*saveId);
            } else {
                KeepDamagedEntry(entry, "a part is no number");  // the entry stays, for its other parts
            }
        }
    });
}

void SaveIdSet::Write() const {
    SimpleSaveTextFile::StockTextInMemory(entry, fmt::format("{}", fmt::join(saveIds, ",")));
}

void SaveIdSet::DeleteEntry() const { SimpleSaveTextFile::DeleteStockText(entry); }

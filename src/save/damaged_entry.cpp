#include "save/damaged_entry.h"

#include "engine/services/log.h"
#include "save/simple_save_text_file.h"

void KeepDamagedEntry(const std::string& entry, std::string_view reason) {
    const std::string copy = entry + ".damaged";
    Log::Error("{} is damaged: {}. Its text is kept as {}.", entry, reason, copy);
    SimpleSaveTextFile::StockTextInMemory(copy, SimpleSaveTextFile::ReadTextFromMemory(entry));
}

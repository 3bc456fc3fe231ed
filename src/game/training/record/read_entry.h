// Reading an entry of the save store that may be damaged.
#pragma once

#include <functional>
#include <string>

#include "save/damaged_entry.h"
#include "save/simple_save_text_file.h"

// False when the entry is absent or empty, or when `read` raises an error; then it is kept aside.
inline bool ReadEntry(const std::string& entry, const std::function<void(const std::string&)>& read) {
    const std::string text = SimpleSaveTextFile::ReadTextFromMemory(entry);
    if (text.empty()) return false;
    try {
        read(text);
        return true;
    } catch (const std::runtime_error& error) {
        KeepDamagedEntry(entry, error.what());
        SimpleSaveTextFile::DeleteStockText(entry);
        return false;
    }
}

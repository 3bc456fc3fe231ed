/*
 * Passes the stored text to the owner's reader and turns its runtime_error into false; other
 * exceptions go on to the caller.
 */
#include "save/read_entry.h"

#include <stdexcept>

#include "save/damaged_entry.h"
#include "save/simple_save_text_file.h"

bool ReadEntry(const std::string& entry, const std::function<void(const std::string&)>& read) {
    const std::string text = SimpleSaveTextFile::ReadTextFromMemory(entry);
    if (text.empty()) return false;
    try {
        // What `read` changed before raising an error stays changed.
        read(text);
        return true;
    } catch (const std::runtime_error& error) {
        KeepDamagedEntry(entry, error.what());
        return false;
    }
}

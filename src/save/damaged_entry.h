// What becomes of an entry of the save store that its owner can't read.
#pragma once

#include <string>
#include <string_view>

// Says so in the log and copies the text to "ENTRY.damaged", where the owner's next save does not overwrite it.
void KeepDamagedEntry(const std::string& entry, std::string_view reason);

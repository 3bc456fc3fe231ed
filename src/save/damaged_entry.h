// What becomes of an entry of the save store that its owner can't read.
#pragma once

#include <string>
#include <string_view>

// Tells the player and copies the text to "ENTRY.damaged", or "ENTRY.damaged2" and so on, where nothing overwrites it.
void KeepDamagedEntry(const std::string& entry, std::string_view reason);

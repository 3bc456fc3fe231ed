// The parameter sheets: sheets/KEY/index.csv lists the tables of the sheet KEY in order, and how many header lines
// their reader skips.
#pragma once

#include "references.h"

class SheetReader;

// Gives the files of Data/ by name, still readable. Whatever the game's readers, by their sheets, refuse is a mistake.
using SheetReaders = std::map<std::string, SheetReader*>;
std::map<std::string, std::string> BuildSheets(const std::filesystem::path& folder, const SheetReaders& readers,
                                               const FieldLists& lists);

// The parameter sheets: sheets/KEY/index.csv lists the tables of the sheet KEY in order, and how many header lines
// their reader skips. Each table is a CSV file whose first line names the columns and what they hold:
//
//     id:i,name:k,value:f?,enemy:i>enemies/menu
//
// i whole number, f decimal, b True or False, k text key, v2 and v3 places, nothing a text; ? may be empty; > must be
// in the first column of that table; - is not read and stays empty; ... ends a table whose rows differ in length, and
// ...:k one where the rest of a row are text keys.
#pragma once

#include <filesystem>
#include <map>
#include <string>

class SheetReader;

// Whether the sheet `texts` has that key; also yes as long as it isn't known what it has.
bool IsTextKey(std::string_view key);

// Gives the files of Data/ by name, still readable. Whatever the game's readers, by their sheets, refuse is a mistake.
using SheetReaders = std::map<std::string, SheetReader*>;
std::map<std::string, std::string> BuildSheets(const std::filesystem::path& folder, const SheetReaders& readers);

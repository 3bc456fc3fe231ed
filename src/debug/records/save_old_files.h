// Before there was one save file, each entry was a file of its own in the data folder. Nothing here reads or deletes
// outside that folder, whatever a list or a file says, and no symbolic link is followed.
#pragma once

#include <string>
#include <vector>

namespace OldSaveFiles {

std::vector<std::string> PathsOf(const std::string& list);  // one a line; "a#b.dat" is "a/b.dat"

void ReadIntoStock(const std::vector<std::string>& paths);  // an entry whose file is missing or empty stays as it is

// Only in a data folder that the game made itself.
void Delete(const std::vector<std::string>& paths);
void DeleteFolder(const std::string& path);

}  // namespace OldSaveFiles

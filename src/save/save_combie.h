// A table of texts as a record of two arrays: the JSON of the save file and of a character's saves.
#pragma once

#include <map>
#include <string>
#include <vector>

struct SaveCombie {
    std::vector<std::string> SaveKeys;
    std::vector<std::string> SaveDatas;  // at the same positions as their keys

    std::string SetToJson(const std::map<std::string, std::string>& saveData);  // takes them over first
    std::map<std::string, std::string> MakeData() const;  // an error when the two don't fit together
};

/*
 * Splits a map into two arrays for JSON and joins them again by position.
 */
#include "save/save_combie.h"

#include "core/json.h"

#include <stdexcept>

DESCRIBE(SaveCombie) {
    c.Field("SaveKeys", &SaveCombie::SaveKeys);
    c.Field("SaveDatas", &SaveCombie::SaveDatas);
}

// Empties both arrays first, as a second call would otherwise append and repeat keys.
std::string SaveCombie::SetToJson(const std::map<std::string, std::string>& saveData) {
    *this = {};
    for (const auto& [key, text] : saveData) {
        SaveKeys.push_back(key);
        SaveDatas.push_back(text);
    }
    return ToJson(*this);
}

std::map<std::string, std::string> SaveCombie::MakeData() const {
    // A runtime_error, like the one for a repeated key, so that the reader of the save file treats
    // both as an unreadable save.
    if (SaveKeys.size() != SaveDatas.size()) throw std::runtime_error("a saved record has not one text for each key");
    std::map<std::string, std::string> data;
    for (size_t i = 0; i < SaveKeys.size(); i++)
        if (!data.emplace(SaveKeys[i], SaveDatas[i]).second)
            throw std::runtime_error("a saved record holds '" + SaveKeys[i] + "' twice");
    return data;
}

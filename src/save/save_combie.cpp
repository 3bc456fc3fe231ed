#include "save/save_combie.h"

#include "engine/objects/type.h"

#include <stdexcept>

DESCRIBE(SaveCombie) {
    c.Field("SaveKeys", &SaveCombie::SaveKeys);
    c.Field("SaveDatas", &SaveCombie::SaveDatas);
}

std::map<std::string, std::string> SaveCombie::MakeData() const {
    if (SaveKeys.size() != SaveDatas.size()) throw std::runtime_error("a saved record has not one text for each key");
    std::map<std::string, std::string> data;
    for (size_t i = 0; i < SaveKeys.size(); i++)
        if (!data.emplace(SaveKeys[i], SaveDatas[i]).second)
            throw std::runtime_error("a saved record holds '" + SaveKeys[i] + "' twice");
    return data;
}

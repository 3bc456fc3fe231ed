// Small records that are stored as JSON.
#pragma once

#include "core/master.h"

#include <string>
#include <string_view>
#include <vector>

// The choice of the text language.
struct LanguageSaveData {
    LanguageKey InitializeLanguage = LanguageKey::JP;  // chosen at the first start
    LanguageKey CurrentUseLanguage = LanguageKey::JP;

    std::string ToJson() const;
    bool TryLoadJson(std::string_view jsonData);  // changes nothing when the text is no such record
    void CheckRegionAndReset();                   // to the device's language
};

// A map from texts to truth values, in its own order.
struct SimpleJsonConverter {
    std::vector<std::string> keys;
    std::vector<bool> values;

    std::vector<std::pair<std::string, bool>> ToDictionary() const;  // as many pairs as both lists have
};

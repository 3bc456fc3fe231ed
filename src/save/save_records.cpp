/*
 * Lists the fields of two records for JSON and checks what comes back before it is used.
 */
#include "save/save_records.h"

#include "core/game_setting.h"
#include "core/json.h"
#include "engine/services/log.h"

#include <algorithm>

DESCRIBE(LanguageSaveData) {
    c.Field("InitializeLanguage", &LanguageSaveData::InitializeLanguage);
    c.Field("CurrentUseLanguage", &LanguageSaveData::CurrentUseLanguage);
}

DESCRIBE(SimpleJsonConverter) {
    c.Field("keys", &SimpleJsonConverter::keys);
    c.Field("values", &SimpleJsonConverter::values);
}

// The leading :: is needed: inside the class the plain name finds this member, which takes no
// argument.
std::string LanguageSaveData::ToJson() const { return ::ToJson(*this); }

bool LanguageSaveData::TryLoadJson(std::string_view jsonData) {
    try {
        const auto stored = FromJson<LanguageSaveData>(jsonData);
        // A number outside the enumeration has no name. It is refused here, before the record is
        // overwritten.
        if (EnumName(stored.InitializeLanguage).empty() || EnumName(stored.CurrentUseLanguage).empty()) return false;
        *this = stored;
        return true;
    } catch (const DataError&) {
        return false;
    }
}

void LanguageSaveData::CheckRegionAndReset() {
    Log::Info("******************** init lan ********************");
    InitializeLanguage = CurrentUseLanguage = GameSetting::PlatformSystemLanguageKey();
}

std::vector<std::pair<std::string, bool>> SimpleJsonConverter::ToDictionary() const {
    std::vector<std::pair<std::string, bool>> map;
    for (size_t i = 0; i < std::min(keys.size(), values.size()); ++i) {
        // Looks through all keys, even those without a value: keys a, b, a with two values raise
        // the error at the first a.
        if (std::ranges::count(keys, keys[i]) > 1) throw DataError("the key " + keys[i] + " stands twice");
        map.emplace_back(keys[i], values[i]);
    }
    return map;
}

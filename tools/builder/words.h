// What all sources together say: the characters that labels may show, and the keys of the texts. Nothing can be asked
// before it is known.
#pragma once

#include <map>
#include <optional>
#include <set>
#include <string>
#include <string_view>

#include "source.h"

struct CharacterUse {
    Place place;  // the first
    std::string character;
};

// Tells words that stand in another language's place. What is Japanese is known by its kana.
std::string ComplaintOfLanguage(std::string_view language, std::string_view text);

// Every source that is read adds its own. Once they were asked for, there can be no new ones.
void UseCharacters(std::string_view text, const std::string& file = {});
const std::map<char32_t, CharacterUse>& UsedCharacters();

using TextKeys = std::set<std::string, std::less<>>;
void SetTextKeys(std::optional<TextKeys> keys);  // none when some table can't be read: then every key may be one
bool IsTextKey(std::string_view key);

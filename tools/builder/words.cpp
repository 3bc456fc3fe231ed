/*
 * Keeps two registers that all sources share, and guards the order in which they are used.
 * UseCharacters adds characters until UsedCharacters hands them out; from then on a new one is a
 * Fault, while known ones still pass. IsTextKey throws until SetTextKeys has been called.
 */
#include "words.h"

#include <fmt/format.h>

#include "engine/services/utf8.h"

namespace {

std::map<char32_t, CharacterUse>& Characters() {
    static std::map<char32_t, CharacterUse> characters = [] {
        std::map<char32_t, CharacterUse> always;
        // These entries have neither a place nor a text, as no source brought them.
        for (char32_t code = U' '; code <= U'~'; ++code) always[code];
        for (char32_t code = U'\u3041'; code <= U'\u30FE'; ++code) always[code];  // names are typed in kana
        return always;
    }();
    return characters;
}
bool areCharactersKnown = false;

std::optional<TextKeys> textKeys;
bool areTextKeysKnown = false;

}  // namespace

void UseCharacters(std::string_view text, const std::string& file) {
    for (Place place{file, 1, 1}; !text.empty(); ++place.column) {
        const std::string_view from = text;
        const char32_t code = TakeCharacter(text);
        if (code == U'\uFFFD' || code == U'\uFEFF') return Problems::Add(place, "save this file as plain UTF-8");
        // Control characters such as line ends are not recorded, and a known character keeps its
        // first place.
        if (code >= U' ' && !Characters().contains(code)) {
            const std::string character(from.substr(0, from.size() - text.size()));
            if (areCharactersKnown) throw Fault(place, fmt::format("{} comes after the fonts were made", character));
            Characters()[code] = {place, character};
        }
        // Column 0, because the loop adds 1 before the next character.
        if (code == U'\n') place = {file, place.line + 1, 0};
    }
}

const std::map<char32_t, CharacterUse>& UsedCharacters() {
    areCharactersKnown = true;
    return Characters();
}

std::string ComplaintOfLanguage(std::string_view language, std::string_view text) {
    for (std::string_view left = text; !left.empty();) {
        const char32_t code = TakeCharacter(left);
        const bool isKana = code >= U'\u3041' && code <= U'\u30FA', isHan = code >= U'\u4E00' && code <= U'\u9FFF';
        // English may have neither kana nor Han characters, Chinese no kana; any other language
        // passes.
        if (language == "en" ? isKana || isHan : language == "zh" && isKana) {
            return fmt::format("the text for {} is in another language", language);
        }
    }
    return {};
}

void SetTextKeys(std::optional<TextKeys> keys) {
    textKeys = std::move(keys);
    areTextKeysKnown = true;
}

bool IsTextKey(std::string_view key) {
    if (!areTextKeysKnown) throw std::logic_error("the texts are asked for before they are read");
    return !textKeys || textKeys->contains(key);
}

// Texts as UTF-16 code units, the form in which the story library sends them.
#include <locale>

#include "native/messages/message.h"

namespace Msg {

namespace {

// The classic locale owns the facet, so the reference stays valid and the conversion ignores the
// user's language settings.
const auto& Utf8() { return std::use_facet<std::codecvt<char16_t, char8_t, std::mbstate_t>>(std::locale::classic()); }

}  // namespace

std::string TextOf(std::span<const int32_t> codes) {
    std::u16string units;
    for (const int32_t code : codes) {
        if (code < 0 || code > 0xFFFF) throw std::overflow_error("A text holds a code that is no UTF-16 code unit.");
        if (code != 0) units += static_cast<char16_t>(code);
    }

    // Three bytes a unit are enough: a single unit takes at most three, and a surrogate pair takes
    // four for its two units.
    std::u8string text, part(units.size() * 3, u8'\0');
    const char16_t* unit = units.data();
    for (const char16_t* end = unit + units.size(); unit != end;) {
        std::mbstate_t state{};
        char8_t* partEnd;
        // The call moves unit past what it could convert, so stopping short of the end marks the
        // unit to replace.
        Utf8().out(state, unit, end, unit, part.data(), part.data() + part.size(), partEnd);
        text.append(part.data(), partEnd);
        if (unit == end) break;
        text += u8"\uFFFD";  // half a surrogate pair
        ++unit;
    }
    return {text.begin(), text.end()};
}

std::vector<int32_t> CodesOf(std::string_view text) {
    std::vector<int32_t> codes;
    // No UTF-8 sequence gives more units than it has bytes: one byte makes one unit, four bytes
    // make two.
    std::u16string part(text.size(), u'\0');
    const auto* byte = reinterpret_cast<const char8_t*>(text.data());
    for (const char8_t* end = byte + text.size(); byte != end;) {
        std::mbstate_t state{};
        char16_t* partEnd;
        Utf8().in(state, byte, end, byte, part.data(), part.data() + part.size(), partEnd);
        codes.insert(codes.end(), part.data(), partEnd);
        if (byte == end) break;
        // Each bad byte gets a mark of its own: 0x61, 0xFF, 0x62 become 0x61, 0xFFFD, 0x62.
        codes.push_back(0xFFFD);  // no UTF-8
        ++byte;
    }
    return codes;
}

}  // namespace Msg

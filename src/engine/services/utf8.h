// Texts are UTF-8; this takes them apart into characters.
#pragma once

#include <string_view>

// Takes the first character off the text, which must not be empty. Damaged bytes read as U+FFFD, one at a time.
inline char32_t TakeCharacter(std::string_view& text) {
    const auto lead = static_cast<unsigned char>(text.front());
    const size_t length = lead < 0x80 ? 1 : lead >= 0xf0 ? 4 : lead >= 0xe0 ? 3 : 2;
    char32_t code = length == 1 ? lead : lead & (0x7f >> length);
    bool valid = lead < 0x80 || (lead >= 0xc2 && lead <= 0xf4 && text.size() >= length);
    for (size_t i = 1; valid && i < length; ++i) {
        const auto next = static_cast<unsigned char>(text[i]);
        valid = next >> 6 == 2;
        code = code << 6 | (next & 0x3f);
    }
    text.remove_prefix(valid ? length : 1);
    return valid ? code : U'\ufffd';
}

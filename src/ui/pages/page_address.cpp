/*
 * Takes the address of a screen apart into path, page name and query, and escapes values that go
 * into one. `Parse` splits first and unescapes each piece afterwards, so an escaped "&", "=" or
 * "?" within a value does not act as a separator.
 */
#include "ui/pages/page_address.h"

#include <fmt/format.h>

#include <stdexcept>

#include "core/util/text.h"

namespace {

int HexDigit(char c) {
    if (c >= '0' && c <= '9') return c - '0';
    const char lower = static_cast<char>(c | 0x20);
    // Setting bit 0x20 turns 'A' to 'F' into small letters: 'A' gives 10. Anything that is no hex
    // digit gives -1.
    return lower >= 'a' && lower <= 'f' ? lower - 'a' + 10 : -1;
}

std::string Unescape(std::string_view text) {
    std::string plain;
    for (size_t i = 0; i < text.size(); ++i) {
        // A "%" without two hex digits behind it stays as it is. "%4A" gives 4 * 16 + 10 = 74,
        // which is 'J'.
        const bool escaped =
            text[i] == '%' && i + 2 < text.size() && HexDigit(text[i + 1]) >= 0 && HexDigit(text[i + 2]) >= 0;
        plain += escaped ? static_cast<char>(HexDigit(text[i + 1]) * 16 + HexDigit(text[i + 2])) : text[i];
        if (escaped) i += 2;
    }
    return plain;
}

}  // namespace

PageAddress PageAddress::Parse(std::string_view address) {
    // An address from outside may carry a scheme and a host of its own.
    if (const auto scheme = address.find("://"); scheme < address.find('?')) {
        address.remove_prefix(scheme + 3);
        address.remove_prefix(std::min(address.size(), address.find('/')));
    }
    while (address.starts_with('/')) address.remove_prefix(1);
    const auto mark = address.find('?');

    PageAddress parsed;
    parsed.path = Unescape(address.substr(0, mark));
    // Without a slash `rfind` gives npos, and npos + 1 wraps to 0: the whole path is the page.
    parsed.page = parsed.path.substr(parsed.path.rfind('/') + 1);
    if (mark == address.npos) return parsed;
    parsed.text = address.substr(mark + 1);
    // A further "?" separates like "&": "a=1?b=2" holds two keys.
    for (std::string_view part : Split(parsed.text, "?")) {
        for (std::string_view piece : Split(part, "&")) {
            const auto sides = Split(piece, "=");
            if (piece.empty()) continue;
            const std::string key = Unescape(sides[0]);
            if (!parsed.query.emplace(key, sides.size() > 1 ? Unescape(sides[1]) : "").second) {
                throw std::invalid_argument("the key " + key + " occurs twice in " + std::string(address));
            }
        }
    }
    return parsed;
}

std::string EscapeForAddress(std::string_view text) {
    std::string escaped;
    for (const char c : text) {
        const bool plain =
            std::isalnum(static_cast<unsigned char>(c)) || std::string_view("-_.~").find(c) != std::string_view::npos;
        // The cast keeps bytes above 127 from turning negative. A space becomes "%20".
        escaped += plain ? std::string(1, c) : fmt::format("%{:02X}", static_cast<unsigned char>(c));
    }
    return escaped;
}

// Makes texts unreadable at a glance: saved progress, its entries, and the parameter sheets. AES under a pass phrase
// that every copy of the game has, so it hides and doesn't protect; it can't tell a changed text either.
#pragma once

#include <string>
#include <string_view>

class QavEncoder {
public:
    inline static std::string FileKey;  // the pass phrase, from the configuration; never written to a log

    static std::string Encrypt(std::string_view sourceString);  // gives Base64
    static std::string Decrypt(std::string_view sourceString);
};

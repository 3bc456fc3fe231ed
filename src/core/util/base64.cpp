/*
 * Wraps OpenSSL's block coder for Base64, correcting the lengths it works with in both directions.
 */
#include "core/util/base64.h"

#include "core/util/text.h"

#include <openssl/evp.h>

#include <stdexcept>

std::string ToBase64(std::string_view bytes) {
    // Each started group of three bytes takes four letters: 5 bytes need 8 and the zero, which the
    // resize drops.
    std::string text((bytes.size() + 2) / 3 * 4 + 1, '\0');  // the coder ends it with a zero
    text.resize(EVP_EncodeBlock(reinterpret_cast<uint8_t*>(text.data()), reinterpret_cast<const uint8_t*>(bytes.data()),
                                static_cast<int>(bytes.size())));
    return text;
}

std::string FromBase64(std::string_view text) {
    text = Trim(text);
    std::string bytes(text.size() / 4 * 3 + 3, '\0');
    const int length = EVP_DecodeBlock(reinterpret_cast<uint8_t*>(bytes.data()),
                                       reinterpret_cast<const uint8_t*>(text.data()), static_cast<int>(text.size()));
    if (length < 0) throw std::runtime_error("The text is not Base64");
    // The decoder counts padding as zero bytes: "TQ==" reports 3, of which 1 is real.
    const size_t padding = text.ends_with("==") ? 2 : text.ends_with("=") ? 1 : 0;
    bytes.resize(static_cast<size_t>(length) - padding);
    return bytes;
}

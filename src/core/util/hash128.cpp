/*
 * Converts the 128-bit hash between digits, raw bytes and two 64-bit halves, and computes it by
 * MD5. The conversions put the most significant part first, so digits, bytes and halves agree in
 * order.
 */
#include "core/util/hash128.h"

#include <fmt/format.h>
#include <openssl/evp.h>

#include <stdexcept>

namespace Cfs {
namespace {

uint64_t HexValue(char c) {
    if (c >= '0' && c <= '9') return c - '0';
    if (c >= 'a' && c <= 'f') return c - 'a' + 10;
    if (c >= 'A' && c <= 'F') return c - 'A' + 10;
    throw std::runtime_error(fmt::format("Invalid character '{}'", c));
}

}  // namespace

Hash128::Hash128(std::string_view digits) {
    if (digits.size() != 32) throw std::runtime_error("Invalid hash length");
    // Each digit pushes the earlier ones up four bits, "a" then "f" giving 0xaf; sixteen fill a
    // half exactly.
    for (const char c : digits.substr(0, 16)) High = High << 4 | HexValue(c);
    for (const char c : digits.substr(16)) Low = Low << 4 | HexValue(c);
}

Hash128::Hash128(std::span<const uint8_t, 16> raw) {
    for (const uint8_t byte : raw.first<8>()) High = High << 8 | byte;
    for (const uint8_t byte : raw.last<8>()) Low = Low << 8 | byte;
}

std::array<uint8_t, 16> Hash128::ToBytes() const {
    std::array<uint8_t, 16> raw;
    for (int i = 0; i < 8; i++) {
        // The shift runs from 56 down to 0, the reverse of how the constructor reads the bytes.
        raw[i] = static_cast<uint8_t>(High >> (56 - 8 * i));
        raw[8 + i] = static_cast<uint8_t>(Low >> (56 - 8 * i));
    }
    return raw;
}

std::string Hash128::ToString() const { return fmt::format("{:016x}{:016x}", High, Low); }

Hash128 Md5(std::string_view content) {
    std::array<uint8_t, 16> digest;
    if (!EVP_Digest(content.data(), content.size(), digest.data(), nullptr, EVP_md5(), nullptr))
        throw std::runtime_error("MD5 is not available");
    return Hash128(digest);
}

}  // namespace Cfs

// The 128-bit content hash that names stored files and travels with every packed file: the MD5 of the content.
#pragma once

#include <array>
#include <compare>
#include <cstdint>
#include <span>
#include <string>
#include <string_view>

namespace Cfs {

struct Hash128 {
    uint64_t High = 0;
    uint64_t Low = 0;

    Hash128() = default;
    explicit Hash128(std::string_view digits);           // exactly 32 hexadecimal digits
    explicit Hash128(std::span<const uint8_t, 16> raw);  // most significant byte first
    std::array<uint8_t, 16> ToBytes() const;
    std::string ToString() const;  // 32 lower-case digits

    friend auto operator<=>(const Hash128&, const Hash128&) = default;
};

Hash128 Md5(std::string_view content);

}  // namespace Cfs

// Fast hashes of texts and bytes for cache keys, an identifier of a text, and numbers as hexadecimal digits.
#pragma once

#include "core/util/hash128.h"

#include <array>
#include <bit>
#include <cstdint>
#include <span>
#include <string>
#include <string_view>

// The published FNV hashes. FNV-1 multiplies before it takes in a byte, FNV-1a afterwards.
template <class Word, Word Basis, Word Prime, bool MultiplyFirst>
class FNVHash {
public:
    constexpr explicit FNVHash(std::string_view bytes) {
        for (const char byte : bytes) {
            if (MultiplyFirst) hash *= Prime;
            hash ^= static_cast<uint8_t>(byte);
            if (!MultiplyFirst) hash *= Prime;
        }
    }
    constexpr auto Hash() const { return std::bit_cast<std::array<uint8_t, sizeof(Word)>>(hash); }  // lowest byte first
    constexpr uint32_t Hash32() const  // the same bytes read as a number, highest byte first
        requires(sizeof(Word) == 4)
    {
        return __builtin_bswap32(hash);
    }

private:
    Word hash = Basis;
};

using FNV1Hash32 = FNVHash<uint32_t, 0x811C9DC5, 0x01000193, true>;
using FNV1aHash32 = FNVHash<uint32_t, 0x811C9DC5, 0x01000193, false>;
using FNV1Hash64 = FNVHash<uint64_t, 0xCBF29CE484222325, 0x100000001B3, true>;
using FNV1aHash64 = FNVHash<uint64_t, 0xCBF29CE484222325, 0x100000001B3, false>;

struct StringLib {
    static FNV1Hash32 GenHashLite(std::string_view value) { return FNV1Hash32(value); }
    static uint32_t GenHashLiteBytes(std::span<const uint8_t> bytes) {
        return FNV1Hash32({reinterpret_cast<const char*>(bytes.data()), bytes.size()}).Hash32();
    }
    static Cfs::Hash128 GenHash(std::string_view value) { return Cfs::Md5(value); }
    static std::string Conv16(int32_t value);
    static std::string Conv16(std::span<const int32_t> values);  // with a blank between them
};

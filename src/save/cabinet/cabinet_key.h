// The record store's 64-bit keys, filled from the highest bit down: keys that begin alike are neighbours in the store
// and can be listed by their common start.
#pragma once

#include <bit>
#include <concepts>
#include <cstdint>
#include <string>
#include <string_view>

namespace VelkorCabinet {

struct CabinetKey {
    uint64_t Value = 0;
    int Position = 0;  // bits stored so far

    CabinetKey() = default;
    CabinetKey(uint64_t value, int position = 0) : Value(value), Position(position) {}
    template <std::convertible_to<std::string_view> Text>
    CabinetKey(const Text& text) : CabinetKey(CabinetKey().Store(std::string_view(text))) {}

    CabinetKey Store(std::string_view bytes) const;  // eight bytes fit
    CabinetKey Store(int bits, uint64_t number) const;
    CabinetKey Unstore(int bits, uint64_t& number) const;  // in the reverse order; Value keeps the bits

    uint64_t RestMask() const { return Position < 64 ? ~uint64_t(0) >> Position : 0; }  // the bits not stored yet
    bool IsPrefixOf(uint64_t key) const { return ((key ^ Value) & ~RestMask()) == 0; }
    uint64_t EndOfPrefix() const { return Value + (Position > 0 ? RestMask() + 1 : 1); }

    static int GetByteLength(uint64_t key) { return 8 - std::countr_zero(key) / 8; }  // without the zeros at the end
    int ByteLength() const { return GetByteLength(Value); }
    std::string AsString() const;
};

}  // namespace VelkorCabinet

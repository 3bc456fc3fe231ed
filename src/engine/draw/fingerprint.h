// Numbers that stand for what things look like: where two are the same, so are the things.
#pragma once

#include <atomic>
#include <cstdint>
#include <functional>
#include <span>
#include <string_view>

using Fingerprint = std::uint64_t;

// Of several, in their order.
inline Fingerprint Chain(Fingerprint first, Fingerprint second) {
    const Fingerprint chained = (first ^ second) * 0x9E37'79B9'7F4A'7C15;
    return chained ^ chained >> 32;
}

// Of the bytes as they lie in memory, so there must be no gaps between them.
template <class T>
Fingerprint FingerprintOf(std::span<const T> values) {
    return std::hash<std::string_view>()({reinterpret_cast<const char*>(values.data()), values.size_bytes()});
}
template <class T>
Fingerprint FingerprintOf(const T& value) {
    return FingerprintOf(std::span(&value, 1));
}

// Of what changes in place: it gets a new one each time.
inline Fingerprint NewFingerprint() {
    static std::atomic<Fingerprint> last = 0;
    return Chain(++last, 0);
}

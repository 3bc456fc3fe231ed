// The game's dice: one source of random numbers, which a seed makes repeatable.
#pragma once

#include <cstdint>
#include <random>

class Random {
public:
    static void SetSeed(std::uint32_t seed) { source.seed(seed); }

    // The upper bound is left out; without a choice it is the lower one.
    static int Range(int from, int to) {
        if (to <= from) return from;
        const auto count = static_cast<std::uint64_t>(static_cast<std::int64_t>(to) - from);
        return static_cast<int>(from + static_cast<std::int64_t>(source() * count >> 32));
    }
    static float Range(float from, float to) {
        return from + (to - from) * static_cast<float>(source() >> 8) / static_cast<float>(1 << 24);
    }

private:
    static inline std::mt19937 source{std::random_device{}()};
};

/*
 * Seeded random numbers: RandomXS supplies 32-bit words and counts them, and RandomBase scales
 * each to a fraction below 1 for ranges, percentages and weights. Calls that return without
 * drawing leave the counter alone, which matters to anyone replaying a sequence by seed and count.
 */
#include "core/unused/random_xs.h"

#include <fmt/format.h>

#include <algorithm>
#include <chrono>

std::string RandomBase::ToString() const {
    return fmt::format("<color=red><b>[RandomBase: Seed={}, Counter={}]</b></color>", baseSeed, baseCounter);
}

int32_t RandomBase::RangeInt(int32_t min, int32_t max) {
    // 64 bits, because the distance between two 32-bit bounds may not fit into 32. Swapped bounds
    // are put in order.
    const auto [low, high] = std::minmax({int64_t{min}, int64_t{max}});
    if (high - low <= 1) return static_cast<int32_t>(low);
    return static_cast<int32_t>(fraction() * static_cast<double>(high - low) + static_cast<double>(low));
}

bool RandomBase::Probability(int32_t rate) {
    if (rate < 1 || rate > 99) return rate > 99;
    // The draw becomes a whole number from 0 to 99; a rate of 30 hits on 0 to 29.
    return static_cast<int32_t>(fraction() * 100) < rate;
}

bool RandomBase::Probability(float rate) {
    if (rate <= 0 || rate >= 100) return rate >= 100;
    // A rate of 2.5 hits on 0, 1 and 2, thus in three of a hundred cases.
    return static_cast<float>(static_cast<int32_t>(fraction() * 100)) < rate;
}

int32_t RandomBase::ListLots(const std::vector<int32_t>& list, int32_t maxcount) {
    auto rest = static_cast<int64_t>(fraction() * maxcount);
    int32_t i = 0;
    while (i < std::ssize(list) && (list[i] == 0 || (rest -= list[i]) >= 1)) ++i;
    return i;
}

// Replays count draws after seeding, which takes time in proportion to count.
RandomXS::RandomXS(int32_t seed, int32_t count) : RandomBase(seed) {
    uint32_t word = static_cast<uint32_t>(seed);
    const auto next = [&](uint32_t add) { return word = (word ^ word >> 30) * 1812433253 + add; };
    // Each word is made from the one before, so the order matters. Seed 0 gives w = 0 but x = 1; a
    // state of zeros alone would yield nothing but zeros.
    w = next(0), x = next(1), y = next(2), z = next(3);
    while (baseCounter < count) RandomXS::NextUInt32();
}

uint32_t RandomXS::NextUInt32() {
    ++baseCounter;
    const uint32_t t = x ^ x << 11;
    const uint32_t drawn = w ^ w >> 19 ^ t ^ t >> 8;
    x = y, y = z, z = w;
    return w = drawn;
}

std::array<int32_t, 4> RandomXS::GetState() const {
    return {static_cast<int32_t>(w), static_cast<int32_t>(x), static_cast<int32_t>(y), static_cast<int32_t>(z)};
}

// Same order as GetState: w, x, y, z.
void RandomXS::SetState(const std::array<int32_t, 4>& state) { w = state[0], x = state[1], y = state[2], z = state[3]; }

int32_t Utility::NewSeed() {
    using namespace std::chrono;
    // Counts steps of 100 ns and keeps the low 32 bits, which come round again after about 429
    // seconds.
    return static_cast<int32_t>(system_clock::now().time_since_epoch() / 100ns);
}

/*
 * Tests a random generator that can be brought back from a seed and a count of draws, and the
 * helpers that turn its draws into ranges, chances, weighted lots and shuffles. Fixed sequences
 * pin down the raw draws. For the helpers a loaded die supplies a chosen draw, so that results can
 * be worked out by hand. Counter shows how many draws a call has used.
 */
#include "core/unused/random_xs.h"

#include <gtest/gtest.h>

#include <algorithm>
#include <thread>

namespace {

// Throws what it is told to: a number below 100.
struct LoadedDie : RandomBase {
    explicit LoadedDie(int number) : RandomBase(0), next(number) {}
    uint32_t NextUInt32() override {
        ++baseCounter;
        // Aims at the middle of one hundredth of the 32-bit range, so 49 lands at 0.495, clear of
        // the edges where rounding could tip a result.
        return static_cast<uint32_t>((next + 0.5) / 100 * 0x1p32);
    }
    int next;
};

}  // namespace

// The expected numbers come from a separate calculation; stored seeds rely on them.
TEST(RandomXS, SeedAndCounterBringASequenceBack) {
    const struct {
        int32_t seed;
        std::array<uint32_t, 4> draws;
    } cases[] = {
        {0, {2057, 1344075231, 1999318110, 1999315643}},
        {12345, {2102336473, 629812682, 2896354087, 1595599521}},
        {-7, {2759865974, 1680101383, 1266421431, 2859614125}},
    };
    for (const auto& c : cases) {
        RandomXS random(c.seed);
        for (const uint32_t draw : c.draws) EXPECT_EQ(random.NextUInt32(), draw);
        // A generator made with a seed and a count stands where one with that seed stands after as
        // many draws.
        EXPECT_EQ(random.GetState(), RandomXS(c.seed, 4).GetState());
        EXPECT_EQ(random.Counter(), 4);
        RandomXS other(1);
        other.SetState(random.GetState());
        EXPECT_EQ(other.NextUInt32(), random.NextUInt32());
    }
}

TEST(RandomXS, DrawsOnlyWhenThereIsAChoice) {
    RandomXS random(5);
    EXPECT_EQ(random.RangeInt(5, 5), 5);
    // Bounds in the wrong order are swapped and the upper one is left out, so 5 is the only choice
    // and nothing is drawn.
    EXPECT_EQ(random.RangeInt(6, 5), 5);
    EXPECT_EQ(random.RangeInt(INT32_MAX, INT32_MAX), INT32_MAX);
    EXPECT_FALSE(random.Probability(0) || random.Probability(0.0f));
    EXPECT_TRUE(random.Probability(100) && random.Probability(100.0f));
    EXPECT_EQ(random.Lots(std::vector{1, 2, 3}, 2), 3);
    EXPECT_THROW(random.Lots(std::vector{1, 2, 3}, 3), std::out_of_range);
    EXPECT_EQ(random.Counter(), 0);
}

TEST(RandomXS, TurnsDrawsIntoNumbersAndChances) {
    const auto draw = [](int number) { return LoadedDie(number); };
    EXPECT_EQ(draw(0).RangeInt(0, 10), 0);
    EXPECT_EQ(draw(99).RangeInt(10, 0), 9);
    // The span of four billion doesn't fit into a signed 32-bit number. At 0.995 of it the result
    // is about 1.98 billion.
    EXPECT_GT(draw(99).RangeInt(-2000000000, 2000000000), 1900000000);
    EXPECT_TRUE(draw(49).Probability(50));
    EXPECT_FALSE(draw(50).Probability(50));
    EXPECT_TRUE(draw(0).Probability(0.5f));
    EXPECT_FALSE(draw(1).Probability(0.5f));

    const struct {
        std::vector<int32_t> weights;
        int32_t sum;
        int draw, index;
    } cases[] = {
        {{0, 0}, 10, 0, 2}, {{3, 0, 1}, 4, 0, 0}, {{3, 0, 1}, 4, 99, 0}, {{3, 0, 1}, 5, 99, 2}, {{}, 4, 0, 0},
    };
    for (const auto& c : cases) EXPECT_EQ(draw(c.draw).ListLots(c.weights, c.sum), c.index);
}

TEST(RandomXS, ShufflesAnewOnEveryWalk) {
    const std::vector<int> source{1, 2, 3, 4, 5, 6, 7, 8};
    RandomXS random(3);
    auto shuffled = EnumerableExtension::Shuffle(source, random);
    EXPECT_EQ(random.Counter(), 0);
    const std::vector<int> first(shuffled.begin(), shuffled.end()), second(shuffled.begin(), shuffled.end());
    // Making the shuffle draws nothing. Each walk over eight items takes seven draws, as the last
    // item has no choice left.
    EXPECT_EQ(random.Counter(), 14);
    EXPECT_NE(first, second);
    EXPECT_TRUE(std::ranges::is_permutation(first, source));

    auto seeded = EnumerableExtension::Shuffle(source, 3);
    EXPECT_EQ(std::vector<int>(seeded.begin(), seeded.end()), first);
}

TEST(NewSeed, IsAnotherOneAMomentLater) {
    const int32_t first = Utility::NewSeed();
    // Without the pause both calls could fall into the same moment and give the same seed.
    std::this_thread::sleep_for(std::chrono::milliseconds(1));
    EXPECT_NE(Utility::NewSeed(), first);
}

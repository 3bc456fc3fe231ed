/*
 * Checks how a wheel moves its lights and names its winners. Helpers turn strings into requests,
 * one letter for each entry, and turn winning slots back into sorted letters, so a case reads as
 * plain text. The tests step wheels and compare the lights with the winners, and a last one
 * repeats the shuffle with a fixed seed.
 */
#include "game/training/roulette/roulette_wheel.h"

#include <gtest/gtest.h>

#include <algorithm>
#include <set>

#include "engine/services/random.h"

namespace {

// Each letter is an entry.
RouletteWheel WheelOf(std::string_view entries, int picks, std::string_view certain = "", size_t room = 12) {
    RandomPickParam request{.WantPickAmount = picks};
    for (const char letter : entries) request.PickDatas.push_back({std::string(1, letter)});
    for (const char letter : certain) request.SpecifiedResults.emplace_back(1, letter);
    return {request, room};
}

// Winners are slots, so they are looked up in the wheel's own request, which may be shorter or in
// another order than the one given. Sorting makes the order of the lights irrelevant.
std::string WinnersOf(const RouletteWheel& wheel) {
    std::string letters;
    for (const size_t slot : wheel.Winners()) letters += wheel.Request().PickDatas.at(slot).Text;
    std::ranges::sort(letters);
    return letters;
}

}  // namespace

TEST(RouletteWheel, TheLightsGoRoundTogetherAndWin) {
    RouletteWheel wheel = WheelOf("abcde", 2);
    wheel.Step();
    const auto first = wheel.Lit();
    ASSERT_EQ(first.size(), 2u);
    ASSERT_NE(first[0], first[1]);
    // The lights keep their distance and wrap at 5: from slots 1 and 4, three steps lead to 4 and
    // 2.
    for (size_t step = 1; step < 8; ++step) {
        wheel.Step();
        const RouletteWheel::Slots lit = {(first[0] + step) % 5, (first[1] + step) % 5};
        EXPECT_EQ(wheel.Lit(), lit);
        EXPECT_TRUE(std::ranges::is_permutation(wheel.Winners(), lit));
    }
}

// Certain entries win even beyond the number of picks, and may win twice. An unknown one is
// dropped, and the lights fill the place. More picks than entries let each win once, and a room of
// 2 keeps only the first two entries.
TEST(RouletteWheel, WhatIsCertainWinsAndOddRequestsEnd) {
    // clang-format off
    const struct { const char* entries; int picks; const char* certain; size_t room; const char* winners; } cases[] = {
        {"abcde", 1, "d",   12, "d"},
        {"abcde", 2, "abe", 12, "abe"},
        {"abcde", 2, "bb",  12, "bb"},
        {"ab",    2, "z",   12, "ab"},
        {"ab",    5, "",    12, "ab"},
        {"abcde", 3, "",    2,  "ab"},
        {"",      1, "a",   12, ""},
    };
    // clang-format on
    for (const auto& c : cases) {
        SCOPED_TRACE(std::string(c.entries) + " " + c.certain);
        RouletteWheel wheel = WheelOf(c.entries, c.picks, c.certain, c.room);
        EXPECT_EQ(WinnersOf(wheel), c.winners);  // stopped before its first step
        wheel.Step();
        wheel.Step();
        EXPECT_EQ(WinnersOf(wheel), c.winners);
    }
}

TEST(RouletteWheel, AVacancyGoesToTheFirstOtherLight) {
    RouletteWheel wheel = WheelOf("abcde", 2, "d");
    for (int step = 0; step < 5; ++step) {
        wheel.Step();
        // Slot 3 is the certain d. With lights on 1 and 3 the other winner is 1; with lights on 3
        // and 4 it is 4.
        const size_t other = wheel.Lit()[wheel.Lit()[0] == 3 ? 1 : 0];
        EXPECT_TRUE(std::ranges::is_permutation(wheel.Winners(), RouletteWheel::Slots{3, other}));
    }
}

TEST(RouletteWheel, ShufflingReachesEveryOrder) {
    // The fixed seed makes the hundred rounds repeatable, so finding all six orders doesn't depend
    // on luck.
    Random::SetSeed(1);
    std::set<std::string> orders;
    for (int round = 0; round < 100; ++round) {
        const RouletteWheel wheel({.WantRandomPick = true, .PickDatas = {{"a"}, {"b"}, {"c"}}}, 3);
        std::string order;
        for (const PickData& entry : wheel.Request().PickDatas) order += entry.Text;
        orders.insert(order);
    }
    EXPECT_EQ(orders, (std::set<std::string>{"abc", "acb", "bac", "bca", "cab", "cba"}));
}

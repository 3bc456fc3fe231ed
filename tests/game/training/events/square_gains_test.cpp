/*
 * Checks the gains of training squares as pure calculations: the stat raised by an answer, the sum
 * over the friends present, and the coins and fragments of a rival. Much depends on when a
 * fraction is cut, so the inputs are chosen to give a different result if the order of steps
 * changes.
 */
#include "game/training/events/square_gains.h"

#include <gtest/gtest.h>

TEST(SquareGains, AnAnswerRaisesOneStat) {
    using enum IndividualEvent::Results;
    const IndividualEvent event("ind000", IndividualEvent::Types::General, Str, Luk);
    // Just choice 2 takes the second result; 0, 1 and 3 fall to the first.
    for (const int choice : {0, 1, 3})
        EXPECT_EQ(GainOfAnswer(event, choice).Property, GrothTable({}, 0, 5, 0, 0, 0, 0, 0));
    EXPECT_EQ(GainOfAnswer(event, 2).Property, GrothTable({}, 0, 0, 0, 0, 0, 0, 5));
}

TEST(SquareGains, FriendsAreSummedBeforeTheyAreMagnified) {
    EventPropertyData bonus{.FragmentBlue = 3};
    bonus.Property.eStr = 3;
    bonus.Property.eCp = 1;
    const AppearingFriend close{bonus, 1, 0.5f}, distant{bonus, 0.5f, 0.5f};
    const struct {
        std::vector<AppearingFriend> friends;
        GainFactors factors;
        int strength, cp, fragments;
    } cases[] = {
        {{distant}, {}, 1, 1, 3},
        {{distant}, {.doubled = true}, 3, 1, 3},  // rounded down once, and the fragments stay
        {{close, distant}, {}, 9, 2, 12},
        {{close, distant}, {.presentBoost = 1.5f}, 13, 2, 12},
        {{}, {}, 0, 0, 0},
    };
    for (const auto& c : cases) {
        const EventPropertyData gain = GainOfFriends(c.friends, c.factors);
        EXPECT_EQ(std::tuple(gain.Property.eStr, gain.Property.eCp, gain.FragmentBlue),
                  std::tuple(c.strength, c.cp, c.fragments));
    }
}

TEST(SquareGains, ARivalPaysByTheMissionsDone) {
    // Coins rise by 500 for every two missions and stay at 3000 from 10 on.
    for (const auto [progress, coins] :
         {std::pair{-1, 500}, {1, 500}, {2, 1000}, {3, 1000}, {9, 2500}, {10, 3000}, {14, 3000}}) {
        EXPECT_EQ(RivalCoins(progress, 1, false), coins) << progress;
    }
    EXPECT_EQ(RivalCoins(0, 1.0015f, true), 1000);  // cut before it is doubled
    EXPECT_EQ(RivalFragmentPower(0.5f, false), 2);
    EXPECT_EQ(RivalFragmentPower(0.5f, true), 5);
    // 7.5 becomes 8 while 2.5 becomes 2: halves go to the even number.
    EXPECT_EQ(RivalFragmentPower(1.5f, false), 8);
}

// The rules of the driving game.
#include <gtest/gtest.h>

#include <algorithm>
#include <cmath>

#include "story/drive/ride.h"

namespace {

using namespace Story::Drive;

const Course course;

// Gives up when Now reaches 120, so a ride that can't arrive fails its test instead of running
// forever.
Ride Driven(float (*wheel)(const Ride&)) {
    Ride ride(course);
    while (!ride.HasArrived() && ride.Now < 120) ride.Step(wheel(ride));
    return ride;
}

float TowardsNextCoin(const Ride& ride) {
    const auto coin = std::ranges::find_if(
        course.Things, [&](const Thing& thing) { return thing.kind == Thing::Coin && thing.distance > ride.Distance; });
    // Behind the last coin it steers to the middle. The wheel goes from -1 to 1, so a coin at 0.5
    // seen from -1 gives 1 rather than 1.5.
    return std::clamp((coin == course.Things.end() ? 0 : coin->aside) - ride.Aside, -1.0f, 1.0f);
}

TEST(Drive, WhoeverFollowsTheCoinsGetsThemAllUnharmed) {
    const Ride ride = Driven(TowardsNextCoin);
    EXPECT_TRUE(ride.HasArrived());
    EXPECT_EQ(ride.Coins, course.CountCoins());
    EXPECT_EQ(ride.Bumps, 0);
    EXPECT_EQ(ride.Stars(), 3);
}

TEST(Drive, WhoeverDoesNotSteerOrOnlyOneWayArrivesToo) {
    for (const Ride& ride : {Driven([](const Ride&) { return 0.0f; }), Driven([](const Ride&) { return 1.0f; })}) {
        EXPECT_TRUE(ride.HasArrived());
        // Even with the wheel held to one side the car has to stay on the road.
        EXPECT_LT(std::abs(ride.Aside), halfRoad);
        EXPECT_GT(ride.Bumps, 0);
        EXPECT_EQ(ride.Stars(), 1);
    }
}

}  // namespace

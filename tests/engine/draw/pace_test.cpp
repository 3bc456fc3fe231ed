// How long pictures stay on displays of all kinds.
#include "engine/draw/pace.h"

#include <gtest/gtest.h>

#include <cmath>
#include <utility>

namespace {

struct Stay {
    int shortest = 1000, longest = 0;  // refreshes
    bool operator==(const Stay&) const = default;
};

// Ten seconds of pictures that take 3 to 7 ms. A synchronous display shows one when the former has had its refreshes,
// any other at its next refresh.
Stay Show(int displayRate, int wantedRate, bool isSynced) {
    constexpr double offset = 0.4;  // of the refreshes against our clock
    const int refreshes = Pace::Refreshes(displayRate, wantedRate);
    const double length = refreshes / (displayRate + (isSynced ? 1.0 : 0.0));
    Pace pace;
    Stay stay;
    double now = 0;
    for (int i = 0, shown = 0; now < 10; ++i) {
        now = pace.NextPicture(now + 0.003 + 0.004 * std::fmod(i * 0.618, 1), length);
        const int former = std::exchange(shown, static_cast<int>(std::ceil(now * displayRate - offset)));
        if (isSynced) {
            shown = std::max(shown, former + refreshes);
            now = (shown + offset) / displayRate;
        }
        if (i < 5) continue;  // it finds its rhythm
        stay = {std::min(stay.shortest, shown - former), std::max(stay.longest, shown - former)};
    }
    return stay;
}

}  // namespace

TEST(Pace, EachPictureStaysAsLongAsTheOthers) {
    const struct {
        int display, wanted, refreshes;
    } cases[] = {{50, 60, 1},  {60, 60, 1},  {75, 60, 1},  {90, 60, 1}, {100, 60, 2}, {120, 60, 2},
                 {144, 60, 2}, {165, 60, 3}, {240, 60, 4}, {60, 30, 2}, {144, 30, 5}, {60, 0, 1}};
    for (const auto& c : cases) {
        SCOPED_TRACE(c.display);
        for (const bool isSynced : {true, false}) {
            EXPECT_EQ(Show(c.display, c.wanted, isSynced), (Stay{c.refreshes, c.refreshes})) << isSynced;
        }
    }
}

/*
 * Checks what the calendar makes of the number of turns left, which counts downwards: the picture
 * of an evening, if there is one, and the clock of the bug world.
 */
#include <gtest/gtest.h>

#include "game/board/run/turn_calendar.h"

TEST(Calendar, HasAPictureOnEveryTenthEveningOnly) {
    std::vector<std::pair<int, int>> pictures;
    for (int turnsLeft = 60; turnsLeft >= 0; --turnsLeft) {
        if (const auto picture = Calendar::TenDayPicture(turnsLeft)) pictures.emplace_back(turnsLeft, *picture);
    }
    EXPECT_EQ(pictures, (std::vector<std::pair<int, int>>{{41, 0}, {31, 1}, {21, 2}, {11, 3}, {1, 4}}));
}

TEST(Calendar, TheBugWorldCountsADayDownAndItsLastHourInSmallerSteps) {
    // A turn takes half an hour until 3 are left at 00:30; from there each takes ten minutes, so 1
    // is 00:10.
    const std::pair<int, const char*> cases[] = {{50, " 24:00"}, {49, " 23:30"}, {4, " 01:00"},
                                                 {3, " 00:30"},  {1, " 00:10"},  {0, " 00:00"}};
    for (const auto& [turnsLeft, clock] : cases) EXPECT_EQ(Calendar::BugWorldClock(turnsLeft), clock);
}

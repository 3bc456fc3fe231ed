/*
 * Checks that a full set drops its oldest present, that a new one fills the gap of one given back,
 * and that popping empties the last filled slot.
 */
#include "game/training/setup/present_slots.h"

#include <gtest/gtest.h>

TEST(PresentSlots, AThirdPresentPushesTheFirstOut) {
    using Ids = std::vector<int>;
    PresentSlots slots(2);
    for (const int id : {4, 5, 6}) slots.Add(id);
    EXPECT_EQ(slots.Ids(), (Ids{5, 6}));
    slots.GiveBack(5);
    slots.Add(7);
    EXPECT_EQ(slots.Ids(), (Ids{7, 6}));
    EXPECT_TRUE(slots.PopPresent());
    EXPECT_EQ(slots.Ids(), (Ids{7, -1}));
    EXPECT_TRUE(slots.PopPresent());
    EXPECT_FALSE(slots.PopPresent());
}

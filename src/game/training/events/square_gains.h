// What the squares of events and of friends give, and a beaten rival.
#pragma once

#include <vector>

#include "game/training/events/event_kinds.h"
#include "game/training/events/event_property_data.h"
#include "game/training/record/gain_scaling.h"

IndividualEvent::Types EventTypeOfIsland(int island);

// Before any factor. Every answer but the second counts as the first.
EventPropertyData GainOfAnswer(const IndividualEvent& event, int choice);

// One of those who appear in a friend event, at the rarity that they count with.
struct AppearingFriend {
    EventPropertyData bonus;
    float growthMagnification = 0, fragmentMagnification = 0;
};

// Bonuses and magnifications are summed apart, so that a gathering gives more than its members one by one. Of the
// factors only the present and the double card count, and only for the growth.
EventPropertyData GainOfFriends(const std::vector<AppearingFriend>& friends, GainFactors factors);

int RivalCoins(int missionProgress, float coinPower, bool doubled);
int RivalFragmentPower(float fragmentMagnification, bool doubled);  // what the die is multiplied by

/*
 * Works out growth, fragments and coins from the values passed in, and keeps no state between
 * calls.
 */
#include "game/training/events/square_gains.h"

#include <algorithm>
#include <cmath>

// Islands 2 to 5 have the type of their own number; 1 and all the others are General.
IndividualEvent::Types EventTypeOfIsland(int island) {
    if (island == 0) return IndividualEvent::Types::IslandFirst;
    return island >= 2 && island <= 5 ? static_cast<IndividualEvent::Types>(island) : IndividualEvent::Types::General;
}

EventPropertyData GainOfAnswer(const IndividualEvent& event, int choice) {
    // Indexed by the number of the answer's result, so the order must follow that enum. The null
    // at 0 stands for an answer that gives nothing.
    static constexpr int GrothTable::*stats[] = {nullptr,           &GrothTable::eHp,  &GrothTable::eStr,
                                                 &GrothTable::eVit, &GrothTable::eInt, &GrothTable::eEnd,
                                                 &GrothTable::eAgi, &GrothTable::eLck};
    EventPropertyData gain;
    const auto stat = stats[static_cast<int>(choice == 2 ? event.SecondChoice : event.FirstChoice)];
    if (stat) gain.Property.*stat = IndividualEvent::GrowValue;
    return gain;
}

EventPropertyData GainOfFriends(const std::vector<AppearingFriend>& friends, GainFactors factors) {
    EventPropertyData sum;
    float fragmentMagnification = 1;
    // The caller's magnification is dropped in favour of the sum over the friends. `factors` is a
    // copy, so the caller does not see this.
    factors.magnification = 0;
    for (const AppearingFriend& one : friends) {
        sum.Property.Add(one.bonus.Property);
        sum.FragmentRed += one.bonus.FragmentRed;
        sum.FragmentBlue += one.bonus.FragmentBlue;
        sum.FragmentGreen += one.bonus.FragmentGreen;
        factors.magnification += one.growthMagnification;
        fragmentMagnification += one.fragmentMagnification;
    }
    sum.Property.DoMultiply(factors.Product());
    // Only the whole part multiplies: friends with 0.5 and 0.7 make 2.2 and double the fragments,
    // while one with 0.4 changes nothing.
    for (int* count : {&sum.FragmentRed, &sum.FragmentBlue, &sum.FragmentGreen}) {
        *count *= static_cast<int>(std::floor(fragmentMagnification));
    }
    return sum;
}

int RivalCoins(int missionProgress, float coinPower, bool doubled) {
    constexpr int coinsPerStage = 500, lastStage = 6;
    // Two steps of progress make a stage: progress 5 is stage 3, or 1500 coins at power 1. From
    // progress 10 on it stays at stage 6.
    const int stage = std::clamp(1 + missionProgress / 2, 1, lastStage);
    const int coins = static_cast<int>(static_cast<float>(coinsPerStage * stage) * coinPower);
    return doubled ? coins * 2 : coins;
}

int RivalFragmentPower(float fragmentMagnification, bool doubled) {
    // Doubling comes before rounding: 1.5 gives 7.5 and so 8, but doubled it gives 15 and not 16.
    return static_cast<int>(std::nearbyint(fragmentMagnification * (doubled ? 2.0f : 1.0f) * 5));  // halves to even
}

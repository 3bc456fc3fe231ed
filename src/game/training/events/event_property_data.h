// What an event gives: growth and fragments.
#pragma once

#include "game/characters/stats/groth_table.h"

struct EventPropertyData {
    GrothTable Property;
    int FragmentRed = 0, FragmentBlue = 0, FragmentGreen = 0;

    void Multiply(float mul);  // floors each value; CP and its recovery stay
};

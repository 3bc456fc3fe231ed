/*
 * Scales an event's growth and its three fragment counts in place; 5 fragments times 1.5 become 7.
 */
#include "game/training/events/event_property_data.h"

#include <cmath>

void EventPropertyData::Multiply(float mul) {
    Property.DoMultiply(mul, false);
    for (int* count : {&FragmentRed, &FragmentBlue, &FragmentGreen}) {
        *count = static_cast<int>(std::floor(static_cast<float>(*count) * mul));
    }
}

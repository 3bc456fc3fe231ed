// What the notice of a change of stats shows.
#pragma once

#include <string>

#include "game/characters/stats/character_base_property.h"

struct StatusChangeData {
    struct FragmentInfo {
        int Red = 0, Blue = 0, Green = 0;
    };

    CharacterBaseProperty NewProperty;  // without equipment
    FragmentInfo NewFragmentInfo;       // the counts afterwards; all 0 from a sender that changes none
    std::string Message;
    std::string Giver;  // the sprite id of the person who was met; else empty
};

// The parameter of "CharacterStatusChangeModal". It holds the old values too: the change may be made before it opens.
struct StatusComparison {
    StatusChangeData before, after;
};

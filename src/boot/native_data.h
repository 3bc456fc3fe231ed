// The story library reads ordinary files. This copies them out of the content, below "zrj7_data/", into the folder of
// what the game stores: at each start only those that have changed or are gone.
#pragma once

#include <functional>

#include "engine/objects/routine.h"

class NativeData {
public:
    // Now and then tells how much is done, from 0 to 1. An error when the device refuses a file of which it has no
    // earlier version either.
    static Routine Extract(std::function<void(float)> progress);
};

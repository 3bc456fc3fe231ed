// What the logbook's two pages have in common.
#pragma once

#include <string>

#include "engine/objects/promise.h"

namespace Logbook {

// How many of somebody's events the player has seen.
struct Written {
    int seen = 0, all = 0;

    static Written Of(const std::string& spriteId);
    float Share() const { return all > 0 ? static_cast<float>(seen) / static_cast<float>(all) : 0; }
    int Percent() const { return all > 0 ? 100 * seen / all : 0; }
};

Promise<> TurnTo(const std::string& page, const std::string& focusSpriteId);

}  // namespace Logbook

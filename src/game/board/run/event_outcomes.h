// What comes of a turn's event or of a happening, once its story has been played: stats and fragments, coins, cards,
// better or worse equipment, or a flight over the board.
#pragma once

#include "engine/objects/routine.h"

namespace Ikusei {
struct Event;
}

Routine updateCharacterState(const Ikusei::Event& event);  // one of the registry's

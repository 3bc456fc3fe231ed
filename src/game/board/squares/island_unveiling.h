// When a Grivvel has fallen: the camera comes down over the next island while its fog sinks. A tap, or the pad's start
// button, cuts the flight short.
#pragma once

#include "engine/objects/routine.h"

Routine UnveilIsland(int island);

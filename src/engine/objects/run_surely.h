// For what comes only once, such as the end of a clip: the binding may be all that lets a screen close. One that fails
// is run again in the next frame, when what went wrong may have passed.
#pragma once

#include "engine/objects/event.h"

void RunSurely(const Binding& binding);

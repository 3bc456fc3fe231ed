// What a new player sees in place of the menu: the arrival at the camp, a first battle, and the choice of an
// apprentice. Whoever leaves in the middle of it begins again, but for its first story.
#pragma once

#include "engine/objects/routine.h"

bool HasSeenIntroduction();
Routine playBeginningStoryEvent();  // its host lives until the next page comes

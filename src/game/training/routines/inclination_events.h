// What the player gets and sees at the start of a turn on which the trainee's inclination shows itself. The gift is
// given before the first wait.
#pragma once

#include "engine/objects/routine.h"

Routine SportsInclinationSkillEvent();        // the die counts twice
Routine IntelligenceInclinationSkillEvent();  // the coins bear interest
Routine VarietyInclinationSkillEvent();       // cards for nothing

// A character's inclination shows itself on some turns: a doubled die, interest on the coins, or a free card. Each miss
// makes the next roll likelier. What the player sees of it is in routines/inclination_events.h.
#pragma once

#include <string>

#include "game/characters/stats/qav_ikusei_enums.h"

struct IkuseiInclinationSkill {
    bool lastActiveInclination = false;  // the roll before
    bool isActiveInclination = false;
    int currentProbability = 0;  // percent, added by misses
    bool isGiftDue = false;      // that of an active one, until the player has it; stored only when it is true

    static inline bool DebugHappenBaseSkill = false;  // the next roll hits

    bool CheckActiveProbability(QavIkuseiEnums::InclinationType type);  // the roll of a turn

    std::string CreateSaveData() const;
    void LoadData(const std::string& text);  // an empty one changes nothing
};

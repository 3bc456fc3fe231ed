// The stories that belong to certain turns of a run. Each question may roll, so it is asked once a turn.
#pragma once

#include "game/characters/stats/character_list.h"
#include "game/training/events/event_kinds.h"

namespace TurnEvents {

// Turns count from 1. None when the turn has no such story.
const SrEvent* canPlaySrEvent(const CharacterList& trainee, int turn);
const UrEvent* canPlayUrEvent(const CharacterList& trainee, int turn);
const SeasonEvent* canPlaySeasonEvent(const CharacterList& trainee, int turn);
const StoryEvent* canPlayBugSeasonEvent(int turn);

// It follows the second season's story, once, when enough characters have finished a run.
const StoryEvent* canPlayFirstFestival(const SeasonEvent& season, int fragmentsOfDawn);

}  // namespace TurnEvents

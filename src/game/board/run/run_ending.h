// The ways in which a run ends. All but the last lead to the character's final status.
#pragma once

#include "engine/objects/routine.h"

namespace RunEnding {

Routine WaitingShowEnd(bool quickEnd);  // no turn is left; `quickEnd` leaves out the pauses before the last story
Routine DoGiveUpAndShowBugEndStory();
bool MayGiveUp();  // in the bug world, for whoever has lost there before
void DoSaveEndBugWorldSaveData();

Routine BackToTitle();  // to the menu, in spite of the name. The run is stored and can be continued

}  // namespace RunEnding

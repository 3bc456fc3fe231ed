// The way onto the board of a run and off it again, behind the loading screen. The page that comes next closes that.
#pragma once

#include <string>

#include "engine/objects/promise.h"

namespace BoardPassage {

inline constexpr auto StartSound = "QAV_SE_024";  // stays loaded while the board stands

// Puts the loading screen up, unless it is there already. Coming in, the music of the menus does not come back.
enum class Cover { AtOnce, BehindFade };
Routine CoverForEntering(Cover how);
Routine CoverForLeaving(Cover how);

// Loads the islands, builds the board for `Trainee()` and opens the run's page. When any of that fails, the player is
// back in the menu and told that this run waits there.
bool LoadStoredRun();  // as `Trainee()`; false when there is none, or it is damaged
Routine Enter();
Promise<> TellOfDamagedRun();

// Takes the board down, opens the page, and ends when that is there.
Routine Leave(std::string page = "QavMenu", bool fade = false);

}  // namespace BoardPassage

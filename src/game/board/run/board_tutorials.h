// Three tutorials that explain the board when the player first meets it. Each holds the board while it runs, shows the
// squares of which it speaks, and is marked as seen once it has run to its end.
#pragma once

#include "game/board/islands/map_data_loader.h"

namespace BoardTutorials {

bool NeedPlayEnterIkuseiTutorial();
Routine EnterIkuseiTutorial();  // only in a run that has just been begun

bool NeedPlayEnterDungeonTutorial(MapName targetMap);
Routine EnterDungeonTutorial(MapName targetMap);
// For a card that leads into a building: carries the pawn there, explains, and stops on the square.
Routine MoveCharacterThenShowDungeonTutorial(MapName targetMap, Ref<Masu> targetSquare);

bool NeedPlayKillBossTutorial();
Routine KillBossTutorial();

// Shows where the way to the task leads on, whenever the player asks. Without one it tells what the evenings are for.
Routine ShowTask();

void MarkAllAsSeen();

}  // namespace BoardTutorials

// What a battle asks of the board, which answers in board/squares/. A story's battle may be fought without one; then
// these do nothing.
#pragma once

#include "engine/objects/routine.h"

namespace BoardLink {

enum class Pose { Idle, Happy, Sad };

bool IsAgainstStrongEnemy();  // the pawn stands on anything but a common enemy's square
bool IsAtDoor();

void ShowPose(Pose pose);
void RefreshRunPage();
void ShowStatusPanel();
void ResetBeatenBoss();
void StoreDefeat();  // at once, so that it stays one when the window is closed now
Routine ShowRevivalCard();

}  // namespace BoardLink

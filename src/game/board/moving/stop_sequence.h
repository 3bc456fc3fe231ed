// What follows when the pawn has stopped on a square: a meeting, the square's own action, perhaps a defeat, the turn's
// story, a happening, and at last the price of it all, one turn. These routines run on the pawn.
#pragma once

#include "engine/objects/routine.h"

class QavPlayer;

namespace StopSequence {

Routine DoStopMove(Ref<QavPlayer> pawn);

// No walk leads away from a boss. Whoever has neither beaten it nor lost, because no battle could begin, must not stay.
Routine WithdrawFromBoss(Ref<QavPlayer> pawn);

// What a lost fight leaves of a stop. A defeat is stored at once, so whoever leaves then finds this after the return.
bool IsDefeated();
Routine DoDefeat(Ref<QavPlayer> pawn);

// A turn spent resting has these two as well.
Routine PlayTurnEvent(Ref<QavPlayer> pawn);
Routine PlayHappenEvent(Ref<QavPlayer> pawn);

// The evening that a trap's sleep costs. Who leaves before it sleeps after the return.
Routine CheckShowSleepTrapMessage(Ref<QavPlayer> pawn);

}  // namespace StopSequence

/*
 * Counts the holders of each act in the board's master, so that several can overlap.
 */
#include "game/board/run/acting.h"

#include "game/board/run/qav_game_master.h"

Acting::Acting(Act act) : master(QAVGameMaster::Instance), act(act) { ++master->acts[static_cast<size_t>(act)]; }

Acting::~Acting() {
    if (master) --master->acts[static_cast<size_t>(act)];
}

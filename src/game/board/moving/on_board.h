// Short names for those whom everybody on the board talks to. Each is an error outside a run.
#pragma once

#include "game/board/moving/character_move_direction_hint.h"
#include "game/board/run/qav_game_master.h"

inline QAVGameMaster& GameMaster() { return *QAVGameMaster::Instance; }
inline QavPlayer& ThePawn() { return *GameMaster().Player; }
inline MainGameCameraStateMachine& BoardCameras() { return *GameMaster().mainGameCameraStateMachine; }
inline CharacterMoveDirectionHint& MoveHints() { return *CharacterMoveDirectionHint::Instance; }

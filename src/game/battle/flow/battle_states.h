// The state machine of a battle. One turn goes
//
//     PlayerTurn → GetCommand ⇄ SelectTarget → ActionCommand → ActionCommandResult
//
// and then on to TurnChanage, WaveChange or ShowResult.
#pragma once

#include "core/util/state_machine.h"
#include "game/battle/flow/battle_system.h"

class BattleSystemSystem : public BaseStateSystem<BattleSystemSystem, BattleSystemStates> {};

class BattleSystemState : public BaseState<BattleSystem, BattleSystemStates> {
public:
    static Ref<BattleSystemState> AddTo(BattleSystem& battle);  // with the machine, in no state yet
};

// The longer states stand in files of their own.
Routine ShowBattleAction(Ref<BattleSystem> battle);  // battle_round.cpp
Routine ResumeBattle(Ref<BattleSystem> battle);      // there, too: from wherever it has stopped
Routine PlayEnding(Ref<BattleSystem> battle);        // battle_endings.cpp
Routine IkuseiEndAction(Ref<BattleSystem> battle);   // training_ending.cpp

// Whole battles in no time, for commands that measure the tables.
#pragma once

#include "game/battle/flow/battle_system.h"
#include "game/training/record/character_battle_data.h"

namespace Duel {

using Player = void (*)(BattleSystem&);  // commands the current member for one turn

void Attack(BattleSystem& battle);
void PlayAutomatically(BattleSystem& battle);

struct Tale {
    bool won = false;
    int turns = 0;
    CharacterBattleData::Stars stars{};
};
Tale Fight(std::shared_ptr<BattleData> request, Player play);

}  // namespace Duel

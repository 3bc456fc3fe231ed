// What enemies leave behind, and whom they call.
#pragma once

#include <optional>

#include "game/battle/tables/battle_data.h"

// One material at most. An enemy of the board, whom a summons may bring into a menu battle, leaves none.
std::optional<int> GetFallenItemsList(const EnemyTable::EnemyList& enemy);
std::vector<int> DebugWinKillAllEnemy(const std::map<int, EnemyRows>& allEnemy);  // rolls for every material by itself

struct TrainingSpoils {
    int AllExps = 0, AllCoins = 0;
    std::vector<int> GotItemList;  // positions in the table of training equipment
};
TrainingSpoils RollTrainingSpoils(const EnemyRows& enemies, bool doubled, float coinAndExpPower);

// Each of those whom it may call, once for every tenth of their probability.
EnemyRows SummonPickList(const EnemyTable::EnemyList& summoner);

// The requests for the battles of the board: squares, traps, stories and the debug menu all draw them here.
#pragma once

#include <optional>

#include "game/battle/tables/battle_data.h"

struct DrawnBattle {
    EnemyRows enemies;
    std::string scene;
};

// One of the group's battles, each with the same chance. None, with an error in the log, when there is nobody to fight.
// With `checkNormalEnemy`, as in stories, an enemy that the board does not have is taken from the menu's table.
std::optional<DrawnBattle> DrawBattleOfGroup(int groupId, bool checkNormalEnemy = false);

// The trainee against such a battle. Without one the request is incomplete, and `Fight` refuses it. The double card
// counts only where the caller sets `isDoubleResult`.
std::shared_ptr<BattleData> BoardBattleOfGroup(int groupId, std::string bgmName);

// How everybody starts a battle:
//
//     const auto result = co_await Fight(BoardBattleOfGroup(group, "J7_BGM_079"));
//     if (result && result->IsBattleWin) …
#pragma once

#include "engine/objects/promise.h"
#include "game/battle/tables/battle_data.h"

// Resolves when the screen has gone, with rewards and level-ups behind it. An incomplete request is refused with an
// error and a notice, and counts as lost.
Promise<BattleResultData> Fight(std::shared_ptr<BattleData> request, const std::string& address = "BattleModal");

// For a story, which shall stand behind the screen by the time that this has gone: resolves as it closes.
Promise<BattleResultData> FightForStory(std::shared_ptr<BattleData> request);

Promise<BattleResultData> RefuseBattle(const BattleData& request);

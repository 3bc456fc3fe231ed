/*
 * Turns each sheet table into one habit record, then answers which habit an enemy has and what it
 * does on a turn. DataProcess rebuilds the list; HasAIActionState finds the record for an enemy
 * id, and PickAction on that record draws a command by weight. The pointers handed out lead into
 * that list, so they end with the next DataProcess.
 */
#include "game/battle/tables/enemy_ai_data_manager.h"

#include <algorithm>

#include "core/util/text.h"
#include "core/util/weighted_draw.h"
#include "game/battle/tables/weighted_cells.h"

DESCRIBE(EnemyAIDataManager) { EnemyAIDataManager::DescribeBase(c); }

using EnemyAIList::AICommandInfo;
using EnemyAIList::AIListInfo;

bool AIListInfo::CheckIsUsable(int enemyId) const { return std::ranges::find(AI_Ids, enemyId) != AI_Ids.end(); }

const AICommandInfo* AIListInfo::PickAction(int turnCount) const {
    const int turns = static_cast<int>(TurnAIActionDictionary.size());
    // With three lines, counts 0 to 2 use their own line, 3 finds none, 4 becomes 1 and 6 becomes
    // 0.
    if (turns > 0 && turns < turnCount) turnCount %= turns;
    if (turnCount >= turns || TurnAIActionDictionary[turnCount].empty()) return nullptr;
    return &DrawFromZero(TurnAIActionDictionary[turnCount], &AICommandInfo::ActionProbability);
}

const AIListInfo* EnemyAIDataManager::HasAIActionState(int enemyId) const {
    const auto found = std::ranges::find_if(AICommandDatas, [&](const auto& ai) { return ai.CheckIsUsable(enemyId); });
    return found == AICommandDatas.end() ? nullptr : &*found;
}

void EnemyAIDataManager::DataProcess(const std::vector<SheetTable>& tables) {
    AICommandDatas.clear();
    for (const SheetTable& table : tables) setAIListData(table);
}

void EnemyAIDataManager::setAIListData(const SheetTable& table) {
    constexpr size_t idsLine = 1, firstTurnLine = 3;
    const std::vector<SheetRow> lines = table.Rows(0);
    if (lines.size() <= idsLine) return;

    AIListInfo ai;
    for (const std::string_view cell : lines[idsLine].cells | std::views::drop(1)) {
        if (const auto id = ParseNumber<int>(cell)) ai.AI_Ids.push_back(*id);
    }
    // The first line with an empty first cell ends the turns, so a gap cuts off what follows.
    for (size_t line = firstTurnLine; line < lines.size() && lines[line].Has(0); ++line) {
        auto& turn = ai.TurnAIActionDictionary.emplace_back();
        for (const auto [skill, weight] : WeightedCells(lines[line], 1)) turn.push_back({skill, weight});
    }
    AICommandDatas.push_back(std::move(ai));
}

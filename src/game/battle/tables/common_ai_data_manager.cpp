/*
 * Reads which actions suit each situation, with their weights, and looks them up by situation. A
 * row's position in its table decides its situation, so the order of the rows matters and none may
 * be left out in the middle.
 */
#include "game/battle/tables/common_ai_data_manager.h"

#include <algorithm>

#include "engine/services/log.h"
#include "game/battle/tables/weighted_cells.h"

DESCRIBE(CommonAIDataManager) { CommonAIDataManager::DescribeBase(c); }

using CommonAiList::CommonAiData;

namespace {

// The rows follow the situations, but TURN has eleven.
CommonAiStatus SituationOfRow(int id) {
    constexpr int turn = static_cast<int>(CommonAiStatus::TURN), furtherTurnRows = 10;
    // TURN is 12, so rows 0 to 11 map to themselves, rows 12 to 22 all become TURN, and row 23
    // becomes 13, the situation after it.
    return static_cast<CommonAiStatus>(id < turn ? id : std::max(turn, id - furtherTurnRows));
}

}  // namespace

CommonAiData CommonAIDataManager::GetAIActionState(CommonAiStatus status) const {
    // The first match answers: for TURN that is row 12, and with several tables the earlier one
    // wins.
    const auto found = std::ranges::find(AICommandDatas, status, &CommonAiData::AiStatus);
    return found == AICommandDatas.end() ? CommonAiData{} : *found;
}

void CommonAIDataManager::DataProcess(const std::vector<SheetTable>& tables) {
    AICommandDatas.clear();
    for (const SheetTable& table : tables) setAIListData(table);
}

void CommonAIDataManager::setAIListData(const SheetTable& table) {
    int id = 0;
    for (const SheetRow& line : table.Rows(1)) {
        // A line with an empty first cell ends the table.
        if (!line.Has(0)) return;
        CommonAiData row{id, SituationOfRow(id)};
        for (const auto [action, weight] : WeightedCells(line, 3)) {
            if (action < 0 || action >= static_cast<int>(CommonAiActions::UNKNOW)) {
                Log::Warning("{}, line {}: there is no action {}", line.file, line.line, action);
                // Only this cell is dropped. The row is still added and counted, so the rows below
                // keep their situations.
                continue;
            }
            row.Actions.push_back({static_cast<CommonAiActions>(action), weight});
        }
        AICommandDatas.push_back(std::move(row));
        ++id;
    }
}

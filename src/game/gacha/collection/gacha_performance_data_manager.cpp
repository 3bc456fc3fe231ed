/*
 * Reads the sheet's tables into performance weights and machine odds. `DataProcess` empties both,
 * then hands out the tables by position: three of performances, one of odds. The performances are
 * kept in the order of `RewardPermutation` and the odds in that of `RewardType`, which differ.
 */
#include "game/gacha/collection/gacha_performance_data_manager.h"

#include "content/sheets/sheet_reading.h"
#include "engine/services/log.h"

DESCRIBE(GachaPerformanceDataManager) { GachaPerformanceDataManager::DescribeBase(c); }

const GachaPerformanceDataManager::Weights& GachaPerformanceDataManager::GetPerformanceProbabilityDic(
    GachaType machine, RewardPermutation best) const {
    return performances.at(static_cast<size_t>(machine)).at(static_cast<size_t>(best));
}

void GachaPerformanceDataManager::DataProcess(const std::vector<SheetTable>& tables) {
    // The place of a table decides its machine, so tables can't change places in the sheet.
    constexpr GachaType machineOfTable[] = {GachaType::tumbMachine, GachaType::glodTumbMachine, GachaType::tumbPorrine};
    performances = {};
    odds.clear();
    for (size_t position = 0; position < tables.size(); ++position) {
        if (position < std::size(machineOfTable)) {
            ReadPerformances(machineOfTable[position], tables[position]);
        } else if (position == std::size(machineOfTable)) {
            ReadOdds(tables[position]);
        } else {
            Log::Warning("GachaPerformanceDataManager： Data Table Out of range{}", position);
        }
    }
}

void GachaPerformanceDataManager::ReadPerformances(GachaType machine, const SheetTable& table) {
    constexpr size_t nameCell = 1, firstWeightCell = 4;
    for (const SheetRow& row : FilledRows(table, 1)) {
        if (!row.Has(nameCell)) continue;
        // A row is one performance and adds one weight to the list of each kind: cell 4 for the
        // first kind of `RewardPermutation`, cell 5 for the second.
        size_t cell = firstWeightCell;
        for (Weights& weights : performances[static_cast<size_t>(machine)]) weights.push_back(row.Float(cell++, 0));
    }
}

// `GetGachaProbabilityDic` looks a row up by `GachaType`, so the rows must stand in the order of
// that enum.
void GachaPerformanceDataManager::ReadOdds(const SheetTable& table) {
    for (const SheetRow& row : FilledRows(table, 1)) {
        size_t cell = 1;
        for (float& weight : odds.emplace_back()) weight = row.Float(cell++, 0);
    }
}

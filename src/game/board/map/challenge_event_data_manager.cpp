/*
 * Looks up the challenge rate for a number of meetings in a map that is filled from a sheet.
 */
#include "game/board/map/challenge_event_data_manager.h"

#include "content/sheets/sheet_reading.h"

DESCRIBE(ChallengeEventDataManager) { ChallengeEventDataManager::DescribeBase(c); }

int ChallengeEventDataManager::GetRateByNpcCount(int meetingsSinceChallenge) const {
    const auto found = RateDictionary.find(meetingsSinceChallenge);
    return found == RateDictionary.end() ? 0 : found->second;
}

void ChallengeEventDataManager::DataProcess(const std::vector<SheetTable>& tables) {
    ReadTables(tables, {[this](const SheetTable& table) { setUpRateData(table); }});
}

void ChallengeEventDataManager::setUpRateData(const SheetTable& table) {
    // Emptied first, or else a second load would take its own counts for duplicates.
    RateDictionary.clear();
    for (const SheetRow& row : table.Rows(1)) {
        // The first column is the count, the second its rate.
        if (!RateDictionary.emplace(row.Int(0), row.Int(1)).second) row.Fail(0, "a count that has no row yet");
    }
}

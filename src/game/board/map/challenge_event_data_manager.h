// How likely a meeting on the board ends in a challenge.
#pragma once

#include <map>

#include "content/sheets/data_convert_base.h"

class ChallengeEventDataManager : public DataConvertBase<ChallengeEventDataManager> {
public:
    int GetRateByNpcCount(int meetingsSinceChallenge) const;  // percent; 0 for a count without a row

    void DataProcess(const std::vector<SheetTable>& tables) override;

private:
    void setUpRateData(const SheetTable& table);

    std::map<int, int> RateDictionary;
};

// The achievements and the counters that they watch. Menus add to a counter directly. A run counts in a recorder of its
// own, and its counters keep the best single run.
#pragma once

#include "core/util/singleton.h"
#include "game/training/achievements/ikusei_mirel_recoder.h"
#include "game/training/achievements/mirel_data.h"

class MirelManager : public Singleton<MirelManager> {
public:
    using IkuseiMirelRecoder = ::IkuseiMirelRecoder;

    ByMirelType<int> MirelProgressDictionary;
    std::vector<std::shared_ptr<MirelData>> MirelList;  // the sheet's own
    std::vector<int> KilledGrivvel;                     // their roles, of all runs

    void Initialize() override { InitMirelData(); }
    void InitMirelData();

    void AddMirelProgress(int type, int amount, bool save);  // `save`: into the store's memory
    void RaiseMirelProgress(int type, int total);            // up to the total, never down
    int GetMirelProgress(int type) const;
    void RaiseToWhatIsOwned();  // the counters of cards, finished characters, events seen and missions
    bool HavingNewReward() const;
    std::vector<RewardStruct> GetNewMirelRewards();  // they count as taken; the caller pays and writes the file
    void UpdateKilledGrivvel();                      // from the current run

private:
    void CreateAccurateMirelList();
};

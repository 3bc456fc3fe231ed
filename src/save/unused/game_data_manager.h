// Counts of achievements, trophies and coins that live in memory only. The game's own are in
// `QAVCoinManager`.
#pragma once

#include <map>

#include "core/util/singleton.h"
#include "engine/services/log.h"
#include "save/qav_coin_manager.h"

class GameDataManager : public Singleton<GameDataManager> {
public:
    std::map<int32_t, int32_t> MirelDictionary;
    std::map<TrophyType, int32_t> TrophyDictionary;
    std::map<CoinType, int32_t> CoinDictionary;

    // Only what has an entry is counted.
    void UpdateMirelProgressData(int32_t index, int32_t increasingValue) {
        if (!MirelDictionary.contains(index)) return Log::Error("index {0} not in Mirel dic", index);
        MirelDictionary[index] += increasingValue;
        Log::Info("Mirel Data : {0} increasing {1}", index, increasingValue);
    }
    void UpdateTrophyData(TrophyType type, int32_t increasingValue) {
        if (!TrophyDictionary.contains(type)) return Log::Error("index {0} not in Trophy dic", EnumName(type));
        TrophyDictionary[type] += increasingValue;
    }
};

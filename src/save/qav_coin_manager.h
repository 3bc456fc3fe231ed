// Counts what the player collects: the coins of the machines, the coins and fragments of the current run, the trophies.
// The counters are an entry of the save store and reach the device with it.
#pragma once

#include "engine/objects/type_name.h"

#include <cstdint>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

enum class CoinType : int32_t { Tavenrok, GoldTavenrok, Felnia, Lumen, Ikusei, None };  // Ikusei: of the current run
enum class TrophyType : int32_t { Bronze, Sliver, Gold, Platinum };
enum class FragmentType : int32_t { Red, Blue, Green };

// What a run keeps of its coins and fragments, as JSON.
struct IkuseiCoinData {
    int32_t OCoin = 0;
    int32_t Rkakera = 0;
    int32_t Gkakera = 0;
    int32_t Bkakera = 0;

    std::string SetToJson();  // takes over the counters
};

class QAVCoinManager {
public:
    // A counter, by a value of any of the three enumerations.
    struct Key {
        Key(CoinType type) : name(EnumName(type)) {}
        Key(TrophyType type) : name(EnumName(type)) {}
        Key(FragmentType type) : name(EnumName(type)) {}
        std::string_view name;
    };

    static inline void (*OnRunCoinsEarned)(int32_t amount) = nullptr;  // the achievements count them

    static inline bool useLog = false;  // of LoadDataByEnum

    static void DoInit();  // reads the counters; using one before is an error

    static int32_t GetDataByEnum(Key key) { return Count(key); }
    static std::string GetDataByEnum_S(Key key) { return std::to_string(Count(key)); }
    static bool CheckEnoughDataByEnum(Key key, int32_t targetAmount) { return Count(key) >= targetAmount; }
    static void SetDataByEnum(Key key, int32_t amount);                   // not below 0
    static void AddDataByEnum(Key key, int32_t amount, int32_t max = 0);  // no limit with a max of 0 or less
    static void DecreaseDataByEnum(Key key, int32_t amount);              // not below 0

    static void LoadIkuseiData(const std::string& data);  // the JSON of IkuseiCoinData
    static void ClearIkuseiData();
    static void ClearAllCoinData();  // keeps the trophies
    static void RESET_FragmentData();

    static void LoadDataByEnum(Key key);  // from the preferences, where it goes by its name; nothing calls it

private:
    static int32_t& Count(Key key);
    static void Set(Key key, int64_t amount);
    static void setSaveData();

    inline static std::vector<std::pair<std::string_view, int32_t>> coinDictionary;
};

// The player's options: integers and floats by key. They are an entry of the save store and reach the device with it.
#pragma once

#include <cstdint>
#include <map>
#include <string>

class QAVOptionDataManager {
public:
    inline static bool IsInitFinished = false;  // whoever applies an option at start waits for it
    static void DoInit();

    static bool HasKey(const std::string& dataKey) { return intData.contains(dataKey) || floatData.contains(dataKey); }
    static int32_t GetInt(const std::string& dataKey, int32_t defaultValue = 0);
    static float GetFloat(const std::string& dataKey, float defaultValue = 0);
    // A key is either an integer or a float; setting it as one ends the other.
    static void SetInt(const std::string& dataKey, int32_t value, bool saveFile = true);
    static void SetFloat(const std::string& dataKey, float value, bool saveFile = true);

    // While it lives, options can be set for one battle: they are not stored, and the player's own come back.
    class ForOneBattle {
    public:
        ForOneBattle() { storesNothing = true; }
        ForOneBattle(const ForOneBattle&) = delete;
        ~ForOneBattle();
    };

    static void SaveDataFile();  // into the save store
    static void LoadDataFile();
    static void ResetAllData();  // keeps volumes and voices
    static void ClearAllData();  // removes the entry; the options stay until the next start

private:
    inline static std::map<std::string, int32_t> intData;
    inline static std::map<std::string, float> floatData;
    inline static bool storesNothing = false;
};

// All of the player's progress. It is kept in memory as a stock of texts by name, such as "optionData.dat", and written
// whole to one file at chosen points. Main thread only.
#pragma once

#include <cstdint>
#include <filesystem>
#include <functional>
#include <map>
#include <string>

enum class SimpleDirRoot : int32_t { None, PersistentDataPath, StreamingAssetsPath, TemporaryCachePath };

class SimpleSaveTextFile {
public:
    // The stock. A missing text reads as empty. Nothing reaches the device before StoreSaveData.
    static bool CheckStockTextExists(const std::string& path);
    static void StockTextInMemory(const std::string& path, std::string text);
    static std::string ReadTextFromMemory(const std::string& path);
    static void DeleteStockText(const std::string& path);
    static const std::map<std::string, std::string>& Texts() { return saveDataCatcher; }

    // Whenever the program stops during StoreSaveData, the next start finds the old progress or the new, whole. A
    // store that fails is told to the player and raises nothing: the stock stays, and the next store tries again.
    static void StoreSaveData();
    static void StoreLater(const std::function<void()>& changes);  // what they store waits for the store after them
    // A save that can't be read is put aside and the stock begins empty. Until the next store DamagedSave tells where
    // it is, also after another start; and if it can be read then, it is taken back.
    static void ReadSaveData();
    static const std::filesystem::path& DamagedSave() { return damagedSave; }

    static inline std::function<void()> OnDevice;  // for trials: the stock was just stored or read

    // Single files. A missing one reads as empty.
    static std::filesystem::path FixFilePath(const std::filesystem::path& path, SimpleDirRoot baseDir);
    static void SaveFileBase(const std::string& path, const std::string& text, SimpleDirRoot baseDir);
    static bool TrySaveFile(const std::string& path,
                            const std::string& text);  // in the data folder; fails like a store
    static std::string ReadFileBase(const std::string& path, SimpleDirRoot baseDir);
    static bool CheckFileExistBase(const std::string& path, SimpleDirRoot baseDir);
    static void DelectFileBase(const std::string& path, SimpleDirRoot baseDir);
    static void DeleteDir(const std::string& dir, SimpleDirRoot baseDir);

    // For the debug menu.
    static void ShowPathSaveLoadCount();
    static void ResetLoadAndSaveCount();

private:
    inline static std::map<std::string, std::string> saveDataCatcher;
    inline static std::map<std::string, int> pathSaveCountDic, pathLoadCountDic;
    inline static bool isWaiting = false;    // for a later store
    inline static bool isEncrypted = false;  // the data file, as the state file says
    inline static std::filesystem::path damagedSave;
};

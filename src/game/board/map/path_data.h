// Long walks on the main map, worked out beforehand: one file for each square where they begin, as "PathData/7.dat".
//
// Three records nest in it, each inner one as the JSON text of a string. The paths of 16 steps come first, then those
// of 17, and so on without a gap.
#pragma once

#include <map>
#include <string>
#include <vector>

constexpr int ShortestStoredWalk = 16, LongestStoredWalk = 30;

struct MasuToPathData {
    int MasuId = -1;           // where it ends
    std::vector<int> PathIds;  // the squares after the start, without roads

    bool operator==(const MasuToPathData&) const = default;
    static MasuToPathData Load(const std::string& text);  // of what can't be read, the id is -1
};

using StoredPaths = std::vector<MasuToPathData>;
using PathsByAmount = std::map<int, StoredPaths>;

struct PathCaculateData {
    int Moveamount = -1;  // -1: no data
    std::vector<std::string> Paths;

    PathCaculateData& Set(int moveamount, const StoredPaths& paths);
    static std::pair<int, StoredPaths> Load(const std::string& text);  // of what can't be read, the amount is -1
};

struct MasuCaculateData {
    std::vector<std::string> AllMoveamountResult;

    MasuCaculateData& Set(const PathsByAmount& data);
    std::string ToJson() const;
    static MasuCaculateData Parse(const std::string& text);  // empty for what can't be read
    static PathsByAmount Load(const std::string& text);
};

// Reads the files as they are needed, and keeps what it has read until it is cleared.
class PathFiles {
public:
    static constexpr const char* Folder = "PathData";
    static constexpr const char* RepairFolder = "PathDataFix";

    std::map<int, PathsByAmount> masuCacheDic;              // what was looked up, by the start's id
    std::map<int, MasuCaculateData> masuCacheCaculateData;  // the files
    bool UseQuickCaculateData = false;                      // nothing reads it

    const StoredPaths* Find(int startUid, int moveAmount);  // none when the file is missing, short or damaged
    void LoadCacheData() { masuCacheDic.clear(), UseQuickCaculateData = true; }
    void Clear() { *this = {}; }

    // Writes what was looked up back into the files. What else they hold stays.
    void ConvertDataToSimpleData() const;

    static std::string Read(int startUid);  // empty for a missing file
    static void Write(const char* folder, int startUid, const PathsByAmount& paths);
};

// The rows of the mission sheet, and the missions of a level as screens show them.
#pragma once

#include <array>
#include <string>
#include <vector>

#include "save/qav_coin_manager.h"

namespace MissionTable {

struct MissionList {
    int mission_ID = 0;  // its thousands are the type
    int mission_Type = 0;
    std::string mission_Description;  // a text key; the text may hold "<mission_pow>"
    int mission_Pow = 0;              // the threshold
};

struct LevelTabList {
    int tab_Id = 0;
    std::string tab_Name;
};

// Ten levels of the tower, or of the arena.
struct LevelGroupNameList {
    int hierarchy_Group_Id = 0;
    int tab_Id = 0;
    std::string hierarchy_Group_Name, tower_Name;
    int start_Level = 0;
};

// One level.
struct BattleNameList {
    int hierarchy_ID = 0;
    int hierarchy_Group_Id = 0;
    std::string battle_Name;
    std::array<const MissionList*, 3> missionList{};
    std::vector<int> monsterIcon;  // enemies whose pictures stand for it
    CoinType coinType{};           // the reward
    int medalNum = 0;
};

// One wave of a level.
struct BattleDataList {
    int normal_battle_ID = 0;  // 100 times the level, plus the wave
    int hierarchy_ID = 0;
    int wave = 0;
    int battle_Type = 0;
    std::vector<int> enemyList;
    std::string background_Name;
};

// One mission of a training run.
struct IkuseiMissionDataList {
    int No = 0;  // above 10 in the bug world
    std::string MissionName;
    std::string MissionID;
    int Hap005Money = 0;
    std::string NameKey;
};

}  // namespace MissionTable

struct MissionMessage {
    bool clear = false;
    bool oriClear = false;  // it was cleared before this battle
    std::string missionText;
};

struct LevelMissionData {
    std::vector<MissionMessage> missionMessages;
    std::vector<std::pair<std::string, int>> ItemNameIconIndex;  // icons 1 to 3 are coins, 0 is anything else

    void SetItemMessage(std::vector<int>& items);  // ids of materials; it sorts them
};

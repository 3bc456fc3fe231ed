// The levels of the menu's battles with their waves and missions, and the missions of a training run. Lists come in the
// order of the sheet. What the sheet leaves open is drawn once and then kept.
#pragma once

#include <map>

#include "content/sheets/data_convert_base.h"
#include "content/sheets/keyed_rows.h"
#include "game/battle/tables/mission_table.h"

namespace EnemyTable {
struct EnemyList;
}

class MissionDataManager : public DataConvertBase<MissionDataManager> {
public:
    using MissionList = MissionTable::MissionList;
    using LevelTabList = MissionTable::LevelTabList;
    using LevelGroupNameList = MissionTable::LevelGroupNameList;
    using BattleNameList = MissionTable::BattleNameList;
    using BattleDataList = MissionTable::BattleDataList;
    using IkuseiMissionDataList = MissionTable::IkuseiMissionDataList;
    using EnemiesByWave = std::map<int, std::vector<const EnemyTable::EnemyList*>>;

    int MaxHierarchyID = 1;  // the highest level

    // For an unknown id, references raise an error and pointers are none.
    const MissionList& GetMissionByID(int id) const;
    const LevelTabList& GetLevelTab(int tabId) const;
    std::vector<const LevelTabList*> GetLevelTabLists() const { return tabs.All(); }
    const LevelGroupNameList* GetLevelGroupNameData(int groupId) const { return groups.Find(groupId); }
    std::vector<const LevelGroupNameList*> GetLevelGroupNameList() const { return groups.All(); }
    const BattleNameList* GetBattleNameList(int hierarchyId) const;
    std::vector<const BattleNameList*> GetBattleNameDictionary();  // each with icons
    EnemiesByWave GetBattleEnemyListByHierarchyID(int hierarchyId);
    std::string GetBattleScene(int hierarchyId, int wave) const;  // the background

    const IkuseiMissionDataList* GetIkuseiMissionDataByID(const std::string& missionId) const;
    const IkuseiMissionDataList* GetProgressMissionData(int progress) const;  // by its `No`
    std::vector<std::string> GetNormalIkuseiMissionID() const;
    std::vector<std::string> GetBugWorldIkuseiMissionID() const;

    static std::string GetMissionDescription(const std::string& oriDesc, int missionPow);

    // Nothing calls these.
    std::vector<const MissionList*> GetMissionDictionary() const { return missions.All(); }
    std::vector<const BattleDataList*> GetBattleDataList() const { return waves.All(); }
    std::vector<std::string> GetAllIkuseiMissionID() const;

    void DataProcess(const std::vector<SheetTable>& tables) override;

private:
    void ReadMissions(const SheetTable& table);
    void ReadTabs(const SheetTable& table);
    void ReadGroups(const SheetTable& table);
    void ReadLevels(const SheetTable& table);
    void ReadWaves(const SheetTable& table);
    void ReadTrainingMissions(const SheetTable& table);
    const MissionList* MissionInCell(const SheetRow& row, size_t cell) const;
    std::vector<std::string> TrainingMissionIds(int firstNo, int lastNo) const;
    void DrawWaves(int hierarchyId);

    KeyedRows<int, MissionList> missions;
    KeyedRows<int, LevelTabList> tabs;
    KeyedRows<int, LevelGroupNameList> groups;
    KeyedRows<int, BattleNameList> levels;
    KeyedRows<int, BattleDataList> waves;
    KeyedRows<std::string, IkuseiMissionDataList> trainingMissions;
};

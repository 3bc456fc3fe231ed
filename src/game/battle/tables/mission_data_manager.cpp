/*
 * Holds the levels of the menu's battles, with their tabs, groups, waves and missions, and the
 * missions of a training run. DataProcess reads the missions before the levels, because each level
 * stores pointers to its missions. Open cells for missions, coins and medals are drawn while
 * reading; missing icons and waves are drawn when first asked for and written into the tables, so
 * later calls give the same ones. Those later draws take menu enemies from EnemyDataManager, which
 * has to be loaded by then.
 */
#include "game/battle/tables/mission_data_manager.h"

#include <limits>

#include "content/sheets/sheet_reading.h"
#include "engine/services/log.h"
#include "engine/services/random.h"
#include "game/battle/tables/enemy_data_manager.h"
#include "game/board/map/mission_goal.h"

using namespace MissionTable;

DESCRIBE(MissionDataManager) { MissionDataManager::DescribeBase(c); }

namespace {

constexpr const char* PlainBackground = "battle_bg_000";
// Level 12 with wave 3 has the id 1203, and 1203 / 100 gives back level 12.
constexpr int WaveIdsPerLevel = 100;
constexpr int LastGroupWithThreeIcons = 40;
constexpr int LastNormalMission = 10;
constexpr int Lowest = std::numeric_limits<int>::min(), Highest = std::numeric_limits<int>::max();

std::vector<int> RandomEnemyIds(int amount) {
    std::vector<int> ids;
    for (const auto* enemy : EnemyDataManager::Instance->GetRandomEmenysWithAmount(amount, false)) {
        ids.push_back(enemy->m_ID);
    }
    return ids;
}

// Sheets count the kinds of coin from 1.
CoinType CoinInCell(const SheetRow& row, size_t cell) {
    // Numbers 1 to 4 become the enum values 0 to 3. An empty cell counts as 0 and so, like 5,
    // leads to a draw.
    const int number = NumberInCell(row, cell).value_or(0);
    return static_cast<CoinType>(number >= 1 && number <= 4 ? number - 1 : Random::Range(0, 3));
}

}  // namespace

const MissionList& MissionDataManager::GetMissionByID(int id) const {
    const MissionList* mission = missions.Find(id);
    if (!mission) throw std::out_of_range(fmt::format("no mission {}", id));
    return *mission;
}

const LevelTabList& MissionDataManager::GetLevelTab(int tabId) const {
    const LevelTabList* tab = tabs.Find(tabId);
    if (!tab) throw std::out_of_range(fmt::format("no tab {}", tabId));
    return *tab;
}

const BattleNameList* MissionDataManager::GetBattleNameList(int hierarchyId) const {
    const BattleNameList* level = levels.Find(hierarchyId);
    if (!level) Log::Info("知らない階層データ hierarchy id :{}", hierarchyId);
    return level;
}

std::vector<const BattleNameList*> MissionDataManager::GetBattleNameDictionary() {
    for (BattleNameList& level : levels) {
        // Icons from the sheet or from an earlier call stay as they are. Otherwise group 40 still
        // gets three and group 41 gets one.
        if (!level.monsterIcon.empty()) continue;
        level.monsterIcon = RandomEnemyIds(level.hierarchy_Group_Id <= LastGroupWithThreeIcons ? 3 : 1);
    }
    return levels.All();
}

MissionDataManager::EnemiesByWave MissionDataManager::GetBattleEnemyListByHierarchyID(int hierarchyId) {
    // The level is worked out from the wave's id, not from its hierarchy_ID, so the ids in the
    // sheet have to follow the 100-per-level rule.
    const auto isOfLevel = [=](const BattleDataList& wave) {
        return wave.normal_battle_ID / WaveIdsPerLevel == hierarchyId;
    };
    // One wave from the sheet is enough to prevent the draw; the other waves of that level are
    // then not filled up.
    if (!waves.First(isOfLevel)) DrawWaves(hierarchyId);

    const EnemyDataManager& enemies = *EnemyDataManager::Instance;
    EnemiesByWave byWave;
    for (const BattleDataList* wave : waves.Where(isOfLevel)) {
        EnemyDataManager::Enemies fighters;
        for (const int id : wave->enemyList) {
            // The check comes first because GetEnemyByID would write a log line for an unknown id.
            // A wave whose enemies are all unknown stays in the result with an empty list.
            if (enemies.IsEnemyExist(id)) fighters.push_back(enemies.GetEnemyByID(id));
        }
        // If two rows of a level give the same wave number, emplace keeps the first.
        byWave.emplace(wave->wave, std::move(fighters));
    }
    return byWave;
}

// For level 12 this adds the ids 1201 to 1203 with three menu enemies each. The rows are added
// even if no enemies could be drawn, and the level then counts as having waves. The empty
// background makes GetBattleScene fall back to the plain one.
void MissionDataManager::DrawWaves(int hierarchyId) {
    for (int wave = 1; wave <= 3; ++wave) {
        const int id = hierarchyId * WaveIdsPerLevel + wave;
        waves.TryAdd(id, {id, hierarchyId, wave, 0, RandomEnemyIds(3), ""});
    }
}

std::string MissionDataManager::GetBattleScene(int hierarchyId, int wave) const {
    // The id is put together as text: level 12 and wave 3 give "1203", the same as 12 * 100 + 3.
    // This agrees with the wave ids for waves of one digit.
    const auto id = ParseNumber<int>(fmt::format("{}0{}", hierarchyId, wave));
    const BattleDataList* row = id ? waves.Find(*id) : nullptr;
    return row && !row->background_Name.empty() ? row->background_Name : PlainBackground;
}

const IkuseiMissionDataList* MissionDataManager::GetIkuseiMissionDataByID(const std::string& missionId) const {
    const IkuseiMissionDataList* mission = trainingMissions.Find(missionId);
    if (!mission) Log::Info("知らない育成ミッション : {}", missionId);
    return mission;
}

const IkuseiMissionDataList* MissionDataManager::GetProgressMissionData(int progress) const {
    // If several rows share a number, the first in the sheet is taken.
    const auto* mission = trainingMissions.First([=](const IkuseiMissionDataList& row) { return row.No == progress; });
    if (!mission) Log::Info("未登録ミッション進捗:{}", progress);
    return mission;
}

std::vector<std::string> MissionDataManager::GetNormalIkuseiMissionID() const {
    return TrainingMissionIds(Lowest, LastNormalMission);
}

std::vector<std::string> MissionDataManager::GetBugWorldIkuseiMissionID() const {
    return TrainingMissionIds(LastNormalMission + 1, Highest);
}

std::vector<std::string> MissionDataManager::GetAllIkuseiMissionID() const {
    return TrainingMissionIds(Lowest, Highest);
}

// Both bounds are included, so the normal missions end at 10 and those of the bug world begin at
// 11, with no number in both lists. Lowest and Highest leave one side open.
std::vector<std::string> MissionDataManager::TrainingMissionIds(int firstNo, int lastNo) const {
    std::vector<std::string> ids;
    for (const IkuseiMissionDataList& mission : trainingMissions) {
        if (mission.No >= firstNo && mission.No <= lastNo) ids.push_back(mission.MissionID);
    }
    return ids;
}

std::string MissionDataManager::GetMissionDescription(const std::string& oriDesc, int missionPow) {
    return Replace(oriDesc, "<mission_pow>", std::to_string(missionPow));
}

void MissionDataManager::DataProcess(const std::vector<SheetTable>& tables) {
    levels = {};  // they point at missions
    using Table = const SheetTable&;
    ReadTables(tables,
               {[this](Table table) { ReadMissions(table); }, [this](Table table) { ReadTabs(table); },
                [this](Table table) { ReadGroups(table); }, [this](Table table) { ReadLevels(table); },
                [this](Table table) { ReadWaves(table); }, [this](Table table) { ReadTrainingMissions(table); }});
}

void MissionDataManager::ReadMissions(const SheetTable& table) {
    missions = {};
    for (const SheetRow& row : FilledRows(table, 1)) {
        const MissionList mission{row.Int(0), NumberInCell(row, 1).value_or(0), row.Text(2),
                                  NumberInCell(row, 3).value_or(0)};
        missions.Add(mission.mission_ID, mission, row);
    }
}

void MissionDataManager::ReadTabs(const SheetTable& table) {
    tabs = {};
    for (const SheetRow& row : FilledRows(table, 1)) tabs.Add(row.Int(0), {row.Int(0), row.Text(1)}, row);
}

void MissionDataManager::ReadGroups(const SheetTable& table) {
    groups = {};
    // The name of the tower carries over: a row with an empty cell 3 belongs to the last tower
    // named above it. Rows before the first name get an empty one.
    std::string tower;
    for (const SheetRow& row : FilledRows(table, 1)) {
        if (row.Has(3)) tower = row.Text(3);
        groups.Add(row.Int(0), {row.Int(0), row.Int(1), row.Text(2), tower, row.Int(4)}, row);
    }
}

// This only adds rows, since DataProcess has already emptied the levels. MaxHierarchyID starts
// again from 1, so a shorter sheet can lower it.
void MissionDataManager::ReadLevels(const SheetTable& table) {
    MaxHierarchyID = 1;
    for (const SheetRow& row : FilledRows(table, 1)) {
        BattleNameList level{row.Int(0), row.Int(1), row.Text(3)};
        level.missionList = {MissionInCell(row, 4), MissionInCell(row, 5), MissionInCell(row, 6)};
        for (const std::string_view icon : Split(row.At(7), "/")) {
            // Parts that are not numbers are dropped: "12/x/30" gives 12 and 30. If nothing is
            // left, GetBattleNameDictionary draws the icons later.
            if (const auto enemy = ParseNumber<int>(icon)) level.monsterIcon.push_back(*enemy);
        }
        level.coinType = CoinInCell(row, 8);
        const auto coins = NumberInCell(row, 9);
        level.medalNum = coins ? *coins : Random::Range(1, 11);
        levels.Add(level.hierarchy_ID, level, row);
        MaxHierarchyID = std::max(MaxHierarchyID, level.hierarchy_ID);
    }
}

// Anything but a number asks for any mission.
const MissionList* MissionDataManager::MissionInCell(const SheetRow& row, size_t cell) const {
    const auto id = NumberInCell(row, cell);
    if (!id && !missions.empty()) return &missions.at(Random::Range(0, static_cast<int>(missions.size())));
    const MissionList* mission = id ? missions.Find(*id) : nullptr;
    // Two cases end here: a number that no mission has, and a cell without a number while there
    // are no missions to draw from. A wrong number is thus reported, not replaced by a random
    // mission.
    if (!mission) row.Fail(cell, "the id of a mission");
    return mission;
}

void MissionDataManager::ReadWaves(const SheetTable& table) {
    waves = {};
    for (const SheetRow& row : FilledRows(table, 1)) {
        BattleDataList wave{row.Int(0), row.Int(1), row.Int(2), row.Int(3)};
        wave.enemyList = {row.Int(4), row.Int(6), row.Int(8)};
        wave.background_Name = TrimmedCell(row, 10);
        if (wave.background_Name.empty()) wave.background_Name = PlainBackground;
        waves.Add(wave.normal_battle_ID, wave, row);
    }
}

void MissionDataManager::ReadTrainingMissions(const SheetTable& table) {
    trainingMissions = {};
    for (const SheetRow& row : FilledRows(table, 1)) {
        // The carriage return has to go because the id is the key by which
        // GetIkuseiMissionDataByID searches, and the text must match exactly.
        const std::string id = Replace(row.Text(4), "\r", "");
        if (id.empty()) continue;
        // An id of no known kind gets a warning, but its row is still added and can be found.
        if (!KindOfMission(id)) Log::Warning("{}, line {}: there is no mission {}", row.file, row.line, id);
        const IkuseiMissionDataList mission{row.Int(0), row.Text(1), id, NumberInCell(row, 5).value_or(0),
                                            TrimmedCell(row, 6)};
        trainingMissions.Add(id, mission, row, 4);
    }
}

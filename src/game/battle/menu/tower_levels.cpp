/*
 * Answers what a level belongs to, whether it is open and what it pays, by joining the mission
 * tables with the player's battle records. It keeps no state of its own, so a changed record
 * counts from the next call. A level leads through its row to its group, and that group's row to
 * its tab; GroupsOfTab and LevelsOfGroup go the other way. ConfirmationOf prepares the question
 * before a battle, BattleOf the battle itself, and IsRewardDue judges its result.
 */
#include "game/battle/menu/tower_levels.h"

#include "core/util/qav_encoder.h"
#include "core/util/stable_sort.h"
#include "core/util/text.h"
#include "game/battle/rules/missions.h"
#include "game/battle/tables/enemy_data_manager.h"
#include "game/battle/tables/mission_data_manager.h"
#include "game/training/record/qav_user_data.h"
#include "save/read_entry.h"
#include "save/simple_save_text_file.h"
#include "ui/texts/phrase.h"

namespace TowerLevels {
namespace {

constexpr auto FloorKey = "enter_dungeon_menu_floor";
// The arena's own tab is number 5, yet it opens as soon as the reached group lies on tab 3.
constexpr int ArenaOpensWithTab = 3;

MissionDataManager& Tables() { return *MissionDataManager::Instance; }

// Throws for an unknown level, so callers may use the row unchecked.
const MissionTable::BattleNameList& RowOf(int level) {
    const auto* row = Tables().GetBattleNameList(level);
    if (!row) throw std::out_of_range(fmt::format("there is no level {}", level));
    return *row;
}

std::vector<int> MaterialsOf(int level) {
    std::vector<int> materials;
    for (const auto& [wave, enemies] : Tables().GetBattleEnemyListByHierarchyID(level)) {
        for (const EnemyTable::EnemyList* enemy : enemies) {
            for (const auto& [material, chance] : enemy->ElementFallenRateDictionary) {
                if (std::ranges::count(materials, material) == 0) materials.push_back(material);
            }
        }
    }
    return materials;
}

}  // namespace

// ---- How levels are grouped

std::vector<int> GroupsOfTab(int tab) {
    std::vector<int> groups;
    for (const auto* group : Tables().GetLevelGroupNameList()) {
        if (group->tab_Id == tab) groups.push_back(group->hierarchy_Group_Id);
    }
    return groups;
}

std::vector<int> LevelsOfGroup(int group) {
    std::vector<int> levels;
    for (const auto* level : Tables().GetBattleNameDictionary()) {
        if (level->hierarchy_Group_Id == group) levels.push_back(level->hierarchy_ID);
    }
    return levels;
}

int GroupOf(int level) { return RowOf(level).hierarchy_Group_Id; }

int TabOf(int group) {
    const auto* row = Tables().GetLevelGroupNameData(group);
    if (!row) throw std::out_of_range(fmt::format("there is no group of levels {}", group));
    return row->tab_Id;
}

// ---- How far the player has come

int ReachedGroup() { return GroupOf(std::clamp(BattleRecords().HighestBattleLevel, 1, Tables().MaxHierarchyID)); }

// With the reached group on tab 2, tabs 1 and 2 are open, while tab 3 and the arena both fail at 2
// >= 3.
bool IsTabOpen(int tab) { return TabOf(ReachedGroup()) >= (tab == ArenaTab ? ArenaOpensWithTab : tab); }

// Arena levels are open whatever the record says. The group is looked up only for a level above
// the record, and an unknown one throws there.
bool IsLevelOpen(int level) { return level <= BattleRecords().HighestBattleLevel || GroupOf(level) == ArenaGroup; }

// Counts down the ten levels of the group, for group 3 from 30 to 21, and stops at the first one
// with a star not won. This relies on levels being numbered in unbroken tens.
bool IsMissionComplete(int group) {
    for (int level = group * LevelsInGroup; level > (group - 1) * LevelsInGroup; --level) {
        const auto stars = BattleRecords().GetBattleMissionRecord(level);
        if (std::ranges::count(stars, false) > 0) return false;
    }
    return true;
}

std::optional<int> LoadMenuRecord() {
    std::optional<int> group;
    ReadEntry(MenuRecordEntry, [&](const std::string& stored) {
        const std::string text = QavEncoder::Decrypt(stored);
        group = ParseNumber<int>(Split(text, ":").back());
    });
    // A stored group counts only from 1 up to the reached one, and not beyond LastTowerGroup even
    // when the player has come further.
    const bool isOpen = group && *group >= 1 && *group <= std::min(ReachedGroup(), LastTowerGroup);
    return isOpen ? group : std::nullopt;
}

// LoadMenuRecord takes what follows the last colon, so the number must stay at the end of this
// text.
void SaveMenuRecord(int group) {
    const std::string text = fmt::format("hierarchy_group_id:{0}", group);
    SimpleSaveTextFile::StockTextInMemory(MenuRecordEntry, QavEncoder::Encrypt(text));
}

// ---- One level

std::string LevelNameOf(int level) {
    const auto& row = RowOf(level);
    if (row.battle_Name.find(FloorKey) != std::string::npos)
        return Replace(row.battle_Name, FloorKey, Phrase(LanguageDataGroup::OutGameAll, FloorKey));
    // A name without the floor key is completed with the level's first monster. With no icon, or
    // an id that has no enemy, the placeholder just disappears.
    const auto* enemy =
        row.monsterIcon.empty() ? nullptr : EnemyDataManager::Instance->GetEnemyByID(row.monsterIcon[0]);
    return Replace(row.battle_Name, "<monster>", enemy ? Phrase(LanguageDataGroup::EnemyName, enemy->nameKey) : "");
}

std::vector<int> MonsterSpritesOf(int level) {
    std::vector<int> sprites;
    for (const int id : RowOf(level).monsterIcon) {
        if (const auto* enemy = EnemyDataManager::Instance->GetEnemyByID(id)) sprites.push_back(enemy->spriteID);
    }
    return sprites;
}

BattleConfirmModalOption ConfirmationOf(int level) {
    // Starts as an arena confirmation; for a tower level SetMissionData changes the type. Without
    // a selected party the OK button can't be clicked.
    BattleConfirmModalOption option{.confirmModalType = ConfirmModalType::Tougi,
                                    .hierarchy_id = level,
                                    .OKBtnCouldClick = !BattleRecords().GetLastSelectParty().empty(),
                                    .LevelName = RowOf(level).battle_Name};
    if (GroupOf(level) > LastTowerGroup) {
        option.tougiTeamRecord = BattleRecords().GetTougiRecord(level);
    } else {
        SetMissionData(option, level);
    }
    return option;
}

void SetMissionData(BattleConfirmModalOption& param, int level) {
    param.confirmModalType = ConfirmModalType::Tower;
    // Emptied first, because missions are appended below and an option that already has some would
    // list them twice.
    param.missionData = {};
    const auto stars = BattleRecords().GetBattleMissionRecord(level);
    for (size_t i = 0; i < stars.size(); ++i) {
        // Star and mission share an index, so missionList needs at least as many entries as the
        // record has stars.
        const std::string text = MissionText(*RowOf(level).missionList[i]);
        param.missionData.missionMessages.push_back({.clear = stars[i], .missionText = text});
    }
    std::vector<int> materials = MaterialsOf(level);
    param.missionData.SetItemMessage(materials);
}

std::vector<std::pair<std::string, int>> GetSorttedItemList(std::vector<std::pair<std::string, int>> items) {
    static constexpr std::array order{2, 1, 3, 0};  // gold, silver, coral, and then materials
    // The second of a pair is its kind, and the kind's place in the order is the sort key. Kinds
    // 0, 7, 3, 2 lose the 7 and come out as 2, 3, 0.
    const auto place = [](const std::pair<std::string, int>& item) { return std::ranges::find(order, item.second); };
    std::erase_if(items, [&](const auto& item) { return place(item) == order.end(); });
    StableSortBy(items, place);
    return items;
}

std::shared_ptr<BattleData> BattleOf(int level, PartyMembers party) {
    constexpr int grandMusicEvery = 20;
    auto request = std::make_shared<BattleData>();
    request->hierarchyID = level;
    request->BattleScene = Tables().GetBattleScene(level, 1);
    request->BattleWaveEnemyDatas = Tables().GetBattleEnemyListByHierarchyID(level);
    request->BeginWave(1);
    request->bgmName = level % grandMusicEvery == 0 ? "J7_BGM_080" : "J7_BGM_079";
    request->BattleAllieDatas = std::move(party);
    request->canUseGiveUp = true;
    request->havingMission = GroupOf(level) <= LastTowerGroup;
    if (!request->havingMission) return request;
    const auto stars = BattleRecords().GetBattleMissionRecord(level);
    for (size_t i = 0; i < stars.size(); ++i) request->MissionDatas.push_back({RowOf(level).missionList[i], stars[i]});
    return request;
}

// Only asks: GotRewardLevel is not changed here, so until the level is entered there, another full
// result is due as well.
bool IsRewardDue(const BattleConfirmModalOption& result) {
    return result.confirmModalType == ConfirmModalType::TowerResult &&
           std::ranges::count(BattleRecords().GotRewardLevel, result.hierarchy_id) == 0 &&
           std::ranges::all_of(result.missionData.missionMessages, &MissionMessage::clear);
}

TrophyAndCoinRewardModalOption RewardOf(int level) {
    TrophyAndCoinRewardModalOption reward{.showTrophy = false, .showGET = true};
    reward.SetRewardCount(RowOf(level).coinType, RowOf(level).medalNum);
    return reward;
}

}  // namespace TowerLevels

// The rules of the tower and the arena: what is open, what a level asks and offers, and its battle.
#pragma once

#include "game/battle/rules/battle_confirm_modal_option.h"
#include "game/battle/tables/battle_data.h"
#include "game/gacha/machines/trophy_and_coin_reward_modal.h"

namespace TowerLevels {

inline constexpr int LevelsInGroup = 10, GroupsOnTab = 5;
inline constexpr int ArenaGroup = 21, ArenaTab = 5;
inline constexpr auto MenuRecordEntry = "UserDataFile/BattleMenuRecord.data";

// In the order of the tables: from the top down.
std::vector<int> GroupsOfTab(int tab);
std::vector<int> LevelsOfGroup(int group);
int GroupOf(int level);
int TabOf(int group);

int ReachedGroup();  // that of the highest open level
bool IsTabOpen(int tab);
bool IsLevelOpen(int level);
bool IsMissionComplete(int group);  // all stars of its ten levels

// The group that the menu showed last. None, when the record can't be read or names no group that is open.
std::optional<int> LoadMenuRecord();
void SaveMenuRecord(int group);

std::string LevelNameOf(int level);
std::vector<int> MonsterSpritesOf(int level);

BattleConfirmModalOption ConfirmationOf(int level);
void SetMissionData(BattleConfirmModalOption& param, int level);
std::vector<std::pair<std::string, int>> GetSorttedItemList(std::vector<std::pair<std::string, int>> items);

std::shared_ptr<BattleData> BattleOf(int level, PartyMembers party);

// Whether this result pays the level's coins: the first one with all its stars.
bool IsRewardDue(const BattleConfirmModalOption& result);
TrophyAndCoinRewardModalOption RewardOf(int level);

}  // namespace TowerLevels

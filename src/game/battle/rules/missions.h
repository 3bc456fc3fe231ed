// How a battle of the menu is judged: a tower level by its three missions, an arena level by the damage dealt.
#pragma once

#include "game/battle/rules/battle_confirm_modal_option.h"
#include "game/battle/rules/battle_field.h"
#include "game/battle/tables/battle_mission_record.h"

inline constexpr int LastTowerLevel = 200, LastTowerGroup = 20;

std::string MissionText(const MissionTable::MissionList& mission);

// Counts what can only be counted at the end.
void CheckMission(BattleMissionRecord& record, const BattleField& field, int turnCounter);

bool CheckThisMissionIsClear(const MissionTable::MissionList& mission, const BattleMissionRecord& record);
// What was cleared before stays cleared.
std::vector<BattleMission> GetNewBattleMissionLog(std::vector<BattleMission> before, const BattleMissionRecord& record);

// These two pay and store, and give what the result shows. The first is for a level that was won, and opens the next.
BattleConfirmModalOption SettleTowerLevel(BattleData& request, const BattleMissionRecord& record);
BattleConfirmModalOption CalculateTougiMissionScore(int level, const BattleMissionRecord& record);

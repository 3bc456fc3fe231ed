// What `ShowLevel` shows: a level's missions or its ranking, before, during or after the battle.
#pragma once

#include <optional>

#include "game/battle/tables/mission_table.h"
#include "game/training/record/character_battle_data.h"

enum class ConfirmModalType { Tougi, Tower, TowerResult, TougiResult, CheckMission };  // Tougi: the arena

struct BattleConfirmModalOption {
    ConfirmModalType confirmModalType{};
    int hierarchy_id = 0;
    bool OKBtnCouldClick = false;
    std::string LevelName;
    LevelMissionData missionData;
    std::vector<TougiRecordData> tougiTeamRecord;      // the ranking before this battle
    std::optional<TougiRecordData> insertTougiRecord;  // this battle's

    // What the battle has brought, stored already and still to be shown.
    bool hasPaidCoins = false;
    int newPlace = -1;  // in the ranking, when it is among the best
};

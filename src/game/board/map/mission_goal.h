// Where a mission of the run is to be done.
#pragma once

#include <optional>
#include <string_view>

#include "content/sheets/data_manager.h"
#include "game/characters/stats/qav_ikusei_enums.h"

struct MissionGoal {
    QavIkuseiEnums::MissonType kind{};
    MapName map = MapName::MainMap;
    MasuType square{};  // none for the ruins, whose door has no kind of its own
};

// Of an id such as "ikusei_mission_boss2"; none for one that makes no sense.
std::optional<QavIkuseiEnums::MissonType> KindOfMission(std::string_view missionId);

// None when the mission has no place, or the id makes no sense.
std::optional<MissionGoal> GoalOfMission(std::string_view missionId);

// For played scripts on the board:
//
//     beat KIND    the boss or chest of that kind on this map is done with, as its square would have it
//     atlevel N    the trainee's level is N, and nothing else changes
//     square UID   logs its kind, and whether somebody stands there
#include "core/debug_command.h"
#include "debug/menu/conditions.h"
#include "engine/services/log.h"
#include "game/board/islands/map_data_loader.h"
#include "game/board/islands/masu_selecter.h"
#include "game/board/run/qav_game_master.h"
#include "game/training/record/qav_user_data.h"

namespace {

const RunCommand beat("beat", [](const std::string& name) {
    const MasuType kind = EnumValue<MasuType>(name).value();
    QAVGameMaster::Instance->LastUnlockBossMap.push_back(name);
    if (const auto island = IslandOpenedBy(kind)) MapDataLoader::Instance->DoNormalUnlockFog(*island);
    const auto squares = MasuSelecter::Instance->GetAllMasuList();
    for (const auto& square : squares) {
        if (square->GetMasuType() == kind) MapDataLoader::Instance->ChangeToLevelMasu(square, false);
    }
});

const DebugCommand atLevel("atlevel",
                           [](const std::string& level) { Trainee().Property.BaseProperty.m_Lv = std::stoi(level); });

const RunCommand square("square", [](const std::string& uId) {
    const auto found = MasuSelecter::Instance->GetMasuByuId(std::stoi(uId));
    const auto map = EnumName(MapDataLoader::Instance->CurrentMapName);
    Log::Info("{} {} is {}, a {}", map, uId, EnumName(found->GetMasuType()), found->ClassName());
    Log::Info("{} {} is {}", map, uId, found->NPCdata ? "taken" : "free");
});

}  // namespace

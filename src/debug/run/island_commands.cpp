// For played scripts on the board:
//
//     beat KIND    the boss or chest of that kind on this map is done with, as its square would have it
//     square UID   logs its kind, and who stands there
#include "core/debug_command.h"
#include "engine/services/log.h"
#include "game/board/islands/map_data_loader.h"
#include "game/board/islands/masu_selecter.h"
#include "game/board/run/qav_game_master.h"
#include "game/characters/stats/character_list.h"

namespace {

const DebugCommand beat("beat", [](const std::string& name) {
    const MasuType kind = EnumValue<MasuType>(name).value();
    QAVGameMaster::Instance->LastUnlockBossMap.push_back(name);
    if (const auto island = IslandOpenedBy(kind)) MapDataLoader::Instance->DoNormalUnlockFog(*island);
    const auto squares = MasuSelecter::Instance->GetAllMasuList();
    for (const auto& square : squares) {
        if (square->GetMasuType() == kind) MapDataLoader::Instance->ChangeToLevelMasu(square, false);
    }
});

const DebugCommand square("square", [](const std::string& uId) {
    const auto found = MasuSelecter::Instance->GetMasuByuId(std::stoi(uId));
    Log::Info("{} {} is {}, a {}, with {}", EnumName(MapDataLoader::Instance->CurrentMapName), uId,
              EnumName(found->GetMasuType()), found->ClassName(), found->NPCdata ? found->NPCdata->Name : "nobody");
});

}  // namespace

// For played scripts on the board:
//
//     beat KIND    the boss or chest of that kind on this map is done with, as its square would have it
//     atlevel N    the trainee's level is N, and nothing else changes
//     square UID   logs its kind, and whether somebody stands there
#include "debug/menu/script_arguments.h"
#include "engine/services/log.h"
#include "game/board/islands/map_data_loader.h"
#include "game/board/islands/masu_selecter.h"
#include "game/board/run/qav_game_master.h"
#include "game/characters/stats/masu_type.h"
#include "game/training/record/qav_user_data.h"

namespace {

const ScriptCommand beat("beat BattleBoss_10", HasRun, [](Arguments& words) {
    const MasuType kind = words.Named<MasuType>();
    QAVGameMaster::Instance->LastUnlockBossMap.emplace_back(EnumName(kind));
    if (const auto island = IslandOpenedBy(kind)) MapDataLoader::Instance->DoNormalUnlockFog(*island);
    const auto squares = MasuSelecter::Instance->GetAllMasuList();
    for (const auto& square : squares) {
        if (square->GetMasuType() == kind) MapDataLoader::Instance->ChangeToLevelMasu(square, false);
    }
});

const ScriptCommand atLevel("atlevel 50", HasTrainee,
                            [](Arguments& words) { Trainee().Property.BaseProperty.m_Lv = ReadLevel(words); });

const ScriptCommand square("square 5", HasRun, [](Arguments& words) {
    const Ref<Masu> found = ReadSquare(words);
    const auto map = EnumName(MapDataLoader::Instance->CurrentMapName);
    Log::Info("{} {} is {}, a {}", map, found->uId, EnumName(found->GetMasuType()), found->ClassName());
    Log::Info("{} {} is {}", map, found->uId, found->NPCdata ? "taken" : "free");
});

}  // namespace

// For played scripts, on the board between two turns: the pawn, the squares, and who stands on them.
//
//     die FACE [POWER]             the next throw
//     place UID                    the pawn stands on that square, and nothing else happens
//     stopon UID                   the pawn is put on that square and stops there
//     seek NAME                    drags the board a little towards such an object, when there is one and none can be
//                                  tapped
//
//     retile UID KIND              that square becomes one of another kind: "retile 5 CardShop_1"
//     fork UID                     the road below that square halts a walk, as one that forks does
//     beat KIND                    the boss or chest of that kind on this map is done with, as its square would have it
//     chest N [NAME…]              what the chest of RandomTreasure_N may hold, by the names of the sheet
//     npc [UID [N]] [challenges]   one person stands on the board, there, N steps away; without a square nobody
//
//     square UID                   logs its kind, and whether somebody stands there
//     whither TAG                  logs after the tag where the pawn is, with how many steps and turns
#include "debug/menu/script_arguments.h"
#include "debug/run/board_commands.h"
#include "engine/draw/camera.h"
#include "engine/draw/screen.h"
#include "game/board/islands/map_data_loader.h"
#include "game/board/islands/masu_selecter.h"
#include "game/board/moving/on_board.h"
#include "game/board/moving/qav_player.h"
#include "game/characters/stats/masu_type.h"
#include "game/training/items/treasure_chest_data_manager.h"
#include "play/gestures.h"
#include "play/onlooker.h"

namespace {

// ---- the pawn

const ScriptCommand die("die 6 2", HasRun, [](Arguments& words) {
    const int face = words.Number(1, 6), power = words.NumberOr(1, 1, 5);
    GameMaster().DebugDiceResult = face;
    GameMaster().DebugDicepower = power;
});

const ScriptCommand place("place 11", HasRun, [](Arguments& words) {
    ThePawn().SetToMasuPosition(ReadSquare(words), true);
    GameMaster().DoResetCameraPosition();
});

const ScriptCommand stopOn("stopon 11", HasRun, [](Arguments& words) { StopPawnOn(ReadSquare(words)); });

const DebugCommand seek("seek", [](const std::string& name) {
    const auto object = Onlooker::Find(name);
    if (!object || !HasRun() || GameMaster().AnyPopView()) return;
    try {
        Onlooker::PlaceOf(name);
    } catch (const NotYet&) {
        const Vector2 middle = Vector2(Screen::Width(), Screen::Height()) / 2.0f;
        const Vector2 away = middle - Vector2(Camera::Main()->WorldToScreen(object->WorldPosition()));
        if (glm::length(away) > middle.y / 2) Gestures::Drag(middle, glm::normalize(away) * middle.y / 2.0f);
    }
});

// ---- the squares

const ScriptCommand retile("retile 5 CardShop_1", HasRun, [](Arguments& words) {
    const Ref<Masu> square = ReadSquare(words);
    MasuSelecter::Instance->ReplaceMasu(square, words.Named<MasuType>(), false);
});

const ScriptCommand forks("fork 17", HasRun, [](Arguments& words) {
    const Ref<Masu> square = ReadSquare(words);
    Need(static_cast<bool>(square->downPath), "no road leads down from there");
    square->downPath->forceStop = true;
});

const ScriptCommand beat("beat BattleBoss_10", HasRun, [](Arguments& words) {
    const MasuType kind = words.Named<MasuType>();
    GameMaster().LastUnlockBossMap.emplace_back(EnumName(kind));
    if (const auto island = IslandOpenedBy(kind)) MapDataLoader::Instance->DoNormalUnlockFog(*island);
    const auto squares = MasuSelecter::Instance->GetAllMasuList();
    for (const auto& square : squares) {
        if (square->GetMasuType() == kind) MapDataLoader::Instance->ChangeToLevelMasu(square, false);
    }
});

const ScriptCommand chest("chest 1 O+1000", HasContent, [](Arguments& words) {
    auto& chests = TreasureChestDataManager::Instance->RandomTreasureChestMasuDataDictionary;
    const int number = words.Number();
    Need(chests.contains(number), fmt::format("there is no chest {}", number));
    chests.at(number).m_Treasures = words.Rest();
});

const ScriptCommand npc("npc 30 challenges", HasRun, [](Arguments& words) {
    const bool challenges = words.Have("challenges");
    const Ref<Masu> square = words.AreLeft() ? ReadSquare(words) : nullptr;
    const int steps = words.NumberOr(0, 0, 99);
    GameMaster().mapLoader->ChangeNPCMasu({});
    if (!square) return;
    GameMaster().mapLoader->CreateRandomNPC({{.currentMasu = square, .distanceToPlayer = steps}});
    ThePawn().debugChallenge = challenges;
});

// ---- for the log

const ScriptCommand square("square 5", HasRun, [](Arguments& words) {
    const Ref<Masu> found = ReadSquare(words);
    const auto map = EnumName(MapDataLoader::Instance->CurrentMapName);
    Log::Info("{} {} is {}, a {}", map, found->uId, EnumName(found->GetMasuType()), found->ClassName());
    Log::Info("{} {} is {}", map, found->uId, found->NPCdata ? "taken" : "free");
});

const ScriptCommand whither("whither now", HasRun, [](Arguments& words) {
    const std::string tag = words.Word();
    const Masu& square = *ThePawn().currentStopMasu;
    Log::Info("{}: {} island {} {}", tag, EnumName(GameMaster().mapLoader->CurrentMapName), square.islandID,
              EnumName(square.masuType));
    Log::Info("{}: square {}", tag, square.uId);
    Log::Info("{}: {} steps, {} turns", tag, GameMaster().canMoveAmount, GameMaster().RemainTurn());
    Log::Info("{}: {}, {} people about", tag, square.NPCdata ? "in company" : "alone",
              GameMaster().mapLoader->NowActiveNPCList.size());
});

}  // namespace

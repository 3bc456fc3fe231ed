/*
 * Carries the pawn to a square drawn or looked up by each card's own rule. The usual order is to
 * jump, to change the map if the goal lies on another one, and only then to choose the square,
 * because the choice depends on the map that is loaded. WarpTo ends nearly every path and also
 * takes a null square, so the searches may come back empty. A map change leaves the screen black
 * until the landing.
 */
#include "game/training/cards/warp_cards.h"

#include <algorithm>

#include "core/util/weighted_draw.h"
#include "game/battle/tables/mission_data_manager.h"
#include "game/board/islands/map_data_loader.h"
#include "game/board/islands/masu_selecter.h"
#include "game/board/map/board_graph.h"
#include "game/board/map/masu_kinds.h"
#include "game/board/map/mission_goal.h"
#include "game/board/moving/board_squares.h"
#include "game/board/moving/on_board.h"
#include "game/board/moving/qav_player.h"
#include "game/board/run/board_tutorials.h"
#include "game/characters/stats/masu_type.h"
#include "game/training/record/last_door.h"
#include "game/training/record/qav_user_data.h"
#include "ui/pages/browser.h"

namespace {

using QavIkuseiEnums::MainIslands;
using Squares = MasuSelecter::Squares;

// ---- squares

MasuSelecter& Board() { return *MasuSelecter::Instance; }

MapName CurrentMap() { return GameMaster().mapLoader->CurrentMapName; }

// Null for an empty list, which WarpTo turns into a card that comes to nothing.
Ref<Masu> AnyOf(const Squares& squares) { return squares.empty() ? nullptr : DrawEvenly(squares); }

Squares WithoutBosses(Squares squares) {
    std::erase_if(squares, [](const Ref<Masu>& square) { return IsBossKind(square->masuType); });
    return squares;
}

// Inside a building the squares are those of the building, so TakatobiCard, which doesn't change
// the map, stays indoors. On the main map only unlocked islands count.
Ref<Masu> AnyOpenSquare() {
    const bool isOutside = CurrentMap() == MapName::MainMap;
    return AnyOf(WithoutBosses(isOutside ? Board().GetUnlockIslandMasu() : Board().GetAllMasuList()));
}

// Only the iseki goal can be closed, as long as the last door is.
bool IsClosed(const MissionGoal& goal) {
    return goal.kind == QavIkuseiEnums::MissonType::iseki && !IsLastDoorOpen(Trainee(), GameMaster());
}

// Falls back in two ways: a closed goal gives a random open square, and a goal whose square isn't
// found gives the first Start_1.
Ref<Masu> Destination(const MissionGoal& goal) {
    if (IsClosed(goal)) return AnyOpenSquare();
    const Ref<Masu> square = SquareOf(goal);
    return square ? square : FirstSquareOf(MasuType::Start_1);
}

// ---- the way there

Routine Jump() {
    GameMaster().ExitCameraMoveMode();
    co_await ThePawn().DoCharacterJump();  // it takes the commands away
}

// The screen is black afterwards; the landing clears it.
Routine SwitchMap(MapName map, MasuType arrival, bool reSetNpc) {
    // Held in a local because the wait below captures it.
    const Ref<MapDataLoader> loader = GameMaster().mapLoader;
    if (loader->CurrentMapName == map) co_return;
    ScreenFade fade;
    co_await fade.Out(0.5f);
    // Stored before the switch starts, so that the new map can be entered from the right side.
    loader->PreviousEntranceType = arrival;
    loader->DoSwitchMap(map, false, reSetNpc, map == MapName::MainMap);
    co_await Until([] { return !Browser::ExistModal("LoadingModal"); });
    // Black again at once when the loading modal has gone, since the switch may still be running.
    // HandOver then leaves the black to the landing.
    fade.Out(0);
    co_await Until([loader] { return !loader->isSwitchMaping; });
    fade.HandOver();
}

// The entrance is worked out from the building's map before the switch replaces it. On the main
// map SwitchMap returns at once.
Routine LeaveBuilding(bool reSetNpc) { return SwitchMap(MapName::MainMap, EntranceOf(CurrentMap()), reSetNpc); }

}  // namespace

Routine WarpCard::WarpTo(Ref<Masu> target) {
    if (target) co_return co_await GameMaster().ProcessTeleportationCard(target, false, true);
    Log::Warning("The card finds no square to go to");
    // The pawn is in the air after the jump, so it is set down on its last square before the card
    // is given up.
    co_await GameMaster().CarryPawnTo(ThePawn().currentStopMasu);
    co_await ComeToNothing();
}

Routine TakatobiCard::CardAction() {
    co_await Jump();
    co_await WarpTo(AnyOpenSquare());
}

Routine ShimaDensouCard::CardAction() {
    const auto island = static_cast<MainIslands>(Parameter());
    // Checked before the jump, so with a closed island the pawn never leaves the ground.
    if (!GameMaster().IsIslandOpen(Parameter())) {
        Log::Warning("移動したい島はまだ開放されていなせ");
        co_return;
    }
    GameMaster().ExitCameraMoveMode();
    HideOperations();
    co_await Seconds(0.75f);
    co_await Jump();
    co_await LeaveBuilding(false);
    // Gathered after leaving the building, when the main map's squares are there. Bosses are taken
    // out for SHIMA_1 alone; the other islands keep their whole list.
    const Squares squares = Board().GetIslandMasus(island);
    co_await WarpTo(AnyOf(island == MainIslands::SHIMA_1 ? WithoutBosses(squares) : squares));
}

Routine SyoopueidouCard::CardAction() {
    co_await Jump();
    co_await LeaveBuilding(true);
    // The first shop whose island is that of the pawn's stop square, read after the building has
    // been left. Without a match the result is null and the card comes to nothing.
    co_await WarpTo(FirstSquareWhere([](const Masu& square) {
        const bool isOnThisIsland = square.islandID == ThePawn().currentStopMasu->islandID;
        return isOnThisIsland && square.CompareMasuTypeByString("EquipmentShop");
    }));
}

Routine HatasichoCard::CardAction() {
    co_await ThePawn().DoCharacterJump();
    co_await LeaveBuilding(true);
    co_await WarpTo(FindChallengeSquare());
}

Routine MokudekichiCard::CardAction() {
    // No current mission and a mission without a goal differ: the first makes this a jump to a
    // random open square, the second ends the card before the pawn jumps.
    const auto* mission = MissionDataManager::Instance->GetProgressMissionData(Trainee().MissionProgress);
    if (!mission) {
        co_await Jump();
        co_return co_await WarpTo(AnyOpenSquare());
    }
    const auto goal = GoalOfMission(mission->MissionID);
    if (!goal) co_return co_await ComeToNothing();

    co_await Jump();
    co_await SwitchMap(goal->map, MasuType::Start_1, true);
    // Tested again inside Destination, which then picks a random square. The fade hides the pawn's
    // leaving for somewhere other than the goal.
    if (IsClosed(*goal)) {
        ScreenFade fade;
        co_await fade.Out(0.75f);
        fade.HandOver();  // the landing clears it
    }
    const Ref<Masu> target = Destination(*goal);
    // The dungeon tutorial moves the pawn itself and so replaces WarpTo. A null target is left to
    // WarpTo, which can deal with it.
    if (target && goal->map != MapName::MainMap && BoardTutorials::NeedPlayEnterDungeonTutorial(goal->map)) {
        co_return co_await BoardTutorials::MoveCharacterThenShowDungeonTutorial(goal->map, target);
    }
    co_await WarpTo(target);
}

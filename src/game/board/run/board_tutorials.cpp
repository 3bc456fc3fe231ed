/*
 * Takes the camera from square to square, explains each in a modal, and returns to the pawn. The
 * first visit, the first building and the first boss have a marker each in the saved texts; the
 * NeedPlay functions read it, and the routines write it as their last step, so one that is broken
 * off stays due. The routines do not look at the marker themselves: the caller has to ask first. A
 * Lesson keeps the board occupied and owns the mark on the squares, and ShowTask borrows it
 * without leaving a marker.
 */
#include "game/board/run/board_tutorials.h"

#include "content/cache/pool_behaviour.h"
#include "engine/animation/tween.h"
#include "game/battle/tables/mission_data_manager.h"
#include "game/board/cameras/main_game_camera_state_machine.h"
#include "game/board/islands/map_data_loader.h"
#include "game/board/islands/masu_selecter.h"
#include "game/board/map/board_graph.h"
#include "game/board/map/masu_kinds.h"
#include "game/board/map/mission_goal.h"
#include "game/board/moving/board_squares.h"
#include "game/board/moving/character_move_direction_hint.h"
#include "game/board/moving/qav_player.h"
#include "game/board/moving/stop_sequence.h"
#include "game/board/run/qav_game_master.h"
#include "game/board/run/talent_plan_game.h"
#include "game/characters/stats/masu_type.h"
#include "game/training/record/qav_user_data.h"
#include "save/simple_save_text_file.h"
#include "ui/dialogs/in_game_message_modals.h"
#include "ui/dialogs/notices.h"
#include "ui/motion/simple_platform_sub_ui_controller.h"
#include "ui/pages/browser.h"
#include "ui/texts/phrase.h"

namespace BoardTutorials {

namespace {

constexpr auto FirstVoyage = "FirstTimeIkusei.dat";
constexpr auto FirstBuilding = "FirstTimeEnterDungeon.dat";
constexpr auto FirstBoss = "FirstTimeKillDungeonBoss.dat";

// The squares of the main map that the first tutorial shows.
constexpr int GrivvelSquare = 25, EntranceSquare = 40, ShopSquare = 38;

// Anything but "1" counts as not seen yet, a text that was never written included. In the bug
// world no tutorial is due.
bool IsDue(const char* marker) { return SimpleSaveTextFile::ReadTextFromMemory(marker) != "1" && !InBugWorld(); }
void MarkAsSeen(const char* marker) { SimpleSaveTextFile::StockTextInMemory(marker, "1"); }

// While it lives, the board belongs to the tutorial.
class Lesson {
public:
    Lesson() { QAVGameMaster::Instance->mainGameCameraStateMachine->SetNormalCameraDampTime(20); }
    Lesson(const Lesson&) = delete;
    // The body runs before the members go, so the mark is removed while the board still belongs to
    // the tutorial.
    ~Lesson() { Destroy(hint); }

    // Marks a square, and tells where it is.
    Vector3 PointAt(const Masu& square) {
        // One mark serves the whole lesson. It is made at the first call and afterwards only
        // moved.
        if (!hint) hint = &CharacterMoveDirectionHint::Instance->MoveableHintObject->LoadOrCreate();
        hint->SetWorldPosition(square.GetPosition());
        return square.GetPosition();
    }
    // This lifts the child and not the mark itself, so the height stays when PointAt moves the
    // mark on, and a second call adds to the first.
    void RaiseMark(float by) { hint->Children().at(0)->Position.y += by; }  // clear of who stands there
    Vector3 PointAt(int uId) { return PointAt(*MasuSelecter::Instance->GetMasuByuId(uId)); }

private:
    const Acting isShowingTutorial{Act::isShowingTutorial};
    Ref<Object> hint;
};

Promise<> IkuseiTutorialCameraMoving(Vector3 goal, float seconds) {
    // The camera follows this target, so moving the target moves the view. The promise is
    // fulfilled when the tween has ended.
    const auto target = QAVGameMaster::Instance->CameraFollowAndAimTarget;
    return Tween::WorldPosition(target, goal, seconds).Ease(Ease::InOutSine).Ended();
}

Promise<> CameraToPawn(float seconds) {
    // The pawn's place is read once, at the call. It should not walk while the camera is on its
    // way.
    return IkuseiTutorialCameraMoving(QAVGameMaster::Instance->Player->GetPosition(), seconds);
}

using Keys = std::vector<std::string>;

// The arguments are taken by value because the routine goes on after its callers below have
// returned; references to their locals would not last until the modal closes.
Routine Tell(std::string modal, std::shared_ptr<InGameMessageModalOption> option, Keys keys) {
    option->MessageList.emplace();
    for (const auto& key : keys) option->MessageList->push_back(Phrase(key));
    co_await Browser::ShowModal(modal, option);
}

Routine TextTutorialProcess(Keys keys) {
    return Tell("InGameMessageModal", std::make_shared<InGameMessageModalOption>(), std::move(keys));
}

Routine ImgTutorialProcess(Keys keys, std::string spriteName) {
    const auto option = std::make_shared<InGameImageMessageModalOption>();
    option->SpriteName = std::move(spriteName);
    // The option is shared under its base type, so Tell fills in the messages while the modal
    // still gets the sprite's name.
    return Tell("InGameImageMessageModal", option, std::move(keys));
}

struct Waypoint {
    Ref<Masu> square;
    const char* words;
};

// The task's own square, or the door that has to be passed first.
Waypoint NextTowards(const MissionGoal& goal) {
    // A task in the Factory shows the three cases. From inside the Cottage the way leads to a door
    // out, from the main map to the Factory's entrance, and within the Factory to the task's
    // square. Each call gives only the next stage, so the player asks again after passing a door.
    const MapName here = MapDataLoader::Instance->CurrentMapName;
    if (here == goal.map) return {SquareOf(goal), "run_task_here"};
    if (here != MapName::MainMap) {
        const auto leadsOut = [](const Masu& square) { return IsEntranceKind(square.masuType); };
        return {FirstSquareWhere(leadsOut), "run_task_outside"};
    }
    return {FirstSquareOf(EntranceOf(goal.map)), "run_task_inside"};
}

// The two groups stay away until DayFadeIn is called, so a routine that clears the view has to end
// with that call.
void ClearTheView() {
    for (const char* group : {"Days", "Status"}) TalentPlanGame::Instance->SPSC->TopLevelDoPlay(group, "fl_stop");
}

}  // namespace

bool NeedPlayEnterIkuseiTutorial() { return IsDue(FirstVoyage); }

Routine EnterIkuseiTutorial() {
    // Left here, the routine writes no marker, and the tutorial stays due for a run that is really
    // new.
    if (!QAVGameMaster::Instance->isNewIkusei) co_return;
    Lesson lesson;
    // The mark is set while the argument is worked out, so it already stands on the square when
    // the camera sets out.
    co_await IkuseiTutorialCameraMoving(lesson.PointAt(GrivvelSquare), 2);
    co_await TextTutorialProcess({"first_play_1_1", "first_play_1_2", "first_play_1_3"});
    co_await IkuseiTutorialCameraMoving(lesson.PointAt(EntranceSquare), 2);
    co_await TextTutorialProcess({"first_play_1_4"});
    co_await IkuseiTutorialCameraMoving(lesson.PointAt(ShopSquare), 2);
    // The player gets a moment to see the shop's square before the picture opens.
    co_await Seconds(1.5f);
    co_await ImgTutorialProcess({"first_play_1_5", "first_play_1_6"}, "ShopTutorial");
    co_await CameraToPawn(2);
    QAVGameMaster::Instance->isNewIkusei = false;
    MarkAsSeen(FirstVoyage);
}

bool NeedPlayEnterDungeonTutorial(MapName targetMap) {
    // The Cottage alone has this tutorial, and it needs a boss square to point at.
    return targetMap == MapName::Cottage && IsDue(FirstBuilding) && FirstSquareOf(MasuType::BattleBoss_1);
}

Routine EnterDungeonTutorial(MapName targetMap) {
    const auto boss = FirstSquareOf(MasuType::BattleBoss_1);
    if (targetMap != MapName::Cottage || !boss) co_return;
    // The lesson begins after the ways out above, so nothing is held when there is nothing to
    // show.
    Lesson lesson;
    const Vector3 place = lesson.PointAt(*boss);
    // If the pawn stands on the boss square itself, the mark would stick in it.
    if (QAVGameMaster::Instance->Player->currentStopMasu == boss) lesson.RaiseMark(0.85f);
    ClearTheView();
    co_await Seconds(1);
    co_await IkuseiTutorialCameraMoving(place, 1);
    co_await TextTutorialProcess({"first_play_2_1", "first_play_2_2"});
    co_await CameraToPawn(1);
    co_await TextTutorialProcess({"first_play_2_3"});
    TalentPlanGame::Instance->DayFadeIn();
    MarkAsSeen(FirstBuilding);
}

// The order matters: the pawn is carried first, so that the camera returns to its new place after
// the lesson. The landing is announced and the stop carried out only when the lesson has ended and
// given the board back.
Routine MoveCharacterThenShowDungeonTutorial(MapName targetMap, Ref<Masu> targetSquare) {
    const auto master = QAVGameMaster::Instance;
    co_await master->CarryPawnTo(targetSquare);
    co_await EnterDungeonTutorial(targetMap);
    co_await master->AnnounceLanding(targetSquare);
    co_await StopSequence::DoStopMove(master->Player);
}

bool NeedPlayKillBossTutorial() { return IsDue(FirstBoss); }

Routine KillBossTutorial() {
    // The wait comes before the lesson, so the board is not claimed while other windows are still
    // open.
    co_await Until([] { return !QAVGameMaster::Instance->AnyPopView(); });
    Lesson lesson;
    ClearTheView();
    co_await ImgTutorialProcess({"first_play_3_1", "first_play_3_2", "first_play_3_3"}, "GrivvelTutorial");
    // Without a chest the ride of the camera is left out, but the tutorial still counts as seen.
    if (const auto chest = FirstSquareOf(MasuType::Treasure_1)) {
        co_await IkuseiTutorialCameraMoving(lesson.PointAt(*chest), 1);
        co_await TextTutorialProcess({"first_play_3_4", "first_play_3_5"});
        co_await CameraToPawn(1);
    }
    TalentPlanGame::Instance->DayFadeIn();
    MarkAsSeen(FirstBoss);
}

Routine ShowTask() {
    // An empty name means that there is no task left. This has to be tested first, since the
    // mission's data is used below without a further test.
    if (Trainee().GetIkuseiMissionName().empty()) {
        co_return co_await Notice(Phrase("run_task_done"), {.yesNoWindowType = YesNoWindowType::Rectangle});
    }
    const auto goal = GoalOfMission(Trainee().GetNowMissionData()->MissionID);
    // There is a mission, but none of its goals is a square, so there is no way to show.
    if (!goal) {
        co_return co_await Notice(Phrase("run_task_last_evening"), {.yesNoWindowType = YesNoWindowType::Rectangle});
    }
    const Waypoint next = NextTowards(*goal);
    // If the square is not found, the routine ends without a word. Neither the sleep mode nor the
    // lesson has begun by then, so nothing has to be undone.
    if (!next.square) co_return;
    TalentPlanGame::Instance->SleepMode();
    Lesson lesson;
    co_await IkuseiTutorialCameraMoving(lesson.PointAt(*next.square), 1);
    co_await Notice(Phrase(next.words), {.yesNoWindowType = YesNoWindowType::Rectangle});
    co_await CameraToPawn(1);
}

void MarkAllAsSeen() {
    for (const char* marker : {FirstVoyage, FirstBuilding, FirstBoss}) MarkAsSeen(marker);
}

}  // namespace BoardTutorials

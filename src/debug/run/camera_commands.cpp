// Pages about the board's cameras: their modes, and how they scroll.
#include "content/sheets/game_main_parameter.h"
#include "core/debug_command.h"
#include "debug/menu/conditions.h"
#include "debug/menu/debug_menu.h"
#include "game/board/cameras/main_game_camera_state_machine.h"
#include "game/board/moving/on_board.h"

namespace {

// Also called after each change, so the log shows the resulting values and not just the step.
void TellScrolling() {
    const auto& now = GameMainParameter::Instance;
    DebugLog::Put("Touch Scroll Speed:{}", now.GameCameraScrollSpeed);
    DebugLog::Put("GamePad Scroll Speed:{}", now.GameCameraGamePadScrollSpeed);
    DebugLog::Put("Scroll Dump Duration:{}", now.GameCameraScrollDumpDuration);
}

// The pointer to member lets one function serve all three settings. Presses add up on the live
// parameter: a pad speed of 0.4 becomes 0.9 after \"+5\" and 0.8 after a further \"-1\", since the
// pad's labels count in tenths while the touch labels are the real amounts.
DebugMenu::Choice Change(const char* label, float GameMainParameter::*value, float by) {
    return {label, [value, by] {
                GameMainParameter::Instance.*value += by;
                TellScrolling();
            }};
}

void TuneScrolling() {
    constexpr auto touch = &GameMainParameter::GameCameraScrollSpeed;
    constexpr auto pad = &GameMainParameter::GameCameraGamePadScrollSpeed;  // usually 0.4: it moves by tenths
    constexpr auto glide = &GameMainParameter::GameCameraScrollDumpDuration;
    DebugMenu::OpenTestPage({
        {"現在の設定", TellScrolling},
        Change("カメラスクロール速度(Touch)+1", touch, 1),
        Change("カメラスクロール速度(Touch)+5", touch, 5),
        Change("カメラスクロール速度(Touch)-1", touch, -1),
        Change("カメラスクロール速度(Touch)-5", touch, -5),
        Change("カメラスクロール速度(GamePad)+1", pad, 0.1f),
        Change("カメラスクロール速度(GamePad)+5", pad, 0.5f),
        Change("カメラスクロール速度(GamePad)-1", pad, -0.1f),
        Change("カメラスクロール速度(GamePad)-5", pad, -0.5f),
        Change("スクロールした後勢いの続ける時間(Touch)+0.1", glide, 0.1f),
        Change("スクロールした後勢いの続ける時間(Touch)+0.5", glide, 0.5f),
        Change("スクロールした後勢いの続ける時間(Touch)-0.1", glide, -0.1f),
        Change("スクロールした後勢いの続ける時間(Touch)-0.5", glide, -0.5f),
    });
}

// The cameras are looked up at the press, so the page can be built while there is no run.
DebugMenu::Choice ModeChoice(const char* label, CameraMode mode) {
    return {label, [mode] { BoardCameras().ChangeCameraMode(mode); }};
}

// Going to normal first makes sure there is a switch even if the map was already being explored.
// The order also decides where it ends: in the exploring state.
void LookAnew() {  // a mode shows at the next switch
    BoardCameras().ChangeToNormalState();
    BoardCameras().ChangeToExploreMapState();
}

void ScCamera() {
    std::vector<DebugMenu::Choice> choices = {
        {"カメラ移動_Lock", [] { GameMaster().LockCameraMove(); }},
        {"カメラ移動_Unlock", [] { GameMaster().UnlockCameraMove(); }},
        ModeChoice("通常", CameraMode::OutsideMode),
        ModeChoice("ダンジョン01", CameraMode::InsideMode_01),
        ModeChoice("ダンジョン02", CameraMode::InsideMode_02),
        ModeChoice("ダンジョン03", CameraMode::InsideMode_03),
    };
    // LookAnew sits inside the condition, because it needs the run's cameras too. The scroll
    // choice is added afterwards and so stays usable without a run, as it changes only parameters.
    choices = DebugMenu::EachIf(HasRun, DebugMenu::EachThen(LookAnew, std::move(choices)));
    choices.push_back({"カスタスクロール調整", [] {
                           TuneScrolling();
                           // This refresh happens once, as the scroll page opens; the changes made
                           // on that page do not repeat it.
                           if (QAVGameMaster::Instance) LookAnew();
                       }});
    DebugMenu::OpenTestPage(std::move(choices));
}

const DebugCommand commands[] = {{"ScCamera", ScCamera}, {"changeCameraScrollSetting", TuneScrolling}};

}  // namespace

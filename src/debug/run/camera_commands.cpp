// Pages that tune the board's camera while the game runs.
#include "content/sheets/game_main_parameter.h"
#include "core/debug_command.h"
#include "core/debug_log.h"
#include "debug/menu/debug_menu.h"

namespace {

void TellScrolling() {
    const auto& now = GameMainParameter::Instance;
    DebugLog::Put("Touch Scroll Speed:{}", now.GameCameraScrollSpeed);
    DebugLog::Put("GamePad Scroll Speed:{}", now.GameCameraGamePadScrollSpeed);
    DebugLog::Put("Scroll Dump Duration:{}", now.GameCameraScrollDumpDuration);
}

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

const DebugCommand scrolling("changeCameraScrollSetting", TuneScrolling);

}  // namespace

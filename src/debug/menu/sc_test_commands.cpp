// The hub from which most debug commands hang.
#include "core/debug_command.h"
#include "core/debug_log.h"
#include "core/game_setting.h"
#include "debug/menu/debug_menu.h"
#include "debug/menu/frame_rate_counter.h"
#include "engine/input/input.h"
#include "save/simple_save_text_file.h"

namespace {

constexpr auto Page = DebugMenu::PageChoice;

void ShowFrameRate(bool show) {
    // Without a counter in the scene both FPS choices do nothing. Activating it runs its OnEnable,
    // which begins a new count.
    if (FrameRateCounter::Instance) FrameRateCounter::Instance->GetObject().SetActive(show);
}

void TellGamepads() {
    for (const std::string& name : Input::GamepadNames()) Log::Info("game pad : {}", name);
}

void TellPlatform() {
    DebugLog::Put("{} : {}", EnumName(GameSetting::CurrentPlatformCache),
                  GameSetting::IsTouchMode() ? "タッチ版" : "パッド版");
}

void OpenHub() {
    // A Page entry finds its command by name when it is chosen, so a misspelt name shows up only
    // then, as an error in the log. The tour skips "Create Masu Data" and "Conver Masu Calculate
    // Data To Simple Data" by these exact labels, since they write into the shipped content.
    // Whoever changes a label here has to change it in the tour's list too.
    std::vector<DebugMenu::Choice> choices = {
        Page("データ管理", "ScGameDataClear"),
        Page("Script Test", "ScriptTest"),
        Page("Script Setting", "ScriptSetting"),
        Page("Voice Test", "EventVoiceTest"),
        Page("Bug世界", "BugWorld"),
        Page("育成", "ScIkuseiData"),
        Page("バトル関連", "ScBattleData"),
        Page("購買部関連", "ScVending"),
        Page("イベントギャラリー", "EventGallery"),
        Page("ミレルフラワー", "ScMirelFollower"),
        Page("育成バトル", "ScIkuseiBattle"),
        {"FPS ON", [] { ShowFrameRate(true); }},
        {"FPS OFF", [] { ShowFrameRate(false); }},
        {"Show File Save Load Count", SimpleSaveTextFile::ShowPathSaveLoadCount},
        {"Reset File Save Load Count", SimpleSaveTextFile::ResetLoadAndSaveCount},
        Page("Create Masu Data", "CreateMasuData"),
        Page("Load Masu Calculate Data", "LoadMasuData"),
        Page("Conver Masu Calculate Data To Simple Data", "ConvertMasuData"),
        {"Show Game Pad Name", TellGamepads},
        Page("カーテン", "Curtain"),
        {"操作ヴァージョン", TellPlatform},
        Page("TQY Rainbow Test", "TmpTest"),
        Page("すべてのツール", "DebugMenuInfo"),
    };
    DebugMenu::OpenTestPage(std::move(choices));
}

// Two names lead to the same hub. ScData does nothing when run, but as it is registered, a menu
// item that names it isn't marked as lacking a command.
const DebugCommand commands[] = {{"ScTest", OpenHub}, {"ScOther", OpenHub}, {"ScData", [] {}}};

}  // namespace

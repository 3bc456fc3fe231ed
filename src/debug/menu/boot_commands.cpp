// The first page of the debug menu, and what stands on it.
#include <filesystem>

#include "content/master/master_data.h"
#include "content/master/records.h"
#include "core/debug_command.h"
#include "core/game_setting.h"
#include "core/util/promise_ex.h"
#include "debug/menu/conditions.h"
#include "debug/menu/debug_menu.h"
#include "debug/menu/initialize_debug_view.h"
#include "debug/tools/overlays.h"
#include "engine/input/application.h"
#include "engine/objects/scene.h"
#include "engine/objects/world.h"
#include "engine/services/paths.h"

namespace {

void OpenBootMenu() {
    const auto root = std::make_shared<DebugMenu::Item>();
    root->Children = {{"SCテスト", "ScTest"},
                      {"デバッグメニューの無効化", "DisableDebugMenu"},
                      {"仮想コントローラを表示", "ShowVirtualPad"},
                      {"初期化して起動", "StartWithInitialize"},
                      {"TDテスト", "TdTest"}};
    DebugMenu::Open(root, true);
}

void ShowPadAfterStart() {
    PromiseEx::WaitUntil(IsContentLoaded).Then(nullptr, [] {
        if (!DebugVirtualPad::Instance) DebugVirtualPad::Toggle();
    });
}

// The start runs this as soon as it knows the settings, and again when the developer has changed them.
void ShowTools() {
    if (DebugMenu::HasInstance()) {
        static Ref<DebugMenu> opened;
        if (std::exchange(opened, DebugMenu::Instance) != DebugMenu::Instance) OpenBootMenu();
        DebugMenu::Instance->Show(GameSetting::DebugMenuEnabled);
        if (GameSetting::RomType == 2) DebugMenu::Instance->ShowButton->SetActive(false);
        if (GameSetting::DebugMenuEnabled && DebugVirtualPad::ShownAtStart) ShowPadAfterStart();
    }
    for (const auto& view : World::FindAll<InitializeDebugView>(true)) view->Redraw();
}

void Disable() {
    GameSetting::DebugMenuEnabled = false;
    DebugMenu::Instance->Show(false);
}

void DeleteAndQuit(const std::filesystem::path& folder) {
    if (!Able(Paths::IsOurs(), folder.string() + " is not deleted: this game did not make it")) return;
    Application::Quit();                  // first, as it stores
    std::filesystem::remove_all(folder);  // of a link, only the link
}

void StartWithInitialize() {
    DebugMenu::OpenTree("初期化して起動", {{"初期化して起動再確認", [] { DeleteAndQuit(Paths::Persistent()); }}});
}

void OpenRecordMenu() {
    const auto& records = Game::G::Records<Master::DebugMenuInfo>();
    const auto root = std::make_shared<DebugMenu::Item>(DebugMenu::makeDebugMenuTree(records));
    root->Name = "すべてのツール";  // without one it would share the history of the first page
    DebugMenu::Open(root, true);
}

// It lies over the game, which goes on when it is closed.
void SetUpController() {
    if (DebugMenu::HasInstance()) DebugMenu::Instance->Hide();
    if (!Scenes::IsLoaded("HidControllerSetting")) Scenes::Load("HidControllerSetting", LoadMode::Added);
}

const DebugCommand commands[] = {
    {"DebugTools", ShowTools},
    {"Back", OpenBootMenu},
    {"DisableDebugMenu", Disable},
    {"ShowVirtualPad", [] { DebugLog::Put("the pad is switched on in SCテスト, すべてのツール, Overlays"); }},
    {"StartWithInitialize", StartWithInitialize},
    {"DataClear", [] { DeleteAndQuit(Paths::Cache()); }},
    {"DebugMenuInfo", OnlyIf(HasContent, OpenRecordMenu)},
    {"SetupController", SetUpController},
};

}  // namespace

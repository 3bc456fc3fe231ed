/*
 * Lays one test scene at a time over the running game and hands control back when it goes. Open
 * unloads the previous scene before it loads the next, and the static name tells which one is
 * open. The component in the scene locks the game's pad and takes the selection on waking, and
 * undoes both when destroyed.
 */
#include "debug/scenes/test_scene.h"

#include "core/debug_command.h"
#include "core/util/text.h"
#include "debug/menu/conditions.h"
#include "debug/menu/debug_menu.h"
#include "engine/draw/text.h"
#include "engine/objects/optional.h"
#include "engine/objects/scene.h"
#include "engine/ui/event_system.h"
#include "input/simple_game_pad_catcher.h"

DESCRIBE(TestScene) {
    c.Base<Component>();
    c.Field("Said", &TestScene::Said);
    Optional(c, "FirstSelected", &TestScene::FirstSelected);
    c.Operation("Close", &TestScene::Close);
}

namespace {

// Lock and release must use the same name.
constexpr const char* lockOwner = "test scene";

const std::string& MenusLog() { return DebugMenu::Instance->TMPLog->Content; }

const DebugCommand commands[] = {
    {"TestController", [] { TestScene::Open("TestHidController"); }},
    {"TestScenes", [] { TestScene::Open("Examples"); }},
    {"CloseTestScene",
     OnlyIf([] { return Able(TestScene::IsOpen(), "no test scene is open"); }, TestScene::CloseOpenOne)},
    {"scene", DebugCommand::Action(TestScene::Open)},
};

}  // namespace

void TestScene::Open(const std::string& scene) {
    // A loaded scene that was not opened here belongs to the game and is refused. The one already
    // open passes, and is unloaded and loaded afresh.
    if (!Able(scene == opened || !Scenes::IsLoaded(scene), scene + " is a scene of the running game")) return;
    DebugMenu::Instance->Hide();
    CloseOpenOne();
    opened = scene;
    Scenes::Load(scene, LoadMode::Added).Catch(nullptr, [scene](std::exception_ptr error) {
        // The failure may arrive after another scene was opened, whose name must then stay.
        if (opened == scene) opened.clear();
        DebugLog::Put("{}", MessageOf(error));
    });
}

void TestScene::CloseOpenOne() {
    // The name is emptied before Unload is called, so IsOpen is already false while it runs.
    if (IsOpen()) Scenes::Unload(std::exchange(opened, ""));
}

void TestScene::OnWake() {
    saidBefore = MenusLog().size();
    SimpleGamePadCatcher::LOCK_GAMEPAD_INPUT.Set(lockOwner, true);
    selectedInGame = EventSystem::Instance->Selected();
    EventSystem::Instance->Select(FirstSelected);
}

void TestScene::OnFrame() {
    // If the mark was 500 and the log now holds 20 characters, the mark drops to 20; substr would
    // throw at 500.
    saidBefore = std::min(saidBefore, MenusLog().size());  // somebody may have cleared it
    if (Said) Said->SetText(std::string(Trim(std::string_view(MenusLog()).substr(saidBefore))));
}

void TestScene::OnDestroy() {
    SimpleGamePadCatcher::LOCK_GAMEPAD_INPUT.Set(lockOwner, false);
    if (EventSystem::Instance && selectedInGame) EventSystem::Instance->Select(selectedInGame);
}

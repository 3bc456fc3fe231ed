// Two pages that push the furniture of the screen about by hand: the curtains, and the rainbow over the board.
#include "core/debug_command.h"
#include "core/util/singleton.h"
#include "debug/menu/conditions.h"
#include "debug/menu/debug_menu.h"
#include "debug/tools/overlays.h"
#include "engine/objects/type.h"
#include "ui/pages/app_browser.h"
#include "ui/pages/curtains.h"
#include "ui/pages/simple_guide_controller.h"

// Holds the rainbow and the place it started from. The commands below reach it through Instance,
// and moves and resets both end in MoveTo, so either one logs the new place.
class TQYRainbow : public TovixSingleton<TQYRainbow> {
public:
    // Has to be set before OnStart, which already reads its position; the other methods
    // dereference it as well.
    Ref<Object> RainbowObj;

    void SetRainbowActive(bool active) { RainbowObj->SetActive(active); }
    // Adds an offset in world space to the present place, whatever its direction: {0, 0, 5} raises
    // z by 5, and a second call raises it by 5 again.
    void MoveRainbow(Vector3 forward) { MoveTo(RainbowObj->WorldPosition() + forward); }
    void ResetRainbowOriPosition() { MoveTo(oriPosition); }

    // Remembered once, before the page's buttons move anything, so a reset undoes any number of
    // moves.
    void OnStart() override { oriPosition = RainbowObj->WorldPosition(); }

private:
    void MoveTo(Vector3 place) {
        RainbowObj->SetWorldPosition(place);
        Log::Info("rainbow Position : ({:.2f}, {:.2f}, {:.2f})", place.x, place.y, place.z);
    }

    Vector3 oriPosition{0};
};

DESCRIBE(TQYRainbow) {
    c.Base<Component>();
    c.Field("RainbowObj", &TQYRainbow::RainbowObj);
}

namespace {

// ---- the rainbow

bool HasRainbow() { return Able(TQYRainbow::Instance, "TQY Rainbow not Exist"); }

// Switches the rainbow on and then logs two states that can differ: the one within the hierarchy,
// and the object's own flag.
void ShowRainbow() {
    TQYRainbow::Instance->SetRainbowActive(true);
    const Object& rainbow = *TQYRainbow::Instance->RainbowObj;
    Log::Info("TQY Rainbow active in Hierarchy : {0}", rainbow.IsActive() ? "True" : "False");
    Log::Info("TQY Rainbow active  : {0}", rainbow.ActiveSelf() ? "True" : "False");
}

// The direction is a unit vector and is scaled when the choice is made: "up" is {0, 1, 0} and
// moves the rainbow by {0, 5, 0}. Instance is looked up at that moment too, not when the page is
// built.
DebugMenu::Choice MoveRainbow(const std::string& whither, Vector3 direction) {
    constexpr float step = 5;
    return {"Move Rainbow " + whither, [direction] { TQYRainbow::Instance->MoveRainbow(direction * step); }};
}

void TmpTest() {
    std::vector<DebugMenu::Choice> choices = {
        {"Show RainBow", ShowRainbow},
        {"Close RainBow", [] { TQYRainbow::Instance->SetRainbowActive(false); }},
        MoveRainbow("forward", {0, 0, 1}),
        MoveRainbow("back", {0, 0, -1}),
        MoveRainbow("right", {1, 0, 0}),
        MoveRainbow("left", {-1, 0, 0}),
        MoveRainbow("up", {0, 1, 0}),
        MoveRainbow("down", {0, -1, 0}),
        {"Reset Rainbow position", [] { TQYRainbow::Instance->ResetRainbowOriPosition(); }},
    };
    // HasRainbow guards each choice, which is why the actions above use Instance without a test of
    // their own.
    DebugMenu::OpenTestPage(DebugMenu::EachIf(HasRainbow, std::move(choices)));
}

// ---- curtains, pages and the strip of buttons

void ShowPages(bool shown) {
    // Only one of the two calls is made; the menu is hidden in either case.
    shown ? Browser::ShowPageRoot() : Browser::HidePageRoot();
    DebugMenu::Instance->Hide();
}

// The last two choices drive the counter in overlays.cpp. Closing it only lowers a flag, so the
// number can stay for up to a second.
void Curtain() {
    std::vector<DebugMenu::Choice> choices = {
        {"カーテン右に移動", [] { AppBrowser::Instance->CurtainManager->DebugMoveRight(); }},
        {"カーテン左に移動", [] { AppBrowser::Instance->CurtainManager->DebugMoveLeft(); }},
        {"カーテンView Size Data", [] { CurtainView::Instance->ShowSizeData(); }},
        {"Browser View Size Data", [] { CurtainView::Instance->ShowBrowserSizeData(); }},
        {"Set Root visible", [] { ShowPages(true); }},
        {"Set Root invisible", [] { ShowPages(false); }},
        {"Set ShortCut visible", [] { SimpleGuideController::ShowGuide(); }},
        {"Set ShortCut invisible", [] { SimpleGuideController::HideGuide(); }},
        {"Show Debug Text", [] { DebugText::Instance->StartShowing(); }},
        {"Close Debug Text", [] { DebugText::Instance->StopShowing(); }},
    };
    DebugMenu::OpenTestPage(DebugMenu::EachIf(HasContent, std::move(choices)));
}

const DebugCommand commands[] = {{"TmpTest", TmpTest}, {"Curtain", Curtain}};

}  // namespace

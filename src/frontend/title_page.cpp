/*
 * Passes the wishes in the page's address on to the story library and then moves on to the title
 * screen. OnFinishGoTo reads the scene, waits for AskLibrary, which sends a jump, a mode or both
 * once GameManager exists, and then calls Close. A wish that can't be read doesn't stop this: the
 * title opens all the same.
 */
#include "frontend/title_page.h"

#include "boot/initialize_title_selector.h"  // upwards: developers choose there to skip the title
#include "core/util/text.h"
#include "engine/objects/type.h"
#include "frontend/sp_debug.h"
#include "game/game_manager.h"
#include "game/training/routines/qav_event_drama_view.h"
#include "ui/pages/browser.h"

DESCRIBE(TitlePage) { c.Base<Page>(); }

namespace {

// "chapter:scene" or "chapter:scene:subscene"; anything else is no jump.
void JumpTo(const std::string& place, bool stopPreparation) {
    // Parts that are no numbers are left out here and noticed by the count below: "3:x" yields one
    // number from two parts and is refused.
    std::vector<int> numbers;
    for (const auto part : Split(place, ":")) {
        if (const auto number = ParseNumber<int>(part)) numbers.push_back(*number);
    }
    if (numbers.size() != Split(place, ":").size() || numbers.size() < 2 || numbers.size() > 3) {
        return Log::Warning("{} is no scene to jump to", place);
    }
    // Fills in a missing subscene with 0, so "3:5" becomes 3, 5, 0.
    numbers.resize(3);
    SpDebug::GotoScene(numbers[0], numbers[1], numbers[2], stopPreparation, false);
}

// Expects lower case, which AskLibrary sees to. An empty or unknown mode starts nothing.
void StartMode(const std::string& mode) {
    using Modes = Msg::Progress::Types;
    if (mode == "success") {
        auto request = std::make_shared<Msg::DebugSceneJumpRequest>();
        request->GoQavEventDrama = true;
        SpDebug::GotoOmake(Modes::ProgressSuccessMode, std::move(request));
    } else if (mode == "rpg") {
        SpDebug::GotoOmake(Modes::ProgressRpgMode);
    } else if (mode == "duetride") {
        SpDebug::GotoOmake(Modes::ProgressDuetrideMode);
    }
}

Routine AskLibrary(PageOptionPtr option, std::optional<std::string> scene) {
    while (!GameManager::HasInstance()) co_await NextFrame();
    if (scene) JumpTo(*scene, option->GetStringParam("StopPreparation") == "true");
    StartMode(ToLower(option->GetStringParam("omake")));
    if (!QavEventDramaView::IsActive) co_await NextFrame();  // the title screen waits for the rest
}

}  // namespace

Routine TitlePage::OnFinishGoTo(PageOptionPtr option) {
    std::optional<std::string> scene;
    // Stays empty if the address names no scene, because only then may Close ask the developers'
    // preference.
    if (option->Uri.query.contains("scene")) scene = option->GetStringParam("scene");
    co_await StartRoutine(AskLibrary(option, scene));
    Close(scene);
}

void TitlePage::Close(const std::optional<std::string>& scene) {
    const auto option = std::make_shared<PageOption>();
    option->ClearHistory = option->Fade = true;
    if (scene) {
        // The title gets the text as it came, even if it was a story jump; it drops names it
        // doesn't know.
        Browser::GoTo("QavTitle?scene=" + EscapeForAddress(*scene), option);
    } else {
        const bool board = InitializeTitleSelector::GetBoolSavePref("InitializeTitleSelector.GoMainGame", false);
        Browser::GoTo(board ? "QavTitle?scene=QavMainGame" : "QavTitle", option);
    }
}

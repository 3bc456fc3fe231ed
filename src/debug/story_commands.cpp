// Plays any event of the story library: "story NAME", or from a page of the debug menu.
#include "core/debug_command.h"
#include "core/util/promise_ex.h"
#include "debug/menu/debug_menu.h"
#include "game/game_manager.h"
#include "game/training/routines/qav_event_drama_view.h"
#include "messages/scene_jump.h"

namespace {

using Drama = QavEventDramaView;

// Keeps its own copy of the name, which is needed after each wait. Game and drama view are brought
// up only if they are not there yet, so stories can follow one another.
Routine PlayStory(std::string name) {
    if (!GameManager::Instance->IsInitialized()) GameManager::Instance->Init(false);
    if (!Drama::IsActive) {
        auto request = std::make_shared<Msg::DebugSceneJumpRequest>();
        request->DebugStartOmakeGame = Msg::Progress::Types::ProgressSuccessMode;
        request->GoQavEventDrama = true;
        GameManager::WriteMessage(std::move(request));
        co_await Drama::WaitForReady();
    }
    const auto result = co_await Drama::PlayEventRequest(name, false, false, false, false, false);
    // Each battle pauses the story, which is resumed here without a fight until no pause is left.
    while (Drama::IsPaused) {
        Log::Info("story {}: a battle, won", name);
        Drama::Resume();
        co_await Drama::LeaveEvent();
    }
    const bool wasPlayed = result == Drama::RequestResult::Success || result == Drama::RequestResult::Pause;
    Log::Info("story {}: {}", name, wasPlayed ? EnumName(Drama::Result) : EnumName(*result));
}

// Only starts the routine on the worker and returns, so a command or a menu choice does not wait
// for the story's end.
void Play(const std::string& name) { PromiseEx::Worker().StartRoutine(PlayStory(name)); }

void OpenStories() {
    std::vector<DebugMenu::Choice> choices;
    for (const std::string& name : Drama::EventNames()) {
        choices.push_back({name, [name] {
                               // The menu goes first, so it does not cover the story.
                               DebugMenu::Instance->Hide();
                               Play(name);
                           }});
    }
    // The choices are the same in both cases; only the title tells that scripts cannot be played
    // while the drama view is inactive.
    DebugMenu::OpenTree(Drama::IsActive ? "Script Test" : "スクリプトが再生できない", std::move(choices));
}

const DebugCommand story("story", Play);
const DebugCommand stories("ScriptTest", OpenStories);

}  // namespace

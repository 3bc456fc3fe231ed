// "story NAME" plays an event of the story library.
#include "core/debug_command.h"
#include "core/game_manager.h"
#include "core/util/promise_ex.h"
#include "game/training/qav_event_drama_view.h"
#include "messages/scene_jump.h"

namespace {

using Drama = QavEventDramaView;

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
    while (Drama::IsPaused) {
        Log::Info("story {}: a battle, won", name);
        Drama::Resume();
        co_await Drama::LeaveEvent();
    }
    const bool wasPlayed = result == Drama::RequestResult::Success || result == Drama::RequestResult::Pause;
    Log::Info("story {}: {}", name, wasPlayed ? EnumName(Drama::Result) : EnumName(*result));
}

const DebugCommand story("story", [](const std::string& name) { PromiseEx::Worker().StartRoutine(PlayStory(name)); });

}  // namespace

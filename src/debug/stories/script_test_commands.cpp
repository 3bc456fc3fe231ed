// Plays any event outside a run: "story NAME", or by its kind from the pages of "ScriptTest".
#include "core/debug_command.h"
#include "core/util/promise_ex.h"
#include "debug/menu/conditions.h"
#include "debug/menu/debug_menu.h"
#include "debug/menu/script_command.h"
#include "game/board/effects/bug_world_effect_manager.h"
#include "game/board/run/qav_game_master.h"
#include "game/game_manager.h"
#include "game/training/events/event_manager.h"
#include "game/training/routines/qav_event_drama_view.h"
#include "messages/scene_jump.h"
#include "native/render/cameras/filter_manager.h"

namespace {

using Drama = QavEventDramaView;

// The name is taken by value because the routine goes on after its caller has returned, and a
// reference could then point at nothing.
Routine PlayStory(std::string name) {
    if (!GameManager::Instance->IsInitialized()) GameManager::Instance->Init(false);
    // The jump to the drama scene is needed only when its view is not active yet. The request is
    // written before the wait, since it is what brings the view up; a second story skips both.
    if (!Drama::IsActive) {
        auto request = std::make_shared<Msg::DebugSceneJumpRequest>();
        request->DebugStartOmakeGame = Msg::Progress::Types::ProgressSuccessMode;
        request->GoQavEventDrama = true;
        GameManager::WriteMessage(std::move(request));
        co_await Drama::WaitForReady();
    }
    const auto result = co_await Drama::PlayEventRequest(name, false, false, false, false, false);
    // A story pauses at a battle, and no battle is fought here: it is resumed at once and waited
    // for again. The loop allows for several battles in one story.
    while (Drama::IsPaused) {
        Log::Info("story {}: a battle, won", name);
        Drama::Resume();
        co_await Drama::LeaveEvent();
    }
    // Pause counts as played, because the loop above has carried such a story on. Only then does
    // Drama::Result tell how it ended; otherwise the request's own result is logged.
    const bool wasPlayed = result == Drama::RequestResult::Success || result == Drama::RequestResult::Pause;
    Log::Info("story {}: {}", name, wasPlayed ? EnumName(Drama::Result) : EnumName(*result));
}

void StopFilters() {
    // Both managers are needed, as one stops the effects and the other holds their names. If
    // either is missing, nothing is stopped and the story can still start.
    if (!BugWorldEffectManager::Instance || !FilterManager::HasInstance()) return;
    BugWorldEffectManager::Instance->StopEffect(FilterManager::Instance->WaveLineName);
    BugWorldEffectManager::Instance->StopEffect(FilterManager::Instance->SandStormName);
}

void PlayWithoutBattles(const std::string& id) {
    // The check comes before any change, so a refusal leaves the filters running and the menu
    // open.
    if (!Able(!Drama::IsRunEvent, "a story is being told")) return;
    StopFilters();
    DebugMenu::Instance->Hide();
    // The request is not awaited, so the menu's action returns at once. Its last two flags are
    // true here, where PlayStory passes false.
    Drama::PlayEventRequest(id, false, false, false, true, true);
}

// Category picks a caption by the event's type. A kind with no overload of its own falls to the
// one for IEventGalleryEvent, if it derives from that, and shows its Name.
std::string Caption(const IndividualEvent& event) { return std::string(EnumName(event.Type)); }
std::string Caption(const StoryEvent& event) { return std::string(EnumName(event.Title)); }
std::string Caption(const IEventGalleryEvent& event) { return event.Name; }
std::string Caption(const HappenEvent& event) { return std::string(EnumName(event.Title)); }
std::string Caption(const TutorialEvent& event) { return std::string(EnumName(event.Kind)); }

template <class Event>
DebugMenu::Choice Category(const std::string& label, const EventTable<Event>& events) {
    // The table is held by reference and must outlive the page, and its entries are read only when
    // the category is opened. Each choice copies the Id, so it does not depend on the event
    // itself.
    return {label, [label, &events] {
                std::vector<DebugMenu::Choice> choices;
                for (const Event& event : events) {
                    choices.push_back({event.Id + " " + Caption(event), [id = event.Id] { PlayWithoutBattles(id); }});
                }
                DebugMenu::OpenTree(label, std::move(choices));
            }};
}

// Wraps the ordinary category to test for a game master at the moment of opening. Without one an
// empty page opens, whose title says that these events can be seen only during training.
DebugMenu::Choice IndividualCategory() {
    const DebugMenu::Choice category = Category("個人イベント", EventManager::Instance->IndividualEvents);
    return {category.Label, [open = category.Action] {
                QAVGameMaster::Instance ? open() : DebugMenu::OpenTree("個人イベントは育成中しか見れません", {});
            }};
}

void ScriptTest() {
    // Without an active drama view no event could be played, so the page is empty and its title
    // gives the reason.
    if (!Drama::IsActive) return DebugMenu::OpenTree("スクリプトが再生できない", {});
    const EventManager& events = *EventManager::Instance;
    std::vector<DebugMenu::Choice> categories = {
        IndividualCategory(),
        Category("ストーリーイベント", events.StoryEvents),
        Category("仲良し談話イベント", events.FriendEvents),
        Category("SR イベント", events.SrEvents),
        Category("UR イベント", events.UrEvents),
        Category("季節イベント", events.SeasonEvents),
        Category("突発イベント", events.HappenEvents),
        Category("チュートリアルイベント", events.TutorialEvents),
    };
    DebugMenu::OpenTree("Script Test", std::move(categories));
}

// Also those of the library that the event sheet does not list.
const ScriptCommand story("story sto000", HasContent,
                          [](Arguments& words) { PromiseEx::Worker().StartRoutine(PlayStory(words.Word())); });
const DebugCommand scriptTest("ScriptTest", ScriptTest);

}  // namespace

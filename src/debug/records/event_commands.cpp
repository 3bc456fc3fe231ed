// Events, for developers and played scripts.
#include "core/util/promise_ex.h"
#include "debug/menu/script_command.h"
#include "game/game_manager.h"
#include "game/training/events/event_manager.h"
#include "game/training/record/character_saves.h"
#include "game/training/routines/qav_event_drama_view.h"
#include "ui/dialogs/notices.h"

namespace {

using Drama = QavEventDramaView;

// How many answers the game expects of an event's question.
int AnswersOf(const Ikusei::Event& event) {
    if (event.Kind == Ikusei::Event::Kinds::Season || event.Id == "hap001") return 3;
    return event.Kind == Ikusei::Event::Kinds::Individual ? 2 : 0;
}

Routine KeepAnswering(int choice) {
    for (;; co_await NextFrame()) {
        auto request = std::make_shared<Msg::QavEventDramaRequest>();
        request->EventChoiceReq.ChoiceSelectRes = choice;
        GameManager::WriteMessage(std::move(request));
    }
}

Routine HurryThrough(Ikusei::Event event, std::shared_ptr<int> allBattles) {
    const int answers = AnswersOf(event);
    RoutineHandle answering = PromiseEx::Worker().StartRoutine(KeepAnswering(std::max(1, answers)));  // the last one
    Drama::CurrentChoice = 0;
    co_await EventManager::Instance->PlayEvent(event, false, true);
    int battles = 0;
    for (; Drama::IsPaused; ++battles) {
        Drama::Resume();
        co_await Drama::LeaveEvent();
    }
    answering.Stop();
    const bool asked = Drama::CurrentChoice != 0;  // a story may number its answers in another order
    if (answers > 0 && !asked) Log::Error("{} asks no question", event.Id);
    if (battles > 0) DebugLog::Put("{} has {} to fight", event.Id, battles);
    *allBattles += battles;
}

Routine HurryThroughAll() {
    const bool autoSkip = std::exchange(Drama::AutoSkip, true);
    const auto battles = std::make_shared<int>(0);
    for (AnyEventTable* table : EventManager::Instance->Tables()) {
        table->ForgetPlayed();
        for (size_t place = 0; place < table->size(); ++place) {
            co_await HurryThrough(table->At(place), battles);
            if (!table->HasPlayed(table->At(place))) Log::Error("{} did not come to its end", table->At(place).Id);
        }
    }
    Drama::AutoSkip = autoSkip;
    DebugLog::Put("{} battles in all", *battles);
    Notice("Every event was played.");
}

// "AllEvents": every event of the sheet, as fast as it goes; battles count as won.
const DebugCommand allEvents("AllEvents", [] {
    if (!Able(Drama::IsActive && !Drama::IsRunEvent, "the story library is not ready for a story")) return;
    PromiseEx::Worker().StartRoutine(HurryThroughAll());
});

// "SkipIntroduction": from now on the title leads to the menu.
const ScriptCommand skipIntroduction("SkipIntroduction", HasContent, [] {
    EventManager& events = *EventManager::Instance;
    events.AddPlayedEvent(events.GetTutorialEvent(TutorialEvent::Titles::TrainMode).Id);
    events.WriteAllEventsSaveData();
});

// That fragment story is due; enough apprentices count as finished, and the earlier ones as won.
const ScriptCommand episode("episode 3", HasContent, [](Arguments& words) {
    using Titles = StoryEvent::Titles;
    const int before = static_cast<int>(Titles::FragmentOfDawn) + words.Number(1, 6) - 1;
    const int fragments = StoryEvent::FragmentOfDawn(static_cast<Titles>(before + 1)).value();
    for (int id = 1; id <= fragments; ++id) CharacterSaves::AddToFinished({id});
    const auto won = static_cast<Titles>(before);
    EventManager::Instance->SetFragmentStoryEventLevel(won == Titles::FragmentOfDawn ? Titles::None : won);
});

}  // namespace

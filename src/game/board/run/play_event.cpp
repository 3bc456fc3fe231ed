// The side of the event registry that the player sees.
#include "game/board/run/qav_game_master.h"
#include "game/board/run/talent_plan_game.h"
#include "game/characters/stats/card_id.h"
#include "game/training/events/event_manager.h"
#include "game/training/record/qav_user_data.h"
#include "game/training/routines/qav_event_drama_view.h"
#include "ui/dialogs/notices.h"
#include "ui/pages/simple_guide_controller.h"
#include "ui/texts/phrase.h"

namespace {

using Drama = QavEventDramaView;

// Only writes to the log. A Success gets two lines, and None, which also stands for a request that
// returned no value, gets nothing.
void Report(const Ikusei::Event& event, Drama::RequestResult result) {
    using enum Drama::RequestResult;
    switch (result) {
        case KvNativeDisabled: return DebugLog::Put("エンジンは起動していません");
        case EngineNotReady: return DebugLog::Put("エンジンは初期化していません");
        case HashNotFound: return DebugLog::Put("イベント：{} は見つかりませんでした", event.Id);
        case Pause: return DebugLog::Put("イベント {0} ({1}) を一時停止しました", event.Id, event.EngineId);
        case Success:
            DebugLog::Put("イベント {0} ({1}) を再生しました", event.Id, event.EngineId);
            return DebugLog::Put("イベント素材関連廃棄");  // the view has let go of them
        case None: return;
    }
}

}  // namespace

// Takes the event by value, so that the coroutine has its own copy across every wait. CurrentEvent
// is instead pointed at the registry's entry, which doesn't end with this call; an event the
// registry doesn't know leaves CurrentEvent as it was but is still requested from the view.
Routine EventManager::PlayEvent(Ikusei::Event event, bool autoSave, bool skipCurtainFade) {
    QAVGameMaster::HideCenterMark(true);
    if (const Ikusei::Event* known = FindEvent(event.Id)) {
        CurrentEvent = known;
        DebugLog::Put("イベント {0} ({1}) を再生します", event.Id, event.EngineId);
        SimpleGuideController::SkipShowGuideOnce();
    }
    if (Browser::ExistPage("TalentPlanGame")) TalentPlanGame::Instance->CloseShopShortCut();

    const auto& bag = Trainee().CardBag;
    const bool successCard = bag.CheckCardInCardBag(QavIkuseiEnums::Card::IKUSEI_CARD_Seikou);
    const bool dawnCard = bag.CheckCardInCardBag(QavIkuseiEnums::Card::IKUSEI_CARD_Lumen);
    // Reading the flag clears it, so a surrender counts for one event only. RunEnding's
    // PlayGivenUp sets it just before its call.
    const bool giveUp = std::exchange(GiveUpBattleFlag, false);
    const auto result = co_await Drama::PlayEventRequest(event.Id, successCard, dawnCard, giveUp, autoSave, false);

    // Either the curtain is cut short or the routine waits, frame by frame, until it has finished
    // fading. In both cases the caller goes on only after that.
    if (skipCurtainFade) AppBrowser::Instance->SkipCurtainFade();
    while (!skipCurtainFade && AppBrowser::Instance->IsCurtainFading()) co_await NextFrame();
    Report(event, result.value_or(Drama::RequestResult::None));
}

int EventManager::CurrentChoice() { return Drama::CurrentChoice; }

EventManager::Result EventManager::EventResult() { return static_cast<Result>(Drama::Result); }

Routine EventManager::ShowFragmentStoryEventMessage() {
    co_await Notice(Phrase("msg_kakera_event"), {.UesSizeMockup = YesNoSzieType::X1000_Y360});
}

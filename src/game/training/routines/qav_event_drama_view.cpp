/*
 * Links the game to the story library by messages. Requests go out through GameManager, and each
 * frame's update comes back through beforeProcess, the mode changes and process. IsRunEvent and
 * IsPaused hold the state between them: a request sets the first, a battle the second, and
 * LeaveEvent waits on both to settle the caller's promise. The library first sends its list of
 * events, whose hashes are needed to ask for one; when an event ends, its result and values are
 * stored and it is recorded as played.
 */
#include "game/training/routines/qav_event_drama_view.h"

#include "audio/audio_manager.h"
#include "audio/video_manager.h"
#include "core/game_setting.h"
#include "core/util/promise_ex.h"
#include "core/util/text.h"
#include "game/board/run/qav_game_master.h"  // upwards: a story hides the board
#include "game/game_manager.h"
#include "game/training/events/event_gallery_save_data.h"
#include "game/training/events/event_manager.h"
#include "game/training/routines/lent_screen.h"
#include "input/hid.h"
#include "input/simple_game_pad_catcher.h"
#include "input/touch_area.h"
#include "native/render/cameras/camera_manager.h"
#include "native/render/cameras/filter_manager.h"
#include "native/render/sprites/sprite_manager.h"
#include "save/qav_option_data_manager.h"
#include "save/simple_save_text_file.h"
#include "ui/pages/browser.h"

DESCRIBE(QavEventDramaView) {
    c.Base<Component>();
    c.Field("ViewContents", &QavEventDramaView::ViewContents);
    c.Field("SuccessScriptAdvChoiceFull", &QavEventDramaView::SuccessScriptAdvChoiceFull);
    c.Field("SuccessScriptAdvChoiceMini", &QavEventDramaView::SuccessScriptAdvChoiceMini);
    c.Field("SuccessScriptWndChoice", &QavEventDramaView::SuccessScriptWndChoice);
    c.Static("LogEnabled", &QavEventDramaView::LogEnabled);
    c.Static("AutoSkip", &QavEventDramaView::AutoSkip);
}

namespace {

constexpr const char* fadingTimer = "FadingTimer";
constexpr int patience = 600;  // frames of the library in which it must begin an event that was asked for

// A request says one thing; all else in it stays at rest.
template <class Fill>
void Request(const Fill& fill) {
    auto request = std::make_shared<Msg::QavEventDramaRequest>();
    fill(*request);
    GameManager::WriteMessage(std::move(request));
}

// Writes nothing when there is no event manager or no current event.
void LogCurrentEvent(std::string_view what) {
    const Ikusei::Event* event = EventManager::HasInstance() ? EventManager::Instance->CurrentEvent : nullptr;
    if (event) DebugLog::Put("イベント {0} ({1}) {2}", event->Id, event->EngineId, what);
}

// A library that is gone ends none of its sounds, films and filters any more.
void SilenceLibrary() {
    Msg::MediaList::Types::MediaInfo stop;
    stop.Command = Msg::MediaList::Types::MediaItemCommandStop;
    for (; stop.Channel < AudioManager::MovieChannel; ++stop.Channel) {
        if (AudioManager::HasInstance()) AudioManager::Instance->ResvMessage(stop);
    }
    // The loop has left Channel at MovieChannel, so the same message now stops the film.
    if (VideoManager::HasInstance()) VideoManager::Instance->ResvMessage(stop);
    if (FilterManager::HasInstance()) FilterManager::Instance->ResvMessage({});
}

// Empty for codes that are no text.
std::string NameOf(const Msg::UnicodeString& name) {
    try {
        return Msg::TextOf(name.Codes);
    } catch (const std::exception& error) {
        Log::Error("The name of an event can't be read: {}", error.what());
        return "";
    }
}

}  // namespace

void QavEventDramaView::OnWake() {
    BaseGameView::OnWake();
    // Every parameter and fragment gets an entry, so readers find a zero before the first event
    // has ended.
    for (int param = Drama::ParamHp; param <= Drama::ParamLv; ++param) Parameters[static_cast<Drama::Param>(param)] = 0;
    for (const auto colour : {Drama::Red, Drama::Blue, Drama::Green}) Fragments[colour] = 0;
    LoadOptionData();
}

// The screens' gamepads rest while the library has the player.
void QavEventDramaView::SetPlaying(bool runs, bool waits) {
    IsRunEvent = runs;
    IsPaused = waits;
    SimpleGamePadCatcher::LOCK_GAMEPAD_INPUT.Set("story", runs && !waits);
}

// ---- requests

Promise<QavEventDramaView::RequestResult> QavEventDramaView::PlayEventRequest(std::string name, bool successCardFlag,
                                                                              bool dawnCardFlag, bool giveUpBattleFlag,
                                                                              bool autoSave, bool skipBattle) {
    // Set before the first return, because RecordPlayed reads it to decide whether to save.
    isAutoSave = autoSave;
    if (!GameSetting::KvNativeEnabled) {
        // Without the library the event counts as played at once, so the run can go on.
        RecordPlayed(name);
        return Promise<RequestResult>::Resolved(RequestResult::KvNativeDisabled);
    }
    if (!IsActive) return Promise<RequestResult>::Resolved(RequestResult::EngineNotReady);
    const int32_t hash = GetEventHash(name);
    if (hash == 0) return Promise<RequestResult>::Resolved(RequestResult::HashNotFound);
    Request([&](auto& request) {
        request.EventPlayReq = hash;
        request.EventSuccessCardFlag = successCardFlag;
        request.EventDawnCardFlag = dawnCardFlag;
        request.GiveUpBattleFlag = giveUpBattleFlag;
    });
    // Set now and not first in enterMode: the library takes some frames to begin, and LeaveEvent
    // would otherwise end at once. Until then beforeProcess counts the frames of waiting.
    SetPlaying(true);
    wasCutOff = false;
    framesWaited = 0;
    isSkipBattle = skipBattle;
    // LeaveEvent also ends when a battle begins, so the promise can settle with Pause while the
    // event is still open. The cut-off is asked first, since a given-up event would otherwise look
    // like a success.
    return PromiseEx::AsPromise(LeaveEvent()).Then(nullptr, [] {
        if (wasCutOff) return RequestResult::EngineNotReady;
        return IsPaused ? RequestResult::Pause : RequestResult::Success;
    });
}

void QavEventDramaView::EndEventRequest() {
    if (!IsActive) return;
    LogCurrentEvent("を再開します");
    Request([](auto& request) { request.EventEndReq = true; });
}

void QavEventDramaView::EndEventBattleRequest() {
    // The end of a battle is reported when the event waits for one or when battles are skipped; in
    // other states the call does nothing.
    if (!IsActive || !(IsPaused || isSkipBattle)) return;
    LogCurrentEvent("を停止します");
    Request([](auto& request) { request.EventEndBattleReq = true; });
}

void QavEventDramaView::SetMainCharacterRequest(int32_t character) {
    if (!IsActive) return;
    Log::Info("イベント 主人公番号を {0} にしました", character);
    Request([&](auto& request) { request.EventMainCharacter = character; });
}

void QavEventDramaView::SetMainCharacter(const std::string& spriteId) {
    // The library counts one higher: "12" becomes 13. An id that is no number becomes -1.
    SetMainCharacterRequest(ParseNumber<int>(spriteId).value_or(-2) + 1);
}

void QavEventDramaView::ChangeEventLangDramaRequest(Msg::QavEventDramaRequest::Types::Lang language) {
    Request([&](auto& request) { request.EventDramaLangReq = language; });
}

Msg::QavEventDramaRequest::Types::Lang QavEventDramaView::WrapToEngineLangEnum(LanguageKey language) {
    using Languages = Msg::QavEventDramaRequest::Types;
    return language == LanguageKey::ZH   ? Languages::ZhTw
           : language == LanguageKey::US ? Languages::EnUs
                                         : Languages::JaJp;
}

void QavEventDramaView::SetTextSpeed(int32_t speed) {
    // A speed outside 1 to 8 is not taken over. With 5 in force, a 9 sends the 5 again.
    if (speed >= 1 && speed <= 8) textSpeed = speed;
    ChangeEventTextSpeedRequest(textSpeed);
}

void QavEventDramaView::ChangeEventTextSpeedRequest(int32_t speed) {
    if (IsActive) Request([&](auto& request) { request.EventTextSpeed = speed; });
}

void QavEventDramaView::LoadOptionData() { SetTextSpeed(QAVOptionDataManager::GetInt("TextSpeed", DefaultTextSpeed)); }

int32_t QavEventDramaView::GetEventHash(const std::string& name) {
    const auto event = eventHashes.find(name);
    // 0 stands both for an unknown name and for a library that isn't active, and PlayEventRequest
    // refuses it.
    return IsActive && event != eventHashes.end() ? event->second : 0;
}

std::vector<std::string> QavEventDramaView::EventNames() {
    std::vector<std::string> names;
    for (const auto& [name, hash] : eventHashes) names.push_back(name);
    return names;
}

Routine QavEventDramaView::WaitForReady() {
    // Also ends when the library is switched off, as IsActive might then never come;
    // PlayEventRequest answers that case itself.
    co_await Until([] { return IsActive || !GameSetting::KvNativeEnabled; });
}

// Waits until the event ends or stops for a battle, then lets go of the sprites and unused assets
// it leaves behind.
Routine QavEventDramaView::LeaveEvent() {
    while (!IsPaused && IsRunEvent) co_await NextFrame();
    if (SpriteManager::Instance) SpriteManager::Instance->ClearCache();
    GameManager::ReleaseUnusedAssetDelay();
}

// ---- battles

void QavEventDramaView::Pause() {
    if (!IsActive || !IsRunEvent) return;
    // Marking the event as waiting ends LeaveEvent's loop, and so hands control back to whoever
    // asked for the event.
    SetPlaying(true, true);
    NativeCameraController::OffCameraList();
    Browser::ResetUiCameraRenderingOrder();
}

void QavEventDramaView::Resume() {
    if (!IsActive || !IsPaused) return;
    // Must come before SetPlaying, which clears IsPaused; the request would then be dropped unless
    // battles are skipped.
    EndEventBattleRequest();
    SetPlaying(true);
    NativeCameraController::OnCameraList();
}

// ---- what the library shows

void QavEventDramaView::beforeProcess(const Msg::UpdateFrame& mes) {
    IsActive = gameViewState_.Active = mes.QavEventDrama.Mode != Drama::None;
    logEnabled = IsActive && LogEnabled;
    // True between the request and the first frame of the event. Once the event runs, exitMode
    // deals with a library that goes away.
    const bool isAwaited = IsRunEvent && GetMode() != Drama::RunEvent;
    // An inactive library is given up at once, a silent one on the 601st counted frame.
    if (isAwaited && (!IsActive || ++framesWaited > patience)) GiveUpWaiting();
}

void QavEventDramaView::GiveUpWaiting() {
    const bool isLinked = GameSetting::KvNativeEnabled;  // or else the link has told why
    if (isLinked) Log::Error("The story library has not begun the event that was asked for.");
    EndEventRequest();  // in case it still does
    CutOff();
    // Clearing IsRunEvent lets LeaveEvent finish, and the promise settles with EngineNotReady
    // because CutOff has set its flag.
    SetPlaying(false);
}

// What the event before it brought must not count a second time.
void QavEventDramaView::CutOff() {
    wasCutOff = true;
    Result = Drama::Cancel;
    CurrentChoice = 0;
}

void QavEventDramaView::enterMode(Drama::Mode next, const Msg::UpdateFrame&) {
    if (next != Drama::RunEvent) return;
    // Needed for an event that begins after GiveUpWaiting has already cleared the state.
    SetPlaying(true);
    LendScreen();
}

void QavEventDramaView::exitMode(Drama::Mode old, const Msg::UpdateFrame& mes) {
    if (old != Drama::RunEvent) return;
    LogCurrentEvent("は停止しました");
    SetPlaying(false);
    IsFading = false;
    // Done before the mode is looked at, so the player gets the screen back even when the library
    // is gone.
    GiveScreenBack();
    const auto& drama = mes.QavEventDrama;
    if (drama.Mode == Drama::None) {
        SilenceLibrary();
        // The event was broken off: nothing is recorded or saved, and the result reads as
        // cancelled.
        return CutOff();
    }
    Result = drama.EventResult;
    // Values that the library does not send keep what they had before.
    for (const auto& pair : drama.Parameters) Parameters[pair.Param] = pair.Value;
    for (const auto& pair : drama.Fragments) Fragments[pair.Fragment] = pair.Value;
    RecordPlayed(NameOf(drama.PlayedEventName));
}

// Undoes what ShowFade may have hidden or reordered, then what LendScreen took when the event
// began.
void QavEventDramaView::GiveScreenBack() {
    Browser::ResetUiCameraRenderingOrder();
    Browser::ShowPageRoot();
    QAVGameMaster::SetMainCameraEnable(true);
    if (GameManager::Instance->TouchArea) GameManager::Instance->TouchArea->Init();
    TakeScreenBack();
}

// The library may have stories that the sheet does not list. What is read again in the logbook stays to come in the
// voyage under way.
void QavEventDramaView::RecordPlayed(const std::string& name) {
    if (IsEventGallery) return;
    // An event that is not listed is not recorded, but the automatic save below still happens.
    if (EventManager::HasInstance() && EventManager::Instance->eventExist(name)) {
        EventManager::Instance->AddPlayedEvent(name);
        EventManager::Instance->WriteAllEventsSaveData();
        EventGallerySaveData::Instance().Add(name);
        EventGallerySaveData::Instance().WriteEventGallerySaveData();
    }
    if (isAutoSave) SimpleSaveTextFile::StoreSaveData();
}

void QavEventDramaView::process(Drama::Mode mode, const Msg::UpdateFrame& mes) {
    hideBackButton();
    if (ViewContents) IsPaused ? ViewContents->Hide() : ViewContents->Show();  // a battle has the screen to itself
    if (mode == Drama::RunEvent) RunEvent(mes.QavEventDrama);
    if (mode == Drama::Ready && !mes.QavEventDrama.EventsData.empty()) TakeEvents(mes.QavEventDrama);
}

void QavEventDramaView::TakeEvents(const Msg::QavEventDrama& drama) {
    // Makes the next event count as the first one again for UpdateFading.
    isRunEventOnce = false;
    eventHashes.clear();
    for (const auto& pair : drama.EventsData) eventHashes[NameOf(pair.QavEvent.Name)] = pair.Hash;
    // Comes after the map is filled, because the manager is given GetEventHash, which looks the
    // names up there.
    if (EventManager::HasInstance()) EventManager::Instance->SetEngineIds(GetEventHash);
    // A speed set while the library was inactive was not sent, so it is sent now.
    ChangeEventTextSpeedRequest(textSpeed);
}

void QavEventDramaView::RunEvent(const Msg::QavEventDrama& drama) {
    if (IsPaused) return;
    if (drama.StartBattle) {
        log("StartBattle");
        // Answers the battle as finished right away and leaves the rest of this frame alone; the
        // event never pauses.
        if (isSkipBattle) return EndEventBattleRequest();
        Pause();
    }
    // The start button breaks off an event in the gallery, and there only while going back is
    // allowed.
    if (Hid::Down(PadNameEnum::ButtonStart) && IsEventGallery && IsBackActionEnable) {
        Log::Info("End Event");
        EndEventRequest();
    }
    UpdateFading(drama);
    ShowFade(drama);
    HandleChoice(drama);
}

// The first event after a list of events begins with a fade, in which the player is not heard.
void QavEventDramaView::UpdateFading(const Msg::QavEventDrama& drama) {
    if (!std::exchange(isRunEventOnce, true)) {
        // The timer runs 50 frames whether or not there is a fade; its end clears IsFading. Later
        // events find the flag set and the timer removed, so they change nothing here.
        timer_.SetFrame(fadingTimer, 50);
        IsFading = drama.Fade != Drama::NoFade;
    } else if (timer_.Contains(fadingTimer) && timer_.IsEndFrame(fadingTimer)) {
        timer_.RemoveTime(fadingTimer);
        IsFading = false;
    }
}

void QavEventDramaView::ShowFade(const Msg::QavEventDrama& drama) {
    if (drama.Fade == Drama::NoFade) return;
    // When the whole picture fades out, the pages stay and just the drawing order changes. Any
    // other fade hides them, and the main camera stays on if the fade is an individual one.
    if (drama.Fade == Drama::Out && !drama.IsIndividual) return Browser::SetUiCameraRenderFirst();
    Browser::ResetUiCameraRenderingOrder();
    Browser::HidePageRoot();
    QAVGameMaster::SetMainCameraEnable(drama.IsIndividual);
}

void QavEventDramaView::HandleChoice(const Msg::QavEventDrama& drama) {
    using Choice = Msg::SuccessScriptChoice::Types;
    auto& keys = VirtualInputManager::Instance();
    if (drama.EventChoice.Mode == Choice::ChoiceEnd) {
        // A 0 means that no choice came back, and the one noted while waiting stays.
        if (drama.EventChoice.SelectedChoice != 0) CurrentChoice = drama.EventChoice.SelectedChoice;
    } else if (drama.EventChoice.Mode == Choice::ChoiceWait) {
        // The order must match the numbers of EventChoiceType, which is used as the index: type 1
        // reads the mini list. Drama::Wnd is the last valid index, hence the check below.
        const Ref<TransparentButtonListManager> lists[] = {SuccessScriptAdvChoiceFull, SuccessScriptAdvChoiceMini,
                                                           SuccessScriptWndChoice};
        if (drama.EventChoiceType < 0 || drama.EventChoiceType > Drama::Wnd) return;
        const int picked = lists[drama.EventChoiceType]->RequestId();
        // Ids start at 1, so anything lower means the player has not chosen yet.
        if (picked < 1) return;
        CurrentChoice = picked;
        auto request = std::make_shared<Msg::QavEventDramaRequest>();
        request->EventChoiceReq.ChoiceSelectRes = picked;
        sendRequest(std::move(request));
    } else if (drama.EventChoice.Mode == Choice::Ready) {
        const auto& area = GameManager::Instance->TouchArea;
        // Automatic skipping and a long tap push the same key. A plain tap moves one message on,
        // but not while AutoSkip is set.
        if (AutoSkip || (area && area->LongTaped())) keys.PushTalkMessageSkip();
        if (!AutoSkip && area && area->Taped) keys.PushTalkMessageNext();
    }
}

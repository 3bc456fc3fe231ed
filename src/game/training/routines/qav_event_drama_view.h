// The game's side of the story events, which the story library plays. Others ask here for an event and learn how it
// went. While one runs, the view gives the screen and the pad to the library, and hands taps and choices on.
#pragma once

#include <map>

#include "core/master.h"
#include "core/util/timer.h"
#include "engine/objects/promise.h"
#include "game/training/routines/success_script_controls.h"

class QavEventDramaView : public BaseGameView<Msg::QavEventDrama::Types::Mode> {
    using Drama = Msg::QavEventDrama::Types;

public:
    enum class RequestResult { None, KvNativeDisabled, EngineNotReady, HashNotFound, Pause, Success };

    // ---- what the view tells. Besides it only tests and the developers' tools write these

    static inline bool IsActive = false;  // the library's player is there
    static inline bool IsRunEvent = false;
    static inline bool IsPaused = false;  // the event waits for a battle
    static inline bool IsFading = false;  // it is just beginning

    // How the last event went. Choice, parameters and fragments that it doesn't report are still those of an earlier
    // one.
    static inline Drama::Result Result{};
    static inline int32_t CurrentChoice = 0;
    static inline std::map<Drama::Param, int32_t> Parameters;
    static inline std::map<Drama::Fragment, int32_t> Fragments;

    // ---- what others tell the view

    static inline bool IsEventGallery = false, IsBackActionEnable = false;  // a replay, and whether it may be ended
    static inline bool AutoSkip = false, LogEnabled = false;                // for developers

    // ---- requests

    // Plays the event of that name. The promise resolves when it has ended, or when it waits for a battle: then fight,
    // `Resume`, and wait for `LeaveEvent`. When the library never begins it or is gone before its end, the answer is
    // EngineNotReady and the result Cancel.
    static Promise<RequestResult> PlayEventRequest(std::string name, bool successCardFlag, bool dawnCardFlag,
                                                   bool giveUpBattleFlag, bool autoSave, bool skipBattle);
    static void EndEventRequest();
    static void EndEventBattleRequest();
    static void Pause();
    static void Resume();
    static Routine WaitForReady();  // also over when there is no library any more
    static Routine LeaveEvent();

    static void SetMainCharacterRequest(int32_t character);  // its sprite number + 1, or -1 for none
    static void SetMainCharacter(const std::string& spriteId);
    static void ChangeEventLangDramaRequest(Msg::QavEventDramaRequest::Types::Lang language);
    static Msg::QavEventDramaRequest::Types::Lang WrapToEngineLangEnum(LanguageKey language);
    static int32_t GetEventHash(const std::string& name);  // 0 for an event that the library lacks
    static std::vector<std::string> EventNames();

    static constexpr int32_t DefaultTextSpeed = 4;
    static int32_t TextSpeed() { return textSpeed; }
    static void SetTextSpeed(int32_t speed);  // 1 to 8
    static void ChangeEventTextSpeedRequest(int32_t speed);
    static void ResetTextSpeed() { SetTextSpeed(DefaultTextSpeed); }
    static void LoadOptionData();

    Ref<::SuccessScriptAdvChoiceFull> SuccessScriptAdvChoiceFull;
    Ref<::SuccessScriptAdvChoiceMini> SuccessScriptAdvChoiceMini;
    Ref<::SuccessScriptWndChoice> SuccessScriptWndChoice;

    void OnWake() override;

protected:
    Drama::Mode getMode(const Msg::UpdateFrame& mes) override { return mes.QavEventDrama.Mode; }
    void beforeProcess(const Msg::UpdateFrame& mes) override;
    void enterMode(Drama::Mode next, const Msg::UpdateFrame& mes) override;
    void exitMode(Drama::Mode old, const Msg::UpdateFrame& mes) override;
    void process(Drama::Mode mode, const Msg::UpdateFrame& mes) override;

private:
    void RunEvent(const Msg::QavEventDrama& drama);
    void UpdateFading(const Msg::QavEventDrama& drama);
    void ShowFade(const Msg::QavEventDrama& drama);
    void HandleChoice(const Msg::QavEventDrama& drama);
    static void SetPlaying(bool runs, bool waits = false);
    static void GiveScreenBack();
    static void GiveUpWaiting();
    static void CutOff();
    static void TakeEvents(const Msg::QavEventDrama& drama);
    static void RecordPlayed(const std::string& name);

    Timer timer_;

    static inline std::map<std::string, int32_t> eventHashes;
    static inline int32_t textSpeed = 0;
    static inline bool isSkipBattle = false, isAutoSave = false;
    static inline bool wasCutOff = false;
    static inline int framesWaited = 0;         // for the event to begin
    static inline bool isRunEventOnce = false;  // an event has run since the last list of events
};

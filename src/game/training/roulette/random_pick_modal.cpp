/*
 * Opens a roulette as a modal and hands the winning texts back through a promise. The request
 * travels as the modal's parameter to OnActivateWidget, which lays out the slots. A stop counts
 * once, after AllowStopBtnInteractable; then the winners are shown for a while, the result is
 * stored and the closing animation plays.
 */
#include "game/training/roulette/random_pick_modal.h"

#include "audio/audio_system.h"
#include "core/game_setting.h"
#include "engine/draw/canvas_group.h"
#include "game/training/roulette/random_pick_system.h"
#include "input/simple_game_pad_catcher.h"
#include "ui/motion/ui_playable.h"
#include "ui/pages/browser.h"
#include "ui/pages/simple_guide_controller.h"

DESCRIBE(RouletteModal) {
    c.Base<Modal>();
    c.Field("RandomPickSystem", &RouletteModal::RandomPickSystem);
    c.Field("StopButton", &RouletteModal::StopButton);
    c.Field("StopButtonSp", &RouletteModal::StopButtonSp);
    c.Field("SGPC", &RouletteModal::SGPC);
    c.Field("UIPlayable", &RouletteModal::UIPlayable);
    c.Field("CanvasGroup", &RouletteModal::CanvasGroup);
    c.Operation("AllowStopBtnInteractable", &RouletteModal::AllowStopBtnInteractable);
    c.Operation("OnStop", &RouletteModal::OnStop);
    c.Operation("DoClose", &RouletteModal::DoClose);
}

DESCRIBE(RandomPickModal) { c.Base<RouletteModal>(); }
DESCRIBE(RandomTreasureChestPickModal) { c.Base<RouletteModal>(); }

Promise<std::vector<std::string>> SpinRoulette(RandomPickParam request) {
    const bool isOfCards = request.Mode == QavIkuseiEnums::RandomPickerMode::Card;
    const char* address = isOfCards ? "RandomPickModal?Picker=3&RandomPickList=true" : "RandomTreasureChestPickModal";
    return Browser::ShowModalUntilGone(address, std::move(request)).Then(nullptr, [](const std::any& winners) {
        // A modal that leaves no result gives an empty list. Any result must be exactly a vector
        // of strings, or the cast throws std::bad_any_cast.
        return winners.has_value() ? std::any_cast<std::vector<std::string>>(winners) : std::vector<std::string>();
    });
}

void RouletteModal::OnActivateWidget(ModalOptionPtr option) {
    AudioSystem::PlaySe("QAV_SE_035_1");
    StopButton->GetObject().SetActive(!GameSetting::IsTouchMode());
    StopButtonSp->GetObject().SetActive(GameSetting::IsTouchMode());
    StopButtonSp->Interactable = false;
    // The pointer form of any_cast gives null instead of throwing when the parameter is of another
    // type; the roulette then gets a default request without entries.
    const auto* request = std::any_cast<RandomPickParam>(&option->Param);
    RandomPickSystem->SetPickedDataByParam(request ? *request : RandomPickParam());
    SimpleGuideController::ShowGuide();
}

void RouletteModal::AllowStopBtnInteractable() {
    mayStop = StopButtonSp->Interactable = true;
    SGPC->BindDefaultButtonAndAutoSelect(StopButton, 0.1f);
}

void RouletteModal::OnStop() {
    // Reads and clears mayStop in one go, so a second press, or one before the button was released
    // for use, does nothing.
    if (!std::exchange(mayStop, false)) return;
    RandomPickSystem->StopPick();
    AudioSystem::PlaySe("QAV_SE_035_3");
    SGPC->LockGamePadInputAndClearSelect(true);
    StopButton->Interactable = StopButtonSp->Interactable = false;
    CanvasGroup->BlocksRaycasts = false;
    StartRoutine(ShowWinnersAndLeave());
}

// Waits for the look first and for the lights after it. The light's routine ends by picking the
// winners, so the result is complete when this returns.
Routine RouletteModal::ShowWinners() {
    co_await Seconds(secondsToLook);
    while (RandomPickSystem->IsSpinning()) co_await NextFrame();  // its steps count frames, which may be slow
}

Routine RouletteModal::ShowWinnersAndLeave() {
    co_await StartRoutine(ShowWinners());
    // Must be stored before "fl_out", since the end of that animation closes the modal.
    ModalResult = RandomPickSystem->GetPickResult();
    UIPlayable->Play("fl_out");
}

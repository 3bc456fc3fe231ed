/*
 * Opens the two modals through the browser and turns the player's input into a yes or no. The
 * answer travels in `ModalResult`, which is set before the modal closes. The confirmation also
 * uses it as a guard, since an empty result means that the question is still open.
 */
#include "game/gacha/machines/qav_gacha_machine_dialogs.h"

#include "audio/audio_system.h"
#include "core/game_setting.h"
#include "input/simple_game_pad_catcher.h"
#include "ui/motion/ui_playable.h"
#include "ui/pages/browser.h"
#include "ui/texts/phrase.h"

DESCRIBE(QavGachaMachineConfirmationModal) {
    c.Base<Modal>();
    c.Field("Message", &QavGachaMachineConfirmationModal::Message);
    c.Field("YesButton", &QavGachaMachineConfirmationModal::YesButton);
    c.Field("NoButton", &QavGachaMachineConfirmationModal::NoButton);
    c.Field("canvasGroup", &QavGachaMachineConfirmationModal::canvasGroup);
    c.Field("SGPC", &QavGachaMachineConfirmationModal::SGPC);
    c.Operation("SettingSGPCAction", &QavGachaMachineConfirmationModal::SettingSGPCAction);
    c.Operation("Yes", &QavGachaMachineConfirmationModal::Yes);
    c.Operation("No", &QavGachaMachineConfirmationModal::No);
    c.Operation("OnPlaySelectingSE", &QavGachaMachineConfirmationModal::OnPlaySelectingSE);
}
DESCRIBE(QavGachaMachinePerformModal) {
    c.Base<Modal>();
    c.Field("SGPC", &QavGachaMachinePerformModal::SGPC);
    c.Operation("DoClose", &QavGachaMachinePerformModal::DoClose);
}
DESCRIBE(QavGoldTumbMachine) { c.Base<Modal>(); }

// The turns and the proposed button go in the address, the machine as a plain `int`.
// `OnActivateWidget` casts it back to `int`, and a `GachaType` put in there would make that cast
// throw.
Promise<bool> AskForTurns(GachaType machine, int turns, bool proposeNo) {
    const std::string address =
        fmt::format("QavGachaMachineConfirmationModal?turn={}{}", turns, proposeNo ? "&defaultBtn=No" : "");
    return Browser::ShowModalUntilGone<bool>(address, static_cast<int>(machine));
}

Promise<bool> OfferToSkip() { return Browser::ShowModal<bool>("QavGachaMachinePerformModal"); }

void QavGachaMachineConfirmationModal::OnActivateWidget(ModalOptionPtr option) {
    constexpr std::array questions{"msg_tqm", "msg_tvk", "msg_gtvk"};  // by `GachaType`
    const int turn = option->GetIntParam("turn");
    // One turn has its own wording. Silver gives `msg_tvk` for 1 and `msg_tvk_10` for any other
    // number, with the number itself filled in as `gold`.
    const std::string key = std::string(questions.at(std::any_cast<int>(option->Param))) + (turn == 1 ? "" : "_10");
    Message->SetText(Phrase(LanguageDataGroup::Purchase, key, {{"gold", turn}}));
    defaultButton = option->GetStringParam("defaultBtn", "Yes") == "No" ? NoButton : YesButton;
}

void QavGachaMachineConfirmationModal::SettingSGPCAction() {
    // An answer may come before this call; binding the buttons then would undo the lock that
    // `Answer` has set.
    if (ModalResult.has_value()) return;
    SGPC->BindDefaultButtonAndAutoSelect(defaultButton);
    SGPC->Cancel_ButtonDownAction = {this, [this] { No(); }};
}

// The first answer counts. Pad and pointer are shut off at once, because the modal stays until the
// button's animation has ended and a second press could fall into that time.
void QavGachaMachineConfirmationModal::Answer(bool yes) {
    if (ModalResult.has_value()) return;
    ModalResult = yes;
    SGPC->LockGamePadInputAndClearSelect();
    canvasGroup->BlocksRaycasts = false;
    yes ? AudioSystem::Common_DecideSe() : AudioSystem::Common_CancelSe();
    (yes ? YesButton : NoButton)->Get<UIPlayable>()->Play("fl_ok", this, [this] { Close(); });
}

void QavGachaMachineConfirmationModal::OnPlaySelectingSE() {
    // The first selection is silent, as it comes from the default button and not from the player.
    // The flag is tested first, so it is used up even in touch mode.
    if (!std::exchange(skipSeOnceAtFirstIntoModal, false) && !GameSetting::IsTouchMode())
        AudioSystem::Common_SelectSe();
}

void QavGachaMachinePerformModal::OnActivateWidget(ModalOptionPtr option) {
    // Set beforehand, so that a close from outside, when the performance ends by itself, answers
    // that nothing was skipped.
    ModalResult = false;
    SGPC->Cancel_ButtonDownAction = {this, [this] { DoClose(); }};
}

void QavGachaMachinePerformModal::DoClose() {
    ModalResult = true;
    Close();
}

// What the player can do between two turns.
#include "audio/audio_system.h"
#include "core/game_setting.h"
#include "engine/draw/canvas_group.h"
#include "engine/objects/time.h"
#include "game/board/cameras/main_game_camera_state_machine.h"
#include "game/board/moving/throw_dice_modal.h"
#include "game/board/run/board_tutorials.h"
#include "game/board/run/qav_game_master.h"
#include "game/board/run/run_ending.h"
#include "game/board/run/shop_short_cut.h"
#include "game/board/run/talent_plan_game.h"
#include "input/simple_game_pad_catcher.h"
#include "ui/dialogs/notices.h"
#include "ui/motion/simple_platform_sub_ui_controller.h"
#include "ui/pages/browser.h"
#include "ui/pages/replace_page.h"
#include "ui/texts/phrase.h"

// The bindings are made once for the page and stay while commands are locked. Whether a press
// counts is decided later, by TakesCommands.
void TalentPlanGame::BindPad() {
    SGPC->Up_ButtonDownAction = {this, [this] { CharacterStatus(); }};
    SGPC->Option_Start_ButtonDownUpAction = {this, [this] { EndIkusei(); }};
    SGPC->Option_Back_ButtonDownUpAction = {this, [this] { ShowTask(); }};
    SGPC->Cancel_ButtonDownAction = {this, [this] { OnCancel(); }};
}

void TalentPlanGame::OfferGivingUp() {
    // ShowGuide reads this name each time it brings up the hints, so the change must come before
    // the first evening's offer. OnActivatePage sees to that by calling this before it starts the
    // evenings.
    guideName = "TalentPlanGameBugWorld";
    spGiveUpButton->SetActive(GameSetting::IsTouchMode());
    SGPC->Option_Back_ButtonDownUpAction = {this, [this] { DoBugWorldGiveUp(); }};
}

// Both parts are needed: the group says that the page has made its offer, the master that nobody
// is acting on the board at this moment.
bool TalentPlanGame::TakesCommands() const {
    return operationsCanvasGroup->Interactable && QAVGameMaster::IsPlayersTurn();
}

// No second one comes until the page offers them again.
void TalentPlanGame::Command(Routine command) {
    // A refused command is dropped together with its routine. This relies on a Routine not
    // beginning until it is awaited, so nothing with an effect may be done while the argument is
    // being built.
    if (!TakesCommands()) return;
    AudioSystem::Common_DecideSe();
    Shortcut->CheckShopShortCutNeedClose();
    QAVGameMaster::HideCenterMark();
    SGPC->LockGamePadInputAndClearSelect();
    // Besides refusing a second command, this lock wakes OfferEvenings, which waits for it and
    // then for the end of the acting before it offers the commands again. So a command need not
    // restore the panels itself.
    LockInputAndHideCanvasGroup(operationsCanvasGroup);
    StartRoutine(CarryOut(std::move(command)));
}

// The command is taken by value and so lives in this routine's frame until it is done. The act
// ends with the frame, also when the command fails.
Routine TalentPlanGame::CarryOut(Routine command) {
    const Acting carrying(Act::Command);
    co_await std::move(command);
}

// ---- the die

void TalentPlanGame::GoThrowDice() { Command(ThrowDice()); }

Routine TalentPlanGame::ThrowDice() {
    const auto master = QAVGameMaster::Instance;
    master->cameraStep = 0;
    // Far from the pawn, the screen turns dark at once and clears within a second, which covers
    // the camera's way back. It is not awaited, so the panels fade out in the meantime.
    if (master->IsCameraFarFromPawn()) Browser::FadeOut(0).Then(this, [] { Browser::FadeIn(1); });
    co_await DiceModeAndWait();
    co_await Browser::ShowModalUntilGone("ThrowDiceModal");
}

int TalentPlanGame::GetDiceResult() { return ThrowDiceModal::GetDiceResult(); }

// ---- the character's screens

void TalentPlanGame::CharacterStatus() { Command(ShowScreen("CharacterStatusModal")); }

void TalentPlanGame::CharacterSkill() { Command(ShowScreen("CharacterSkillModal")); }

void TalentPlanGame::CharacterCardBag() { Command(ShowScreen("CardItemBackpackModal")); }

void TalentPlanGame::ShowTask() { Command(BoardTutorials::ShowTask()); }

// The address is a copy, because the routine goes on after the caller's temporary string is gone.
Routine TalentPlanGame::ShowScreen(std::string address) { co_await Browser::ShowModalUntilGone(address); }

// ---- what needs a yes

void TalentPlanGame::SleepAction() { Command(AskToRest()); }

Routine TalentPlanGame::AskToRest() {
    // The counter is the one group that stays in sight.
    SleepMode();
    const auto rests = co_await Question(Phrase("msg_rest_00"), {.yesNoWindowType = YesNoWindowType::Rectangle});
    // Only a clear yes goes on. After anything else the command simply ends, and OfferEvenings
    // brings the commands back.
    if (rests == true) co_await ShowSleepResult();
}

void TalentPlanGame::EndIkusei() { Command(AskToLeave()); }

Routine TalentPlanGame::AskToLeave() {
    // Normal speed for the question and for leaving. It also stays at 1 after a no, since nothing
    // here puts the former speed back.
    Time::SetScale(1);
    AllFadeOut();
    const auto leaves = co_await Question(Phrase("msg_exit"), {.UesSizeMockup = YesNoSzieType::X1000_Y360});
    if (leaves == true) co_await RunEnding::BackToTitle();
}

void TalentPlanGame::DoBugWorldGiveUp() { Command(AskToGiveUp()); }

Routine TalentPlanGame::AskToGiveUp() {
    AllFadeOut();
    const auto givesUp = co_await Question(Phrase("msg_give_up"), {.UesSizeMockup = YesNoSzieType::X1000_Y360});
    if (givesUp != true) co_return;
    co_await RunEnding::DoGiveUpAndShowBugEndStory();
    // This has to come before Stop, or OnFrame could find the evenings ended but still wanted, and
    // start them again. The routine running here was started by Command and is not the one being
    // stopped.
    hasEvenings = false;  // although some are left
    evenings.Stop();
}

// ---- the camera

void TalentPlanGame::OnCancel() {
    // In touch mode the same button asks whether to leave; with a pad it brings the camera back to
    // the pawn.
    if (GameSetting::IsTouchMode()) return EndIkusei();
    if (!TakesCommands()) return;
    AudioSystem::Common_CancelSe();
    CameraBackToCharacter(true);
}

// A card that lets the player choose a square keeps the button on screen.
void TalentPlanGame::OnCurrentLocationBtnClick() {
    if (!TakesCommands() && !QAVGameMaster::Instance->Is(Act::isOnDokodemoCard)) return;
    AudioSystem::Common_SelectSe();
    CameraBackToCharacter(false);
}

void TalentPlanGame::CameraBackToCharacter(bool doSGPCAction) {
    // Asked once, before the camera moves, and handed on: after the reset the answer would be
    // different.
    const bool isFar = QAVGameMaster::Instance->IsCameraFarFromPawn();
    if (isFar) SPSC->ResetSelectSeToNoneAndAutoRebind();
    if (isFar && doSGPCAction) {
        // The short lock drops the selection, and the pad answers again after 0.3 seconds. Near
        // the pawn nothing is covered by a fade, and the pad is left as it is.
        SGPC->LockGamePadInputAndClearSelect();
        SGPC->UnlockGamePadInput(0.3f);
    }
    StartRoutine(FlyBackToPawn(isFar));
    QAVGameMaster::HideCenterMark();
}

Routine TalentPlanGame::FlyBackToPawn(bool behindFade) {
    const auto master = QAVGameMaster::Instance;
    if (!behindFade) co_return master->DoResetCameraPosition();
    // Held until the screen is clear again, so the act covers the jump as well as the whole fade.
    const Acting flying(Act::BlockMasuCheck);
    ScreenFade fade;
    // A fade of length 0 darkens the screen at once; the camera then jumps unseen, and only the
    // return takes a second.
    co_await fade.Out(0);
    master->DoResetCameraPosition();
    master->mainGameCameraStateMachine->ChangeToExploreMapState();
    co_await fade.In(1);
}

void TalentPlanGame::ChangeCameraToTopDown() {
    // The view from above is the camera machine's normal state. Without a master there is no
    // camera to change, and the call does nothing.
    if (QAVGameMaster::Instance) QAVGameMaster::Instance->mainGameCameraStateMachine->ChangeToNormalState();
}

// ---- nothing calls these

void TalentPlanGame::GoToResult() { ReplacePage("TalentPlanResult", false); }

void TalentPlanGame::BreakGame() { Log::Info("Break"); }

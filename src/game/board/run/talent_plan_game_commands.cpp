// What the player can do between two turns.
#include "audio/audio_system.h"
#include "core/game_setting.h"
#include "engine/draw/canvas_group.h"
#include "engine/objects/time.h"
#include "game/board/cameras/main_game_camera_state_machine.h"
#include "game/board/moving/qav_player.h"
#include "game/board/moving/throw_dice_modal.h"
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

namespace {

constexpr int BackedOut = -1;  // the result of the die's modal and of the bag

// A modal that could not be shown counts as left.
bool HasBackedOut(const std::optional<std::any>& result) {
    return !result || !result->has_value() || std::any_cast<int>(*result) == BackedOut;
}

}  // namespace

void TalentPlanGame::BindPad() {
    SGPC->Up_ButtonDownAction = {this, [this] { CharacterStatus(); }};
    SGPC->Option_Start_ButtonDownUpAction = {this, [this] { EndIkusei(); }};
    SGPC->Cancel_ButtonDownAction = {this, [this] { OnCancel(); }};
}

void TalentPlanGame::OfferGivingUp() {
    guideName = "TalentPlanGameBugWorld";
    spGiveUpButton->SetActive(GameSetting::IsTouchMode());
    SGPC->Option_Back_ButtonDownUpAction = {this, [this] { DoBugWorldGiveUp(); }};
}

bool TalentPlanGame::hasThrowDiceModel() { return Browser::ExistModal("ThrowDiceModal"); }

bool TalentPlanGame::StopAnyInput() const {
    const QAVGameMaster& master = *QAVGameMaster::Instance;
    return master.Is(Act::isOnDokodemoCard) || master.Is(Act::onStartChecking) || hasThrowDiceModel() || master.Player->onMasuEvent;
}

bool TalentPlanGame::TakesCommands() const {
    return operationsCanvasGroup->Interactable && !QAVGameMaster::Instance->AnyPopView() && !StopAnyInput();
}

// No second command comes until they are given back.
bool TalentPlanGame::BeginCommand() {
    if (!TakesCommands()) return false;
    AudioSystem::Common_DecideSe();
    Shortcut->CheckShopShortCutNeedClose();
    QAVGameMaster::HideCenterMark();
    SGPC->LockGamePadInputAndClearSelect();
    operationsCanvasGroup->Interactable = false;
    return true;
}

void TalentPlanGame::EndCommand(bool panelsWereOut) {
    showCanvasGroup(operationsCanvasGroup);
    SGPC->UnlockGamePadInput(panelsWereOut ? 0.15f : 0);
    AllFadeIn();
    ShowGuide();
    Shortcut->CheckShopShortCutNeedReset(panelsWereOut);
}

// ---- the die

void TalentPlanGame::GoThrowDice() {
    if (BeginCommand()) StartRoutine(ThrowDice());
}

Routine TalentPlanGame::ThrowDice() {
    const auto master = QAVGameMaster::Instance;
    master->cameraStep = 0;
    if (master->IsCameraFarFromPawn()) Browser::FadeOut(0).Then(this, [] { Browser::FadeIn(1); });
    LockInputAndHideCanvasGroup(operationsCanvasGroup);
    co_await DiceModeAndWait();

    if (!HasBackedOut(co_await Browser::ShowModalUntilGone("ThrowDiceModal"))) co_return;
    ResetOperationsUi();
    EndCommand(true);
}

int TalentPlanGame::GetDiceResult() { return ThrowDiceModal::GetDiceResult(); }

// ---- the character's screens

void TalentPlanGame::CharacterStatus() {
    if (BeginCommand()) StartRoutine(ShowScreen("CharacterStatusModal"));
}

void TalentPlanGame::CharacterSkill() {
    if (BeginCommand()) StartRoutine(ShowScreen("CharacterSkillModal"));
}

Routine TalentPlanGame::ShowScreen(std::string address) {
    co_await Browser::ShowModalUntilGone(address);
    EndCommand(false);
}

void TalentPlanGame::CharacterCardBag() {
    if (BeginCommand()) StartRoutine(ShowCardBag());
}

// A card that is played goes on with the turn by itself, or gives the commands back when it is time.
Routine TalentPlanGame::ShowCardBag() {
    if (HasBackedOut(co_await Browser::ShowModalUntilGone("CardItemBackpackModal"))) EndCommand(false);
}

// ---- what needs a yes

void TalentPlanGame::SleepAction() {
    if (!BeginCommand()) return;
    SleepMode();
    StartRoutine(
        OnYes(Question(Phrase("msg_rest_00"), {.yesNoWindowType = YesNoWindowType::Rectangle}), ShowSleepResult()));
}

void TalentPlanGame::EndIkusei() {
    if (!BeginCommand()) return;
    Time::SetScale(1);
    AllFadeOut();
    StartRoutine(
        OnYes(Question(Phrase("msg_exit"), {.UesSizeMockup = YesNoSzieType::X1000_Y360}), RunEnding::BackToTitle()));
}

void TalentPlanGame::DoBugWorldGiveUp() {
    if (!BeginCommand()) return;
    AllFadeOut();
    StartRoutine(OnYes(Question(Phrase("msg_give_up"), {.UesSizeMockup = YesNoSzieType::X1000_Y360}),
                       RunEnding::DoGiveUpAndShowBugEndStory()));
}

Routine TalentPlanGame::OnYes(Promise<bool> answer, Routine then) {
    if (co_await answer != true) co_return EndCommand(true);
    co_await std::move(then);
}

// ---- the camera

void TalentPlanGame::OnCancel() {
    if (GameSetting::IsTouchMode()) return EndIkusei();
    if (!TakesCommands() || QAVGameMaster::Instance->Is(Act::isCharacterMoveing)) return;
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
    const bool isFar = QAVGameMaster::Instance->IsCameraFarFromPawn();
    if (isFar) SPSC->ResetSelectSeToNoneAndAutoRebind();
    if (isFar && doSGPCAction) {
        SGPC->LockGamePadInputAndClearSelect();
        SGPC->UnlockGamePadInput(0.3f);
    }
    StartRoutine(FlyBackToPawn(isFar));
    QAVGameMaster::HideCenterMark();
}

Routine TalentPlanGame::FlyBackToPawn(bool behindFade) {
    const auto master = QAVGameMaster::Instance;
    const Acting flying(Act::BlockMasuCheck);
    ScreenFade fade;
    if (behindFade) co_await fade.Out(0);
    master->DoResetCameraPosition();
    if (behindFade) {
        master->LockCameraMove();
        master->mainGameCameraStateMachine->ChangeToExploreMapState();
        co_await fade.In(1);
    }
    co_await Seconds(behindFade ? 0.5f : 0.1f);
    if (behindFade && master) master->UnlockCameraMove();  // the player may have left the board meanwhile
}

void TalentPlanGame::ChangeCameraToTopDown() {
    if (QAVGameMaster::Instance) QAVGameMaster::Instance->mainGameCameraStateMachine->ChangeToNormalState();
}

// ---- nothing calls these yet

void TalentPlanGame::GoToResult() {
    ReplacePage("TalentPlanResult", false);
}

void TalentPlanGame::BreakGame() { Log::Info("Break"); }

/*
 * Runs the modal in which the die is thrown, from opening to closing. Activation picks one of
 * three forms: a turn's throw, a throw for a mere number, or a walk whose steps are known. A throw
 * fixes the number first and then starts the animation, whose end event continues the work, either
 * by searching and offering squares or by closing. `wasThrown` bars a second throw and backing
 * out, while `isThrowingDice` lasts only until the landing has been dealt with.
 */
#include "game/board/moving/throw_dice_modal.h"

#include <algorithm>

#include "audio/audio_system.h"
#include "content/sheets/game_main_parameter.h"
#include "core/game_setting.h"
#include "core/util/for_now.h"
#include "engine/animation/tween.h"
#include "engine/draw/canvas_group.h"
#include "engine/draw/image.h"
#include "engine/draw/text.h"
#include "engine/services/random.h"
#include "game/board/cameras/main_game_camera_state_machine.h"
#include "game/board/moving/dice_controller.h"
#include "game/board/moving/on_board.h"
#include "game/board/moving/qav_player.h"
#include "game/board/run/talent_plan_game.h"
#include "game/board/squares/masu.h"
#include "game/training/record/qav_user_data.h"
#include "input/simple_game_pad_catcher.h"
#include "ui/pages/browser.h"
#include "ui/pages/simple_guide_controller.h"
#include "ui/texts/common_text_manager.h"

DESCRIBE(ThrowDiceModal) {
    c.Base<DestinationChoice>();
    c.Field("DiceController", &ThrowDiceModal::DiceController);
    c.Field("DiceButton", &ThrowDiceModal::DiceButton);
    c.Field("SpeedUpButton", &ThrowDiceModal::SpeedUpButton);
    c.Field("DiceCanvasGroup", &ThrowDiceModal::DiceCanvasGroup);
    c.Field("CancelDiceCanvasGroup", &ThrowDiceModal::CancelDiceCanvasGroup);
    c.Field("ThrowPrompt", &ThrowDiceModal::ThrowPrompt);
    c.Field("HurryKey", &ThrowDiceModal::HurryKey);
    c.Field("DicePowerText", &ThrowDiceModal::DicePowerText);
    c.Field("DiceNumberText_Other", &ThrowDiceModal::DiceNumberText_Other);
    c.Field("DiceNumberText_En", &ThrowDiceModal::DiceNumberText_En);
    c.Field("StepIcons", &ThrowDiceModal::StepIcons);
    c.Field("StepIconFaces", &ThrowDiceModal::StepIconFaces);
    c.Field("SpExploreMapContainer", &ThrowDiceModal::SpExploreMapContainer);
    c.Field("ConsoleExploreMapContainer", &ThrowDiceModal::ConsoleExploreMapContainer);
    c.Operation("ChangeCameraToTopDown", &ThrowDiceModal::ChangeCameraToTopDown);
    c.Operation("OnSpeedUpBtnClick", &ThrowDiceModal::OnSpeedUpBtnClick);
    c.Operation("StartSpeedUp", &ThrowDiceModal::StartSpeedUp);
    c.Operation("EndSpeedUp", &ThrowDiceModal::EndSpeedUp);
    c.Operation("DoCancel", &ThrowDiceModal::DoCancel);
}

namespace {

constexpr float hurriedTime = 2;
constexpr const char* coolDown = "ButtonCoolDown";

void SaveRun() { Trainee().DoSave(true); }

void Show(CanvasGroup& group, bool shown) {
    group.Alpha = shown ? 1 : 0;
    // Input follows visibility, so a hidden group takes no taps.
    group.Interactable = group.BlocksRaycasts = shown;
}

}  // namespace

Promise<int> ThrowForNumber(ThrowDiceContorl wanted) {
    return Browser::ShowModalUntilGone("ThrowDiceModal?SpcialThrow=true&AbilityMasu=true", wanted)
        .Then(nullptr, [](const std::any& number) { return number.has_value() ? std::any_cast<int>(number) : -1; });
}

// ---- the forms

void ThrowDiceModal::OnActivateWidget(ModalOptionPtr option) {
    // Set before anything else, so closing without a throw reports -1 with no further work.
    ModalResult = -1;
    // Has to precede the forms below, which use the number's text, its plate and the container
    // chosen here.
    ChooseLayout();
    // Returns before `Instance` is set, so a throw for a number does not take the place of the
    // turn's modal.
    if (option->GetBoolParam("SpcialThrow")) return BeginSpecialThrow(*option);

    Instance = this;
    GameMaster().ExitCameraMoveMode();
    if (option->GetBoolParam("SkipThrowDice")) return BeginKnownSteps();
    BeginThrow(!option->GetBoolParam("ForaceThrow"));
}

void ThrowDiceModal::ChooseLayout() {
    ExploreMapContainer = GameSetting::IsMobilePlatform() ? SpExploreMapContainer : ConsoleExploreMapContainer;
    const bool english = CommonTextManager::CurrentUseLanguage == LanguageKey::US;
    DiceNumberText = english ? DiceNumberText_En : DiceNumberText_Other;
    // The plate is only looked up here; it is shown once there are steps to walk.
    MoveAbleContainer = DiceNumberText->GetObject().Parent();
    (english ? DiceNumberText_Other : DiceNumberText_En)->GetObject().Parent()->SetActive(false);
}

void ThrowDiceModal::BeginThrow(bool mayCancel) {
    DiceButton->OnClick.Add(this, [this] { ThrowDice(); });
    DiceController->AnimationEndEvent.Add(this, [this] { StartRoutine(Land()); });
    ExploreMapButton->GetObject().SetActive(false);
    Show(*CancelDiceCanvasGroup, mayCancel);
    OfferDie(mayCancel);
}

void ThrowDiceModal::BeginSpecialThrow(const ModalOption& option) {
    const auto* given = std::any_cast<ThrowDiceContorl>(&option.Param);
    // The limits are copied into the handler, which runs long after this call. Without a fitting
    // parameter the defaults apply, which give 1 to 6 with power 1.
    DiceButton->OnClick.Add(this, [this, wanted = given ? *given : ThrowDiceContorl()] {
        ThrowDiceWithResultAndPower(GetDiceResult(wanted.MinNumber, wanted.MaxNumber), wanted.Power);
    });
    DiceController->AnimationEndEvent.Add(this, [this] { StartRoutine(EndSpecialThrow()); });
    const bool onAbilitySquare = option.GetBoolParam("AbilityMasu");
    ExploreMapButton->GetObject().SetActive(!onAbilitySquare);
    Show(*CancelDiceCanvasGroup, onAbilitySquare);
    OfferDie(true);
}

void ThrowDiceModal::BeginKnownSteps() {
    ModalResult = 1;
    // Makes the throw and cancel handlers return at once, since there is nothing to throw here.
    wasThrown = true;
    DiceCanvasGroup->GetObject().SetActive(false);
    Show(*CancelDiceCanvasGroup, false);
    UpdateMoveAmount(GameMaster().canMoveAmount);
    MoveAbleContainer->SetActive(true);
    if (!ThePawn().currentStopMasu->IsRoad()) SaveRun();  // a road has no number: the card that led here comes again
    OfferSquares();
    MoveHints().EnableShowDirections(true);
    StartRoutine(ShowStepsGuide());
}

void ThrowDiceModal::OfferDie(bool mayCancel) {
    // The press that opened the modal must not throw as well.
    timer_.SetTimerWithSeconds(coolDown, 0.25f);
    // Both pad handlers check the timer started above, so a press within the first quarter of a
    // second does nothing.
    SGPC->Enter_ButtonDownAction = {this, [this] { ThrowByPad(); }};
    if (mayCancel) SGPC->Cancel_ButtonDownAction = {this, [this] { CancelByPad(); }};
    StartRoutine(ShowThrowGuide(mayCancel));

    AudioSystem::SwitchAroundBgm("QAV_SE_020", true);
    // Needed for the input flags: the fade that follows sets the alpha back to 0 and raises it
    // again.
    Show(*DiceCanvasGroup, true);
    DiceTextureFade(true);
}

// These two come in place of the one that the navigator shows for this modal as it opens.
Routine ThrowDiceModal::ShowThrowGuide(bool mayCancel) {
    co_await EndOfFrame();
    SimpleGuideController::ShowGudieByPageOrModalChange(mayCancel ? "ThrowDice" : "ForcedThrowDice");
}

Routine ThrowDiceModal::ShowStepsGuide() {
    co_await EndOfFrame();
    ShowGuide();
}

// ---- the throw

int ThrowDiceModal::GetDiceResult(int min, int max) {
    const int wanted = GameMaster().DebugDiceResult;
    // A request of 0 to 9 is narrowed to 1 to 7 and gives 1 to 6, and one of 4 to 7 gives 4, 5 or
    // 6. A preset face is returned as it is, outside these limits too.
    return wanted > 0 ? wanted : Random::Range(std::max(min, 1), std::min(max, 7));
}

void ThrowDiceModal::ThrowByPad() {
    // Raises the button's own event, so the pad follows whichever handler the current form has
    // registered.
    if (timer_.IsEndTime(coolDown)) DiceButton->OnClick.Raise();
}

void ThrowDiceModal::ThrowDice() {
    QAVGameMaster& master = GameMaster();
    // Steps left over mean that this turn's throw has been made, even if this modal knows nothing
    // of it.
    if (wasThrown || IsClose || master.canMoveAmount > 0) return;
    // Both are read before the reset below. A face of 4 with power 2 gives 8 steps and the label
    // X2; with power 1 the label is hidden.
    const int face = GetDiceResult(), power = master.DebugDicepower;
    DicePowerText->SetText(fmt::format("X{}", power));
    DicePowerText->GetObject().Parent()->SetActive(power > 1);
    // Unless locked, preset values serve for one throw only.
    if (!master.isLockDiceResult) {
        master.DebugDiceResult = 0;
        master.DebugDicepower = 1;
    }
    Roll(face, false);

    // Stored before the die lies: closing the program brings no second throw.
    const int amount = face * power;
    ModalResult = master.canMoveAmount = master.lastThrowDiceNumber = amount;
    UpdateMoveAmount(amount);
    MoveHints().ClearMoveableMasuList();
    SaveRun();
}

void ThrowDiceModal::ThrowDiceWithResultAndPower(int face, int power) {
    if (wasThrown || IsClose) return;
    // Only the result is set. The turn's steps and the stored run stay untouched, unlike in
    // `ThrowDice`.
    ModalResult = face * power;
    Roll(face, true);
}

void ThrowDiceModal::Roll(int face, bool staysInPlace) {
    // Set first, so that a second press finds the throw already made.
    wasThrown = isThrowingDice = true;
    SGPC->LockGamePadInputAndClearSelect(true);
    SimpleGuideController::HideGuide();
    ThrowPrompt->SetActive(false);
    DiceCanvasGroup->Interactable = DiceCanvasGroup->BlocksRaycasts = false;
    Show(*CancelDiceCanvasGroup, false);

    AudioSystem::PauseAroundBgm();
    AudioSystem::PlaySe("QAV_SE_021");
    // The face must be known before the trigger starts the animation that ends on it.
    DiceController->PresetDiceResultPoint(face);
    DiceController->SetBool("ResetPos", staysInPlace);
    DiceController->SetAnimationTriggerName("Throw");
}

// What was thrown can be walked, whatever breaks on the way there.
Routine ThrowDiceModal::Land() {
    co_await StartRoutine(ActiveReachableMasuAndSetRemainStepNumber());
    // The inner routine clears the flag near its end. If it is still set, that routine broke off,
    // and the pawn is told to halt so that the steps are not stuck behind a die that never landed.
    if (std::exchange(isThrowingDice, false)) ThePawn().HaltOnTheWay();
}

Routine ThrowDiceModal::ActiveReachableMasuAndSetRemainStepNumber() {
    // Camera switches take no time while this routine runs; the usual duration returns when it
    // ends.
    const ForNow cameraCuts(nullptr, GameMainParameter::Instance.CameraSwitchMovingDuration, 0);
    // The squares can only be offered once the search is complete, so it is awaited.
    co_await MoveHints().DoCalculateNextMovableMasu(GameMaster().canMoveAmount);
    OfferSquares();
    MoveHints().EnableShowDirections(false);  // until taps on them count
    StartRoutine(ShowStatusWindow());
    co_await Seconds(0.5f);
    // The fade takes 0.7 seconds but is not awaited. The markers appear 0.1 seconds later, while
    // the die is still fading.
    DiceTextureFade(false);
    co_await Seconds(0.1f);

    isThrowingDice = false;
    MoveAbleContainer->SetActive(true);
    ShowGuide();
    MoveHints().EnableShowDirections(true);
}

void ThrowDiceModal::OfferSquares() {
    MoveHints().CheckNewStopMasuAndShowDirection();
    ExploreMapContainer->SetActive(true);
    SetSelectingMasuEvent();
}

Routine ThrowDiceModal::ShowStatusWindow() {
    co_await Seconds(0.3f);
    // Looked up after the wait, as the page may have gone in the meantime.
    if (const auto page = TalentPlanGame::Instance) page->StatusFadeIn();
}

Routine ThrowDiceModal::EndSpecialThrow() {
    // The closing hangs on the end of the fade however that comes about, so the caller waiting for
    // the number gets its answer.
    co_await DiceTextureFade(false).Finally(this, [this] {
        isThrowingDice = false;
        CloseHighestModal();
    });
}

Promise<> ThrowDiceModal::DiceTextureFade(bool isFadeIn) {
    if (isFadeIn) DiceController->SetAnimationTriggerName("Idle");
    // An earlier fade still running would write the same alpha, so it is stopped before the start
    // value is set.
    Tween::KillAll(DiceCanvasGroup);
    DiceCanvasGroup->Alpha = isFadeIn ? 0 : 1;
    return Tween::Alpha(DiceCanvasGroup, isFadeIn ? 1 : 0, isFadeIn ? 0.5f : 0.7f).Ended();
}

// ---- while the pawn walks

void ThrowDiceModal::UpdateMoveAmount(int amount) {
    DiceNumberText->SetText(std::to_string(amount));
    // There is no face for 0, so the icons keep the last one while the text is already updated.
    if (amount < 1) return;
    // An amount of 3 takes index 2, and 9 is cut to 6 and takes index 5. The list must hold six
    // faces, or `at` throws.
    for (const Ref<Image>& icon : StepIcons) icon->Sprite = StepIconFaces.at(std::min(amount, 6) - 1);
}

void ThrowDiceModal::SetMovingUI(bool isMoving) {
    SpeedUpButton->GetObject().SetActive(isMoving);
    HurryKey->SetActive(!GameSetting::IsTouchMode());
    ExploreMapButton->GetObject().SetActive(!isMoving);
    // Hidden in both cases; `OfferSquares` shows it again when there are squares to choose from.
    ExploreMapContainer->SetActive(false);
    // Once the walk is over, a late release of the button must not bring back the speed saved
    // during it.
    if (!isMoving) oriSpeed.reset();
}

void ThrowDiceModal::ChangeCameraToTopDown() { TalentPlanGame::Instance->ChangeCameraToTopDown(); }

void ThrowDiceModal::OnSpeedUpBtnClick() {
    // A click has no counterpart that slows down again: the speed lasts until something else sets
    // it, such as the end of the walk.
    if (IsWalking() && Time::Scale() < hurriedTime) Time::SetScale(hurriedTime);
}

void ThrowDiceModal::StartSpeedUp() {
    // If the walk is already hurried by a click, nothing is saved, and releasing the button then
    // changes nothing.
    if (!IsWalking() || Time::Scale() >= hurriedTime) return;
    oriSpeed = Time::Scale();
    Time::SetScale(hurriedTime);
}

void ThrowDiceModal::EndSpeedUp() {
    // The saved speed is used up, so a second release has no effect.
    if (oriSpeed) Time::SetScale(*std::exchange(oriSpeed, std::nullopt));
}

// ---- closing

void ThrowDiceModal::CancelByPad() {
    if (timer_.IsEndTime(coolDown)) DoCancel();
}

void ThrowDiceModal::DoCancel() {
    // After the throw the number stands and backing out is refused. Before it, the result is still
    // the -1 set on opening.
    if (wasThrown || IsClose) return;
    SGPC->LockGamePadInputAndClearSelect(true);
    AudioSystem::Common_CancelSe();
    AudioSystem::PauseAroundBgm();
    DoClose();
}

void ThrowDiceModal::DoClose() {
    // May be called repeatedly; only the first call closes.
    if (!IsClose) Close();
}

/*
 * Turns a tap, a confirmed mark or a push of the pad into a walk of the pawn. Taps and marks meet
 * in Confirm, which asks the player and passes a yes to GoTo; that brings the camera back and lets
 * ControllerDPadCheck find the way and start the walk. Steps by pad need no question and move the
 * pawn directly, while dPadMovedMasuLog records them. If a square is confirmed after such steps,
 * the way is searched from the logged squares. TakesChoice guards the player's inputs.
 */
#include "game/board/moving/destination_choice.h"

#include <algorithm>

#include "audio/audio_system.h"
#include "content/sheets/game_main_parameter.h"
#include "core/game_setting.h"
#include "engine/objects/time.h"
#include "game/board/cameras/main_game_camera_state_machine.h"
#include "game/board/moving/calculating_message.h"
#include "game/board/moving/on_board.h"
#include "game/board/moving/passing_entrance_button_controller.h"
#include "game/board/moving/qav_player.h"
#include "game/board/run/board_notices.h"
#include "game/board/squares/masu.h"
#include "input/simple_game_pad_catcher.h"
#include "ui/dialogs/simple_message_modal.h"
#include "ui/pages/browser.h"
#include "ui/pages/simple_guide_controller.h"

DESCRIBE(DestinationChoice) {
    c.Base<Modal>();
    c.Field("SGPC", &DestinationChoice::SGPC);
    c.Field("ExploreMapButton", &DestinationChoice::ExploreMapButton);
    c.Field("PassingEntranceButtonController", &DestinationChoice::PassingEntranceButtonController);
    c.Operation("CameraBackToCharacter", &DestinationChoice::CameraBackToCharacter);
}

namespace {

constexpr float padUnlockDelay = 0.15f, stickThreshold = 0.75f;

bool IsCameraUnderWay() { return BoardCameras().ThrowDiceMoveing || BoardCameras().isCameraMoveing; }

// Never slows the game down: asked for 2, it turns 1 into 2 but leaves 3 alone.
void RaiseTimeScaleTo(float scale) { Time::SetScale(std::max(Time::Scale(), scale)); }

// The square that the pad points to from here, with the link that leads there. Sideways goes before up and down.
std::optional<moveableMasuInfo> SquareAimedAt(const Masu& from, Vector2 axis) {
    // For an axis of (0.8, 0.9), right is tried first, and up only if no square is found there. A
    // push of exactly 0.75 is still too weak.
    const std::pair<GoDirection, float> pushes[] = {{GoDirection::Left, -axis.x},
                                                    {GoDirection::Right, axis.x},
                                                    {GoDirection::Up, axis.y},
                                                    {GoDirection::Down, -axis.y}};
    for (const auto& [direction, push] : pushes) {
        if (push <= stickThreshold) continue;
        const auto square = getDirectionMasu(from.getFrowardMasu(direction), direction);
        if (square) return {{square, direction}};
    }
    // Reached when no pushed direction led to a square. A strong push up or down then takes the
    // link opposite to the fixed direction, if there is one; 0.9 and -0.9 lead to the same square.
    const GoDirection fixed = Reversed(FixedDirectionOf(from));
    if (std::abs(axis.y) <= stickThreshold || !from.getFrowardMasu(fixed)) return std::nullopt;
    return {{from.getFrowardMasu(fixed), fixed}};
}

}  // namespace

void DestinationChoice::SetSelectingMasuEvent() {
    ExploreMapButton->Interactable = true;
    ExploreMapButton->GetObject().SetActive(true);
    SGPC->UnlockGamePadInput(padUnlockDelay);
    SGPC->Enter_ButtonDownAction = {this, [this] { ConfirmMarked(); }};
    SGPC->Cancel_ButtonDownAction = {this, [this] { Cancel(); }};
    SGPC->Up_ButtonDownAction = {this, [this] { PassEntrance(); }};
    SGPC->Axis_ButtonAction = {this, [this](Vector2 axis) { StepByPad(axis); }};
    SGPC->RAxis_ButtonAction = {this, [this](Vector2) { BackToOverview(); }};
    SGPC->LAxis_ButtonAction = {this, [this](Vector2) { DisableCameraButton(); }};
    PassingEntranceButtonController->ShowButtonIfNeeded();
    BoardCameras().SetNormalExploreTopViewAfterThrowDice();
}

void DestinationChoice::ChooseAgain() {
    // These steps belong to a walk that is over. Left in the log, they would make
    // FindWayFromPadSteps search from the wrong squares.
    dPadMovedMasuLog.clear();
    useRightStickToMove = hasPadMoving = false;
    SetSelectingMasuEvent();
    ShowGuide();
}

void DestinationChoice::ShowGuide() {
    // While the question is open, the guide on the screen is left alone.
    if (Browser::ExistModal("YesNoDialogueModal")) return;
    const bool atEntrance = PassingEntranceButtonController->IsOffered();
    SimpleGuideController::ShowGudieByPageOrModalChange(atEntrance ? "ThrowDiceAtEntrance" : "ThrowDiceModal");
}

bool DestinationChoice::IsWalking() const { return GameMaster().Is(Act::isCharacterMoveing); }

// The answer may change during any wait, so routines ask again after one, as ControllerDPadCheck
// does after the fade.
bool DestinationChoice::TakesChoice() const {
    return !IsClose && !isThrowingDice && !IsWalking() && GameMaster().TakesSquares() &&
           GameMaster().canMoveAmount > 0 && !Browser::ExistModal("YesNoDialogueModal");
}

// ---- choosing a marked square

void DestinationChoice::OnFrame() {
    // During the question the mark has to stay on the square asked about, even if the camera moves
    // nearer to another.
    if (GameSetting::IsTouchMode() || GameMaster().Is(Act::IsCheckingMoveTarget)) return;
    Mark(TakesChoice() && !IsCameraUnderWay() ? MoveHints().OfferInTheMiddle() : nullptr);
}

void DestinationChoice::Mark(const Ref<Masu>& square) {
    // The markers are told only about a change, so this can be called on each frame. It also keeps
    // the goal lit during a walk: GoTo has already set the member to null, and another null is no
    // change.
    if (std::exchange(OnSelectingMasuByController, square) != square) MoveHints().MarkAsChosen(square);
}

void DestinationChoice::ConfirmMarked() {
    const Ref<Masu> square = OnSelectingMasuByController;
    if (!square || !TakesChoice()) return;
    Tween::WorldPosition(GameMaster().CameraFollowAndAimTarget, square->GetPosition(), 0.5f);
    StartRoutine(Confirm(square));
}

Routine DestinationChoice::CheckMoveTarget(Ref<Masu> square) {
    if (TakesChoice()) co_await Confirm(square);
}

Routine DestinationChoice::Confirm(Ref<Masu> square) {
    std::optional<bool> goes;
    {
        // Ends with this block, before GoTo begins, so that the flag covers only the question.
        const Acting checking(Act::IsCheckingMoveTarget);
        Mark(square);
        SquareMarkers::ShowArrows(false);
        AudioSystem::Common_WindowOpenSe();
        goes = co_await BoardNotices::AskToStopOn(*square);
    }
    // A missing answer is not equal to true and counts as a no. The square is looked up again
    // because the offer may have changed while the question was open.
    if (goes == true && MoveHints().IsHitMoveableMaus(square)) co_return co_await GoTo(square);

    // Lets OnFrame mark afresh whichever square is then nearest to the middle.
    Mark(nullptr);
    SquareMarkers::ShowArrows(true);
    PassingEntranceButtonController->ShowButtonIfNeeded();
    ShowGuide();
}

Routine DestinationChoice::GoTo(Ref<Masu> square) {
    square->PrepareAction();
    OnSelectingMasuByController = nullptr;  // it stays marked during the walk
    useRightStickToMove = true;
    QAVGameMaster::HideCenterMark();
    // The glide begun in ConfirmMarked may still be running and would pull the camera's target
    // away from the pawn again.
    Tween::KillAll(GameMaster().CameraFollowAndAimTarget);
    BoardCameras().ThrowDiceMoveing = false;
    MoveHints().EnableShowDirections(false);
    // Only the list of offered squares is emptied; the ways in AutoMoveDictionary stay.
    MoveHints().ClearMoveableMasuList();

    if (GameMaster().IsCameraFarFromPawn()) {
        const Acting settingOut(Act::IsCheckingMoveTarget);
        const float distance =
            glm::distance(GameMaster().CameraFollowAndAimTarget->WorldPosition(), ThePawn().GetPosition());
        ScreenFade fade;
        // The fade grows with the distance: 100 takes 0.4 seconds, 10 is raised from 0.04 to 0.1,
        // and from 250 on it takes one second. It is waited for, so the camera jumps only
        // afterwards, while the fade in is not.
        co_await fade.Out(std::clamp(distance * 0.1f / 25, 0.1f, 1.0f));
        GameMaster().DoResetCameraPosition();
        fade.In(1);
    }
    co_await ControllerDPadCheck(square);
}

Routine DestinationChoice::ControllerDPadCheck(Ref<Masu> square) {
    if (!TakesChoice()) co_return;
    const Acting settingOut(Act::IsCheckingMoveTarget);
    PassingEntranceButtonController->HideButton();
    // A pawn that wasn't walked by pad takes the way as it was found. After pad steps the way must
    // fit the square where the pawn stands now, so it is searched again.
    if (ThePawn().TakeWayTo(square) && !dPadMovedMasuLog.empty()) co_await FindWayFromPadSteps(square);
    if (ThePawn().AutoMovePath.empty()) co_return ThePawn().HaltOnTheWay();

    hasPadMoving = false;
    ThePawn().StartAutoMove();
    // GoTo switched the directions off; the goal alone gets its marker back.
    if (square->HintMark) square->HintMark->SetActive(true);
}

// Tries from where the pawn stands, then from each square before with one step more, until the way on from there
// doesn't begin by going back further. Without such a way the pawn is left with none.
Routine DestinationChoice::FindWayFromPadSteps(Ref<Masu> square) {
    std::optional<CalculatingMessage> message(std::in_place);
    MasuPath wayBack;
    int steps = GameMaster().canMoveAmount;
    // Works on a copy of the log. Say it holds A, B, C with 4 steps left: the search starts at C
    // with 4. If that way begins with B, it is dropped, the step from C to B goes into wayBack,
    // and the next search starts at B with 5. At A the log is empty, so any way will do.
    for (MasuPath log = dPadMovedMasuLog; !log.empty(); ++steps) {
        const moveableMasuInfo here = log.back();
        log.pop_back();
        co_await MoveHints().SearchInTurn(steps, here.masu);
        // Has to be set in each round, since CheckNewMovableMasu resets it at its end.
        MoveHints().skipSpawnHint = true;
        MoveHints().CheckNewMovableMasu(steps);

        if (ThePawn().TakeWayTo(square) && (log.empty() || ThePawn().AutoMovePath.front().masu != log.back().masu)) {
            ThePawn().ConcatAutoMoveMasu(wayBack);
            break;
        }
        // The first entry of the log has no direction, but it is never reversed here, because the
        // log is empty by then.
        if (!log.empty()) wayBack.push_back({log.back().masu, Reversed(here.goDirectionFromCharacter)});
    }
    message.reset();
    while (SimpleMessageModal::Instance) co_await NextFrame();
}

// ---- walking by pad

void DestinationChoice::StepByPad(Vector2 axis) {
    if (!TakesChoice() || IsCameraUnderWay()) return;
    const Ref<Masu> from = ThePawn().currentStopMasu;
    const auto step = SquareAimedAt(*from, axis);
    if (!step) return;

    QAVGameMaster::HideCenterMark();
    PassingEntranceButtonController->HideButton();
    ShowGuide();
    hasPadMoving = true;
    LogPadStep(from, *step);
    // Cancel may have sped up an earlier walk, and that must not carry over to this step.
    Time::SetScale(1);
    ThePawn().AutoMovingWithDirection(step->goDirectionFromCharacter);
}

// From A to B the log becomes A, B; on to C, A, B, C. Going back to B matches the last but one and
// drops C. Back at A a single entry would remain, so the log is emptied: it holds either nothing
// or at least two squares.
void DestinationChoice::LogPadStep(const Ref<Masu>& from, const moveableMasuInfo& step) {
    MasuPath& log = dPadMovedMasuLog;
    if (log.empty()) log.push_back({from});
    const bool goesBack = log.size() > 1 && log[log.size() - 2].masu == step.masu;
    goesBack ? log.pop_back() : log.push_back(step);
    if (log.size() == 1) log.clear();
}

std::optional<moveableMasuInfo> DestinationChoice::TakePadStepBack(const Ref<Masu>& from) {
    const MasuPath& log = dPadMovedMasuLog;
    if (!hasPadMoving || log.empty() || log.back().masu != from) return std::nullopt;
    // The last but one exists because LogPadStep never leaves a single entry. It is read before
    // LogPadStep shortens the log; a last step to the right gives a step back to the left.
    const moveableMasuInfo back{log[log.size() - 2].masu, Reversed(log.back().goDirectionFromCharacter)};
    if (back.masu->IsRoad()) return std::nullopt;  // a fork is no step
    LogPadStep(from, back);
    Log::Info("Back To Last Masu:{} Count:{}", back.masu->GetObject().Name, log.size());
    ShowGuide();
    return back;
}

// ---- looking about

void DestinationChoice::BackToOverview() {
    if (!TakesChoice() || IsCameraUnderWay() || !hasPadMoving) return;
    // Further pushes of the stick do nothing until the pawn has been walked by pad again.
    hasPadMoving = false;
    Time::SetScale(1);
    if (BoardCameras().IsOnAnyNormalView()) {
        BoardCameras().ChangeToExploreMapState();
        GameMaster().isCameraMoving = true;
    }
    BoardCameras().SetNormalExploreTopViewAfterThrowDice();
}

void DestinationChoice::DisableCameraButton() {
    if (TakesChoice() && !BoardCameras().ThrowDiceMoveing) ExploreMapButton->Interactable = false;
}

void DestinationChoice::PassEntrance() {
    if (TakesChoice()) PassingEntranceButtonController->OnButtonClick();
}

// One button with two meanings. During a walk it speeds up the game, to the high speed if the
// square was confirmed beforehand and to 2 otherwise. At rest it brings the camera back, but not
// after steps by pad.
void DestinationChoice::Cancel() {
    if (IsWalking()) {
        RaiseTimeScaleTo(useRightStickToMove ? GameMainParameter::Instance.Option_HighMoveSpeed : 2);
    } else if (!hasPadMoving && TakesChoice()) {
        AudioSystem::Common_CancelSe();
        CameraBackToCharacter();
    }
}

void DestinationChoice::CameraBackToCharacter() {
    if (!TakesChoice()) return;
    QAVGameMaster::HideCenterMark();
    // Only a long way back is hidden by a fade; from nearby the camera is reset at once.
    if (GameMaster().IsCameraFarFromPawn()) {
        StartRoutine(FlyBackToPawn());
    } else {
        GameMaster().DoResetCameraPosition();
    }
}

Routine DestinationChoice::FlyBackToPawn() {
    const Acting flying(Act::BlockMasuCheck);
    ScreenFade fade;
    // Darkens without any duration, so the jump of the camera isn't seen. The fade in is waited
    // for, which keeps the flag set until the picture is back.
    fade.Out(0);
    GameMaster().DoResetCameraPosition();
    co_await fade.In(1);
}

/*
 * Turns taps, the right stick and the shoulder buttons into walks of the pawn and moves of the
 * camera. The stick and the buttons are hooked to the pad at the start and act when it calls them;
 * taps are looked for each frame, after the camera has had its turn and only if nothing held it
 * back. A tap is joined from a press and a later release through mousePosition_. A square that
 * passes the tests goes to the die's modal when there is one, otherwise straight to the pawn.
 */
#include "game/board/run/board_input.h"

#include <algorithm>

#include "content/sheets/game_main_parameter.h"
#include "engine/animation/tween.h"
#include "engine/draw/graphic.h"
#include "engine/input/input.h"
#include "engine/ui/event_system.h"
#include "game/board/cameras/camera_scroll.h"
#include "game/board/cameras/main_game_camera_state_machine.h"
#include "game/board/cameras/off_screen_arrow_marker.h"
#include "game/board/cameras/vantry_moving_controller.h"
#include "game/board/moving/on_board.h"
#include "game/board/moving/passing_entrance_button_controller.h"
#include "game/board/moving/qav_player.h"
#include "game/board/moving/throw_dice_modal.h"
#include "game/board/run/qav_game_master.h"
#include "game/board/run/talent_plan_game.h"
#include "game/board/squares/masu.h"
#include "game/training/routines/qav_event_drama_view.h"
#include "input/simple_game_pad_catcher.h"
#include "ui/pages/browser.h"
#include "ui/pages/screen_locker.h"

DESCRIBE(BoardInput) { c.Base<Component>(); }

namespace {

constexpr auto CenterMarkTimer = "centerUnVisable";

// A tap on a button's label or picture counts as one on the button, since the search goes up
// through the parents.
bool IsOverControl(Vector2 place) {
    const auto under = EventSystem::TopmostAt(place);
    return under && under->GetInParents<Selectable>();
}

// Walking needs a pawn with steps left that stands still, a camera at rest, and no shop, question
// or lock in front of the board.
bool MayWalk() {
    const QAVGameMaster& master = GameMaster();
    const bool covered = master.IsIkuseEquipmentShopModalExist() || Browser::ExistModal("YesNoDialogueModal") ||
                         ScreenLocker::Instance->IsLocked();
    return master.Player && master.canMoveAmount > 0 && !master.Is(Act::isCharacterMoveing) &&
           !BoardCameras().isCameraMoveing && !covered;
}

}  // namespace

void BoardInput::OnStart() {
    SimpleGamePadCatcher& pad = *GameMaster().SGPC;
    pad.RAxis_ButtonAction = {this, [this](Vector2 axis) { Scroll(axis); }};
    pad.LS_ButtonAction = {this, [this] { StepCamera(1); }};
    pad.RS_ButtonAction = {this, [this] { StepCamera(-1); }};
}

void BoardInput::OnFrame() {
    // While the camera is held back, taps are not looked at and the centre mark does not fade
    // either.
    if (!UpdateCamera()) return;
    DoMoveCheck();
    LetCenterMarkFade();
}

bool BoardInput::UpdateCamera() {
    const auto explorer = BoardCameras().currentxploreCameraController;
    // Without an exploring camera there is nothing to move, but the board still takes taps.
    if (!explorer) return true;
    const QAVGameMaster& master = GameMaster();
    const bool isAllowCameraMove = master.canMoveAmount > 0;  // under the die's modal, too
    const bool covered =
        Browser::AnyModal() || QavEventDramaView::IsRunEvent || SimpleGamePadCatcher::LOCK_GAMEPAD_INPUT;
    const bool isElsewhere =
        !master.IsBetweenTurns() || master.Is(Act::onStartChecking) || master.Is(Act::BlockMasuCheck);
    // A cover holds the camera back only when no steps are left. With 3 steps and the die's modal
    // open the player can still look around; with 0 the same modal stops the camera and the taps.
    // The other two reasons count whatever the steps.
    if ((covered && !isAllowCameraMove) || isElsewhere || master.isLockCameraMove) return false;
    explorer->DoUpdate();
    return true;
}

// ---- taps

void BoardInput::DoMoveCheck() {
    if (!GameMaster().TakesSquares()) return;
    const auto square = TappedSquare();
    // A tap on a square while isCameraMoving is set only clears that flag, and the next tap
    // counts. A tap that finds no square leaves the flag alone, because the exchange is not
    // reached.
    if (!square || std::exchange(GameMaster().isCameraMoving, false)) return;
    QAVGameMaster::HideCenterMark();
    if (!GameMaster().Is(Act::isOnDokodemoCard)) return GoTo(square);
    // While the square for the card is being chosen, a tap does what the pad's confirm button does
    // at that moment. The tapped square itself is not handed on.
    if (const auto confirm = GameMaster().SGPC->Enter_ButtonDownAction) confirm();
}

Ref<Masu> BoardInput::TappedSquare() {
    const Vector2 place = Input::MousePosition();
    // For a doubled press the origin is stored instead of the place, so the release is measured
    // from there and not from the finger.
    if (Input::MouseDown()) mousePosition_ = EventSystem::Instance->IsDoubled(place) ? Vector2(0) : place;
    if (Input::Touches().size() != 1 || !Input::MouseUp()) return nullptr;
    // A release with one touch uses up the stored press, even if the tap is refused below; the
    // next one needs a press of its own.
    const float dragged = glm::distance(place, std::exchange(mousePosition_, Vector2(0)));
    if (dragged >= GameMainParameter::Instance.MoveClickDistance || !MayWalk() || IsOverControl(place)) return nullptr;
    return MoveHints().OfferAt(place);
}

void BoardInput::GoTo(const Ref<Masu>& square) {
    const auto die = ThrowDiceModal::Instance;
    // The die's modal has a say first. Steps already logged with the pad are settled by its own
    // check, and while the die is being thrown the tap is dropped.
    if (die) {
        die->PassingEntranceButtonController->HideButton();
        if (!die->dPadMovedMasuLog.empty()) return void(die->StartRoutine(die->ControllerDPadCheck(square)));
        if (die->isThrowingDice) return;
    }
    QavPlayer& pawn = ThePawn();
    // If the pawn cannot take a way to the square, it works out a direction and starts by itself.
    // Otherwise it sets out at once without a die's modal, or after that modal's check of the
    // target.
    if (!pawn.TakeWayTo(square)) return pawn.caculateGoDirectionAndStartMoveAction(square);
    if (!die) return pawn.StartAutoMove();
    die->StartRoutine(die->CheckMoveTarget(square));
}

// ---- the pad

void BoardInput::Scroll(Vector2 axis) {
    QAVGameMaster& master = GameMaster();
    if (!master.Player) return;
    const bool blocked = MoveHints().isOnCalculating || master.Is(Act::onMasuEvent) ||
                         master.Player->onFixingCameraBeforeMove || BoardCameras().IsOnAnyNormalView();
    const bool busy =
        master.AnyPopView() || !master.isDoneFirstTalentPlanGameInit || master.Is(Act::isCharacterMoveing);
    // The centre mark goes in either case; the argument tells whether the first group of reasons
    // was the cause.
    if (blocked || busy) return QAVGameMaster::HideCenterMark(blocked);
    if (!BoardCameras().currentxploreCameraController) return;

    if (master.IsCameraFarFromPawn()) BoardCameras().hasZoomed = true;
    const Vector2 step = axis * GameMainParameter::Instance.GameCameraScrollSpeed_Contorller;
    master.cameraScroll->OnButton(step.x, step.y);
    if (!OffScreenArrowMarker::Instance || TalentPlanGame::Instance->ShopShortCutGuide->IsActive()) return;
    // Each push of the stick starts the two seconds anew, so LetCenterMarkFade cannot hide the
    // mark in the middle of a scroll.
    timer.SetTimerWithSeconds(CenterMarkTimer, 2);
    OffScreenArrowMarker::Instance->SetMoveCenterMarkEnable(true, false);
}

void BoardInput::LetCenterMarkFade() {
    if (!GameMaster().SGPC->IsEnabled() || !GameMaster().Player || !timer.IsEndTime(CenterMarkTimer)) return;
    const Vector2 stick = SimpleGamePadCatcher::GetAxisRealData(PadNameEnum::RightAxisUp);
    // Even after the two seconds the mark stays while the stick is held, unless the pawn has
    // stopped and its event runs.
    if (glm::length(stick) < 1e-5f || GameMaster().Is(Act::onMasuEvent)) QAVGameMaster::HideCenterMark();
}

// The camera climbs or sinks by one unit a frame until it has passed the step's height, for half a second at most.
void BoardInput::StepCamera(int direction) {
    const auto master = QAVGameMaster::Instance;
    const auto explorer = BoardCameras().currentxploreCameraController;
    const auto& heights = GameMainParameter::Instance.CameraZoomStep;
    // The empty list has to be ruled out here, as the clamp below would otherwise get an upper
    // bound of -1, under its lower one.
    if (master->AnyPopView() || master->Is(Act::isCharacterMoveing) || heights.empty()) return;
    if (!explorer || !explorer->IsCanGetTraceOffsetPosition()) return;

    BoardCameras().hasZoomed = true;
    master->isCameraMoving = true;
    // The step stays within the list: with four heights, one more step up from 3 remains 3, and
    // one down from 0 remains 0.
    master->cameraStep = std::clamp(master->cameraStep + direction, 0, static_cast<int>(heights.size()) - 1);
    const auto approach = [master, direction](float) {
        // The camera is looked up anew at each call, since another one may have taken over within
        // the half second.
        const auto explorer = master->mainGameCameraStateMachine->currentxploreCameraController;
        if (!explorer || !explorer->IsCanGetTraceOffsetPosition()) return;
        const float goal = GameMainParameter::Instance.CameraZoomStep.at(master->cameraStep);
        // The sign of the direction makes one test serve both ways. Rising from 10 to 12 gives 2,
        // and sinking from 7 to 5 gives (5 - 7) * -1, again 2. At 0 or below the height is reached
        // and the camera rests, though the tween runs on to its end.
        const float toGo = (goal - explorer->GetTraceOffsetPosition().y) * direction;
        if (toGo > 0) explorer->AddTraceOffsetPosition(Vector3(0, direction, 0), true);
    };
    Tween::Number(master, 0, 1, 0.5f, approach).OnEnd(master, [master] { master->isCameraMoving = false; });
}

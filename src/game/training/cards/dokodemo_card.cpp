/*
 * Lets the player choose a square and sends the pawn there. CardAction sets up a Targeting and
 * then waits frame by frame for isSelectedMasu. That flag is set outside the loop: a press calls
 * SelectSquare, which starts Confirm as a routine of its own, and a yes there ends the wait.
 * OnSelectingMasuByController carries the square on to DoTeleport, which starts only after
 * Targeting has been taken down.
 */
#include "game/training/cards/dokodemo_card.h"

#include <algorithm>

#include "audio/audio_system.h"
#include "core/game_setting.h"
#include "core/util/for_now.h"
#include "core/util/undo.h"
#include "engine/animation/tween.h"
#include "engine/input/input.h"
#include "game/board/cameras/main_game_camera_state_machine.h"
#include "game/board/cameras/off_screen_arrow_marker.h"
#include "game/board/islands/map_data_loader.h"
#include "game/board/moving/on_board.h"
#include "game/board/moving/qav_player.h"
#include "game/board/run/board_notices.h"
#include "game/board/run/shop_short_cut.h"
#include "game/board/run/talent_plan_game.h"
#include "input/simple_game_pad_catcher.h"
#include "ui/pages/browser.h"
#include "ui/pages/simple_guide_controller.h"

namespace {

constexpr int StepsThatAllowTaps = 6;  // the board takes no tap from a pawn without steps

void ShowGuide() { SimpleGuideController::ShowGudieByPageOrModalChange("DokodemoCard"); }

// With a pad it stays, since the square next to it is the one that would be taken.
void ShowCenterMark(bool show) {
    const auto marker = OffScreenArrowMarker::Instance;
    if (!marker) return;
    show && !GameSetting::IsTouchMode() ? marker->ForceMarkVisable() : marker->StopForceMarkVisable();
    marker->SetMoveCenterMarkEnable(show, false);
}

void MarkOpenSquares() {
    MoveHints().RemoveAllHint();
    MoveHints().ClearMoveableMasuList();
    // The main map opens squares through the call for unlocked islands; on every other map all
    // squares are opened.
    const bool isOutside = GameMaster().mapLoader->CurrentMapName == MapName::MainMap;
    isOutside ? MoveHints().SetUnlockIslandMasuMoveable() : MoveHints().SetAllMasuMoveable();
}

Ref<Masu> FocusSquareInTheMiddle() {
    const Ref<Masu> square = MoveHints().OfferInTheMiddle();
    // Only a square that was found moves the camera; without one the view stays where it is and
    // the caller gets null.
    if (square) Tween::WorldPosition(GameMaster().CameraFollowAndAimTarget, square->GetPosition(), 0.5f);
    return square;
}

void LookAtPawn() {
    if (GameMaster().AnyPopView()) return;
    AudioSystem::Common_CancelSe();
    TalentPlanGame::Instance->CameraBackToCharacter(false);
}

Routine PreviewShop() {
    const auto shop = TalentPlanGame::Instance->Shortcut;
    if (!shop->IsOffered()) co_return;
    // Taken after the check, so a shop that isn't offered never locks the pad. The lock lasts
    // until the routine ends.
    const PadLock pad(GameMaster().SGPC);
    co_await shop->LookFromPage();
    TalentPlanGame::Instance->HideOperations();
    ShowGuide();
}

}  // namespace

// While it lives, the board is set up for choosing a square.
class DokodemoCard::Targeting {
public:
    explicit Targeting(DokodemoCard& card) {
        // The handler refers to the card itself, so it must not outlive it; the destructor clears
        // it.
        pad->Enter_ButtonDownAction = {&card, [&card] { card.SelectSquare(); }};
        pad->Cancel_ButtonDownAction = {master, LookAtPawn};
        pad->Left_ButtonDownAction = {master, [] { GameMaster().StartRoutine(PreviewShop()); }};
        // The left stick borrows the right stick's action, and smoothly below lends it the same
        // waiting time, so both move the view alike.
        pad->Axis_ButtonAction = pad->RAxis_ButtonAction;
        if (GameSetting::IsTouchMode()) page->ForceSetCurrentLocationButton(true);
        ShowGuide();
        ShowCenterMark(true);

        master->OnCameraMoveMode();
        BoardCameras().SetNormalExploreTopViewAfterThrowDice();
        MarkOpenSquares();
    }

    ~Targeting() {
        Undo([this] {
            // Page and pad are tested first, as either may be gone by the time a waiting card is
            // dropped.
            if (page && GameSetting::IsTouchMode()) page->ForceSetCurrentLocationButton(false);
        });
        Undo([] { ShowCenterMark(false); });
        if (!pad) return;
        pad->Enter_ButtonDownAction = pad->Cancel_ButtonDownAction = pad->Left_ButtonDownAction = {};
        pad->Axis_ButtonAction = {};
    }

private:
    // The order of these members matters: pad is taken from master, and steps and smoothly need
    // both. They are destroyed in reverse, after the destructor's body has cleared the handlers.
    const Ref<QAVGameMaster> master = QAVGameMaster::Instance;
    const Ref<TalentPlanGame> page = TalentPlanGame::Instance;
    const Ref<SimpleGamePadCatcher> pad = master->SGPC;
    const Acting choosing{Act::isOnDokodemoCard};
    const ForNow<int> steps{master, master->canMoveAmount, StepsThatAllowTaps};
    const ForNow<float> smoothly{pad, pad->AxisCanDoWaitTime, pad->RAxisCanDoWaitTime};
};

Routine DokodemoCard::CardAction() {
    HideOperations();
    co_await UntilScreenIsClear();
    {
        // The inner block ends Targeting's life before the teleport begins.
        const Targeting targeting(*this);
        while (!isSelectedMasu) {
            const bool looksAbout = !Browser::AnyModal();
            SquareMarkers::ShowArrows(looksAbout);  // a camera that is still rising shows them over a question, too
            // With a pad the mark follows the middle of the view each frame. It rests while a
            // modal is open, so the square in question stays marked during Confirm.
            if (looksAbout && !GameSetting::IsTouchMode()) MoveHints().MarkAsChosen(MoveHints().OfferInTheMiddle());
            co_await NextFrame();
        }
    }
    co_await DoTeleport();
}

void DokodemoCard::SelectSquare() {
    // Refused once a square is settled, while a view is open or while the camera moves, so that a
    // press can't raise a second question over the first.
    if (isSelectedMasu || GameMaster().AnyPopView() || BoardCameras().isCameraMoveing) return;
    BoardCameras().hasZoomed = true;
    const Ref<Masu> square =
        GameSetting::IsTouchMode() ? MoveHints().OfferAt(Input::MousePosition()) : FocusSquareInTheMiddle();
    if (square) GameMaster().StartRoutine(Confirm(square));
}

Routine DokodemoCard::Confirm(Ref<Masu> square) {
    const PadLock pad(GameMaster().SGPC);
    // Stored before the answer is known. That does no harm after a no: DoTeleport reads it only
    // after a yes, and the next Confirm overwrites it.
    OnSelectingMasuByController = square;
    MoveHints().MarkAsChosen(square);
    if (co_await BoardNotices::AskToStopOn(*square) == true) {
        isSelectedMasu = true;
        co_return;
    }
    // After a no the loop in CardAction is still running, so taking off the mark and bringing back
    // the guide is enough to go on choosing.
    MoveHints().MarkAsChosen(nullptr);
    HideOperations();
    ShowGuide();
}

Routine DokodemoCard::DoTeleport() {
    // FocusSquareInTheMiddle may still be moving this target; its half-second glide would pull the
    // camera against the teleport.
    Tween::KillAll(GameMaster().CameraFollowAndAimTarget);
    BoardCameras().ThrowDiceMoveing = false;
    MoveHints().RemoveAllHint();
    MoveHints().ClearMoveableMasuList();
    SimpleGuideController::HideGuide();

    // From afar the screen goes dark at once and fades in again over the camera's return. The
    // distance is asked before ExitCameraMoveMode, which may alter it.
    if (GameMaster().IsCameraFarFromPawn()) Browser::FadeOut(0).Then(this, [] { Browser::FadeIn(1); });
    GameMaster().ExitCameraMoveMode();
    // Two waits of half a second put the teleport one second after the camera's return begins,
    // with the commands hidden again halfway.
    co_await Seconds(0.5f);
    HideOperations();
    co_await Seconds(0.5f);
    co_await GameMaster().ProcessTeleportationCard(OnSelectingMasuByController, true, true);
}

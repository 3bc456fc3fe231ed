// The second half of the die's modal: the player chooses where the pawn stops.
//
// A lit square is tapped. With a pad the middle of the screen is a cursor: the lit square nearest to it is marked, and
// the confirm button takes that one. Or the pawn is walked square by square with the direction pad, where a step back
// takes the step back.
#pragma once

#include "game/board/moving/moveable_masu_info.h"
#include "ui/pages/page.h"

class Button;
class PassingEntranceButtonController;
class SimpleGamePadCatcher;

class DestinationChoice : public Modal {
public:
    Ref<SimpleGamePadCatcher> SGPC;
    Ref<Button> ExploreMapButton;  // brings the camera back to the pawn
    Ref<::PassingEntranceButtonController> PassingEntranceButtonController;

    // The squares walked by pad, after the one where that began. Empty before the first step and back at the start.
    MasuPath dPadMovedMasuLog;
    bool useRightStickToMove = false;  // the square was confirmed beforehand, so nobody asks on arrival
    bool isThrowingDice = false;       // from the press until the squares are marked

    void SetSelectingMasuEvent();  // gives the pad its meanings
    void ChooseAgain();            // after the pawn was put back or has halted
    void ShowGuide();
    Routine CheckMoveTarget(Ref<Masu> square);      // asks whether to go to a tapped square
    Routine ControllerDPadCheck(Ref<Masu> square);  // sends the pawn there, if need be back along the pad's steps first
    void CameraBackToCharacter();

    // Takes the last step out of the log, and tells where the pawn goes back to; none unless the pad led it here.
    std::optional<moveableMasuInfo> TakePadStepBack(const Ref<Masu>& from);
    bool IsWalkedByPad() const { return hasPadMoving; }

    void OnFrame() override;

protected:
    bool IsWalking() const;
    bool TakesChoice() const;

private:
    void Mark(const Ref<Masu>& square);
    void ConfirmMarked();
    Routine Confirm(Ref<Masu> square);
    Routine GoTo(Ref<Masu> square);
    void StepByPad(Vector2 axis);
    void LogPadStep(const Ref<Masu>& from, const moveableMasuInfo& step);
    void BackToOverview();
    void DisableCameraButton();
    void PassEntrance();
    void Cancel();
    Routine FindWayFromPadSteps(Ref<Masu> square);
    Routine FlyBackToPawn();

    Ref<Masu> OnSelectingMasuByController;  // the marked square; a question is about this one
    bool hasPadMoving = false;              // a step was taken by pad since the last look at the whole board
};

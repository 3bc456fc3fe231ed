/*
 * Gives the pawn its steps, by a fixed number, by a multiplied throw or by the distance to the
 * nearest person. The first two hand over to the throw modal, while the last looks for the way
 * itself and sets the pawn walking. The step count in GameMaster() is the shared state: zero after
 * the search means that there is no way.
 */
#include "game/training/cards/move_cards.h"

#include "core/util/for_now.h"
#include "game/board/islands/map_data_loader.h"
#include "game/board/moving/on_board.h"
#include "game/board/moving/qav_player.h"
#include "game/board/moving/stop_sequence.h"
#include "game/training/record/qav_user_data.h"
#include "ui/pages/browser.h"
#include "ui/pages/simple_guide_controller.h"

namespace {

// Both counters get the same value, so that steps given by a card also stand as the last number
// thrown.
void GiveSteps(int steps) { GameMaster().canMoveAmount = GameMaster().lastThrowDiceNumber = steps; }

// Gives the pawn its way there, if there is one of so many steps.
Routine FindWayTo(Ref<Masu> goal, int steps) {
    co_await MoveHints().SearchInTurn(steps);
    GiveSteps(steps);
    const ForNow noMarkers(CharacterMoveDirectionHint::Instance, MoveHints().skipSpawnHint, true);
    MoveHints().CheckNewStopMasuAndShowDirection();
    MoveHints().ClearMoveableMasuList();  // the player has no choice
    // Zero steps is how failure gets back to DeaiCard, which tests canMoveAmount after this
    // routine.
    if (!ThePawn().TakeWayTo(goal)) GiveSteps(0);
}

}  // namespace

Routine SusumuCard::CardAction() {
    HideOperations();
    co_await Seconds(0.5f);
    const int steps = Parameter();
    // Must come before the search and the modal: with zero steps there is no walk, only the stop
    // on the present square.
    if (steps == 0) co_return co_await StopSequence::DoStopMove(GameMaster().Player);
    co_await MoveHints().DoCalculateNextMovableMasu(steps);
    GiveSteps(steps);
    co_await Browser::ShowModalUntilGone("ThrowDiceModal?SkipThrowDice=True");
}

Routine BaisokuSusumuCard::CardAction() {
    HideOperations();
    co_await Seconds(0.75f);
    // Set before the modal opens, so that the factor is there when the throw is made.
    GameMaster().DebugDicepower = Parameter();
    Log::Info("次の点数は{}を掛ける", Parameter());
    SimpleGuideController::SkipShowGuideOnce();
    co_await Browser::ShowModalUntilGone("ThrowDiceModal?ForaceThrow=True");
}

// The card stays the last one in the log until the pawn arrives, which then stops without asking.
Routine DeaiCard::CardAction() {
    // In the bug world nobody is looked for. That and an empty board both leave goal null, and the
    // search is skipped.
    const NowActiveNpcInfo* nearest = InBugWorld() ? nullptr : GameMaster().mapLoader->GetClosestNpcMasu();
    const Ref<Masu> goal = nearest ? nearest->currentMasu : nullptr;
    if (goal) {
        const int steps = nearest->distanceToPlayer;
        HideOperations();
        co_await Seconds(0.75f);
        co_await FindWayTo(goal, steps);
    }
    // Covers both failures, no person and no way. Without a person nothing here touches
    // canMoveAmount, so the test counts on its being zero when the card is played.
    if (GameMaster().canMoveAmount == 0) {
        // A card that fails must not stay the last one used, or a later arrival would be taken for
        // this card's.
        Trainee().CardLog.LastUsedCard = nullptr;
        co_return co_await ComeToNothing();
    }
    co_await Seconds(0.5f);
    ThePawn().StartAutoMove();
    MoveHints().AddNewMoveableMasu({goal});
}

// The pawn of the character in training, and its walk. One template serves everybody on the board, but of the other
// people only the BoardToken is used: see people.h.
//
// The order of things after a stop is in stop_sequence.h, and what comes of an event in run/event_outcomes.h.
#pragma once

#include "game/board/map/move_log.h"
#include "game/board/moving/board_token.h"
#include "game/board/moving/moveable_masu_info.h"
#include "game/board/run/acting.h"

class QavPlayer : public BoardToken {
public:
    // The other people as they stood before they moved on: copies of their tokens, which walk away.
    struct OriNpcData {
        std::vector<Ref<BoardToken>> oriNpcList;
        Ref<BoardToken> npcCharacter;  // of these, the one who was met in this turn
    };

    float PawnHeight = 1.35f, NpcHeight = 0.9f, HopHeight = 0.2f;  // set in the template

    // ---- the walk
    GoDirection currentGoDirection = GoDirection::None;
    std::optional<Acting> isMoving;         // from its first step until it rests
    bool onFixingCameraBeforeMove = false;  // the camera comes to the pawn before a step
    MasuPath AutoMovePath;                  // what is still to walk

    bool TakeWayTo(const Ref<Masu>& square);                               // false when it is not offered
    void ConcatAutoMoveMasu(MasuPath entries);                             // in front of it
    void StartAutoMove();                                                  // sets out on it
    void caculateGoDirectionAndStartMoveAction(const Ref<Masu>& touched);  // one step towards a square
    void AutoMovingWithDirection(GoDirection direction);                   // or that way
    void HaltOnTheWay();                                                   // the player chooses anew for the rest
    void DoBackToLastStopMasu();                                           // takes the whole walk of this throw back
    void ForgetWalk();                                                     // it stands where it is; the footprints go

    Routine DoCharacterJump();  // out of the picture, before it is put somewhere else
    Routine DoCharacterLanding();

    static Ref<Masu> GetRandomMass(MasuType type);  // the first of that kind; an error when there is none

    // ---- the stop
    bool isSleepByTrap = false;                 // until the rest that follows
    bool isSkipPlayTurnAndHappenEvent = false;  // on the next stop

    void DoStop();
    void SkipPlayTurnAndHappenEvent() { isSkipPlayTurnAndHappenEvent = true; }

    // ---- the other people
    bool isMatchNpc = false;               // somebody was met in this turn
    bool isGotChallengeCardState = false;  // a challenger waits
    bool debugChallenge = false;           // the next one who is met challenges
    int metNpcCount = 0;                   // since the last challenge
    OriNpcData oriNpcData_;

    void OnStart() override;
    void OnDisable() override;
    void OnFrame() override;

private:
    bool CanSetOut() const;
    moveableMasuInfo GetAutoMoveNextMasu();
    bool LeaveFor(const moveableMasuInfo& next);
    bool WalkOn(GoDirection direction);
    Routine DoMoveToTargetPoint(Ref<Masu> target);
    Routine SetOut();
    Routine BringCameraToPawn();
    void PlayFootsteps(const Masu& target);
    void SilenceFootsteps();
    void Arrive(const Ref<Masu>& target);
    void DoGetNextAndMove();
    void ComeToRest();
    void StopHere();
    Routine AskToStop();
    void StepBack(const moveableMasuInfo& to);
    Routine OfferSquaresAgain();

    RoutineHandle step;
    Tween hop;  // that it ends with
    MoveLog<Ref<Masu>> turnMoveLogList;
    bool isOnBackToLastMasu = false;           // this step takes one back: no boss and no entrance stops it
    std::optional<float> lastAroundBGMVolume;  // while its steps are heard
    std::string footsteps;
};

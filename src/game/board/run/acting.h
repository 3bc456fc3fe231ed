// What is going on on the board. Whoever does something there holds an `Acting` as long as it lasts:
//
//     const Acting resting(Act::onSleepAction);
#pragma once

#include "engine/objects/entity.h"

class QAVGameMaster;

enum class Act {
    isAtStartingAnimation,     // the run opens
    isOnDokodemoCard,          // the player chooses a square for the card that leads anywhere
    isCharacterMoveing,        // the pawn walks or meets somebody
    onSleepAction,             // a rest
    onStartChecking,           // the run or a turn begins
    isShowingTutorial,
    IsOnIslandUnlockAnimation,
    IsCheckingMoveTarget,      // a square has been chosen: the player is asked, or the pawn is about to set out
    BlockMasuCheck,            // something else is asked, or the camera flies back to the pawn
    IsShowDialog,              // the shop's wares are looked at
    Count
};

class [[nodiscard]] Acting {
public:
    explicit Acting(Act act);
    Acting(const Acting&) = delete;
    ~Acting();

private:
    const Ref<QAVGameMaster> master;  // none outside a run: the battles of stories play cards, too
    const Act act;
};

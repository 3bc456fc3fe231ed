// What is going on on the board. Whoever does something there holds an `Acting` as long as it lasts; once nobody does
// any more, the page offers the player the commands again. Nobody else gives them back.
//
//     const Acting resting(Act::onSleepAction);
//
// Who hands over starts the next one first, so that there is no gap between them.
#pragma once

#include "engine/objects/entity.h"

class QAVGameMaster;

enum class Act {
    isAtStartingAnimation,  // the run opens
    Command,                // a command or a card is carried out
    isOnDokodemoCard,       // the player chooses a square for the card that leads anywhere
    isCharacterMoveing,     // the pawn walks or meets somebody
    onMasuEvent,            // it has stopped: all that follows, up to the others' walk and a trap's sleep
    onSleepAction,          // a rest
    onStartChecking,        // the day changes
    isShowingTutorial,
    IsOnIslandUnlockAnimation,
    IsCheckingMoveTarget,  // a square has been chosen: the player is asked, or the pawn is about to set out
    BlockMasuCheck,        // something else is asked, or the camera flies back to the pawn
    IsShowDialog,          // the shop's wares are looked at
    Count
};

class [[nodiscard]] Acting {
public:
    explicit Acting(Act act);
    Acting(const Acting&) = delete;
    ~Acting();

private:
    const Ref<QAVGameMaster> master;  // gone when the player has left the board meanwhile
    const Act act;
};

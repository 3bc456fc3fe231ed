#!/usr/bin/env bash
# A program that is closed while the die is in the air finds that throw again, whatever the dice of the next start.
#     check_throw.sh PROGRAM
source "$(dirname "$0")/../sessions.sh"

play <<END
include $steps/moving_first_throw.play
run place 32
run die 6 3
click ThrowDiceModal/DiceButton
END

play --seed 2 <<END
include $steps/voyage_title.play
run resume
wait MoveHint
gone LoadingModal
expect StepsLeft 18
gone ThrowDiceModal/DiceButton 0
run where
log 50 turns left, MainMap 32, 18 steps
sleep 2
click MoveHint
click YesNoDialogueModal.Yes
gone ThrowDiceModal
END

#!/usr/bin/env bash
# A program that is closed while the die is in the air finds that throw again, whatever the dice of the next start.
#     check_throw.sh PROGRAM
set -euo pipefail

program=$1
steps=$(cd "$(dirname "$0")/../steps" && pwd)
folder=$(mktemp -d)
trap 'rm -rf "$folder"' EXIT

play() { # SEED < SCRIPT
    cat >"$folder/script"
    "$program" --headless --data "$folder/data" --seed "$1" --play "$folder/script" >"$folder/log" 2>&1 || {
        tail -n 60 "$folder/log" >&2
        exit 1
    }
}

play 1 <<END
include $steps/moving_first_throw.play
run place 32
run die 6 3
click ThrowDiceModal/DiceButton
END

play 2 <<END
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

#!/usr/bin/env bash
# The debug commands that write path files into the content do so in a copy, and a run walks by what they wrote.
#     check_path_files.sh PROGRAM
source "$(dirname "$0")/../sessions.sh"
copy_the_game

play <<END
include $steps/islands_board.play
run CreateMasuData
sleep 10
log End Calculating
run LoadMasuData
run ConvertMasuData
run die 4 5
click DiceButton
click ThrowDiceModal/DiceButton
wait MoveHint
quiet
END
compgen -G "$copy/content/PathData/*.dat" >/dev/null

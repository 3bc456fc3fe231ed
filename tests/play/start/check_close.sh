#!/usr/bin/env bash
# What the player has is stored when the window is closed, also what no screen had stored yet.
#     check_close.sh PROGRAM
source "$(dirname "$0")/../sessions.sh"

play <<END
include $steps/voyage_title.play
run SkipIntroduction
window close
END
play <<END
wait QavTitle
click Start
wait QavMenu
END

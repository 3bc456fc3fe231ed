#!/usr/bin/env bash
# Kills the game before, while and after the garden pays. After one more visit the rewards have been paid exactly once.
#     check_garden_kill.sh PROGRAM
source "$(dirname "$0")/../sessions.sh"

cat >"$folder/first.play" <<END
include $steps/to_menu.play
run flowers 11 12 17
click Garden
sleep 3000
END

cat >"$folder/next.play" <<END
wait QavTitle
gone LoadingModal
click Start
wait QavMenu
run flowers 11 12 17
click Garden
wait QavMirelFollower
sleep 3
try click OKButton
expect Coins/Silver 50
expect BronzeCups/Count 2
END

check() { # PATTERN…
    new_player
    kill_at first 1 'Check Curtain QavMirelFollower' "$@"
    session next || fail "killed in the garden at '$*', the rewards are not paid once"
}

check
check '=== Do SAVING ==='
check 'File Output Location*'

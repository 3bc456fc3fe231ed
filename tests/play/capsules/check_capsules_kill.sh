#!/usr/bin/env bash
# Kills the game while it stores a draw of ten, and during the performance. The next start has paid for the ten rewards
# and owns them, or neither.
#     check_capsules_kill.sh PROGRAM
source "$(dirname "$0")/../sessions.sh"

# The way back to the menu stores the twelve coins.
cat >"$folder/first.play" <<END
include $steps/to_menu.play
include $steps/capsules_shop.play
click QavVendingPage/BackButton
wait QavMenu
END

cat >"$folder/next.play" <<END
wait QavTitle
gone LoadingModal
click Start
wait QavMenu
run capsule_stock
END

cat >"$folder/draw.play" <<END
include $folder/next.play
# The same twelve again, for the sake of a shop without its introduction.
run capsule_coins 12
click Shop
wait QavVendingPage
sleep 2
click Tavenrok/Machine
click TenTurnButton
click YesButton
sleep 3000
END

neither='12 silver, 5 things'
both='2 silver, 15 things'

check() { # BEGINNING_OF_A_LOG_LINE WHAT_MAY_BE_FOUND
    new_player
    cp -r "$folder/before" "$data"
    kill_at draw 1 'Check Curtain QavGachaMachineConfirmationModal' "$1*"
    session next || fail "killed at '$1', it does not go on"
    grep -Eq "^capsule stock: ($2)" "$folder/log" || fail "killed at '$1': $(grep '^capsule stock' "$folder/log")"
}

session first || fail "no first session"
mv "$data" "$folder/before"

check '=== Do SAVING ===' "$neither|$both"
check 'File Output Location' "$both"
check '【Gacha】 IsMirel' "$both"  # the first capsule opens

#!/usr/bin/env bash
# Kills the game while it stores a draw of ten, and during the performance. The next start has paid for the ten rewards
# and owns them, or neither.
#     check_capsules_kill.sh PROGRAM
set -euo pipefail

program=$1
steps=$(dirname "$(realpath "$0")")/../steps
folder=$(mktemp -d)
trap 'rm -rf "$folder"' EXIT
mkfifo "$folder/told"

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

fail() {
    echo "$1" >&2
    tail -n 40 "$folder/log" >&2
    exit 1
}

kill_at() { # BEGINNING_OF_A_LOG_LINE WHAT_MAY_BE_FOUND
    local line game asked=false killed=false
    rm -rf "$folder/data"
    cp -r "$folder/before" "$folder/data"
    "$program" --headless --seed 1 --data "$folder/data" --play "$folder/draw.play" >"$folder/told" 2>&1 &
    game=$!
    while read -r line; do
        echo "$line"
        if [[ $line == "Check Curtain QavGachaMachineConfirmationModal" ]]; then asked=true; fi
        if $asked && ! $killed && [[ $line == "$1"* ]]; then kill -KILL $game && killed=true; fi
    done <"$folder/told" >"$folder/log"
    wait $game 2>/dev/null || true
    $killed || fail "the game never came to '$1'"

    "$program" --headless --data "$folder/data" --play "$folder/next.play" >"$folder/log" 2>&1 ||
        fail "killed at '$1', it does not go on"
    grep -Eq "^capsule stock: ($2)" "$folder/log" || fail "killed at '$1': $(grep '^capsule stock' "$folder/log")"
}

"$program" --headless --data "$folder/before" --play "$folder/first.play" >"$folder/log" 2>&1 || fail "no first session"

# The signal takes a moment, in which the game may finish its store.
kill_at '=== Do SAVING ===' "$neither|$both"
kill_at 'File Output Location' "$both"
kill_at '【Gacha】 IsMirel' "$both"  # the first capsule opens

#!/usr/bin/env bash
# Kills the game at several moments of a purchase. The next start has the ware and has paid for it, or neither.
#     check_trade_kill.sh PROGRAM
set -euo pipefail

program=$1
steps=$(dirname "$(realpath "$0")")/steps
folder=$(mktemp -d)
trap 'rm -rf "$folder"' EXIT
mkfifo "$folder/told"

cat >"$folder/trade.play" <<END
include $steps/shop_board.play
run purse 1000
# The harbour spends a turn, which stores the purse.
run stopon 11
include $steps/shop_turn_ends.play
run stopon 38
see Permission to come aboard!
click Ware#1
click BuyBtn
click YesButton
expect coinText 800
include $steps/shop_leave.play
include $steps/shop_turn_ends.play
run whither afterwards
sleep 600
END

cat >"$folder/next.play" <<END
include $steps/voyage_title.play
run resume
wait TalentPlanGame
gone LoadingModal
run belongings
END

neither='1000 coins.* ranks -1 -1'
both='800 coins.* ranks 1 -1'

fail() {
    echo "$1" >&2
    tail -n 40 "$folder/log" >&2
    exit 1
}

kill_at() { # PATTERN_OF_A_LOG_LINE WHAT_MAY_BE_FOUND
    local data line game in_shop=false killed=false
    data=$(mktemp -d -p "$folder")
    "$program" --headless --seed 1 --data "$data" --play "$folder/trade.play" >"$folder/told" 2>&1 &
    game=$!
    while read -r line; do
        echo "$line"
        if [[ $line == "shop event"* ]]; then in_shop=true; fi
        if $in_shop && ! $killed && [[ $line == $1 ]]; then kill -KILL $game && killed=true; fi
    done <"$folder/told" >"$folder/log"
    wait $game || true
    $killed || fail "the game never came to '$1'"

    "$program" --headless --data "$data" --play "$folder/next.play" >"$folder/log" 2>&1 ||
        fail "killed at '$1', it does not go on"
    grep -Eq "^belongings: ($2)" "$folder/log" || fail "killed at '$1', purse and ware don't fit"
}

# The signal takes a moment, in which the game may get as far as its next store.
kill_at 'shop event : Buy' "$neither|$both"
kill_at 'shop event : OutShop' "$neither|$both"
kill_at 'Ikusei SAVE:*' "$neither|$both"
kill_at 'afterwards:*' "$both"

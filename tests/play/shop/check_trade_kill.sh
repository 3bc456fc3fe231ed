#!/usr/bin/env bash
# Kills the game at several moments of a purchase. The next start has the ware and has paid for it, or neither.
#     check_trade_kill.sh PROGRAM
source "$(dirname "$0")/../sessions.sh"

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

check() { # PATTERN_OF_A_LOG_LINE WHAT_MAY_BE_FOUND
    new_player
    kill_at trade 1 'shop event*' "$1"
    session next || fail "killed at '$1', it does not go on"
    grep -Eq "^belongings: ($2)" "$folder/log" || fail "killed at '$1', purse and ware don't fit"
}

check 'shop event : Buy' "$neither|$both"
check 'shop event : OutShop' "$neither|$both"
check 'Ikusei SAVE:*' "$neither|$both"
check 'afterwards:*' "$both"

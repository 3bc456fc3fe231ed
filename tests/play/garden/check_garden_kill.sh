#!/usr/bin/env bash
# Kills the game before, while and after the garden pays. After one more visit the rewards have been paid exactly once.
#     check_garden_kill.sh PROGRAM
set -euo pipefail

program=$1
steps=$(dirname "$(realpath "$0")")/../steps
folder=$(mktemp -d)
trap 'rm -rf "$folder"' EXIT
mkfifo "$folder/told"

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

fail() {
    echo "$1" >&2
    tail -n 40 "$folder/log" >&2
    exit 1
}

for moment in 'Check Curtain QavMirelFollower' '=== Do SAVING ===' 'File Output Location'; do
    data=$(mktemp -d -p "$folder")
    "$program" --headless --data "$data" --play "$folder/first.play" >"$folder/told" 2>&1 &
    game=$!
    in_garden=false killed=false
    while read -r line; do
        echo "$line"
        if [[ $line == 'Check Curtain QavMirelFollower' ]]; then in_garden=true; fi
        if $in_garden && ! $killed && [[ $line == "$moment"* ]]; then kill -KILL $game && killed=true; fi
    done <"$folder/told" >"$folder/log"
    wait $game 2>/dev/null || true
    $killed || fail "the game never came to '$moment'"

    "$program" --headless --data "$data" --play "$folder/next.play" >"$folder/log" 2>&1 ||
        fail "killed at '$moment', the rewards are not paid once"
done

#!/usr/bin/env bash
# Kills the game in the middle of a voyage, while it stores or just after. The next start finds the voyage as one of the
# stores around that moment left it, and plays on.
#     check_voyage_kill.sh PROGRAM
set -euo pipefail

steps=$(dirname "$(realpath "$0")")/steps
folder=$(mktemp -d)
trap 'rm -rf "$folder"' EXIT
mkfifo "$folder/told"

cat >"$folder/session.play" <<END
include $steps/voyage_title.play
run voyage 1
until GameEndContainer
    include $steps/voyage_touch.play
end
END

cat >"$folder/next.play" <<END
include $steps/voyage_title.play
click Start
wait QavMenu
click IkuseiButton
click ContinueTraining
wait TalentPlanGame
run where
until EveningText
    include $steps/voyage_touch.play
end
END

fail() {
    echo "killed at store number $place: $1" >&2
    tail -n 40 "$folder/log" >&2
    exit 1
}

# A turn is stored when the die is thrown and when it is spent, so these fall on both.
found_a_throw=false
for place in 2 3 4 7 8 11; do
    data=$folder/data$place
    mkdir "$data"
    "$1" --headless --seed "$place" --data "$data" --play "$folder/session.play" >"$folder/told" 2>&1 &
    game=$!
    stores=0
    spent=0
    while read -r line; do
        if [[ $line == "Turns left: "* ]]; then spent=$((spent + 1)); fi
        if [[ $line == "Ikusei SAVE:"* ]] && ((++stores == place)); then kill -KILL $game; fi
    done <"$folder/told"
    if wait $game || ((stores < place)); then
        echo "the voyage was stored only $stores times" >&2
        exit 1
    fi

    "$1" --headless --data "$data" --play "$folder/next.play" >"$folder/log" 2>&1 || fail "it does not go on"
    if grep damaged "$folder/log"; then fail "something is damaged"; fi
    read -r _ left _ _ _ _ steps_left _ < <(grep '^voyage: ' "$folder/log")
    ((left == 50 - spent || left == 51 - spent)) || fail "$spent turns were spent, but $left are left"
    if ((steps_left > 0)); then found_a_throw=true; fi
done
$found_a_throw || fail "no throw was ever found again"

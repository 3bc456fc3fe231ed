#!/usr/bin/env bash
# Kills the game each time that a first session begins to store something. The next start goes on from what was stored.
#     check_kill.sh PROGRAM
set -euo pipefail

folder=$(mktemp -d)
trap 'rm -rf "$folder"' EXIT
mkfifo "$folder/told"

cat >"$folder/session.play" <<END
click YesNoDialogueModal.Yes
gone YesNoDialogueModal
click Steps/Up
click Confirm
wait QavTitle
sleep 5
run SkipIntroduction
click Start
sleep 120
END

cat >"$folder/next.play" <<END
until QavTitle
    try click YesNoDialogueModal.Yes
    try click Confirm
end
END

stores=$("$1" --headless --play "$folder/session.play" 2>&1 | grep -c "=== Do SAVING ===")
for ((place = 1; place <= stores; place++)); do
    mkdir "$folder/data$place"
    "$1" --headless --data "$folder/data$place" --play "$folder/session.play" >"$folder/told" 2>&1 &
    game=$!
    stored=0
    while read -r line; do
        if [[ $line == "=== Do SAVING ===" ]] && ((++stored == place)); then kill -KILL $game; fi
    done <"$folder/told"
    if wait $game 2>/dev/null || ((stored < place)); then
        echo "the session stored only $stored times" >&2
        exit 1
    fi

    # The last time comes after the player has confirmed Japanese, and is not asked again.
    if ((place == stores)); then printf 'wait QavTitle\nsee はじめる\n' >"$folder/next.play"; fi
    if ! "$1" --headless --data "$folder/data$place" --play "$folder/next.play" >"$folder/log" 2>&1 ||
        grep damaged "$folder/log"; then
        echo "killed at storing number $place:" >&2
        tail -n 40 "$folder/log" >&2
        exit 1
    fi
done

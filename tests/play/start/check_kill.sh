#!/usr/bin/env bash
# Kills the game each time that a first session begins to store something. The next start goes on from what was stored.
#     check_kill.sh PROGRAM
source "$(dirname "$0")/../sessions.sh"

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

storing='=== Do SAVING ==='
session session || fail "no first session"
stores=$(grep -c "$storing" "$folder/log")
for ((place = 1; place <= stores; place++)); do
    new_player
    times_over $place "$storing"
    kill_at session 1 "${patterns[@]}"

    # The last time comes after the player has confirmed Japanese, and is not asked again.
    if ((place == stores)); then printf 'wait QavTitle\nsee はじめる\n' >"$folder/next.play"; fi
    if ! session next || grep damaged "$folder/log"; then fail "killed at storing number $place"; fi
done

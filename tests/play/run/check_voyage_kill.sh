#!/usr/bin/env bash
# Kills the game in the middle of a voyage, while it stores or just after. The next start finds the voyage as one of the
# stores around that moment left it, and plays on.
#     check_voyage_kill.sh PROGRAM
source "$(dirname "$0")/../sessions.sh"

cat >"$folder/session.play" <<END
include $steps/voyage_title.play
run voyage 1
until GameEndContainer
    include $steps/voyage_touch.play
end
END

cat >"$folder/next.play" <<END
include $steps/voyage_title.play
expect StartBtnImg Continue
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

# A turn is stored when the die is thrown and when it is spent, so these fall on both.
found_a_throw=false
for place in 2 3 4 7 8 11; do
    new_player
    times_over $place 'Ikusei SAVE:*'
    kill_at session $place "${patterns[@]}"
    spent=$(grep -c '^Turns left: ' "$folder/log" || true)

    session next || fail "killed at store number $place, it does not go on"
    if grep damaged "$folder/log"; then fail "killed at store number $place, something is damaged"; fi
    read -r _ left _ _ _ _ steps_left _ < <(grep '^voyage: ' "$folder/log")
    ((left == 50 - spent || left == 51 - spent)) || fail "$spent turns were spent, but $left are left"
    if ((steps_left > 0)); then found_a_throw=true; fi
done
$found_a_throw || fail "no throw was ever found again"

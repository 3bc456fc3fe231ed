#!/usr/bin/env bash
# Kills a voyage at random moments. The next start has lost no more than the turn under way, owns exactly what the
# same voyage owns before that turn's walk when nobody kills it, and plays on.
#     [KILLS=4] [SEED=1] check_random_kills.sh PROGRAM
source "$(dirname "$0")/../sessions.sh"
seed=${SEED:-1}
RANDOM=$seed

cat >"$folder/voyage.play" <<END
include $steps/voyage_title.play
run voyage any N
until GameEndContainer
    run ledger
    include $steps/piloted_look.play
end
END

cat >"$folder/next.play" <<END
include $steps/voyage_title.play
run resume
wait TalentPlanGame
gone LoadingModal
run ledger
until EveningText
    include $steps/piloted_look.play
end
END

session voyage --seed "$seed" || fail "the voyage fails by itself"
mv "$folder/log" "$folder/whole"
first=$(grep -n -m1 '^Turns left: ' "$folder/whole" | cut -d: -f1)
last=$(grep -n -m1 '^Turns left: 1$' "$folder/whole" | cut -d: -f1)

for ((kill = 0; kill < ${KILLS:-4}; kill++)); do
    new_player
    line=$((first + (RANDOM * 32768 + RANDOM) % (last - first)))
    times_over $line '*'
    kill_at voyage "$seed" "${patterns[@]}"
    reached=$(grep '^Turns left: ' "$folder/log" | tail -n 1 | tr -dc 0-9)
    if ((${reached:-50} == 0)); then continue; fi  # the signal came too late

    session next || fail "killed at line $line, it does not go on"
    ledger=$(grep -m1 '^ledger: ' "$folder/log")
    read -r _ left _ <<<"$ledger"
    ((left <= ${reached:-50} + 1)) || fail "killed at line $line with $reached turns left, it has $left again"
    grep -Fxq "$ledger" "$folder/whole" ||
        fail "killed at line $line: '$ledger', instead of $(grep "^ledger: $left turns" "$folder/whole" | uniq)"
    echo "killed with $reached turns left, goes on with $left"
done

#!/usr/bin/env bash
# Ends a voyage at random moments: two thirds by a kill, one by the window's close button. The next start has lost no
# more than the turn under way, owns exactly what the same voyage owns before that turn's walk when nobody ends it (its
# coins, fragments, cards, skills and stories), and plays on.
#     [KILLS=6] [SEED=1] check_random_kills.sh PROGRAM
source "$(dirname "$0")/../sessions.sh"
seed=${SEED:-1}
kills=${KILLS:-6}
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
some_line() { echo $((first + (RANDOM * 32768 + RANDOM) % (last - first))); }

faults=0
goes_on() { # HOW LINE: from $data, after that line of the log
    local reached ledger left
    reached=$(head -n "$2" "$folder/ended" | grep '^Turns left: ' | tail -n 1 | tr -dc 0-9)
    if session next; then
        ledger=$(grep -m1 '^ledger: ' "$folder/log")
        read -r _ left _ <<<"$ledger"
        if ((left <= ${reached:-50} + 1)) && grep -Fxq "$ledger" "$folder/whole"; then
            echo "$1 at line $2 with ${reached:-50} turns left, goes on with $left"
            return
        fi
        printf '%s at line %s with %s turns left, it has\n%s\ninstead of\n%s\n' "$1" "$2" "${reached:-50}" "$ledger" \
            "$(grep "^ledger: $left turns" "$folder/whole" | uniq)"
    else
        echo "$1 at line $2, it does not go on"
        tail -n 60 "$folder/log"
    fi
    faults=$((faults + 1))
}

# A program that stands still has left on the device what it would leave when it is killed there. So one voyage serves
# for all kills.
mapfile -t lines < <(for ((i = 0; i < kills - kills / 3; i++)); do some_line; done | sort -nu)
new_player
"$program" --headless --data "$data" --play "$folder/voyage.play" --seed "$seed" >"$folder/told" 2>&1 &
game=$!
for ((count = 1, place = 0; 1; count++)); do
    IFS= read -r line || break
    echo "$line"
    if ((count != ${lines[place]:-0})); then continue; fi
    kill -STOP $game
    cp -r "$data" "$folder/killed$((place++))"
    kill -CONT $game
done <"$folder/told" >"$folder/ended"
wait $game || fail "the voyage fails at its second time"
for place in "${!lines[@]}"; do
    data=$folder/killed$place
    goes_on killed "${lines[place]}"
    rm -r "$data"
done

data=$folder/data
for ((i = 0; i < kills / 3; i++)); do
    new_player
    line=$(some_line)
    times_over "$line" '*'
    signal=TERM kill_at voyage "$seed" "${patterns[@]}"
    mv "$folder/log" "$folder/ended"
    goes_on closed "$line"
done
((faults == 0)) || fail "$faults of $kills times something was lost"

#!/usr/bin/env bash
# The story library dies at random moments of a voyage, which comes to its end all the same.
#     [DEATHS=3] [SEED=1] check_library_deaths.sh PROGRAM
source "$(dirname "$0")/../sessions.sh"
RANDOM=${SEED:-1}

cat >"$folder/voyage.play" <<END
include $steps/voyage_title.play
run voyage any N
include $steps/piloted_voyage.play
log The game goes on without it.
END

for ((death = 0; death < ${DEATHS:-3}; death++)); do
    new_player
    seed=$RANDOM
    export MORTAL_BATCHES=$((1 + RANDOM % 6000))
    session voyage --seed $seed --story "$(dirname "$program")/libmortal_library.so" ||
        fail "seed $seed, dead after $MORTAL_BATCHES batches"
    echo "dead after $MORTAL_BATCHES batches"
done

# For tests that start the game several times. They get the program as their first argument, and source this file.
set -euo pipefail

program=$1
steps=$(dirname "$(realpath "${BASH_SOURCE[0]}")")/steps
folder=$(mktemp -d)
data=$folder/data # where the sessions store
copy=
clean_up() { rm -rf "$folder" "$copy"; }
trap clean_up EXIT
mkfifo "$folder/told"
touch "$folder/log" # of the last session

fail() {
    echo "$1" >&2
    tail -n 120 "$folder/log" >&2
    exit 1
}

new_player() { rm -rf "$data"; }

# From here on the program is one in $copy, where its content consists of links that a test may replace.
copy_the_game() {
    local build
    build=$(dirname "$(realpath "$program")")
    copy=$(mktemp -d "$build/copy-XXXXXX")
    ln "$program" "$build"/lib{story,movies}.so "$copy" # it finds them and its content beside it
    cp -rs "$(realpath "$build/content")" "$copy/content"
    program=$copy/skarnholt
}

session() { # NAME [OPTION…]: plays $folder/NAME.play
    "$program" --headless --data "$data" --play "$folder/$1.play" "${@:2}" >"$folder/log" 2>&1
}

play() { # [OPTION…] < SCRIPT
    cat >"$folder/script.play"
    session script --seed 1 "$@" || fail "the script failed"
}

# Kills the game, or with signal=TERM closes it, when its log has had lines that match the patterns, one after the
# other. The signal takes a moment, in which the game may get as far as its next store.
kill_at() { # NAME SEED PATTERN…
    local line game
    "$program" --headless --data "$data" --play "$folder/$1.play" --seed "$2" >"$folder/told" 2>&1 &
    game=$!
    shift 2
    while IFS= read -r line; do
        echo "$line"
        (($# > 0)) && [[ $line == $1 ]] || continue
        shift
        if (($# == 0)); then kill -"${signal:-KILL}" $game || true; fi
    done <"$folder/told" >"$folder/log"
    wait $game 2>/dev/null || true
    (($# == 0)) || fail "the game never came to '$1'"
}

times_over() { # COUNT PATTERN: fills the array `patterns`
    patterns=()
    while ((${#patterns[@]} < $1)); do patterns+=("$2"); done
}

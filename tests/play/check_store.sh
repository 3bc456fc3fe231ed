#!/usr/bin/env bash
# Nothing is lost: not to a second program on the same progress, and not to a store that fails.
#     check_store.sh PROGRAM
set -euo pipefail

folder=$(mktemp -d)
trap 'rm -rf "$folder"' EXIT
game=("$1" --headless --data "$folder/data" --play)

fail() {
    tail -n 40 "$folder/log" >&2
    echo "$1" >&2
    exit 1
}

mkdir "$folder/data"
echo "sleep 1" >"$folder/script"
flock "$folder/data" "${game[@]}" "$folder/script" >"$folder/log" 2>&1 && fail "two programs share one folder"
grep -q "the game is running already" "$folder/log" || fail "the second program doesn't say why it ends"

# A folder in the place of the file that a store writes first: every store fails, as on a full disk.
mkdir "$folder/data/QavSaveData.dat.new"
cat >"$folder/script" <<END
include $(dirname "$(readlink -f "$0")")/steps/first_options.play
see Your progress could not be saved
log The progress could not be stored
wait QavTitle
END
"${game[@]}" "$folder/script" >"$folder/log" 2>&1 || fail "a failed store stops the game"

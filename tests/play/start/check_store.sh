#!/usr/bin/env bash
# Nothing is lost: not to a second program on the same progress, and not to a store that fails.
#     check_store.sh PROGRAM
source "$(dirname "$0")/../sessions.sh"

mkdir "$data"
echo "sleep 1" >"$folder/second.play"
exec {lock}<"$data"
flock $lock
if session second; then fail "two programs share one folder"; fi
grep -q "the game is running already" "$folder/log" || fail "the second program doesn't say why it ends"
exec {lock}<&-

# A folder in the place of the file that a store writes first: every store fails, as on a full disk.
mkdir "$data/QavSaveData.dat.new"
play <<END
include $steps/first_options.play
see Your progress could not be saved
log The progress could not be stored
wait QavTitle
END

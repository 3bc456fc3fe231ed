#!/usr/bin/env bash
# The debug commands that write path files into the content do so in a copy, and a run walks by what they wrote.
#     check_path_files.sh PROGRAM
set -euo pipefail

folder=$(realpath "$(mktemp -d "$(dirname "$1")/paths-XXXXXX")")
trap 'rm -rf "$folder"' EXIT
ln "$1" "$(dirname "$1")/libstory.so" "$folder"  # it finds its content and its stories beside it
cp -rs "$(realpath "$(dirname "$1")/content")" "$folder/content"

cat >"$folder/paths.play" <<END
include $(realpath "${BASH_SOURCE%/*}/../steps/islands_board.play")
run CreateMasuData
sleep 10
log End Calculating
run LoadMasuData
run ConvertMasuData
run die 4 5
click DiceButton
click ThrowDiceModal/DiceButton
wait MoveHint
quiet
END
"$folder/skarnholt" --headless --play "$folder/paths.play" >"$folder/log" 2>&1 || {
    tail -n 40 "$folder/log" >&2
    exit 1
}
compgen -G "$folder/content/PathData/*.dat" >/dev/null

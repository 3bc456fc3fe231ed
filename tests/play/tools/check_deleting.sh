#!/usr/bin/env bash
# The two debug commands that delete a folder and end the program take nothing else with them.
#     check_deleting.sh PROGRAM
set -euo pipefail

program=$1
folder=$(mktemp -d)
trap 'rm -rf "$folder"' EXIT

fail() {
    echo "$1" >&2
    exit 1
}

play() { # DATA LINE...
    printf '%s\n' "wait YesNoDialogueModal" "click ShowButton" "${@:2}" >"$folder/script.play"
    "$program" --headless --debug --data "$folder/$1" --play "$folder/script.play" >"$folder/log" 2>&1 ||
        fail "$(tail -n 30 "$folder/log")"
}

mkdir "$folder/documents"
echo "dear" >"$folder/documents/letter"

play own
ln -s "$folder/documents" "$folder/own/link"
play own "run DataClear"
[[ -f $folder/own/log.txt && ! -e $folder/own/cache ]] || fail "DataClear must take the cache, and only that"
play own "run StartWithInitialize" "sleep 0.1" "click MenuPanel/Button:0"
[[ ! -e $folder/own/link && ! -e $folder/own/log.txt ]] || fail "the game's own folder is still there"
[[ -f $folder/documents/letter ]] || fail "a link was followed"

play documents "run StartWithInitialize" "sleep 0.1" "click MenuPanel/Button:0" "log this game did not make it"
[[ -f $folder/documents/letter ]] || fail "a folder was deleted that the game did not make"

#!/usr/bin/env bash
# The two debug commands that delete a folder and end the program take nothing else with them.
#     check_deleting.sh PROGRAM
source "$(dirname "$0")/../sessions.sh"

debug() { # DATA LINE...
    data=$folder/$1
    printf '%s\n' "wait YesNoDialogueModal" "click ShowButton" "${@:2}" | play --debug
}

mkdir "$folder/documents"
echo "dear" >"$folder/documents/letter"

debug own
ln -s "$folder/documents" "$folder/own/link"
debug own "run DataClear"
[[ -f $folder/own/log.txt && ! -e $folder/own/cache ]] || fail "DataClear must take the cache, and only that"
debug own "run StartWithInitialize" "sleep 0.1" "click MenuPanel/Button:0"
[[ ! -e $folder/own/link && ! -e $folder/own/log.txt ]] || fail "the game's own folder is still there"
[[ -f $folder/documents/letter ]] || fail "a link was followed"

debug documents "run StartWithInitialize" "sleep 0.1" "click MenuPanel/Button:0" "log this game did not make it"
[[ -f $folder/documents/letter ]] || fail "a folder was deleted that the game did not make"

#!/usr/bin/env bash
# Includes run one way: a folder of src/ uses only those before it in this list. Folders on one line are one room, whose
# parts hold each other. A line that must break the rule says why, in a comment that begins with "upwards:".
set -euo pipefail
cd "$(dirname "$0")/../src"

mapfile -t rooms <<'END'
engine
core
native/messages
native/link
content
save
audio
input
ui
native/render
game/characters/stats
game/characters/skills
game/board/map
game/board/effects
game/battle/tables
game/training/items game/training/events game/training/achievements game/training/record game/gacha/collection
game/characters/combat
game/battle/rules
game/game_manager.h game/game_manager.cpp game/training/routines
game/characters/screens
game/gacha/performance
game/gacha/machines
game/battle/party
game/battle/menu
game/battle/flow
game/training/roulette
game/board/islands game/board/cameras game/board/moving game/board/run game/board/squares
game/gacha/vending
game/training/setup
game/training/cards
game/training/chests
game/training/shop
game/battle/screen
game/unused
frontend
play
boot
debug
END

AnyOf() { printf '%s ' "$@" | sed 's/ *$//; s/ /|/g'; }

status=0
for ((i = 0; i < ${#rooms[@]} - 1; i++)); do
    # shellcheck disable=SC2086
    if grep -rnE "#include \"($(AnyOf "${rooms[@]:i+1}"))[/\"]" ${rooms[i]} | grep -v '// upwards: '; then status=1; fi
done
if find ./*/ -name '*.h' -o -name '*.cpp' | grep -vE "^\./($(AnyOf "${rooms[@]}"))(/|$)"; then
    echo "stands in no room of the list"
    status=1
fi
# What lies in a folder `unused` has no user outside of such folders. A line that needs a name from there says why.
if grep -rnE '#include "[^"]*/unused/[^"]*"$' . | grep -vE '^[^:]*/unused/'; then status=1; fi
exit $status

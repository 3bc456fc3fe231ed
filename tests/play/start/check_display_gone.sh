#!/usr/bin/env bash
# When its display goes away, the game ends by itself, and soon.
source "$(dirname "$0")/../sessions.sh"

command -v Xvfb >/dev/null || exit 77 # skipped
exec {told}<>"$folder/told"
Xvfb -displayfd $told -screen 0 1024x768x24 2>/dev/null &
display=$!
read -r -t 20 -u $told number || fail "no display"
DISPLAY=:$number SDL_VIDEODRIVER=x11 "$program" --data "$data" 2>"$folder/log" &
game=$!
for ((i = 0; i < 300; i++)); do
    [[ -e $data/QavSaveData.dat ]] && break # it runs
    sleep 0.2
done
kill -KILL $display
for ((i = 0; i < 100; i++)); do
    kill -0 $game 2>/dev/null || break
    sleep 0.2
done
if kill -KILL $game 2>/dev/null; then fail "it still runs 20 s after its display has gone"; fi
grep -q "the display is gone" "$data/log.txt" || fail "it ended for another reason"

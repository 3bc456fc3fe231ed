#!/usr/bin/env bash
# Whatever size a window gets, it is filled, also where only a part of the page moves.
#     check_window_sizes.sh PROGRAM
source "$(dirname "$0")/../sessions.sh"

hash Xvfb xdotool 2>/dev/null || exit 77 # skipped
exec {told}<>"$folder/told"
Xvfb -displayfd $told -fbdir "$folder" -screen 0 800x600x24 2>/dev/null &
display=$!
trap 'kill $display; wait; clean_up' EXIT # the game ends with its display
read -r -t 20 -u $told number || fail "no display"
export DISPLAY=:$number

cat >"$folder/tower.play" <<END
include $steps/to_menu.play
include $steps/tower_enter.play
sleep 2
shot $folder/tower.png
sleep 3600
END
SDL_VIDEODRIVER=x11 "$program" --size 400x300 --data "$data" --play "$folder/tower.play" >"$folder/log" 2>&1 &
while [[ ! -e $folder/tower.png ]]; do
    kill -0 $! || fail "the script failed"
    sleep 0.2
done
window=$(xdotool search --name skarnholt) || fail "no window"

for ((i = 0; i < 20; i++)); do
    width=$((400 + i % 2 * 200 + i)) height=$((300 + i % 2 * 100 + i))
    xdotool windowsize "$window" $width $height
    for pause in 0.3 5; do # the second for a slow machine
        sleep $pause
        # Of the four bytes of a pixel, a black one has at most one that isn't 0.
        lit=$(tr -d '\0' <"$folder/Xvfb_screen0" | wc -c)
        ((lit > 2 * width * height)) && continue 2
    done
    fail "with $width x $height pixels the window is half black"
done

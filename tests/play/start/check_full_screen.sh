#!/usr/bin/env bash
# F11 fills the display and leads back to the window, also where no window manager sees to either.
#     check_full_screen.sh PROGRAM
source "$(dirname "$0")/../sessions.sh"

command -v Xvfb >/dev/null || exit 77 # skipped
exec {told}<>"$folder/told"
Xvfb -displayfd $told -screen 0 1000x600x24 2>/dev/null &
display=$!
trap 'kill $display; clean_up' EXIT
read -r -t 20 -u $told number || fail "no display"

{
    for shot in window full back; do
        echo "sleep 0.5"
        echo "shot $folder/$shot.png"
        echo "press F11"
    done
} >"$folder/switch.play"
for start in "" --full-screen; do
    DISPLAY=:$number SDL_VIDEODRIVER=x11 "$program" --size 400x300 $start --play "$folder/switch.play" \
        >"$folder/log" 2>&1 || fail "the script failed"
    sizes=$(for shot in window full back; do od -An -j16 -N8 -tu4 --endian=big "$folder/$shot.png"; done | xargs)
    expected="400 300 1000 600 400 300"
    if [[ -n $start ]]; then expected="1000 600 400 300 1000 600"; fi
    [[ $sizes == "$expected" ]] || fail "the pictures measure $sizes in place of $expected"
done

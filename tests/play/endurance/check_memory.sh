#!/usr/bin/env bash
# What has been shown is given back: a hundred stories leave no more behind than ten, and six voyages no more than one. A
# frame of each look is drawn, so that pictures are really loaded. Both are played at the same time.
#     check_memory.sh PROGRAM
source "$(dirname "$0")/../sessions.sh"
slack=130 # MB: which portraits and tunes are kept just now is chance, and a tune takes up to 25
most=900
frame=0.00001 # seconds: over after one picture

half() { # a folder of its own
    folder+=/$1
    data=$folder/data
    mkdir "$folder"
}

compare() { # WHAT: the first and the last line about the memory
    local before after resident
    grep '^memory: ' "$folder/log" | sed "s/^memory/$1/"
    read -r _ _ _ _ before _ _ _ _ resident _ _ after _ < <(grep '^memory: ' "$folder/log" | sed -n '1p;$p' | xargs)
    ((after <= before + slack)) || fail "$1: the memory in use grows from $before to $after MB"
    ((resident < most)) || fail "$1: $resident MB"
}

stories() {
    local event events count=0
    half stories
    events=$(cd "$steps/../../../sample" && python3 -Bc 'import events; print(*[e.id for e in events.ALL][::4][:100])')
    {
        echo "include $steps/to_menu.play"
        for event in $events; do
            echo "run story $event
                until log story $event:
                    sleep 1
                    measure $frame drawn
                    try click SuccessScriptAdvChoiceFull/Buttons
                    press Backspace 1
                end"
            if ((++count == 10 || count == 100)); then printf 'sleep 10\nrun memory\n'; fi
        done
    } | play --size 640x360
    compare stories
}

voyages() {
    local character
    half voyages
    {
        echo "include $steps/voyage_title.play"
        for character in 1 2 3 4 5 6; do
            echo "run voyage $character N
                wait GameStartModal
                until GameEndContainer
                    include $steps/piloted_look.play
                    include $steps/piloted_look.play
                    include $steps/piloted_look.play
                    include $steps/piloted_look.play
                    measure $frame drawn
                end
                include $steps/voyage_kept.play
                sleep 10
                run memory"
        done
    } | play --size 640x360
    compare voyages
}

stories &
voyages &
held=true
for one in $(jobs -p); do wait "$one" || held=false; done
$held

#!/usr/bin/env bash
# A damaged bundle costs its picture: the log names it, and who needs it plays on without it.
#     check_damaged_pictures.sh PROGRAM
source "$(dirname "$0")/../sessions.sh"
copy_the_game

# Packs are looked into in the order of their names: these files come before the game's own. Each is the first three bytes
# of the pack.
damaged=(varlo/faces drive/lane soup_cart/soup_cart)
{
    printf 'VP\1\0\0\0\0'"\\${#damaged[@]}"'\0\0\0'
    for bundle in "${damaged[@]}"; do
        name=Android/all/story/$bundle.ab
        printf "\\x$(printf %x ${#name})%s"'\0\0\0\0\3\0\0\0%016d' "$name" 0
    done
} >"$copy/content/packs/a.vp"

play <<END
include $steps/to_menu.play
run story tut001
sleep 5
see That is all.
log all/story/varlo/faces
log there is no picture \`story/varlo\`, \`faces\`
press Backspace 3
click SuccessScriptAdvChoiceFull/Buttons#1
press Backspace 3
log story tut001: Success
run NerveloopTest
wait Driving
log all/story/drive/lane
log all/story/soup_cart/soup_cart
sleep 5
press Backspace
gone Driving 3
run story sto000
wait FlatSprites/SpriteInfo
END

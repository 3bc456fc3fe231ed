#!/usr/bin/env bash
# A voyage that only another version of the game can continue isn't offered, but nobody gives it up unasked.
#     check_foreign_voyage.sh PROGRAM
source "$(dirname "$0")/../sessions.sh"

mkdir "$data"
printf ikusei_card_rarity_u_900 >"$data/CurrentIkuseiCharacter.dat"

play --debug <<END
include $steps/to_menu.play
click ShowButton
run ScGameDataClear
sleep 0.1
click Button:7
click IkuseiButton
see Nobody is at sea just now.
click NewVoyage
click DecideButton
click StartTrainingBtn
see Another voyage is still under way.
END

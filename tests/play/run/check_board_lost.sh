#!/usr/bin/env bash
# A voyage whose board can't be shown leads back to the menu, and goes on once the content has been put right. One that
# was stored with an impossible evening is over.
#     check_board_lost.sh PROGRAM
source "$(dirname "$0")/../sessions.sh"
copy_the_game
assets=$copy/content/Scenes/shared.assets
whole=$(realpath "$assets")
plain="--set GameSetting.UseEncodeSaveData=false"

sail_on="include $steps/to_menu.play
click IkuseiButton
click ContinueTraining"

play $plain <<END
include $steps/voyage_title.play
run voyage 1
wait GameStartModal
END

# Without its scene nothing can be built, without this object the page can't be set up.
for change in 's/QavMainGame/xavMainGame/' 's/Counter\(.parent\)/xounter\1/'; do
    rm "$assets"
    LC_ALL=C sed "$change" "$whole" >"$assets"
    play $plain <<END
try log there is no scene QavMainGame
try log the board can't be built
try log no Object
$sail_on
see This voyage is kept: sail on later.
click YesNoDialogueModal.Yes
gone YesNoDialogueModal
click IkuseiButton
see Runa is still out on the islands.
END
done

ln -sf "$whole" "$assets"
sed -i 's/\(LeftTurn[^0-9]*\)50/\1-1/' "$data/QavSaveData.dat"
play $plain <<END
$sail_on
until GameEndContainer
    include $steps/voyage_answers.play
end
END

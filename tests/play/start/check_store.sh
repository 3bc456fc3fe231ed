#!/usr/bin/env bash
# Nothing is lost: not to a second program on the same progress, and not to a store that fails.
#     check_store.sh PROGRAM
source "$(dirname "$0")/../sessions.sh"

mkdir "$data"
echo "sleep 1" >"$folder/second.play"
exec {lock}<"$data"
flock $lock
if session second; then fail "two programs share one folder"; fi
grep -q "the game is running already" "$folder/log" || fail "the second program doesn't say why it ends"
exec {lock}<&-

# A folder in the place of the file that a store writes first: every store fails, as on a full disk. That is told on the
# first page, in the menu, on the board and in a story.
mkdir "$data/QavSaveData.dat.new"
told="see Your progress could not be saved
gone SaveNotice/Strip"
play <<END
include $steps/first_options.play
$told
log The progress could not be stored
wait QavTitle
run SkipIntroduction
click Start
wait QavMenu
sleep 1
$told
include $steps/setup_voyage.play
wait GameStartModal
$told
include $steps/moving_next_throw.play
click ThrowDiceModal/DiceButton
$told
run story fri_001_002
wait FlatSprites/SpriteInfo
run everybody 1
$told
END

# A damaged entry is found by the menu.
new_player
play <<END
include $steps/to_menu.play
run stored Element.data 1:many;
click QavMenu/BackButton
wait QavTitle
gone LoadingModal
click Start
wait QavMenu
sleep 1
see A part of your progress could not be read
log UserDataFile/Element.data is damaged
END

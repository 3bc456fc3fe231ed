#!/usr/bin/env bash
# Starts the game with things that it can't read. Each ends in one clear sentence, on the screen or the terminal, and what
# can be put right works at the next try.
#     check_damage.sh PROGRAM
source "$(dirname "$0")/../sessions.sh"
content=$(dirname "$1")/content
copy_the_game

# says SENTENCE [ARGUMENT...]: the program ends at once with this on the terminal.
says() {
    local sentence=$1 said status=0
    shift
    said=$("$program" "$@" 2>&1) || status=$?
    [[ $status == 2 && $(tail -n 1 <<<"$said") == "error: "*"$sentence"* ]] ||
        fail "expected \"$sentence\", got status $status: $said"
}

# shows SENTENCE BUTTON [FILE [ERROR]]: the start stops with this on the screen, and goes on after the button. The file of the
# content is put right as soon as the game has complained, and so is $obstacle. The new link moves there in one step: the
# game may be reading the folder.
shows() {
    cat >"$folder/start.play" <<END
wait ErrorPanel
see $1
expect ErrorPanel/Again $2
expect ErrorPanel/Quit Quit
click ErrorPanel/Again
until YesNoDialogueModal
    try click ErrorPanel/Again
end
see Welcome to Ostwick.
log ${4-start-up: }
try log GameSetting.Region
END
    "$program" --headless --data "$data" --play "$folder/start.play" 2>&1 | while read -r line; do
        echo "$line"
        if [[ $line == *"start-up: "* && -n ${3-} ]]; then
            ln -s "$content/$3" "$copy/whole"
            mv -fT "$copy/whole" "$copy/content/$3"
        fi
        # At a later complaint the game may have put its own folder there.
        if [[ $line == *"start-up: "* && ! -d $obstacle ]]; then rm -f "$obstacle"; fi
    done >"$folder/log" || fail "the start does not stop with \"$1\", or does not go on"
    new_player
}

obstacle=$folder/none # in the data folder

damage() { # FILE TEXT
    rm "$copy/content/$1"
    printf '%s' "$2" >"$copy/content/$1"
}

encipher() { # TEXT, as the tables are
    local phrase
    phrase=$(sed -n 's/^QavEncoder.FileKey = //p' "$content/Scenes/ConfigProduction.txt")
    printf '%s' "$1" | openssl enc -aes-256-cbc -A -base64 -K "$(printf %s "$phrase" | openssl sha256 -r | cut -c 1-64)" \
        -iv "$(printf %s "$phrase" | openssl md5 -r | cut -c 1-32)"
}

says "there is no option --fast" --fast
says "--size needs a width and a height" --size 1280
DISPLAY= WAYLAND_DISPLAY= SDL_VIDEODRIVER= says "there is no display" --data "$folder/blind"
says "there is no script nowhere.play" --headless --play nowhere.play
says "there can't be a folder $folder/log/player" --headless --data "$folder/log/player"

mv "$copy/content/Scenes/shared.assets" "$folder/kept"
says "there is no $copy/content/Scenes/shared.assets" --headless --data "$folder/blind"
grep -q "there is no .*shared.assets" "$folder/blind/log.txt" || fail "the log doesn't tell why the game ended"
mv "$folder/kept" "$copy/content/Scenes/shared.assets"

damage packs/content.vp "no pack"
shows "Invalid VP header in pack '$copy/content/packs/content.vp'" "Try again" packs/content.vp
rm "$copy/content/packs/content.vp"
shows "there is no pack in $copy/content/packs" "Try again" packs/content.vp

rm "$copy/content/Data/texts.dat"
shows "Data/texts.dat is missing or empty" "Try again" Data/texts.dat

table=Data/general_tables_of_the_skarnholt_sample_world_0.dat
damage "$table" "$(encipher $'Key,Type,Value\nGameTotalTurn,Integer,fifty')"
shows "$table, line 2, column 3: expected a whole number, found \"fifty\"" "Try again" "$table"

damage Scenes/ConfigRelease.txt "GameSetting.Region = Moon"
mkdir "$data"
echo "no progress" >"$data/QavSaveData.dat"
cat >"$folder/quit.play" <<END
see It was kept as $data/QavSaveData.dat.damaged
log The saved progress cannot be read
try log GameSetting.Region
click ErrorPanel/Quit
END
session quit || fail "the damaged progress is not told, or nobody can quit there"
shows "It was kept as $data/QavSaveData.dat.damaged" "Go on" "" "does not read as"
grep -q "error: .*GameSetting.Region (ConfigRelease line 1: check the name and the value)" "$folder/log" ||
    fail "no word of the unreadable setting"

ln -sf "$content/Scenes/ConfigRelease.txt" "$copy/content/Scenes/ConfigRelease.txt"

# What the player's own folder refuses, as a full disk does with the stories, no new installation puts right.
mkdir "$data"
obstacle=$data/stories
touch "$obstacle"
shows "It lies in your own folder" "Try again" "" $'start-up: \nlog Write All Byte Fail'
mkdir "$data"
obstacle=$data/QavSaveData.dat
ln -s "$folder/nowhere" "$obstacle"
shows "the link leads nowhere" "Try again"

# An address that another program has left opens pages only: a dialog's template would lock the game.
new_player
play <<<"include $steps/../first_start_to_menu.play"
printf '\x07\x01\x0aBootScheme\x05\x12YesNoDialogueModal' >"$data/preferences"
play <<END
wait QavTitle
log no page YesNoDialogueModal
END

# A story file that was spoilt on the device takes all stories, but only until the next start.
sed -i 1s/./0/g "$data/stories/people.txt"
play <<<"log stories/people.txt, line 1"
play <<END
log DataSetup
wait QavTitle
run story tut000
see Those boots are on my bulbs.
END

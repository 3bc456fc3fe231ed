#!/usr/bin/env bash
# Whoever changes a number in a table of the sample and builds the content finds it in the game at the next start.
#     check_tuning.sh PROGRAM BUILDER
source "$(dirname "$0")/../sessions.sh"
copy_the_game
rm -r "$copy/content"
sample=$steps/../../../sample
cp -r "$sample" "$copy/sample"
ln -s "$sample/../schema" "$copy/schema"  # for the recorded lists

table=sheets/general_tables_of_the_skarnholt_sample_world/GameParameter.csv
grep -v GameCameraScrollSpeed, "$sample/$table" >"$copy/sample/$table"
echo "GameCameraScrollSpeed,Float,12.5" >>"$copy/sample/$table"
(cd "$copy" && "$2" sample content)  # as the project's folder does it, so that its cache serves

play --debug <<END
wait YesNoDialogueModal
run changeCameraScrollSetting
click DebugMenu.OnShowButtonClick
click Content/Button
log Touch Scroll Speed:12.5
END

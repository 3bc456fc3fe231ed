#!/usr/bin/env bash
# Whoever changes a number in a table of the sample and builds the content finds it in the game at the next start.
#     check_tuning.sh PROGRAM BUILDER
set -euo pipefail

sample=$(cd "$(dirname "$0")/../.." && pwd)/sample
folder=$(mktemp -d "$(dirname "$1")/tuning-XXXXXX")
trap 'rm -rf "$folder"' EXIT
ln "$1" "$(dirname "$1")/libstory.so" "$folder"  # it finds its content and its stories beside it
cp -r "$sample" "$folder/sample"

table=sheets/general_tables_of_the_skarnholt_sample_world/GameParameter.csv
grep -v GameCameraScrollSpeed, "$sample/$table" >"$folder/sample/$table"
echo "GameCameraScrollSpeed,Float,12.5" >>"$folder/sample/$table"
(cd "$folder" && "$2" sample content)  # as the project's folder does it, so that its cache serves

cat >"$folder/start.play" <<END
wait YesNoDialogueModal
run changeCameraScrollSetting
click DebugMenu.OnShowButtonClick
click Content/Button
log Touch Scroll Speed:12.5
END
"$folder/skarnholt" --headless --debug --play "$folder/start.play" >"$folder/log" 2>&1 || {
    tail -n 40 "$folder/log" >&2
    exit 1
}

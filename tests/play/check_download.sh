#!/usr/bin/env bash
# The game without its packs: the first start fetches them from a content server, the next one needs none.
#     check_download.sh PROGRAM BUILDER SERVER
set -euo pipefail

folder=$(mktemp -d "$(dirname "$1")/download-XXXXXX")
server=
trap 'if [ -n "$server" ]; then kill "$server"; fi; rm -rf "$folder"' EXIT
ln "$1" "$folder/skarnholt"  # finds its content beside it
cp -rs "$(dirname "$1")/content" "$folder/content"
rm -r "$folder/content/packs"

"$2" --site "$(dirname "$1")/content" "$folder/site"
"$3" "$folder/site" >"$folder/address" &
server=$!
until [ -s "$folder/address" ]; do sleep 0.1; done
cat >"$folder/content/Scenes/ConfigAndroid.txt" <<END
GameSetting.CfsUrl = $(cat "$folder/address")
InitializeDownloadPanel.UseEmbededFile = false
END

start() {
    "$folder/skarnholt" --headless --data "$folder/data" --play "$folder/start.play" >"$folder/log" 2>&1 || {
        tail -n 40 "$folder/log" >&2
        exit 1
    }
}

cat >"$folder/start.play" <<END
wait PopupLarge
see Downloading initial data.
click YesButton
wait DownloadDialog
gone DownloadDialog
wait YesNoDialogueModal
see Welcome to Ostwick.
END
start

kill "$server"
server=
cat >"$folder/start.play" <<END
wait YesNoDialogueModal
see Welcome to Ostwick.
END
start

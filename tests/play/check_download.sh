#!/usr/bin/env bash
# The game without its packs: the first start fetches them from a content server, the next one needs none. Developers
# can take another release.
#     check_download.sh PROGRAM BUILDER SERVER
set -euo pipefail

folder=$(mktemp -d "$(dirname "$1")/download-XXXXXX")
server=
trap 'if [ -n "$server" ]; then kill "$server"; fi; rm -rf "$folder"' EXIT
ln "$1" "$(dirname "$1")/libstory.so" "$folder"  # it finds its content and its stories beside it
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

start() { # [OPTION...]
    "$folder/skarnholt" --headless --data "$folder/data" "$@" --play "$folder/start.play" >"$folder/log" 2>&1 || {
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

mv "$folder/data" "$folder/first"
for tag in initialpack qav-android; do cp "$folder/site/tag/qav-master-$tag" "$folder/site/tag/vyx3-friday-$tag"; done
echo "Friday's boards,friday" >"$folder/site/hosts"
cat >"$folder/start.play" <<END
click ServerButton
click ServerSelector/Item#2
expect ServerSelector/Item#2 Friday's boards
click Close
click Global
click StartButton
see Downloading initial data.
click YesButton
wait YesNoDialogueModal
log tag/vyx3-friday-initialpack
END
start --debug --set InitializeScene.TitleSelectorEnabled=true \
    --set "InitializeServerSelector.HostList=$(cat "$folder/address")hosts"
rm -r "$folder/data"
mv "$folder/first" "$folder/data"

kill "$server"
server=
cat >"$folder/start.play" <<END
wait YesNoDialogueModal
see Welcome to Ostwick.
END
start

#!/usr/bin/env bash
# The game without its packs: the first start fetches them from a content server, the next one needs none. Developers
# can take another release.
#     check_download.sh PROGRAM BUILDER SERVER
source "$(dirname "$0")/../sessions.sh"
copy_the_game
rm -r "$copy/content/packs"

"$2" --site "$(dirname "$1")/content" "$folder/site"
"$3" "$folder/site" >"$folder/address" &
server=$!
trap 'if [ -n "$server" ]; then kill "$server"; fi; clean_up' EXIT
until [ -s "$folder/address" ]; do sleep 0.1; done
cat >"$copy/content/Scenes/ConfigAndroid.txt" <<END
GameSetting.CfsUrl = $(cat "$folder/address")
InitializeDownloadPanel.UseEmbededFile = false
END

play <<END
wait PopupLarge
see Downloading initial data.
click YesButton
wait DownloadDialog
gone DownloadDialog
wait YesNoDialogueModal
see Welcome to Ostwick.
END

mv "$data" "$folder/first"
for tag in initialpack qav-android; do cp "$folder/site/tag/qav-master-$tag" "$folder/site/tag/vyx3-friday-$tag"; done
echo "Friday's boards,friday" >"$folder/site/hosts"
play --debug --set InitializeScene.TitleSelectorEnabled=true \
    --set "InitializeServerSelector.HostList=$(cat "$folder/address")hosts" <<END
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
rm -r "$data"
mv "$folder/first" "$data"

kill "$server"
server=
play <<END
wait YesNoDialogueModal
see Welcome to Ostwick.
END

#!/usr/bin/env bash
# The screen that docs/content.md shows must build as it stands there.
#     check_example.sh BUILDER
set -euo pipefail
project=$(cd "$(dirname "$0")/../.." && pwd)
folder=$(mktemp -d)
trap 'rm -rf "$folder"' EXIT

mkdir "$folder/sample" "$folder/sample"/{templates,scenes,pictures}
ln -s "$project"/sample/{constants.yaml,defaults.yaml,fonts.yaml,configuration} "$folder/sample"
ln -s "$project"/sample/pictures/{ui,press.py} "$folder/sample/pictures"  # all that the example shows
cp "$project/sample/templates/button.yaml" "$folder/sample/templates"
# `sample/FILE` names the file that the next YAML block holds.
awk -v folder="$folder" '
    match($0, /^`sample\/[^`]*yaml`/) { file = folder "/" substr($0, 2, RLENGTH - 2) }
    /^```$/ { inside = 0 }
    inside { print > file }
    /^```yaml/ { inside = file != "" && !written[file]++ }
' "$project/docs/content.md"
"$1" "$folder/sample" "$folder/content"

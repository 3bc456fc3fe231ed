#!/usr/bin/env bash
# Whatever column of the sample's tables names something, the builder must refuse a wrong name in it, at its place.
#     check_cells.sh BUILDER
set -euo pipefail
project=$(cd "$(dirname "$0")/../.." && pwd)
folder=$(mktemp -d)
trap 'rm -rf "$folder"' EXIT

mkdir "$folder/sample"
ln -s "$project"/sample/* "$folder/sample"
rm "$folder"/sample/{sheets,data}
cp -r "$project/sample/sheets" "$folder/sample"
cd "$folder"
# What scripts write stands in their place.
scripts=$(find sample/sheets -name '*.py' -perm -u+x)
for script in $scripts; do python3 -B "$script" "$(dirname "$script")" & done
wait
rm $scripts

python3 "$project/tests/builder/spoil_cells.py" sample/sheets >spoilt
if "$1" sample content >/dev/null 2>found; then
    echo "the builder accepted every wrong name" >&2
    exit 1
fi
status=0
while read -r place; do
    grep -qF "$place: error: " found || { echo "$place: the builder accepted a wrong name" >&2; status=1; }
done <spoilt
exit $status

#!/usr/bin/env bash
# Includes run one way: a folder of src/ uses only those before it in this list. A line that must break the rule says
# why, in a comment that begins with "upwards:".
set -euo pipefail
cd "$(dirname "$0")/../src"

rooms=(engine core native/messages native/link content save audio input ui native/render game frontend play boot debug)
status=0
for ((i = 0; i < ${#rooms[@]} - 1; i++)); do
    above=$(IFS='|' && echo "${rooms[*]:i+1}")
    if grep -rnE "#include \"($above)/" "${rooms[i]}" | grep -v '// upwards: '; then status=1; fi
done
# What lies in a folder `unused` has no user outside of such folders. A line that needs a name from there says why.
if grep -rnE '#include "[^"]*/unused/[^"]*"$' . | grep -vE '^[^:]*/unused/'; then status=1; fi
exit $status

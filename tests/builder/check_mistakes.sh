#!/usr/bin/env bash
# The builder must find every mistake in each folder of mistakes/ in one run, at its place, and write nothing.
#     check_mistakes.sh BUILDER
set -euo pipefail
output=$(mktemp -d)
trap 'rm -rf "$output"' EXIT

for sources in "$(dirname "$0")"/mistakes/*/; do
    cd "$sources"
    if "$1" . "$output/content" 2>"$output/found"; then
        echo "the builder accepted the mistakes of $sources" >&2
        exit 1
    fi
    diff expected.txt "$output/found"
    [ ! -e "$output/content" ] || { echo "the builder wrote content in spite of mistakes" >&2; exit 1; }
    cd "$OLDPWD"
done

#!/usr/bin/env bash
# A project that was copied with its build folder must build and start itself, not the one that it was copied from.
set -euo pipefail
project=$(cd "$(dirname "$0")/.." && pwd)
folder=$(mktemp -d)
trap 'rm -rf "$folder"' EXIT

mkdir -p "$folder/first/tools"
cd "$folder/first"
cp "$project/play" .
cp "$project/tools/forget_copied_build" tools
ln -s "$(type -P true)" tools/install
cat >CMakeLists.txt <<'END'
cmake_minimum_required(VERSION 3.25)
project(copied LANGUAGES NONE)
add_custom_target(content)
add_custom_target(skarnholt COMMAND ${CMAKE_COMMAND} -E copy ${CMAKE_SOURCE_DIR}/game skarnholt)
END
printf '#!/bin/sh\necho first\n' >game
chmod +x game
./play >/dev/null
cp -a . ../second
cd ../second
sed -i s/first/second/ game
started=$(./play | tail -1)
[ "$started" = second ] || { echo "the copy started the $started project's game" >&2; exit 1; }

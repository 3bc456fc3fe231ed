#!/usr/bin/env bash
# No compiler knows the names of texts, sounds and effects. Those that the code asks for must exist, and so must the
# sounds, effects, screens and debug commands that content names: a missing text shows its key.
set -euo pipefail
cd "$(dirname "$0")/.."

# Tells which FILE:LINE:NAME of the second list has a name that the first lacks.
missing() {
    awk -F: -v kind="$1" '
        NR == FNR { known[$0]; next }
        !($3 in known) { print $1 ":" $2 ": there is no " kind " " $3; bad = 1 }
        END { exit bad }' "$2" "$3"
}

calls='(Phrase|BattleLine|Announce|Say|SmallNotice|TextOf)\((LanguageDataGroup::\w+, )?'
texts=$(grep -rhoE '^\w+,' sample/sheets/texts | tr -d ,)
asked=$(grep -rnoE "($calls\"\w+\"|\"msg_\w+\")( \+)?" src | grep -v '+$' | sed -E 's/^([^:]*:[0-9]*:).*"(\w+)"$/\1\2/')
recordings=$(find sample/sounds -type f -printf '%f\n' | cut -d. -f1)
renamer=$(find sample/sheets -name AudioRenamer.csv)
effects=$(cut -d, -f2 sample/sheets/effects/particles.csv)
named() { grep -rnowE "$1" src sample --include=*.{cpp,h,yaml,csv,py,story} --exclude=AudioRenamer.csv; }
screens=$(grep -rhoP '(class |")\K\w+' src)
commands=$(grep -rhoP '(Command \w+\(|\{|^    \w+\()"\K\w+' src/debug)

status=0
missing text <(echo "$texts") <(echo "$asked") || status=1
missing sound <(echo "$recordings"; cut -d, -f1 "$renamer") <(named '[A-Z0-9]+_(SE|BGM)_[0-9]{3}') || status=1
missing sound <(echo "$recordings") <(grep -HnoP '^[A-Z].*,\K\w.*' "$renamer") || status=1
missing effect <(echo "$effects") <(named 'effect_[0-9]{3}') || status=1
missing screen <(echo "$screens") <(grep -rnoP '^,\K\w+' sample/sheets/{guides/screens,curtains/curtains}*) || status=1
missing 'debug command' <(echo "$commands") <(grep -HnoP '^[^#|]+\| \K\w+' sample/debug_menu.txt) || status=1
exit $status

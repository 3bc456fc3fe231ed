#!/usr/bin/env bash
# Kills the game at moments of crafting and of being paid. The next start finds materials or their item, and a floor's
# coins together with the note that they were paid, or neither.
#     check_tower_kill.sh PROGRAM
source "$(dirname "$0")/../sessions.sh"

# The Pilot's Cap takes four Fog Eyes (8); floor 5 pays five coral coins (173). Nothing there drops either.
cat >"$folder/session.play" <<END
include $steps/../tower/tower_rewards.play
run stock 173
sleep 3000
END

cat >"$folder/next.play" <<END
wait QavTitle
gone LoadingModal
click Start
wait QavMenu
run stock 8
run stock 173
END

seen=
for moment in "" "Curtain YesNoDialogueModal" "Curtain TrophyAndCoinRewardModal" "stock 173"; do
    new_player
    kill_at session 1 '*Curtain QavBattleCreatePage*' ${moment:+"*$moment*"}
    session next || fail "killed at '$moment', it does not go on"
    found=$(grep '^stock' "$folder/log" | xargs)
    case $found in
        "stock 8: 4, equipment 0, paid 0 stock 173: 0,"*) seen+=" before" ;;
        "stock 8: 0, equipment 1, paid 0 stock 173: 0,"*) seen+=" crafted" ;;
        "stock 8: 0, equipment 1, paid 1 stock 173: 5,"*) seen+=" paid" ;;
        *) fail "killed at '$moment', the next start finds: $found" ;;
    esac
done
echo "found:$seen"
[[ $seen == *paid ]]

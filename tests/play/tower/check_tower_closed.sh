#!/usr/bin/env bash
# The window is closed right after something has changed. The next start finds the change.
#     check_tower_closed.sh PROGRAM
source "$(dirname "$0")/../sessions.sh"
tower="wait QavTitle
gone LoadingModal
click Start
include $steps/tower_enter.play"

# On the party's page: Osk leaves, and Runa wears the knife.
play <<END
include $steps/to_menu.play
run readymade
run gear 2
include $steps/tower_enter.play
include $steps/tower_party.play
click PartyButton
click MemberSlots#1
click BestEquipmentBtn
sleep 0.5
expect Equipment:1/Label Edge of Morning
click MemberSlots#2
click QavBattlePartyPage.OnRemoveMemberClick
window close
END

# While the stars of a won floor are shown.
play <<END
$tower
click PartyButton
expect MemberSlots:1/MemberName Runa
expect Equipment:1/Label Edge of Morning
wait MemberSlots:2/Vacant
click QavBattlePartyPage/Back

click Group_1
click Level_1
click BattleStartBtn
wait BattleResultOKBtn 200
window close
END

play <<END
$tower
click Group_1
wait Level_1/ClearImg
gone Level_2/LockImg 0.1
END

# A result stays on screen as long as the player likes. Not even a kill takes a floor or the arena's record back then.
arena="click Tab5/TabButtons
drag Level_207 0 700
sleep 1
click Level_201"
killed_at_result() { # SCRIPT: up to the question whether to fight
    cat >"$folder/fight.play" <<END
$tower
$1
click BattleStartBtn
wait BattleResultOKBtn 400
sleep 3
try click TrophyAndCoinRewardModal/OKButton
sleep 1
run finished
sleep 3000
END
    kill_at fight 1 'finished:*'
}

killed_at_result "click Group_1
click Level_2"
play <<END
$tower
click Group_1
wait Level_2/ClearImg
gone Level_3/LockImg 0.1
END

# Nor the coins for its stars, on a floor that was won before.
killed_at_result "run stars 2 111
click Group_1
click Level_2"
play <<END
$tower
click Group_1
click Level_2
wait RewardTaken
END

killed_at_result "run floor 101
$arena"
play <<END
$tower
run floor 101
$arena
expect Ranking/Row_1/order 1.
END

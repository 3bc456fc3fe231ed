#!/usr/bin/env bash
# The window is closed right after something has changed. The next start finds the change.
#     check_tower_closed.sh PROGRAM
source "$(dirname "$0")/../sessions.sh"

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
wait QavTitle
gone LoadingModal
click Start
include $steps/tower_enter.play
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
wait QavTitle
gone LoadingModal
click Start
include $steps/tower_enter.play
click Group_1
wait Level_1/ClearImg
gone Level_2/LockImg 0.1
END

# The result stays on screen as long as the player likes. Not even a kill takes the floor back then.
cat >"$folder/second.play" <<END
wait QavTitle
gone LoadingModal
click Start
include $steps/tower_enter.play
click Group_1
click Level_2
click BattleStartBtn
wait BattleResultOKBtn 200
sleep 3000
END
kill_at second 1 '*bind btn : BattleResultOKBtn'

play <<END
wait QavTitle
gone LoadingModal
click Start
include $steps/tower_enter.play
click Group_1
wait Level_2/ClearImg
gone Level_3/LockImg 0.1
END

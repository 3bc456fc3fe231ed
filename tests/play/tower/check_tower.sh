#!/usr/bin/env bash
# By touch: forms a party, crafts and wears a knife, wins a floor and its last star and enters the arena's ranking.
# The next start finds it all again, and the floor doesn't pay a second time.
#     check_tower.sh PROGRAM
source "$(dirname "$0")/../sessions.sh"

play <<END
include $steps/to_menu.play
run readymade
run material 1 4
run material 4 1
run stars 1 011
include $steps/tower_enter.play
include $steps/tower_party.play

click CreateButton
click Recipes/Row_1
click CreateBtn
click YesNoDialogueModal.No
expect Recipes/Row_1/CountMessage 0
click CreateBtn
click YesNoDialogueModal.Yes
see The Fang Knife came out well!
click YesNoDialogueModal.Yes
expect Materials/Row_1/CountMessage 3 / 1
see Not enough materials
click QavBattleCreatePage/Back

# Runa wears it first, and then hands it to Osk.
click PartyButton
click BestEquipmentBtn
expect Equipment:1/Label Fang Knife
click MemberSlots#2
click Equipment:1
click Items/Row_1
click EquipmentMessageObj
see Hand it to Osk S?
click YesNoDialogueModal.Yes
gone QavBattleEquipmentModal
click MemberSlots#1
expect Equipment:1/Label None
click QavBattlePartyPage/Back

click Group_1
wait Level_2/LockImg
click Level_1
click BattleStartBtn
wait TrophyAndCoinRewardModal 200
expect Medals/Silver/Count X5
click OKButton
click BattleResultOKBtn
gone BattleModal
gone Level_2/LockImg
wait Level_1/ClearImg

sleep 2
run floor 101
click Tab5/TabButtons
drag Level_207 0 700
sleep 1
click Level_201
see No record yet.
click BattleStartBtn
wait NewRecordRemind 400
click BattleResultOKBtn
wait Level_201/ClearImg
END

play <<END
wait QavTitle
gone LoadingModal
click Start
include $steps/tower_enter.play
click PartyButton
expect MemberSlots:1/MemberName Runa
click MemberSlots#2
expect Equipment:1/Label Fang Knife
click QavBattlePartyPage/Back

click Group_1
drag Level_7 0 700
sleep 1
click Level_1
wait RewardTaken
click BattleStartBtn
wait BattleResultOKBtn 200
sleep 3
gone TrophyAndCoinRewardModal 0.1
click BattleResultOKBtn
gone BattleModal

click Tab5/TabButtons
drag Level_207 0 700
sleep 1
click Level_201
expect Ranking/Row_1/order 1.
END

#!/usr/bin/env bash
# By keys alone: forms a party, crafts and wears a knife, wins a floor and its last star and enters the ranking twice.
# The next start finds it all again.
#     check_tower_pad.sh PROGRAM
source "$(dirname "$0")/../sessions.sh"

# From the rooms of the first tab to the ranking of the arena's first beast.
to_ranking='
press Backspace
wait Tab1/Focus
sleep 0.3
press Left
wait Tab5/Focus
sleep 0.3
press Return
see The Arena
sleep 0.5
press Return
wait QavBattleConfirmModal
sleep 1'

fight='
press Return
wait NewRecordRemind 400
sleep 2
press Return
gone BattleModal
sleep 3'

play --pad <<END
include $steps/tower_pad_tour.play
sleep 2
run floor 101
include $steps/tower_enter_pad.play
$to_ranking
see No record yet.
$fight
press Return
expect Ranking/Row_1/order 1.
sleep 1
$fight
END

play --pad <<END
wait QavTitle
gone LoadingModal
until QavMenu
  press Return
  sleep 1
end
# The menu announces a new story first.
wait YesNoDialogueModal
sleep 2
press Return
gone YesNoDialogueModal
sleep 2
press Down
sleep 0.3
include $steps/tower_enter_pad.play
press V
wait QavBattlePartyPage
expect MemberSlots:1/MemberName Runa
expect Equipment:1/Label Fang Knife
sleep 1.5
press Backspace
gone QavBattlePartyPage
sleep 2
$to_ranking
expect Ranking/Row_2/order 2.
END

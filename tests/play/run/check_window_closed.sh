#!/usr/bin/env bash
# The window is closed at some moment of an evening. The next start has all that was won, and has it once.
#     check_window_closed.sh PROGRAM
source "$(dirname "$0")/../sessions.sh"

begin="include $steps/voyage_title.play"
resume="$begin
run resume
wait TalentPlanGame
gone LoadingModal"
voyage() { # ID
    new_player
    begin_voyage="$begin
run voyage $1
wait GameStartModal
gone GameStartModal
run npc"
}

# The gift that comes with the new evening.
see_coins="click StatusButton
wait CharacterStatusModal
run belongings
log belongings: 1200 coins"
voyage 2
play <<END
$begin_voyage
run purse 1000
run gift
click RestButton
until log Turns left: 49
    include $steps/voyage_answers.play
end
END
play <<END
$resume
until StatusButton
    try click YesNoDialogueModal.Yes
end
$see_coins
END
play <<END
$resume
$see_coins
END

# A skill that has just been learned.
learn="click Raise
click LearnSkillBtn
click YesButton
see You have the hang of Oar Stroke."
voyage 1
play <<END
$begin_voyage
run fragments 16
click TalentPlanGame.CharacterSkill
$learn
END
play <<END
$resume
click TalentPlanGame.CharacterSkill
expect RedFragmentText 13
click AllTabs#5
see Oar Stroke
END

# On an ability square it belongs to the stop, which begins again with its throw.
voyage 1
play <<END
$begin_voyage
run fragments 16
run die 6
click TalentPlanGame.GoThrowDice
click ThrowDiceModal/DiceButton
wait MoveHint
run calm
run stopon 3
click CheckSkillBtn
$learn
END
play <<END
$resume
wait MoveHint
expect StepsLeft 6
run belongings
log fragments 16 16 16
END

# The sleep of a trap is slept after the return, and once.
voyage 1
play <<END
$begin_voyage
run drowsy
run stopon 11
until log Turns left: 49
    include $steps/voyage_answers.play
end
END
play <<END
$resume
see Runa can hardly keep an eye open.
click YesNoDialogueModal.Yes
see Runa is right as rain again.
END
play <<END
$resume
expect Counter 48
click StatusButton
wait CharacterStatusModal
END

# A bag that is too full.
voyage 1
play <<END
$begin_voyage
run hand 1 2 3 4 5 6 7
click RestButton
until CardItemBackpackModal
    include $steps/voyage_answers.play
end
END
play <<END
$resume
click CardItemBackpackModal/CardItemObj
click CardItemBackpackModal.OnUseCard
gone CardItemBackpackModal
click TalentPlanGame.CharacterCardBag
expect currentCardCountText 7
END

# A card's walk that halts where roads fork begins again with its card.
voyage 1
play <<END
$begin_voyage
run hand 13
run place 17
run fork 17
click TalentPlanGame.GoThrowDice
click CancelButton
gone ThrowDiceModal
run npc 23 1
include $steps/cards_play.play
wait ThrowDiceModal
run where
log MainMap -1, 1 steps
END
play <<END
$resume
run where
log MainMap 17, 0 steps
run belongings
log cards [13]
END

# A defeat stays one, and costs its evening once.
for moment in "log The weather was against you today." "gone BattleModal 120
see wrapped in a blanket."; do
    voyage 1
    play <<END
$begin_voyage
run hp 1
run stopon 25
wait BattleModal
sleep 5
run autoplay
$moment
END
    play <<END
$resume
until EveningText
    include $steps/voyage_answers.play
end
run where
log voyage: 49 turns left, MainMap 11, 0 steps
log , unhurt
END
    play <<END
$resume
expect Counter 49
click StatusButton
wait CharacterStatusModal
END
done

# The challenger who has won is gone by then.
lose="sleep 5
run autoplay
until log The weather was against you today.
    sleep 0.1
end"
new_player
play <<END
include $steps/moving_first_throw.play
run npc 7 challenges
run die 2
click ThrowDiceModal/DiceButton
click MoveHint
click YesNoDialogueModal.Yes
include $steps/moving_next_throw.play
click CancelButton
gone ThrowDiceModal
run hp 1
run stopon 8
wait BattleModal
$lose
END
play <<END
$resume
until EveningText
    include $steps/voyage_answers.play
end
gone Challenger 0
END

# And the code in a chest is found, though its trap has beaten the finder.
voyage 1
play <<END
$begin_voyage
run hp 1
run chest 8 警報スイッチ
run stopon 79
click RandomTreasureChestPickModal.OnStop
gone RandomTreasureChestPickModal
click YesNoDialogueModal.Yes
wait BattleModal
$lose
END
play <<END
$resume
log "GetSecretCode":true
END

# A defeat to which a happening has led stays one, too, and the season's story that went before it does not come again.
voyage 1
play <<END
$begin_voyage
run turns 35
run mission 1
run hp 1
run outcome hap008 Success 1
until BattleModal
    try click YesNoDialogueModal.Yes
end
sleep 5
run autoplay
gone BattleModal 120
see wrapped in a blanket.
END
play <<END
$resume
until EveningText
    try click YesNoDialogueModal.Yes
end
run where
log voyage: 34 turns left, MainMap 11, 0 steps
log , unhurt
END

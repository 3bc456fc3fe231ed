#!/usr/bin/env bash
# Changes every option, starts anew, and finds it changed: first by touch, then by keys alone.
#     check_options.sh PROGRAM
source "$(dirname "$0")/../sessions.sh"

play <<'END'
click YesNoDialogueModal.Yes
click QavFirstTimeOption/Confirm
wait QavTitle
run SkipIntroduction
click Start
click OptionButton

# A lamp sets its level, an arrow goes one step.
click BGMLvLight:3
click Effects/More
click Effects/More
click Voices/Less
click TextSpeedLvLight:7
click AutoBattle/Up
click ikuseiMoveSpeedHigh
click Tab2
click VoiceLanguage/Up
click tavenrokVoiceBtnJ56
click Resolution/Best
click Resolution/P1080
click Resolution/P720
click FrameRate/F60
click QavOption/Done
gone QavOption
run volumes
log music 0.188, effects 1.000, voices 0.531

# Another text language needs a new start, and asks in its own words.
click OptionButton
click Tab2
click TextLanguage/Up
expect LanguageText 日本語
click QavOption/Done
see ゲームを終了しますか
click YesNoDialogueModal.No
gone QavOption
click OptionButton
click Tab2
expect LanguageText English
click TextLanguage/Up
click QavOption/Done
click YesNoDialogueModal.Yes
sleep 2
END

play <<'END'
log 30FPS
wait QavTitle
run SkipIntroduction
click Start
see オストウィック港
run volumes
log music 0.188, effects 1.000, voices 0.531
click OptionButton
expect AutoBattleText つねにオート
run options
log options TextSpeed=7 AutoSystemSetting=2 IkuseiMoveSpeed=1 VoiceLang=0 TavenrokVoiceType=1 Resolution=540 HighestResolution=0 FPS=30
click Tab2
expect LanguageText 日本語
expect TavenrokLanguageText 日本語
wait P540
wait F30

# Back to how it was, but for the language, which asks again.
click QavOption/Reset
click YesNoDialogueModal.Yes
see close the game now?
click YesNoDialogueModal.Yes
sleep 2
END

play --pad <<'END'
wait LoadingModal
gone LoadingModal
run SkipIntroduction
sleep 2
press Return
wait QavMenu
see Ostwick Harbour
run volumes
log music 0.625, effects 0.594, voices 0.688
run options
log options TextSpeed=4 AutoSystemSetting=1 IkuseiMoveSpeed=0 VoiceLang=1 TavenrokVoiceType=0 Resolution=1080 HighestResolution=1 FPS=60
sleep 2
press V
wait QavOption
sleep 3

press Left
sleep 0.2
press Down
sleep 0.2
press Left
sleep 0.2
press Down
sleep 0.2
press Right
sleep 0.2
press Down
sleep 0.2
press Left
sleep 0.2
press Down
sleep 0.2
press Left
sleep 0.2
expect AutoBattleText Never
press Down
sleep 0.2
press Right
sleep 0.2
press Down
sleep 0.2
press Down
sleep 0.2
press Left
sleep 0.2
expect TavenrokLanguageText 日本語
press Down
sleep 0.2
press Left
sleep 0.2

# Between the buttons below, left and right change no option.
press Down
press Left
press Right
press Backspace
gone QavOption
END

play --pad <<'END'
wait LoadingModal
gone LoadingModal
run SkipIntroduction
sleep 2
press Return
wait QavMenu
run volumes
log music 0.438, effects 0.391, voices 0.844
run options
log options TextSpeed=3 AutoSystemSetting=0 IkuseiMoveSpeed=1 VoiceLang=0 TavenrokVoiceType=1 Resolution=1080 HighestResolution=1 FPS=
END

# Who switches music and effects off hears nothing of the next start, not even its film.
play <<'END'
wait QavTitle
gone LoadingModal
click Start
click OptionButton
click BGMLvLight:1
click Music/Less
click SELvLight:1
click Effects/Less
click QavOption/Done
gone QavOption
END

play <<END
listen $folder/start.wav
wait QavTitle
sleep 2
END
heard=$(tail -c +45 "$folder/start.wav" | tr -d '\0' | wc -c)
((heard == 0)) || fail "the start was heard"

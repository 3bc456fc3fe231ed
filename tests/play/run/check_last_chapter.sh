#!/usr/bin/env bash
# The window is closed after the victory over Velmorrow, and after the last chapter's last battle. The next start goes on
# with what follows, without another fight.
#     check_last_chapter.sh PROGRAM
source "$(dirname "$0")/../sessions.sh"

play <<END
include $steps/to_menu.play
run everybody 10
run episode 6
include $steps/setup_fragment_fight.play
run BattleWin
gone BattleModal 60
window close
END
play <<END
include $steps/to_menu.play
see The fragments on the shelf are humming.
click YesNoDialogueModal.Yes
click IkuseiButton
click replayStoryButton
until QavTitle
    try click TouchArea
    sleep 0.1
end
log イベント sto012
run world
log world: OnBugWorld
END

play <<END
include $steps/voyage_title.play
run voyage 18
wait GameStartModal
gone GameStartModal
run memories
run turns 1
click RestButton
include $steps/run_last_battle.play
include $steps/run_last_battle.play
include $steps/run_last_battle.play
try click TouchArea
window close
END
play <<END
include $steps/to_menu.play
click IkuseiButton
click ContinueTraining
until QavTitle
    try click TouchArea
    sleep 0.1
end
log イベント sto020
gone LoadingModal
run world
log world: None
run finished
log ; no run is stored
END

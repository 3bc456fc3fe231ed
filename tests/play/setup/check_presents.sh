#!/usr/bin/env bash
# Closes the game while a new voyage's board is being built. Next time that voyage begins, and its present is spent.
#     check_presents.sh PROGRAM
source "$(dirname "$0")/../sessions.sh"

play <<END
include $steps/to_menu.play
run present 8
click IkuseiButton
click NewVoyage
click DecideButton
click Parcel from Home
click StartTrainingBtn
click TalentDevelopConfirm.Ok
until log Load scene QavMainGame
    try click TouchArea
end
END

play <<END
include $steps/to_menu.play
click IkuseiButton
see Esker is still out on the islands.
click NewVoyage
click DecideButton
expect NumImg#9 0
click SelectBaseCard/BackButton
click SelectBaseCharacter/BackButton
click IkuseiButton
click ContinueTraining
wait GameStartModal
END

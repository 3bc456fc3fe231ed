#!/usr/bin/env bash
# Closes the game after a voyage has been asked for and before it is stored. The present is still there.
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
until log skh:///TalentPlanGame
    try click TouchArea
end
END

play <<END
include $steps/to_menu.play
click IkuseiButton
see Nobody is at sea just now.
click NewVoyage
click DecideButton
expect NumImg#9 1
END

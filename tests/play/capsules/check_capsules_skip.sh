#!/usr/bin/env bash
# Skips the performances of every machine, for one turn and for ten, at moments from their beginning to past their end.
# The results follow each time, and the next draw is not disturbed.
#     check_capsules_skip.sh PROGRAM
source "$(dirname "$0")/../sessions.sh"

sweep() { # MACHINE TURN_BUTTON SECONDS…
    local machine=$1 button=$2
    shift 2
    printf '%s\n' "click $machine/Machine" 'sleep 0.3' "try click $machine/Machine" 'wait QavGachaMachineModal'
    for moment; do
        printf '%s\n' "click $button" 'click YesButton' 'wait QavGachaMachinePerformModal' "sleep $moment" \
            'try click Skip' 'wait QavGachaMachineRewardResultsModal 2' 'gone QavGachaMachinePerformModal 0.1' \
            'sleep 1.2'
        button=AgainButton
    done
    printf '%s\n' 'click QavGachaMachineRewardResultsModal/BackButton' 'gone QavGachaMachineModal' 'sleep 1'
}

{
    printf '%s\n' "include $steps/to_menu.play" "include $steps/capsules_shop.play" 'run capsule_coins 500'
    for machine in Tavenrok Golden Felnia; do
        sweep $machine OneTurnButton $(LC_ALL=C seq 0 0.9 9)
        sweep $machine TenTurnButton 0 2.3 4.7 7.1 12.9
    done
    echo quiet
} | play

// Whether a battle plays itself: the player's option, and the bosses before whom it stops.
#pragma once

#include "game/battle/rules/battle_field.h"

enum class BattleOptionType { MANUAL, AUTO };               // what the player wants just now
enum class BattleAutoSystemSettng { OFF, STOPATBOSS, ON };  // the option

struct AutoPlayPlan {
    BattleAutoSystemSettng battleAutoSystemSettng{};
    bool lastBattleWasAutomatic = false;
    bool IsBossBattle = false;
    bool BattleAutoContinueCheck = true;  // a boss may still stop it

    static AutoPlayPlan FromOptions();  // stores the usual ones where there are none

    BattleOptionType DecideAtStart(const BattleField& field, int wave);
    bool StopsForBoss(const BattleField& field, int wave);  // asked each turn; true once at most
    void Remember(BattleOptionType atEnd) const;            // for the next battle
};

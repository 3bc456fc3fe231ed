// Who acts next. It is drawn anew before each action, so a change of agility counts at once.
#pragma once

#include <optional>

#include "game/battle/rules/battle_message.h"

// Cover and the inclinations that protect come first, then guards, then quick blows, then all else by speed. Ties are
// drawn. A skill action without a skill is passed over, with an error; none when nothing else is left.
std::optional<BattleMessage> DrawFirstToAct(std::vector<BattleMessage> candidates);

// Small steps that the screens before a run have in common.
#pragma once

#include "engine/objects/promise.h"
#include "game/gacha/collection/reward_type.h"

class UIPlayable;

namespace SetupSteps {

Promise<> Played(const Ref<UIPlayable>& control, const std::string& state);  // resolves at the state's end
Routine ShowCard(std::string query, QavVending::Reward card);                // large, until the player closes it

}  // namespace SetupSteps

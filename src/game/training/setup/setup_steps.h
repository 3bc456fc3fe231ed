// Small steps that the screens before a run have in common.
#pragma once

#include "engine/objects/promise.h"
#include "game/gacha/collection/reward_type.h"

class UIPlayable;

namespace SetupSteps {

inline constexpr float ReselectTime = 0.15f;  // until the gamepad has its control again

Promise<> Played(const Ref<UIPlayable>& control, const std::string& state);  // resolves at the state's end
Routine ShowCard(std::string query, QavVending::Reward card);                // large, until the player closes it

}  // namespace SetupSteps

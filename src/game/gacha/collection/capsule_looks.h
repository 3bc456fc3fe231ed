// What a capsule gives away before it opens: its colour, and the light that comes out of it.
#pragma once

#include "game/gacha/collection/capsule_odds.h"
#include "game/gacha/collection/reward_type.h"

enum class CapsuleColor { Red, Green, Blue, Yellow, Gold, Rainbow };
enum class CapsuleLight { Common, Gold, Rainbow, CommonToGold };  // no rule chooses the last

// The performance that was chosen for a draw.
struct CapsuleShow {
    GachaType machine = GachaType::tumbPorrine;
    int performance = 0;
    bool isLucky = false;
    bool isMirel = false;  // the mascot comes for every U card
};

RewardPermutation RankOf(const QavVending::Reward& reward);

// `gold` and `rainbow` are the lowest ranks that earn them.
CapsuleColor ColorOfCapsule(const CapsuleShow& show, bool allRainbow, RewardPermutation rank, RewardPermutation gold);
CapsuleLight LightOfCapsule(const CapsuleShow& show, RewardPermutation rank, RewardPermutation gold,
                            RewardPermutation rainbow);

/*
 * Picks a capsule's colour and light from the chosen performance and the rank of its reward. In
 * both functions the first rule that holds decides, so the order of the checks matters.
 */
#include "game/gacha/collection/capsule_looks.h"

#include "engine/services/random.h"
#include "game/gacha/collection/gacha_card_and_present_manager.h"

RewardPermutation RankOf(const QavVending::Reward& reward) { return Collection().GetTheTopPermutation({reward}); }

CapsuleColor ColorOfCapsule(const CapsuleShow& show, bool allRainbow, RewardPermutation rank, RewardPermutation gold) {
    if ((allRainbow || show.machine == GachaType::glodTumbMachine) && !show.isMirel) return CapsuleColor::Rainbow;
    if (show.isLucky && rank >= gold) {
        return show.machine == GachaType::tumbPorrine ? CapsuleColor::Rainbow : CapsuleColor::Gold;
    }
    // The plain colours stand before Gold as 0 to 3, so a colour inserted there joins this draw.
    return static_cast<CapsuleColor>(Random::Range(0, static_cast<int>(CapsuleColor::Gold)));
}

CapsuleLight LightOfCapsule(const CapsuleShow& show, RewardPermutation rank, RewardPermutation gold,
                            RewardPermutation rainbow) {
    // Here luck needs a rank of at least `gold` to shine; on the other machines luck alone already
    // gives Gold.
    if (show.machine == GachaType::tumbPorrine) {
        const bool shines = (show.isMirel && rank >= rainbow) || (show.isLucky && rank >= gold);
        return shines ? CapsuleLight::Rainbow : CapsuleLight::Common;
    }
    if (rank >= rainbow) return CapsuleLight::Rainbow;
    return show.isLucky || rank >= gold ? CapsuleLight::Gold : CapsuleLight::Common;
}

// What is taken from the card cabinet: one item, and bundles of them. The cabinet charges nothing.
#pragma once

#include <string>
#include <vector>

#include "game/gacha/collection/reward_type.h"

enum class PurchaseMode { Common, Unified };                // one at a time, or a bundle
enum class UnifiedPattern { None = -1, One, Three, Five };  // a bundle's size

int BundleCount(UnifiedPattern pattern);  // 0 for what is no bundle
std::vector<UnifiedPattern> BundlesWithin(int missingCards);

struct PurchaseItemData {
    std::string uId;        // a character's sprite id, or a present's id
    std::string ListIndex;  // the number that a frame is shown with
    std::string Name;       // of the character
    RewardType Rarity = RewardType::REWARD_CARD_N;
    int WakuId = -1;

    bool IsSame(const PurchaseItemData& other) const;
    std::string NameWithRarity() const;
    bool IsOwned() const;
    void DoBuy() const;  // the player owns it; writes the store
};

std::vector<std::string> NamesWithRarity(const std::vector<PurchaseItemData>& items);

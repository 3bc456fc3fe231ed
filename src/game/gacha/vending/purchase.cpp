#include "game/gacha/vending/purchase.h"

#include "engine/services/log.h"
#include "game/characters/stats/character_data_manager.h"
#include "game/gacha/collection/gacha_card_and_present_manager.h"

namespace {

int CharacterId(const std::string& spriteId) {
    return CharacterDataManager::Instance->GetCharacterBySpriteId(spriteId).m_ID;
}

void GrantCard(RewardType rarity, int characterId) {
    auto owned = Collection().GetOwnedCardListByRarity(rarity);
    owned.push_back(characterId);
    Collection().SetOwnedCardListByRarity(rarity, std::move(owned));
}

void GrantPresent(int id) {
    const int before = Collection().GetOwnedPresentCountByID(id);
    Collection().SetOwnedPresentListById(id, 1);
    Log::Info("preCount = {0}  ,NewCount = {1}", before, Collection().GetOwnedPresentCountByID(id));
}

}  // namespace

int BundleCount(UnifiedPattern pattern) {
    switch (pattern) {
        case UnifiedPattern::Three: return 3;
        case UnifiedPattern::Five: return 5;
        default: return 0;
    }
}

std::vector<UnifiedPattern> BundlesWithin(int missingCards) {
    std::vector sizes{UnifiedPattern::Three, UnifiedPattern::Five};
    std::erase_if(sizes, [=](UnifiedPattern size) { return BundleCount(size) > missingCards; });
    return sizes;
}

bool PurchaseItemData::IsSame(const PurchaseItemData& other) const {
    return uId == other.uId && Rarity == other.Rarity && WakuId == other.WakuId;
}

std::string PurchaseItemData::NameWithRarity() const {
    return Collection().GetNameWithRarity(Name, uId, ListIndex, Rarity, std::to_string(WakuId));
}

bool PurchaseItemData::IsOwned() const {
    const int character = CharacterId(uId);
    return WakuId > 0 ? Collection().CheckHaveOwnedWakuCardByCharaIdAndWakuId(character, WakuId)
                      : Collection().CheckHaveOwnedCardByRarityAndCharaId(Rarity, character);
}

void PurchaseItemData::DoBuy() const {
    using enum RewardType;
    switch (Rarity) {
        case REWARD_CARD_N:
        case REWARD_CARD_R:
        case REWARD_CARD_S:
        case REWARD_CARD_U: GrantCard(Rarity, CharacterId(uId)); break;
        case REWARD_WAKU_CARD:
        case REWARD_WAKU_CARD_RARITY: Collection().GetOwnedWakuCardById(CharacterId(uId)).push_back(WakuId); break;
        case REWARD_PRESENT:
        case REWARD_PRESENT_RARITY: GrantPresent(std::stoi(uId)); break;
        default: return;
    }
    Collection().Flush();
}

std::vector<std::string> NamesWithRarity(const std::vector<PurchaseItemData>& items) {
    std::vector<std::string> names;
    for (const auto& item : items) names.push_back(item.NameWithRarity());
    return names;
}

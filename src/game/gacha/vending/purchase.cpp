/*
 * Decides which bundle sizes can still be filled, names an item, checks whether the player has it
 * and puts it into the collection. An item is either a card, whose uId is looked up as a sprite
 * id, or a present, whose uId is a number written as text. DoBuy tells the two apart by rarity and
 * ends with a flush, so granting a bundle flushes once per item.
 */
#include "game/gacha/vending/purchase.h"

#include "engine/services/log.h"
#include "game/characters/stats/character_data_manager.h"
#include "game/gacha/collection/gacha_card_and_present_manager.h"

namespace {

int CharacterId(const std::string& spriteId) {
    return CharacterDataManager::Instance->GetCharacterBySpriteId(spriteId).m_ID;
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
    // With 4 cards missing, Three stays and Five goes; with fewer than 3 the result is empty,
    // which the bundle mode takes as its cue to refuse.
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
    // Only a frame number above 0 is checked by frame; the default of -1 falls through to the
    // check by rarity.
    return WakuId > 0 ? Collection().CheckHaveOwnedWakuCardByCharaIdAndWakuId(character, WakuId)
                      : Collection().CheckHaveOwnedCardByRarityAndCharaId(Rarity, character);
}

void PurchaseItemData::DoBuy() const {
    if (Collection().CheckIsCard(Rarity)) {
        Collection().Add({.isCard = true, .Rarity = Rarity, .RewardID = CharacterId(uId), .WakuCardID = WakuId});
    } else {
        // stoi throws if the id is not numeric. The old count must be read before Add, or both
        // logged numbers would be the same.
        const int present = std::stoi(uId), before = Collection().GetOwnedPresentCountByID(present);
        Collection().Add({.Rarity = Rarity, .RewardID = present});
        Log::Info("preCount = {0}  ,NewCount = {1}", before, Collection().GetOwnedPresentCountByID(present));
    }
    Collection().Flush();
}

std::vector<std::string> NamesWithRarity(const std::vector<PurchaseItemData>& items) {
    std::vector<std::string> names;
    for (const auto& item : items) names.push_back(item.NameWithRarity());
    return names;
}

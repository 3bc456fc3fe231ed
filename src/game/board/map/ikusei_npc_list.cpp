/*
 * Records who gave gifts and how rare the player's best card of them was, in two lists that belong
 * together by index. SetNpc adds to both at once, and LoadData restores them with a rarity for
 * each giver, whatever the stored text holds.
 */
#include "game/board/map/ikusei_npc_list.h"

#include "core/json.h"
#include "engine/services/log.h"
#include "game/characters/stats/character_data_manager.h"
#include "game/gacha/collection/gacha_card_and_present_manager.h"  // upwards: people come as their best card

namespace {

struct SaveNpcLogPack {
    std::vector<int> totalGotNpcGiftLog;
    std::vector<int> totalGotNpcRarityLog;
};

int RarityAt(const std::vector<int>& rarities, size_t index) {
    // The stored rarities may be fewer than the gifts. The missing ones become 0, which keeps both
    // lists equally long.
    if (index >= rarities.size()) return 0;
    const int rarity = rarities[index];
    // The counter closes the enum and is no rarity itself, hence the smaller-than.
    if (rarity >= 0 && rarity < static_cast<int>(QavIkuseiEnums::CardRarity::IKUSEI_CARD_RARITY_COUNTER)) return rarity;
    Log::Warning("A stored gift has the unknown rarity {}", rarity);
    return 0;
}

}  // namespace

DESCRIBE(SaveNpcLogPack) {
    c.Field("totalGotNpcGiftLog", &SaveNpcLogPack::totalGotNpcGiftLog);
    c.Field("totalGotNpcRarityLog", &SaveNpcLogPack::totalGotNpcRarityLog);
}

namespace IkuseiNPCList {

void NpcLog::SetNpc(const NPCList& npc) {
    // The gift carries a sprite id, while the cards are looked up by character id. The log keeps
    // the sprite id.
    const int characterId = CharacterDataManager::Instance->GetCharacterBySpriteId(std::to_string(npc.m_Id)).m_ID;
    CurrentGotGift = npc;
    totalGotNpcGift.push_back(npc.m_Id);
    totalGotNpcRarity.push_back(
        static_cast<int>(GachaCardAndPresentManager::Instance->GetCharaCardTopRarityById(characterId)));
}

std::string NpcLog::CreateSaveData() const { return ToJson(SaveNpcLogPack{totalGotNpcGift, totalGotNpcRarity}); }

void NpcLog::LoadData(const std::string& text) {
    const auto pack = FromJson<SaveNpcLogPack>(text);
    for (size_t i = 0; i < pack.totalGotNpcGiftLog.size(); i++) {
        totalGotNpcGift.push_back(pack.totalGotNpcGiftLog[i]);
        totalGotNpcRarity.push_back(RarityAt(pack.totalGotNpcRarityLog, i));
    }
}

}  // namespace IkuseiNPCList

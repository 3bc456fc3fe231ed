// All that the player owns from the machines: character cards in four rarities, nine frame cards a character, presents.
// A change lasts only after `Flush`.
#pragma once

#include <array>
#include <map>

#include "core/util/singleton.h"
#include "game/characters/stats/qav_ikusei_enums.h"
#include "game/gacha/collection/reward_type.h"

class GachaCardAndPresentManager : public TovixSingleton<GachaCardAndPresentManager> {
public:
    static constexpr int Rarities = 4, Frames = 9, MostPresents = 999;
    static inline bool LogEnabled = false;

    // The stored form of one kind.
    struct GachaSaveData {
        int Key = 0;
        std::vector<std::string> Value;
    };

    void DoInit();  // a new player gets the first five cards
    void LoadGachaCardData();
    void SaveGachaCardData(bool checkIsExist) const;  // into the store's memory; with the flag only missing entries
    void Flush() const;
    void ClearAllCardData();
    void ClearAllPresentData();

    // Both need the tables.
    void InitWrCardIndexDic();
    void InitPrIndexDic();

    // ---- character cards, by the first four kinds and the character's id

    std::vector<int> GetOwnedCardListByRarity(RewardType kind) const { return cards.at(static_cast<size_t>(kind)); }
    void SetOwnedCardListByRarity(RewardType kind, std::vector<int> ids);
    bool CheckHaveOwnedCardByRarityAndCharaId(RewardType kind, int id) const;
    bool CheckHaveOwnedCardByRarityAndCharaId(QavIkuseiEnums::CardRarity rarity, int id) const;
    QavIkuseiEnums::CardRarity GetCharaCardTopRarityById(int id) const;  // N without any card
    std::vector<QavIkuseiEnums::CardRarity> GetCharaCardTopRarityById(const std::vector<int>& ids) const;

    // ---- frame cards, numbered from 1

    std::vector<int>& GetOwnedWakuCardById(int id) { return gachaOwnedWakuCardListRecord[id]; }
    void SetOwnedWakuCardById(int id, std::vector<int> frames) { GetOwnedWakuCardById(id) = std::move(frames); }
    bool CheckHaveOwnedWakuCardByCharaIdAndWakuId(int id, int frame) const;
    std::optional<int> RareFrameOf(int id) const;  // some have none
    bool CheckIsWRCard(const std::string& spriteId, const std::string& frame) const;

    // ---- presents

    int GetOwnedPresentCountByID(int id) { return gachaOwnedPresentListRecord[id]; }
    void SetOwnedPresentListById(int id, int amount);  // adds, or takes away
    bool CheckIsPR(const std::string& id) const;

    // ---- the collection as a whole

    void Add(const QavVending::Reward& reward);
    std::array<bool, Rarities + Frames> CheckCharaCardEachRarityIsOwnedOrNotByCharaId(int id) const;
    int GetOwnedCardTotalCount() const;
    int GetOwnedWakuCardTotalCount() const;
    int GetRemainUnlockCardCount() const;
    static std::vector<int> Convert(RewardType kind, const std::vector<int>& list);  // all others of the kind

    // ---- how rare a reward is. A card's `id` is its sprite id here.

    static bool CheckIsCard(RewardType kind) { return kind < RewardType::REWARD_PRESENT; }
    static RewardType GetMostTopRarity(const std::vector<RewardType>& kinds);  // among the character cards
    RewardPermutation GetTheTopPermutation(const std::vector<QavVending::Reward>& rewards) const;
    RewardPermutation ConvertRewardTypeToPermutation(RewardType kind, const std::string& id, int frame) const;
    std::string GetNameWithRarity(const std::string& name, const std::string& id, const std::string& listIndex,
                                  RewardType kind, const std::string& frame) const;
    std::string GetRarityText(RewardType kind, int frame, int characterId) const;

private:
    std::vector<std::string> Rows(RewardType kind) const;
    bool TakeRow(RewardType kind, std::string_view row);  // false for a damaged one
    void Load(RewardType kind);
    void ResetCards();

    std::array<std::vector<int>, Rarities> cards;
    std::map<int, std::vector<int>> gachaOwnedWakuCardListRecord;
    std::map<int, int> gachaOwnedPresentListRecord;
    std::map<int, int> WrCardIndexDic;  // by sprite id
    std::vector<int> PrIndexList;
};

inline GachaCardAndPresentManager& Collection() { return *GachaCardAndPresentManager::Instance; }

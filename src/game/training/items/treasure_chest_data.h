// The rows of the chests' sheet: what a chest can hold, and which square's chest holds what.
#pragma once

#include <optional>
#include <string>
#include <vector>

#include "game/characters/stats/qav_ikusei_enums.h"

namespace TreasureChestData {

struct TreasureChestList {
    int m_Id = 0;
    std::string m_Name;  // by which squares list it; that of coins ends in "+" and the amount that is shown
    std::string m_Description;
    QavIkuseiEnums::TreasureChestRewardType m_RewardType{};
    std::string m_value;  // "coin_1000", "card_29", "equip_1", "HpDown_30"
    std::string m_SpriteId;

    int Amount() const;      // coins, a card's or an equipment's id, a trap's strength; -1 without a number
    int ShownCoins() const;  // as the name has them
    std::optional<QavIkuseiEnums::TreasureChestTrapType> TrapType() const;
};

struct TreasureChestMasuData {
    int m_Id = 0;
    std::string m_Name;
    MasuType m_MasuType{};
    bool m_isRandom = false;
    std::vector<std::string> m_Treasures;
};

}  // namespace TreasureChestData

// A trap takes that share of the full health, but never the last point.
int TrapDamage(int percent, int fullHp, int currentHp);

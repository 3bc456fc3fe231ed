/*
 * Reads amounts and trap kinds out of the texts of a chest's row, and works out a trap's damage.
 */
#include "game/training/items/treasure_chest_data.h"

#include <algorithm>
#include <cmath>

#include "core/util/text.h"
#include "engine/objects/type_name.h"

using TreasureChestData::TreasureChestList;

int TreasureChestList::Amount() const { return ParseNumber<int>(Split(m_value, "_").back()).value_or(-1); }

int TreasureChestList::ShownCoins() const { return ParseNumber<int>(Split(m_Name, "+").back()).value_or(Amount()); }

std::optional<QavIkuseiEnums::TreasureChestTrapType> TreasureChestList::TrapType() const {
    return EnumValue<QavIkuseiEnums::TreasureChestTrapType>(Split(m_value, "_").front());
}

int TrapDamage(int percent, int fullHp, int currentHp) {
    const auto share = static_cast<int>(std::floor(static_cast<float>(percent * fullHp) / 100));
    // 30 percent of 155 is 46, but with 20 left only 19 is taken. The outer bound stops a health
    // of 0 from giving -1.
    return std::max(std::min(share, currentHp - 1), 0);
}

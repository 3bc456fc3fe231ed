/*
 * Loads the values of the squares from a sheet and finds them by kind and rarity. Since the sheet
 * names no rarity, it follows from the position among the rows that are kept, so their order
 * matters. The row found then rolls experience or gives the factor for fragments.
 */
#include "game/board/map/masu_list_manager.h"

#include <cmath>

#include "core/util/text.h"
#include "engine/services/log.h"
#include "engine/services/random.h"
#include "game/characters/stats/masu_type.h"
#include "game/training/record/level_up.h"  // upwards: what a level takes

using IkuseiMasuList::MasuList;
using QavIkuseiEnums::CardRarity;

namespace {

MasuList ReadRow(const SheetRow& row) {
    // Columns 2 and 3 are not read.
    return {.m_ID = row.Int(0),
            .masuType = row.Enum<MasuType>(1),
            .MinValue = row.Int(4),
            .MaxValue = row.Int(5),
            .FragmentMagnification = row.Float(6),
            .NormalEventMagnification = row.Float(7),
            .FriendEventMagnification = row.Float(8),
            .AllowFriendReactionMagnification = row.Bool(9),
            .PreportyDownValues = row.Int(10),
            .PreportyDownAmount = row.Int(11),
            .AllowSpecialEvent = row.Bool(12),
            .SpecialEventMagnification = row.Int(13)};
}

}  // namespace

DESCRIBE(MasuListManager) { MasuListManager::DescribeBase(c); }

// With bounds 2 and 5 it rolls 2, 3 or 4 levels and turns them into experience.
int MasuList::RollExperience() const { return Random::Range(MinValue, MaxValue) * ExperiencePerLevel; }

// Halves go to the even number.
int MasuList::FragmentPower(bool doubled) const {
    // Doubled before rounding: 1.3 becomes 2.6 and gives 3, where rounding first would give 2.
    return static_cast<int>(std::nearbyint(doubled ? FragmentMagnification * 2 : FragmentMagnification));
}

const MasuList& MasuListManager::GetMasuListDataByMasuType(MasuType type, CardRarity cardRarity) const {
    const auto found = MasuListDataDictionary.find({type, cardRarity});
    // The reference points into the map and holds only until the next DataProcess clears it.
    if (found != MasuListDataDictionary.end()) return found->second;
    throw std::out_of_range(fmt::format("no values for {} at {}", EnumName(type), EnumName(cardRarity)));
}

// The rarity is no column: each kind has four rows, from N to U.
void MasuListManager::DataProcess(const std::vector<SheetTable>& tables) {
    constexpr int rarities = static_cast<int>(CardRarity::IKUSEI_CARD_RARITY_COUNTER);
    MasuListDataDictionary.clear();
    int counted = 0;
    for (SheetRow row : tables.at(0).Rows(1)) {
        // Trimmed before the first read, so that blanks around a name don't spoil the enum lookup.
        for (std::string_view& cell : row.cells) cell = Trim(cell);
        const auto kind = row.Enum<MasuType>(1);
        // Skipped before the count goes up, so such rows don't shift the rarities of those below.
        if (kind == MasuType::None || kind == MasuType::Unknow) continue;
        // The sixth row kept has counted 5, and 5 % 4 = 1 makes it the second rarity. A kind with
        // a row too few would shift all that follow.
        const auto rarity = static_cast<CardRarity>(counted++ % rarities);
        // A fifth row of a kind comes round to a rarity that is already taken.
        if (!MasuListDataDictionary.emplace(std::pair(kind, rarity), ReadRow(row)).second) {
            row.Fail(1, "a kind with no more than four rows");
        }
    }
    // Only the first table is used; each further one just leaves a warning.
    for (size_t index = 1; index < tables.size(); ++index) Log::Warning("Skill Data Index was Out of range {}", index);
}

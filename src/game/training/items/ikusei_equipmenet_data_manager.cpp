/*
 * Reads the two equipment tables, one for runs and one for the battles of the menu, and answers
 * look-ups over them. DataProcess fills both collections and then works out the top ranks from the
 * training rows, so the ranks hold 0 until the sheet has been read. Most look-ups walk the rows in
 * order and stop at the first that fits. Pictures are found by id, with the picture of the
 * equipment type to fall back on.
 */
#include "game/training/items/ikusei_equipmenet_data_manager.h"

#include <algorithm>

#include "content/sheets/sheet_reading.h"
#include "engine/draw/sprite.h"
#include "engine/services/log.h"
#include "game/training/items/ikusei_card_data_manager.h"

using QavIkuseiEnums::EquipmentType;
using Row = IkuseiEquipmenetDataManager::Row;

DESCRIBE(IkuseiEquipmenetDataManager) {
    IkuseiEquipmenetDataManager::DescribeBase(c);
    c.Field("useLog", &IkuseiEquipmenetDataManager::useLog);
    c.Field("EquipmentSpriteCatch", &IkuseiEquipmenetDataManager::EquipmentSpriteCatch);
    c.Field("Pictures", &IkuseiEquipmenetDataManager::Pictures);
}

namespace {

// Both tables have them in the same cells.
IkuseiEquipmentList::EquipmentProperty BonusesOf(const SheetRow& row) {
    // The eight values fill EquipmentProperty by position, so cells 3 to 10 must stand in the
    // order of its fields. The second argument is the value for an empty cell.
    return {row.Float(3, 0), row.Float(4, 0), row.Float(5, 0), row.Float(6, 0),
            row.Float(7, 0), row.Float(8, 0), row.Float(9, 0), row.Float(10, 0)};
}

std::vector<std::pair<int, int>> MaterialsOf(const SheetRow& row) {
    constexpr size_t first = 12, last = 20;
    std::vector<std::pair<int, int>> materials;
    // Up to five pairs are read, from cells 12 and 13 to 20 and 21. The first pair without its
    // first cell ends the list, so a pair after a gap is not read.
    for (size_t cell = first; cell <= last && row.Has(cell); cell += 2) {
        materials.emplace_back(row.Int(cell), row.Int(cell + 1));
    }
    return materials;
}

}  // namespace

void IkuseiEquipmenetDataManager::DataProcess(const std::vector<SheetTable>& tables) {
    ReadTables(tables, {[this](const SheetTable& table) { ReadTraining(table); },
                        [this](const SheetTable& table) { ReadBattle(table); }});
    // The ranks are found by a walk over the training rows, so they must come after ReadTables.
    TopWeaponRank = GetEquipmenetTopRankByEquipmentType(EquipmentType::Equipment_TYPE_WEAPON);
    TopArmorRank = GetEquipmenetTopRankByEquipmentType(EquipmentType::Equipment_TYPE_ARMOR);
}

void IkuseiEquipmenetDataManager::ReadTraining(const SheetTable& table) {
    training = {};
    for (const SheetRow& row : table.Rows(1)) {
        if (!row.Has(1) && !row.Has(7)) continue;
        // An id must equal the number of rows kept so far: after two rows the next id has to be 2.
        // Skipped rows don't count. PictureOf relies on ids in this form when it uses them as
        // indices.
        if (row.Int(0) != std::ssize(training)) row.Fail(0, fmt::format("the row's position, {}", training.size()));
        // The initializers follow the order of the fields, as C++ demands, and not that of the
        // cells; this is why cell 23 is read before 21. The marks of the places of sale take cells
        // 12 to 17, just before the rank.
        const Row item{
            .m_ID = row.Int(0),
            .m_EquipmentName = row.Text(1),
            .m_Description = row.Text(2),
            .property = BonusesOf(row),
            .EquipmentType = NumberedCell<EquipmentType>(row, 11),
            .SellCardLocations = IkuseiCardDataManager::GetSellCardLocations(row, 12),
            .Rank = row.Int(18),
            .Price = row.Int(19),
            .BattleEffect = TrimmedCell(row, 20),
            .BattleSe = TrimmedCell(row, 23),
            .UnlockLimit = TrimmedCell(row, 21),
            .languageKey = TrimmedCell(row, 22),
        };
        if (useLog) item.ShowData();
        training.Add(item.m_ID, item, row);
    }
}

void IkuseiEquipmenetDataManager::ReadBattle(const SheetTable& table) {
    battle = {};
    for (const SheetRow& row : table.Rows(2)) {
        const BattleEquipmentList item{
            .m_ID = row.Int(0),
            .m_EquipmentName = row.Text(1),
            .EquipmentType = NumberedCell<EquipmentType>(row, 2),
            .property = BonusesOf(row),
            .m_Description = row.Text(11),
            .createElementList = MaterialsOf(row),
            .openLevel = row.Int(22),
            .m_BattleEffect = row.Text(23),
            .languageKey = TrimmedCell(row, 24),
            .m_BattleSe = TrimmedCell(row, 25),
        };
        battle.Add(item.m_ID, item, row);
    }
}

std::vector<const Row*> IkuseiEquipmenetDataManager::GetEquipmenetListsByIsland(
    QavIkuseiEnums::SellCardLocation island) const {
    return training.Where([&](const Row& row) { return std::ranges::count(row.SellCardLocations, island) > 0; });
}

std::vector<const Row*> IkuseiEquipmenetDataManager::GetEquipmentListWithoutSameItem() const {
    // A row stays only if it is the first with its language key: keys a, b, a leave the first two
    // rows. The test compares addresses, so the inner look-up must return the stored row itself,
    // not a copy.
    return training.Where([&](const Row& row) { return GetEquipmenetByLanguageKey(row.languageKey) == &row; });
}

const Row* IkuseiEquipmenetDataManager::GetEquipmenetByLanguageKey(std::string_view key) const {
    return training.First([&](const Row& row) { return row.languageKey == key; });
}

const Row* IkuseiEquipmenetDataManager::GetEquipmenetByRank(EquipmentType type, int rank) const {
    return training.First([&](const Row& row) { return row.EquipmentType == type && row.Rank == rank; });
}

int IkuseiEquipmenetDataManager::GetEquipmenetTopRankByEquipmentType(EquipmentType type) const {
    // The top is 0 when no row has this type.
    int top = 0;
    for (const Row& row : training) {
        if (row.EquipmentType == type) top = std::max(top, row.Rank);
    }
    return top;
}

std::optional<IkuseiEquipmentList::JinkiUnlock> IkuseiEquipmenetDataManager::GetJinkiUnlock(
    QavIkuseiEnums::EnemyRole grivvel) const {
    for (const Row& row : training) {
        // Rows without an unlock are passed over before the value is read. If several name the
        // same grivvel, the first in the sheet wins.
        if (const auto unlock = row.Unlock(); unlock && unlock->grivvel == grivvel) return unlock;
    }
    return std::nullopt;
}

const BattleEquipmentList* IkuseiEquipmenetDataManager::GetBattleEquipmentByLangungeKey(std::string_view key) const {
    const BattleEquipmentList* row = battle.First([&](const auto& item) { return item.languageKey == key; });
    // An unknown key is logged as mere information, and the caller gets null.
    if (!row) Log::Info("{} は知らない装備", key);
    return row;
}

std::shared_ptr<Sprite> IkuseiEquipmenetDataManager::GetEquipmentSprite(EquipmentType type) const {
    // Type 1 takes the first sprite. Type 0 wraps round to the largest size_t, fails the check
    // below and ends in the warning.
    const size_t index = static_cast<size_t>(type) - 1;
    if (index < EquipmentSpriteCatch.size()) return EquipmentSpriteCatch[index];
    Log::Warning("type：{} do not have sprite", EnumName(type));
    return nullptr;
}

std::shared_ptr<Sprite> IkuseiEquipmenetDataManager::PictureOf(int id) const {
    // With 40 pictures, ids 0 to 39 have their own and id 40 gets the picture of its type. An
    // entry that is null within the list is returned as it is, without the fallback.
    if (id >= 0 && id < std::ssize(Pictures)) return Pictures[id];
    const Row* row = GetEquipmenetById(id);
    // An id without a row has no type either, so the result is null.
    return row ? GetEquipmentSprite(row->EquipmentType) : nullptr;
}

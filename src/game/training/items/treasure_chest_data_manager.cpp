/*
 * Reads the chests' sheet into the possible contents and, for each kind of square, the names of
 * what its chest holds. Squares with fixed and with random chests go to separate dictionaries, and
 * each getter asks one of them. The contents must be read before the squares, whose names are
 * checked against them.
 */
#include "game/training/items/treasure_chest_data_manager.h"

#include "content/sheets/sheet_reading.h"
#include "engine/draw/sprite.h"
#include "engine/services/log.h"
#include "game/board/map/masu_kinds.h"
#include "game/characters/stats/masu_type.h"

DESCRIBE(TreasureChestDataManager) {
    TreasureChestDataManager::DescribeBase(c);
    c.Field("IconSprite", &TreasureChestDataManager::IconSprite);
}

namespace {

std::vector<std::string> ContentsOf(const TreasureChestDataManager::Squares& squares, MasuType kind) {
    const auto square = squares.find(KindIndex(kind));
    // The caller gets a copy of the names. A kind without a row gives an empty list and a warning,
    // so callers must cope with having nothing to choose from.
    if (square != squares.end()) return square->second.m_Treasures;
    Log::Warning("the sheet of the chests has no {}", EnumName(kind));
    return {};
}

}  // namespace

void TreasureChestDataManager::DataProcess(const std::vector<SheetTable>& tables) {
    // The readers must keep this order: ReadSquares looks up names in what ReadContents has
    // filled.
    ReadTables(tables, {[this](const SheetTable& table) { ReadContents(table); },
                        [this](const SheetTable& table) { ReadSquares(table); }});
}

void TreasureChestDataManager::ReadContents(const SheetTable& table) {
    contents = {};
    for (const SheetRow& row : FilledRows(table, 1)) {
        // The name is the key by which squares refer to a content, so a row without one is
        // skipped.
        if (!row.Has(1)) continue;
        const Content content{
            .m_Id = row.Int(0),
            .m_Name = row.Text(1),
            .m_Description = row.Text(2),
            .m_RewardType = NumberedCell<QavIkuseiEnums::TreasureChestRewardType>(row, 3),
            .m_value = TrimmedCell(row, 4),
            .m_SpriteId = TrimmedCell(row, 5),
        };
        // Only a warning: the row is added all the same, and TrapType gives none for it later.
        if (content.m_RewardType == QavIkuseiEnums::TreasureChestRewardType::Trap && !content.TrapType()) {
            Log::Warning("{}, line {}: there is no trap {}", row.file, row.line, content.m_value);
        }
        contents.Add(content.m_Name, content, row, 1);
    }
}

void TreasureChestDataManager::ReadSquares(const SheetTable& table) {
    // Id, name, kind and the random flag fill cells 0 to 3, and every cell from here on names one
    // content.
    constexpr size_t firstContent = 4;
    TreasureChestMasuDataDictionary.clear();
    RandomTreasureChestMasuDataDictionary.clear();
    for (const SheetRow& row : FilledRows(table, 1)) {
        const auto kind = row.Enum<MasuType>(2);
        TreasureChestData::TreasureChestMasuData square{row.Int(0), TrimmedCell(row, 1), kind, row.Bool(3)};
        for (size_t cell = firstContent; cell < row.cells.size(); cell++) {
            // A blank cell is passed over and does not end the list.
            if (!row.Has(cell)) continue;
            square.m_Treasures.push_back(TrimmedCell(row, cell));
            // The name is already in the list at this point, so an unknown one is reported but
            // stays there.
            if (contents.Find(square.m_Treasures.back())) continue;
            Log::Warning("{}, line {}: no chest holds {}", row.file, row.line, row.At(cell));
        }
        Squares& squares = square.m_isRandom ? RandomTreasureChestMasuDataDictionary : TreasureChestMasuDataDictionary;
        // A kind may stand once in each dictionary, so the same square can have both a fixed and a
        // random row. A second row in the same one fails.
        if (!squares.emplace(KindIndex(kind), square).second) row.Fail(2, "a square that no line above has");
    }
}

std::vector<std::string> TreasureChestDataManager::GetTeasuresListByMasuType(MasuType masuType) const {
    return ContentsOf(TreasureChestMasuDataDictionary, masuType);
}

std::vector<std::string> TreasureChestDataManager::GetRandomTeasuresListByMasuType(MasuType masuType) const {
    return ContentsOf(RandomTreasureChestMasuDataDictionary, masuType);
}

std::shared_ptr<Sprite> TreasureChestDataManager::GetIconSpriteBySpriteName(std::string_view name) const {
    // The first sprite with exactly this name is returned, and null if there is none, which the
    // caller must test.
    for (const auto& sprite : IconSprite) {
        if (sprite->Name == name) return sprite;
    }
    return nullptr;
}

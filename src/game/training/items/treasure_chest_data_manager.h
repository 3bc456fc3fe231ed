// The sheet of the chests.
#pragma once

#include <map>

#include "content/sheets/data_convert_base.h"
#include "content/sheets/keyed_rows.h"
#include "game/training/items/treasure_chest_data.h"

class Sprite;

class TreasureChestDataManager : public DataConvertBase<TreasureChestDataManager> {
public:
    using Content = TreasureChestData::TreasureChestList;
    using Squares = std::map<int, TreasureChestData::TreasureChestMasuData>;  // by the number of their kind

    std::vector<std::shared_ptr<Sprite>> IconSprite;
    Squares TreasureChestMasuDataDictionary, RandomTreasureChestMasuDataDictionary;

    // The names of the contents; none for a square without a row.
    std::vector<std::string> GetTeasuresListByMasuType(MasuType masuType) const;
    std::vector<std::string> GetRandomTeasuresListByMasuType(MasuType masuType) const;

    const Content* GetTreasureChestListByName(const std::string& name) const { return contents.Find(name); }
    std::shared_ptr<Sprite> GetIconSpriteBySpriteName(std::string_view name) const;

    void DataProcess(const std::vector<SheetTable>& tables) override;

private:
    void ReadContents(const SheetTable& table);
    void ReadSquares(const SheetTable& table);

    KeyedRows<std::string, Content> contents;
};

// The general tables, which belong to no part of the game in particular, and the game's parameters.
#pragma once

#include <map>

#include "content/sheets/data_convert_base.h"

enum class MasterSubDataKeys { MapTileList, AudioRenamer };

class DataManager : public DataConvertBase<DataManager> {
public:
    const SheetTable* GetDataByKey(MasterSubDataKeys key) const;  // none, with a word in the log, when it is missing

    void DataProcess(const std::vector<SheetTable>& tables) override;

private:
    std::map<std::string, SheetTable> dataCore;
};

enum class MapName { MainMap, Cottage, BeachHouse, Hospital, QuibbelHouse, Factory };

// The grids of the island maps: which block of the map is which square.
class MapDataManager : public DataConvertBase<MapDataManager> {
public:
    const SheetTable& GetDataByKey(MapName map) const { return dataCore.at(static_cast<size_t>(map)); }

    void DataProcess(const std::vector<SheetTable>& tables) override;

private:
    std::vector<SheetTable> dataCore;
};

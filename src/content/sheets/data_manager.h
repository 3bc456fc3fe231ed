// The general tables, which belong to no part of the game in particular, and the game's parameters.
#pragma once

#include <map>

#include "content/sheets/data_convert_base.h"
#include "content/sheets/data_parameter_converter.h"

enum class MasterSubDataKeys { MapTileList, AudioRenamer };

class DataManager : public DataConvertBase<DataManager> {
public:
    using Parameters = DataParameterConverter::Table;

    static constexpr const char *MainParameterTableName = "GameParameter", *MirelfuroaTableName = "Mirelfuroa";
    static inline bool useLog = false;  // the general tables go to the log once they are read

    const SheetTable* GetDataByKey(MasterSubDataKeys key) const;  // none, with a word in the log, when it is missing

    const Parameters* GetTargetParameterDictionaryByKey(const std::string& table) const;  // none when it is missing
    const Parameters& GetMainParameter() const { return LoadedParameters(MainParameterTableName); }
    const Parameters& GetMirelfuroaParameter() const { return LoadedParameters(MirelfuroaTableName); }

    void DataProcess(const std::vector<SheetTable>& tables) override;

private:
    const Parameters& LoadedParameters(const std::string& table) const;

    std::map<std::string, SheetTable> dataCore;
    std::map<std::string, Parameters> parameterCore;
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

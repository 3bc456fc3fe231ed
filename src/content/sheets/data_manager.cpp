#include "content/sheets/data_manager.h"

#include "content/sheets/game_main_parameter.h"
#include "engine/services/log.h"

DESCRIBE(DataManager) { DataManager::DescribeBase(c); }
DESCRIBE(MapDataManager) { MapDataManager::DescribeBase(c); }

namespace {

// An empty cell reads "-", unless it is the first of its row.
SheetTable WithDashes(SheetTable table) {
    std::string& text = table.text;
    for (size_t at = 0; (at = text.find(',', at)) != text.npos;) {
        if (++at == text.size() || text[at] == ',' || text[at] == '\n') text.insert(at, "-");
    }
    return table;
}

}  // namespace

void DataManager::DataProcess(const std::vector<SheetTable>& tables) {
    dataCore.clear();
    for (const SheetTable& table : tables) {
        const bool holdsParameters = table.name == "GameParameter" || table.name == "Mirelfuroa";
        if (!dataCore.emplace(table.name, holdsParameters ? table : WithDashes(table)).second) {
            throw std::runtime_error("two tables are named " + table.name);
        }
    }
    const auto parameters = dataCore.find("GameParameter");
    if (parameters == dataCore.end()) throw std::runtime_error("there is no table GameParameter");
    GameMainParameter::Instance.DoDataInit(parameters->second);
}

const SheetTable* DataManager::GetDataByKey(MasterSubDataKeys key) const {
    const auto found = dataCore.find(std::string(EnumName(key)));
    if (found != dataCore.end()) return &found->second;
    Log::Error("Not Found Any Match Data Key =>{}", EnumName(key));
    return nullptr;
}

void MapDataManager::DataProcess(const std::vector<SheetTable>& tables) {
    constexpr size_t maps = static_cast<size_t>(MapName::Factory) + 1;
    if (tables.size() != maps) {
        throw std::runtime_error(fmt::format("the sheet {} has {} maps in place of {}", DataLink, tables.size(), maps));
    }
    dataCore.clear();
    for (const SheetTable& table : tables) dataCore.push_back(WithDashes(table));
}

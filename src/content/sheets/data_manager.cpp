/*
 * Sorts the tables of a sheet into stores that the rest of the game asks by name or by position.
 * The two parameter tables are parsed into keyed rows, while the general tables and the maps stay
 * text with their empty cells filled. Loading clears the old stores, so pointers and references
 * handed out earlier end with the next load. The table GameParameter is also passed on to
 * GameMainParameter, once all tables have been stored.
 */
#include "content/sheets/data_manager.h"

#include "content/sheets/game_main_parameter.h"
#include "engine/services/log.h"

DESCRIBE(DataManager) {
    DataManager::DescribeBase(c);
    c.Static("useLog", &DataManager::useLog);
}
DESCRIBE(MapDataManager) { MapDataManager::DescribeBase(c); }

namespace {

// An empty cell reads "-", unless it is the first of its row.
SheetTable WithDashes(SheetTable table) {
    // Each step looks at the character after a comma: "a,,b," becomes "a,-,b,-". The search goes
    // on from the dash, so the comma behind it is examined in its turn.
    std::string& text = table.text;
    for (size_t at = 0; (at = text.find(',', at)) != text.npos;) {
        if (++at == text.size() || text[at] == ',' || text[at] == '\n') text.insert(at, "-");
    }
    return table;
}

// Of several rows with one key the first counts.
DataManager::Parameters ReadParameters(const SheetTable& table) {
    DataManager::Parameters parameters;
    for (const SheetRow& row : table.Rows(1)) {
        const std::string key = row.Text(0);
        // Skipped before the type is looked at, so a bad type in a repeated row raises no error.
        if (parameters.contains(key)) continue;
        try {
            // The value stays text here and is converted when it is asked for; only the type is
            // checked now, so that an error can name its cell.
            parameters[key] = {key, DataParameterConverter::GetTypeByString(row.At(1)), row.Text(2)};
        } catch (const std::invalid_argument& expected) {
            row.Fail(1, expected.what());
        }
    }
    return parameters;
}

void LogTable(const SheetTable& table) {
    // No header lines are skipped, so the header is logged and counted with the rest.
    const auto rows = table.Rows(0);
    Log::Info("{}  {}", table.name, rows.size());
    for (const SheetRow& row : rows) Log::Info("{}", fmt::join(row.cells, ","));
}

}  // namespace

void DataManager::DataProcess(const std::vector<SheetTable>& tables) {
    dataCore.clear();
    parameterCore.clear();
    for (const SheetTable& table : tables) {
        const bool holdsParameters = table.name == MainParameterTableName || table.name == MirelfuroaTableName;
        const bool isNew = holdsParameters ? parameterCore.emplace(table.name, ReadParameters(table)).second
                                           : dataCore.emplace(table.name, WithDashes(table)).second;
        if (!isNew) throw std::runtime_error("two tables are named " + table.name);
    }
    const auto parameters = std::ranges::find(tables, MainParameterTableName, &SheetTable::name);
    if (parameters == tables.end()) throw std::runtime_error("there is no table GameParameter");
    GameMainParameter::Instance.DoDataInit(*parameters);
    if (!useLog) return;
    for (const auto& [name, table] : dataCore) LogTable(table);
}

const DataManager::Parameters* DataManager::GetTargetParameterDictionaryByKey(const std::string& table) const {
    const auto found = parameterCore.find(table);
    return found == parameterCore.end() ? nullptr : &found->second;
}

const DataManager::Parameters& DataManager::LoadedParameters(const std::string& table) const {
    if (const Parameters* found = GetTargetParameterDictionaryByKey(table)) return *found;
    throw std::runtime_error("there is no table " + table);
}

const SheetTable* DataManager::GetDataByKey(MasterSubDataKeys key) const {
    // The enumerator's name is the table's name in the index, so renaming one means renaming the
    // other.
    const auto found = dataCore.find(std::string(EnumName(key)));
    if (found != dataCore.end()) return &found->second;
    Log::Error("Not Found Any Match Data Key =>{}", EnumName(key));
    return nullptr;
}

void MapDataManager::DataProcess(const std::vector<SheetTable>& tables) {
    // Counts from the last enumerator, 5 + 1 = 6, so Factory must stay last. Tables are found by
    // position and their names aren't compared: the index has to list them in the order of
    // MapName.
    constexpr size_t maps = static_cast<size_t>(MapName::Factory) + 1;
    // Checked before the clearing, so a wrong number of tables leaves the earlier grids in place.
    if (tables.size() != maps) {
        throw std::runtime_error(fmt::format("the sheet {} has {} maps in place of {}", DataLink, tables.size(), maps));
    }
    dataCore.clear();
    for (const SheetTable& table : tables) dataCore.push_back(WithDashes(table));
}

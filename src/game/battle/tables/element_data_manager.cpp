/*
 * Holds the materials by id and finds their names in the player's language or in Japanese. Rows
 * store only a text key, so a name is looked up anew at each call and follows a change of
 * language.
 */
#include "game/battle/tables/element_data_manager.h"

#include "content/sheets/sheet_reading.h"
#include "engine/services/log.h"
#include "ui/texts/common_text_manager.h"

DESCRIBE(ElementDataManager) { ElementDataManager::DescribeBase(c); }

namespace {

// Crafted items and coins are materials too, and have their names elsewhere.
std::string NameIn(LanguageKey language, const std::string& key) {
    using enum LanguageDataGroup;
    const auto has = [&](LanguageDataGroup group) { return CommonTextManager::HasText(group, key); };
    // Material is tried first, then BattleItemName. OutGameAll is the last resort and is taken
    // without asking whether it has the key.
    const auto group = has(Material) ? Material : has(BattleItemName) ? BattleItemName : OutGameAll;
    return CommonTextManager::GetLanguageDataByGroupAndKey(group, key, language);
}

}  // namespace

std::string ElementList::ElementName() const { return NameIn(CommonTextManager::CurrentUseLanguage, name_Key); }

std::string ElementList::JpName() const { return NameIn(LanguageKey::JP, name_Key); }

// Compares the name from the sheet, not the translated one. An unknown name is logged and gives
// null, which callers must expect.
const ElementList* ElementDataManager::GetElementByElementName(const std::string& name) const {
    const ElementList* element = elements.First([&](const ElementList& row) { return row.element_Name == name; });
    if (!element) Log::Info("{} は知らない素材", name);
    return element;
}

void ElementDataManager::DataProcess(const std::vector<SheetTable>& tables) {
    ReadTables(tables, {[this](const SheetTable& table) { ReadElements(table); }});
}

void ElementDataManager::ReadElements(const SheetTable& table) {
    // Emptied first, so reading again replaces the materials instead of meeting their old ids.
    elements = {};
    for (const SheetRow& row : FilledRows(table, 2)) {
        // The id is both the key and the first field of the record.
        elements.Add(row.Int(0), {row.Int(0), row.Text(1), row.Int(2), TrimmedCell(row, 3)}, row);
    }
}

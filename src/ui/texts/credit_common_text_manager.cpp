/*
 * Builds the cast and staff lists as finished texts, one for each language, when the sheets are
 * loaded. ReadList goes through a sheet row by row, cleans three cells per language with ReadCell,
 * joins them with FormatLine and appends the line to that language's text. The getters only hand
 * out references to the results, whose content changes when DataProcess runs again.
 */
#include "ui/texts/credit_common_text_manager.h"

#include <set>

#include "core/game_setting.h"
#include "core/util/text.h"
#include "engine/services/log.h"

DESCRIBE(CreditCommonTextManager) { CreditCommonTextManager::DescribeBase(c); }

namespace {

std::string ReadCell(std::string_view cell) {
    while (cell.starts_with('"')) cell.remove_prefix(1);
    while (cell.ends_with('"')) cell.remove_suffix(1);
    return std::string(Trim(Replace(std::string(cell), "<comma>", ",")));
}

// A heading stands at the margin, a name without one is indented. A line without anything is blank.
std::string FormatLine(const std::string& heading, const std::string& name, const std::string& extra) {
    std::string line = !heading.empty() ? heading : !name.empty() ? " " + name : "";
    if (!extra.empty()) line += "," + extra;
    return line + "\n";
}

}  // namespace

const std::string& CreditCommonTextManager::getCaster(LanguageKey language) {
    return Instance->caster.at(static_cast<size_t>(language));
}

const std::string& CreditCommonTextManager::getStaff(LanguageKey language) {
    return Instance->staff.at(static_cast<size_t>(language));
}

void CreditCommonTextManager::DataProcess(const std::vector<SheetTable>& tables) {
    if (tables.size() > 2) throw SheetError(tables[2].file, 1, 1, "there are two lists only, cast and staff");
    // A list whose table is not given keeps what it had.
    if (!tables.empty()) caster = ReadList(tables[0]);
    if (tables.size() > 1) staff = ReadList(tables[1]);
}

CreditCommonTextManager::Texts CreditCommonTextManager::ReadList(const SheetTable& table) {
    const size_t english = GameSetting::IsMobilePlatform() ? 10 : 4;  // phones have lists of their own
    const size_t firstCells[] = {1, english, 7};                      // of each language
    Texts texts;
    std::set<std::string_view> entries;
    for (const SheetRow& row : table.Rows(1)) {
        if (row.cells.size() == 1 && row.cells[0].empty()) continue;
        // A repeated index is only reported; its row still goes into the texts.
        if (!entries.insert(row.At(0)).second) Log::Error("Error Index:{0} LineData:{1}", row.line, row.At(0));
        for (size_t i = 0; i < texts.size(); ++i) {
            // Three neighbouring cells belong to each language: 1 to 3, then 4 to 6 or on mobile
            // 10 to 12, then 7 to 9.
            const size_t cell = firstCells[i];
            texts[i] += FormatLine(ReadCell(row.At(cell)), ReadCell(row.At(cell + 1)), ReadCell(row.At(cell + 2)));
        }
    }
    for (std::string& text : texts) {
        // In a text of nothing but line breaks the search gives npos, and npos + 1 is 0, so
        // everything is erased.
        text.erase(text.find_last_not_of('\n') + 1);
        text = Replace(std::move(text), "<dotcomma>", ".,");
    }
    return texts;
}

/*
 * Hands tables to readers purely by their index and turns cells into trimmed text, an optional
 * number or a list. Cells are fetched through SheetRow::At, so a row that is too short raises an
 * error instead of yielding an empty value.
 */
#include "content/sheets/sheet_reading.h"

#include "engine/services/log.h"

void ReadTables(const std::vector<SheetTable>& tables, const std::vector<TableReader>& readers) {
    for (size_t index = 0; index < tables.size(); ++index) {
        if (index < readers.size()) {
            readers[index](tables[index]);
        } else {
            Log::Warning("Skill Data Index was Out of range {}", index);
        }
    }
}

std::vector<SheetRow> FilledRows(const SheetTable& table, int headerLines) {
    std::vector<SheetRow> rows = table.Rows(headerLines);
    // A single cell of nothing but spaces marks a blank line. A row of bare commas has several
    // cells and stays.
    std::erase_if(rows, [](const SheetRow& row) { return row.cells.size() == 1 && Trim(row.cells[0]).empty(); });
    return rows;
}

std::string TrimmedCell(const SheetRow& row, size_t cell) { return std::string(Trim(row.At(cell))); }

std::optional<int> NumberInCell(const SheetRow& row, size_t cell) { return ParseNumber<int>(row.At(cell)); }

std::vector<int> NumbersInCell(const SheetRow& row, size_t cell) {
    std::vector<int> numbers;
    for (const std::string_view part : Split(row.At(cell), "/")) {
        const auto number = ParseNumber<int>(part);
        if (!number) row.Fail(cell, "whole numbers between slashes");
        numbers.push_back(*number);
    }
    return numbers;
}

// What the readers of many sheets share: lines with data, cells with words and lists, tables by their position.
#pragma once

#include <functional>
#include <string_view>
#include <utility>
#include <vector>

#include "content/sheets/sheet.h"
#include "core/util/text.h"

using TableReader = std::function<void(const SheetTable&)>;

// Hands each table to the reader at its position. A table without a reader is passed over with a warning.
void ReadTables(const std::vector<SheetTable>& tables, const std::vector<TableReader>& readers);

// The lines after the header, without the blank ones.
std::vector<SheetRow> FilledRows(const SheetTable& table, int headerLines);

std::string TrimmedCell(const SheetRow& row, size_t cell);
std::optional<int> NumberInCell(const SheetRow& row, size_t cell);  // none for anything but a whole number
std::vector<int> NumbersInCell(const SheetRow& row, size_t cell);   // "31" or "31/32"

// A value of an enumeration, written as its number.
template <class E>
E NumberedCell(const SheetRow& row, size_t cell) {
    const auto value = static_cast<E>(row.Int(cell));
    if (EnumName(value).empty()) row.Fail(cell, fmt::format("the number of a {}", TypeName<E>()));
    return value;
}

// The word by which a sheet names a value.
template <class E>
using Keyword = std::pair<std::string_view, E>;

// Hears of each word that isn't known. The game itself takes the usual value and goes on.
inline std::function<void(std::string_view word, const std::vector<std::string_view>& known)> OnUnknownWord;

template <class E, size_t Count>
E ValueOfKeyword(const Keyword<E> (&keywords)[Count], std::string_view cell, E otherwise = E{}) {
    const std::string_view written = Trim(cell);
    std::vector<std::string_view> known;
    for (const auto& [word, value] : keywords) {
        if (word == written) return value;
        known.push_back(word);
    }
    if (OnUnknownWord && !written.empty()) OnUnknownWord(written, known);
    return otherwise;
}

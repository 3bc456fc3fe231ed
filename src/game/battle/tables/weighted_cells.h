// Both tables of automatic choices list them as triples of cells: a number, a note, a weight.
#pragma once

#include <utility>
#include <vector>

#include "content/sheets/sheet.h"
#include "core/util/text.h"

// A triple without its number is left out. What is missing otherwise, or is no number, reads as 0.
inline std::vector<std::pair<int, int>> WeightedCells(const SheetRow& row, size_t firstCell) {
    const auto number = [&](size_t cell) { return row.Has(cell) ? ParseNumber<int>(row.At(cell)).value_or(0) : 0; };
    std::vector<std::pair<int, int>> choices;
    for (size_t cell = firstCell; cell < row.cells.size(); cell += 3) {
        if (!Trim(row.At(cell)).empty()) choices.emplace_back(number(cell), number(cell + 2));
    }
    return choices;
}

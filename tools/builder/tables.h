// The tables of the sheets as they are written: CSV files whose first line names the columns and what they hold, by
// signs that docs/content.md lists.
#pragma once

#include <filesystem>
#include <list>
#include <map>
#include <optional>
#include <set>
#include <string>
#include <string_view>
#include <vector>

#include "source.h"

struct Cell {
    std::string_view text;  // with its quotes
    int line, column;       // in characters, from 1
};

struct Row {
    std::string_view file, text;
    int line;
    std::vector<Cell> cells;

    Place PlaceOf(size_t cell) const { return {std::string(file), cells.at(cell).line, cells.at(cell).column}; }
};

struct Column {
    std::string_view name, type, target;  // "enemy", "i", "enemies/menu"
    bool optional = false;
};

struct Table {
    struct Source {
        std::string file, text;
    };

    std::string name;
    std::list<Source> sources;  // rows and columns refer to them
    std::string shippedName;
    int headers = 1;
    std::vector<Column> columns;
    std::optional<Column> rest;  // what rows have behind these, as many cells as they like
    bool isWhole = true;         // or else nobody knows what it has
    bool isOfTexts = false;
    std::vector<Row> rows;
    std::set<std::string, std::less<>> keys;  // the first column

    std::optional<size_t> PlaceOf(std::string_view column) const;
    bool Has(size_t column, std::string_view text) const;

    // Adds the rows of one more file. Only texts know quotes; their keys are unique.
    void Read(const std::filesystem::path& file);
};

using Tables = std::map<std::string, Table, std::less<>>;  // by "sheet/table"

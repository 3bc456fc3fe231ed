// The game's tables as their managers read them: rows of cells, with errors that name file, line and column.
#pragma once

#include <optional>
#include <stdexcept>
#include <string>
#include <string_view>
#include <vector>

#include "engine/objects/math.h"
#include "engine/objects/type_name.h"

class SheetError : public std::runtime_error {
public:
    SheetError(std::string_view file, int line, int column, const std::string& reason);

    const std::string file;
    const int line, column;    // from 1; columns are cells
    const std::string reason;  // without the place
};

// One line. Cells count from 0; a text is returned as it stands.
class SheetRow {
public:
    std::string_view file;
    int line = 0;  // from 1
    std::vector<std::string_view> cells;

    bool Has(size_t cell) const { return cell < cells.size() && !cells[cell].empty(); }
    std::string Text(size_t cell) const { return std::string(At(cell)); }
    int Int(size_t cell) const;
    float Float(size_t cell) const;
    bool Bool(size_t cell) const;      // "True" or "False" in any letter case
    Vector3 Place(size_t cell) const;  // "x/y/z" or "x/y"
    // For cells that may be empty.
    int Int(size_t cell, int byDefault) const { return Has(cell) ? Int(cell) : byDefault; }
    float Float(size_t cell, float byDefault) const { return Has(cell) ? Float(cell) : byDefault; }

    template <class E>
    E Enum(size_t cell) const {
        const auto value = EnumValue<E>(At(cell));
        if (!value) Fail(cell, "a known " + std::string(TypeName<E>()));
        return *value;
    }

    std::string_view At(size_t cell) const;  // an error when the row is too short
    [[noreturn]] void Fail(size_t cell, const std::string& expected) const;
};

class SheetTable {
public:
    std::string name;  // as the sheet's index names it
    std::string file;
    std::string text;

    // The rows after the header lines; cells stand between commas. They refer to the table's text.
    std::vector<SheetRow> Rows(int headerLines) const;
};

// A table whose cells may hold commas and line breaks inside quotes, and escapes: \n, \t, \\.
class CsvParser {
public:
    std::vector<std::vector<std::string>> Rows;
    void Parse(std::string_view text);
};

/*
 * Holds two separate readers of comma-separated text. SheetTable cuts its text at each line break
 * and comma, with no quoting, and SheetRow turns single cells into values or throws a SheetError
 * that tells where the cell is. CsvParser goes character by character, understands quotes and
 * backslashes, and reports no errors.
 */
#include "content/sheets/sheet.h"

#include <fmt/format.h>

#include "core/util/text.h"

SheetError::SheetError(std::string_view file, int line, int column, const std::string& reason)
    : std::runtime_error(fmt::format("{}, line {}, column {}: {}", file, line, column, reason)),
      file(file),
      line(line),
      column(column),
      reason(reason) {}

// Cells count from 0 and columns in messages from 1. A cell past the end is shown as empty text
// instead of being read. This always throws, and the readers below rely on it when they
// dereference their number afterwards.
void SheetRow::Fail(size_t cell, const std::string& expected) const {
    const std::string_view found = cell < cells.size() ? cells[cell] : std::string_view();
    throw SheetError(file, line, static_cast<int>(cell) + 1, fmt::format("expected {}, found \"{}\"", expected, found));
}

std::string_view SheetRow::At(size_t cell) const {
    if (cell >= cells.size()) {
        throw SheetError(file, line, static_cast<int>(cell) + 1,
                         fmt::format("the row has only {} cells", cells.size()));
    }
    return cells[cell];
}

int SheetRow::Int(size_t cell) const {
    const auto number = ParseNumber<int>(At(cell));
    if (!number) Fail(cell, "a whole number");
    return *number;
}

float SheetRow::Float(size_t cell) const {
    const auto number = ParseNumber<float>(At(cell));
    if (!number) Fail(cell, "a number");
    return *number;
}

bool SheetRow::Bool(size_t cell) const {
    const auto truth = ParseTruth(At(cell));
    if (!truth) Fail(cell, "True or False");
    return *truth;
}

// "3/4" gives (3, 4, 0), and parts after the third are ignored. A lone "3" is refused.
Vector3 SheetRow::Place(size_t cell) const {
    const auto parts = Split(At(cell), "/");
    Vector3 place(0);
    for (size_t i = 0; i < parts.size() && i < 3; ++i) {
        const auto number = ParseNumber<float>(parts[i]);
        if (!number) Fail(cell, "numbers between slashes");
        place[static_cast<int>(i)] = *number;
    }
    if (parts.size() < 2) Fail(cell, "x/y or x/y/z");
    return place;
}

std::vector<SheetRow> SheetTable::Rows(int headerLines) const {
    std::vector<SheetRow> rows;
    if (text.empty()) return rows;
    int line = 0;
    for (const std::string_view row : Split(text, "\n")) {
        if (++line > headerLines) rows.push_back({file, line, Split(row, ",")});
    }
    return rows;
}

void CsvParser::Parse(std::string_view text) {
    Rows.clear();
    if (text.empty()) return;
    // A row starts with one empty cell, so that there is always a last cell to append to.
    Rows.emplace_back(1);
    bool quoted = false;
    for (size_t i = 0; i < text.size(); ++i) {
        const char c = text[i], next = i + 1 < text.size() ? text[i + 1] : '\0';
        std::string& cell = Rows.back().back();
        if (c == '\n' && !quoted) {
            // A line break at the very end opens no further row.
            if (i + 1 < text.size()) Rows.emplace_back(1);
        } else if (c == '\r') {
            continue;
        } else if (c == '"') {
            // Inside quotes a doubled quote stands for one: "a""b" yields a"b.
            if (quoted && next == '"') {
                cell += '"';
                ++i;
            } else {
                quoted = !quoted;
            }
        } else if (c == ',' && !quoted) {
            Rows.back().emplace_back();
        } else if (c == '\\') {
            // The character after a backslash is consumed whatever it is, so an unknown pair such
            // as \q adds nothing to the cell.
            ++i;
            if (next == '\\') cell += '\\';
            if (next == 't') cell += '\t';
            if (next == 'n') cell += '\n';
        } else {
            cell += c;
        }
    }
}

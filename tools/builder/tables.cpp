/*
 * Reads CSV files into a Table and tells their mistakes with line and column. Read takes one row
 * after another off the front of the text; the first row of the first file gives the columns, and
 * further files must repeat it. Rows and columns hold views into the text that sources keeps, so
 * they are good only as long as it is.
 */
#include "tables.h"

#include <fmt/format.h>

#include <algorithm>

#include "core/util/text.h"
#include "engine/services/local_file.h"

namespace {

// Takes the first row of what is left of a file.
Row TakeRow(std::string_view& rest, const std::string& file, int line, bool quotes) {
    Row row{file, rest, line, {}};
    bool inside = false;
    size_t begin = 0, at = 0;
    Place place{file, line, 1}, beginning = place;
    for (; at < rest.size() && (inside || rest[at] != '\n'); ++at) {
        const char c = rest[at];
        if (quotes && c == '"') {
            // What seems to close a quoted cell too early opens the next one.
            const bool endsCell = at + 1 == rest.size() || std::string_view(",\n\"").find(rest[at + 1]) != rest.npos;
            // In "a"b the second quote has a b behind it and can't close the cell. Leaving the
            // loop with inside still true leads to the Fault below, at the start of the cell. A
            // doubled quote passes, since it closes and opens again.
            if (inside && rest[begin] == '"' && !endsCell) break;
            inside = !inside;
        }
        if (!quotes && c == '"') Problems::Add(place, "a quote: only texts know them");
        // Bytes that go on with a UTF-8 character don't count, so columns are in characters.
        if ((c & 0xc0) != 0x80) ++place.column;
        if (c == '\n') place = {file, place.line + 1, 1};
        if (c != ',' || inside) continue;
        row.cells.push_back({rest.substr(begin, at - begin), beginning.line, beginning.column});
        begin = at + 1;
        beginning = place;
    }
    if (inside) throw Fault(beginning, "a quote is not closed");
    row.cells.push_back({rest.substr(begin, at - begin), beginning.line, beginning.column});
    row.text = rest.substr(0, at);
    rest.remove_prefix(std::min(at + 1, rest.size()));
    return row;
}

// Without what some spreadsheet programs add.
std::string WithoutMarks(const std::string& text) { return Replace(Replace(text, "\r", ""), "\uFEFF", ""); }

// "enemy:i?>enemies/menu"
Column ReadColumn(const Row& row, size_t cell) {
    // The signs are cut from the back: the example loses its target, then the question mark, which
    // ends the head only once the arrow is gone, and leaves the name enemy and the type i.
    std::string_view head = row.cells[cell].text;
    Column column;
    if (const auto arrow = head.find('>'); arrow != head.npos) {
        column.target = head.substr(arrow + 1);
        head = head.substr(0, arrow);
    }
    column.optional = head.ends_with('?');
    if (column.optional) head.remove_suffix(1);
    const auto colon = std::min(head.find(':'), head.size());
    column.name = head.substr(0, colon);
    column.type = head.substr(std::min(colon + 1, head.size()));
    static constexpr std::string_view types[] = {"", "i", "f", "b", "m", "k", "v2", "v3", "op", "masu", "skill"};
    if (std::ranges::find(types, column.type) == std::end(types)) {
        Problems::Add(row.PlaceOf(cell), fmt::format("{} is no type of column", column.type));
    }
    return column;
}

}  // namespace

void Table::Read(const std::filesystem::path& path) {
    // A list keeps its elements where they are, so a further file doesn't move the texts that
    // earlier rows look into.
    const Source& source = sources.emplace_back(path.string(), WithoutMarks(ReadFile(path)));
    std::string_view left = source.text;
    for (int line = 1; !left.empty();) {
        Row row = TakeRow(left, source.file, line, isOfTexts);
        // A quoted cell may hold line breaks, so a row can take several lines.
        line += 1 + static_cast<int>(std::ranges::count(row.text, '\n'));
        if (row.text.empty()) {
            Problems::Add({source.file, row.line, 1}, "an empty line");
        } else if (row.text.find("#|#") != row.text.npos) {
            Problems::Add({source.file, row.line, 1}, "#|# may not occur");
        } else if (row.line > 1) {
            const bool isNew = keys.emplace(row.cells[0].text).second;
            if (isOfTexts && !isNew) {
                Problems::Add({source.file, row.line, 1}, fmt::format("{} is there already", row.cells[0].text));
            }
            rows.push_back(std::move(row));
        } else if (&source != &sources.front()) {
            // The line break is part of the comparison, or id,na would pass for id,name.
            if (sources.front().text.starts_with(std::string(row.text) + '\n')) continue;
            throw Fault({source.file, 1, 1}, fmt::format("the first line must be that of {}", sources.front().file));
        } else {
            for (size_t i = 0; i < row.cells.size() && !rest; ++i) {
                const Column column = ReadColumn(row, i);
                column.name == "..." ? void(rest = column) : columns.push_back(column);
            }
        }
    }
}

std::optional<size_t> Table::PlaceOf(std::string_view column) const {
    const auto found = std::ranges::find(columns, column, &Column::name);
    return found == columns.end() ? std::nullopt : std::optional<size_t>(found - columns.begin());
}

// The first column is looked up in keys; others are searched row by row, and a row too short for
// the column doesn't match.
bool Table::Has(size_t column, std::string_view text) const {
    if (column == 0) return keys.contains(text);
    return std::ranges::any_of(
        rows, [&](const Row& row) { return column < row.cells.size() && row.cells[column].text == text; });
}

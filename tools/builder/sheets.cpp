#include "sheets.h"

#include <fmt/format.h>

#include <algorithm>
#include <charconv>
#include <list>
#include <set>

#include "core/util/text.h"
#include "engine/services/local_file.h"
#include "engine/services/utf8.h"
#include "files.h"
#include "fonts.h"
#include "game/characters/combat/skill_operation.h"
#include "source.h"

namespace fs = std::filesystem;

namespace {

struct Cell {
    std::string_view text;  // with its quotes
    int column;             // in characters, from 1
};

struct Row {
    std::string_view file, text;
    int line;
    std::vector<Cell> cells;
};

struct Column {
    std::string_view name, type, target;  // "enemy", "i", "enemies/menu"
    bool optional = false;
};

struct Source {
    std::string file, text;
};

struct Table {
    std::list<Source> sources;  // rows and columns refer to them
    std::string shippedName;
    int headers = 1;
    std::vector<Column> columns;
    bool open = false;  // rows may differ in length
    std::vector<Row> rows;
    std::set<std::string, std::less<>> keys;  // the first column
};

class Reader {
public:
    // Adds the rows of one more file to the table.
    Reader(Table& table, const fs::path& file, bool quotes)
        : table(table), source(table.sources.emplace_back(file.string(), ReadFile(file))), quotes(quotes) {}

    void Read() {
        std::string_view rest = source.text;
        if (rest.find('\r') != rest.npos) throw Fault({source.file}, "lines must end without a carriage return");
        if (!rest.ends_with('\n')) throw Fault({source.file}, "the last line needs a line break");
        for (int line = 1; !rest.empty();) {
            Row row = TakeRow(rest, line);
            line += 1 + static_cast<int>(std::ranges::count(row.text, '\n'));
            if (row.text.empty()) {
                Problems::Add({source.file, row.line, 1}, "an empty line");
            } else if (row.text.find("#|#") != row.text.npos) {
                Problems::Add({source.file, row.line, 1}, "#|# may not occur");
            } else if (row.line == 1) {
                ReadColumns(row);
            } else {
                const bool isNew = table.keys.emplace(row.cells[0].text).second;
                if (quotes && !isNew) {
                    Problems::Add({source.file, row.line, 1}, fmt::format("{} is there already", row.cells[0].text));
                }
                table.rows.push_back(std::move(row));
            }
        }
    }

private:
    Row TakeRow(std::string_view& rest, int line) {
        Row row{source.file, rest, line, {}};
        bool inside = false;
        size_t begin = 0, at = 0;
        int column = 1, beginColumn = 1;
        for (; at < rest.size() && (inside || rest[at] != '\n'); ++at) {
            const char c = rest[at];
            if (quotes && c == '"') inside = !inside;
            if (!quotes && c == '"') Problems::Add({source.file, line, column}, "a quote: only texts know them");
            if ((c & 0xc0) != 0x80) ++column;
            if (c != ',' || inside) continue;
            row.cells.push_back({rest.substr(begin, at - begin), beginColumn});
            begin = at + 1;
            beginColumn = column;
        }
        if (inside) throw Fault({source.file, line, beginColumn}, "a quote is not closed");
        row.cells.push_back({rest.substr(begin, at - begin), beginColumn});
        row.text = rest.substr(0, at);
        rest.remove_prefix(at + 1);
        return row;
    }

    void ReadColumns(const Row& row) {
        if (const Source& first = table.sources.front(); &first != &source) {
            if (first.text.starts_with(std::string(row.text) + '\n')) return;
            throw Fault({source.file, 1, 1}, fmt::format("the first line must be that of {}", first.file));
        }
        for (const Cell& cell : row.cells) {
            if (cell.text == "...") {
                table.open = true;
                break;
            }
            Column column;
            const auto arrow = std::min(cell.text.find('>'), cell.text.size());
            column.target = cell.text.substr(std::min(arrow + 1, cell.text.size()));
            std::string_view head = cell.text.substr(0, arrow);
            column.optional = head.ends_with('?');
            if (column.optional) head.remove_suffix(1);
            const auto colon = std::min(head.find(':'), head.size());
            column.name = head.substr(0, colon);
            column.type = head.substr(std::min(colon + 1, head.size()));
            static constexpr std::string_view types[] = {"", "i", "f", "b", "k", "v2", "v3", "op"};
            if (std::ranges::find(types, column.type) == std::end(types)) {
                Problems::Add({source.file, row.line, cell.column}, fmt::format("{} is no type of column", column.type));
            }
            table.columns.push_back(column);
        }
    }

    Table& table;
    const Source& source;
    const bool quotes;  // texts; their keys are unique
};

template <class T>
bool IsNumber(std::string_view text) {
    T number;
    const auto read = std::from_chars(text.data(), text.data() + text.size(), number);
    return !text.empty() && read.ec == std::errc() && read.ptr == text.data() + text.size();
}

bool IsPlace(std::string_view text, int count) {
    for (; count > 1; --count) {
        const auto slash = text.find('/');
        if (slash == text.npos || !IsNumber<float>(text.substr(0, slash))) return false;
        text.remove_prefix(slash + 1);
    }
    return IsNumber<float>(text);
}

using Tables = std::map<std::string, Table, std::less<>>;  // by "sheet/table"

bool HasText(const Tables& tables, std::string_view key) {
    return std::ranges::any_of(tables, [&](const auto& entry) {
        return entry.first.starts_with("texts/") && entry.second.keys.contains(key);
    });
}

// What is wrong with a cell; empty when nothing is.
std::string Complaint(const Column& column, std::string_view text, const Tables& tables) {
    if (column.name == "-") return text.empty() ? "" : "this column is not read and stays empty";
    if (text.empty()) return column.optional || column.type.empty() ? "" : fmt::format("{} is missing", column.name);
    if (column.type == "i" && !IsNumber<int>(text)) return fmt::format("\"{}\" is no whole number", text);
    if (column.type == "f" && !IsNumber<float>(text)) return fmt::format("\"{}\" is no number", text);
    if (column.type == "b" && text != "True" && text != "False") return "expected True or False";
    if (column.type == "v2" && !IsPlace(text, 2)) return "expected x/y";
    if (column.type == "v3" && !IsPlace(text, 3)) return "expected x/y/z";
    if (column.type == "k" && !HasText(tables, text)) return fmt::format("there is no text {}", text);
    if (column.type == "op") return SkillOperation::Of(std::string(text), 1, 1).Complaint();
    if (column.target.empty()) return {};
    const auto target = tables.find(column.target);
    if (target == tables.end()) return fmt::format("there is no table {}", column.target);
    if (column.optional && text == "0") return {};  // none, for readers that want a number
    for (const std::string_view id : Split(text, "/")) {
        if (!target->second.keys.contains(id)) return fmt::format("{} has no {}", column.target, id);
    }
    return {};
}

// The value of such a game parameter, which stands behind its name and its type, is an operation.
bool IsInclinationSkill(const Row& row, size_t cell) {
    return cell == 2 && row.cells[0].text.starts_with("InclinationSkill_");
}

void Check(const Table& table, const Tables& tables) {
    for (const Row& row : table.rows) {
        const size_t expected = table.columns.size();
        if (row.cells.size() != expected && !(table.open && row.cells.size() > expected)) {
            Problems::Add({std::string(row.file), row.line, 1},
                          fmt::format("{} cells in place of {}", row.cells.size(), expected));
            continue;
        }
        for (size_t i = 0; i < expected; ++i) {
            const std::string_view text = row.cells[i].text;
            const std::string fault = IsInclinationSkill(row, i) ? SkillOperation(std::string(text)).Complaint()
                                                                 : Complaint(table.columns[i], text, tables);
            if (!fault.empty()) Problems::Add({std::string(row.file), row.line, row.cells[i].column}, fault);
        }
    }
}

// Header lines as many as the reader skips, and no line break behind the last cell.
std::string Shipped(const Table& table) {
    std::string names, text;
    for (const Column& column : table.columns) names += fmt::format("{}{}", names.empty() ? "" : ",", column.name);
    for (int i = 0; i < table.headers; ++i) text += names + '\n';
    for (const Row& row : table.rows) text += fmt::format("{}\n", row.text);
    if (!text.empty()) text.pop_back();
    return text;
}

using Files = std::map<fs::path, fs::path>;  // where each lies, by name

// NAME.csv, and then the files in the folder NAME.
std::vector<fs::path> TakeFilesOf(const fs::path& table, Files& files) {
    std::vector<fs::path> taken;
    if (const auto own = files.extract(table.string() + ".csv")) taken.push_back(own.mapped());
    std::erase_if(files, [&](const auto& file) {
        if (file.first.parent_path() != table) return false;
        taken.push_back(file.second);
        return true;
    });
    return taken;
}

}  // namespace

std::map<std::string, std::string> BuildSheets(const fs::path& folder) {
    Files files;
    for (const SourceFile& file : FindFiles(folder, ".csv")) {
        if (!files.emplace(file.name, file.path).second)
            Problems::Add({file.path.string()}, "there are two of this table");
    }
    Tables tables;
    std::map<std::string, std::string> shipped;
    for (const auto& [name, path] : files) {
        if (name.filename() != "index.csv") continue;
        const std::string key = name.parent_path().string();
        Problems::Guard({path.string()}, [&] {
            Table index;
            Reader(index, path, false).Read();
            Check(index, tables);
            std::string list = "name,file";
            for (const Row& row : index.rows) {
                const std::string table(row.cells[0].text);
                const auto parts = TakeFilesOf(name.parent_path() / table, files);
                if (parts.empty()) throw Fault({path.string(), row.line, 1}, fmt::format("there is no {}.csv", table));
                Table& read = tables[key + '/' + table];
                read.shippedName = fmt::format("{}_{}", key, row.line - 2);
                std::from_chars(row.cells[1].text.begin(), row.cells[1].text.end(), read.headers);
                for (const auto& part : parts) {
                    Problems::Guard({part.string()}, [&] { Reader(read, part, key == "texts").Read(); });
                }
                for (const Source& source : read.sources) UseCharacters(source.text);
                list += fmt::format("\n{},{}", table, read.shippedName);
            }
            shipped[key] = list;
        });
    }
    for (const auto& [name, path] : files) {
        if (name.filename() != "index.csv") Problems::Add({path.string()}, "no index names this table");
    }
    for (const auto& [name, table] : tables) {
        Check(table, tables);
        shipped[table.shippedName] = Shipped(table);
    }
    return shipped;
}

#include "sheets.h"

#include <fmt/format.h>

#include <algorithm>
#include <charconv>
#include <list>
#include <optional>
#include <set>

#include "content/sheets/data_convert_base.h"
#include "content/sheets/sheet_reading.h"
#include "core/util/text.h"
#include "engine/services/local_file.h"
#include "engine/services/log.h"
#include "engine/services/utf8.h"
#include "files.h"
#include "fonts.h"
#include "game/characters/combat/skill_operation.h"
#include "game/characters/stats/masu_type.h"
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
    std::string name;
    std::list<Source> sources;  // rows and columns refer to them
    std::string shippedName;
    int headers = 1;
    std::vector<Column> columns;
    bool open = false;         // rows may differ in length
    bool hasOpenKeys = false;  // what they have more is texts
    bool isWhole = true;       // or else nobody knows what it has
    bool isOfTexts = false;
    std::vector<Row> rows;
    std::set<std::string, std::less<>> keys;  // the first column
};

class Reader {
public:
    // Adds the rows of one more file to the table.
    Reader(Table& table, const fs::path& file, bool quotes)
        : table(table),
          source(table.sources.emplace_back(file.string(), Replace(ReadFile(file), "\r", ""))),
          quotes(quotes) {}

    void Read() {
        std::string_view rest = source.text;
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
        if (inside) throw Fault({source.file, line, 1}, "a quote is not closed");
        row.cells.push_back({rest.substr(begin, at - begin), beginColumn});
        row.text = rest.substr(0, at);
        rest.remove_prefix(std::min(at + 1, rest.size()));
        return row;
    }

    void ReadColumns(const Row& row) {
        if (const Source& first = table.sources.front(); &first != &source) {
            if (first.text.starts_with(std::string(row.text) + '\n')) return;
            throw Fault({source.file, 1, 1}, fmt::format("the first line must be that of {}", first.file));
        }
        for (const Cell& cell : row.cells) {
            if (cell.text.starts_with("...")) {
                table.open = true;
                table.hasOpenKeys = cell.text == "...:k";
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
            static constexpr std::string_view types[] = {"", "i", "f", "b", "m", "k", "v2", "v3", "op", "masu"};
            if (std::ranges::find(types, column.type) == std::end(types)) {
                Problems::Add({source.file, row.line, cell.column},
                              fmt::format("{} is no type of column", column.type));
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

// By "sheet/table". The nameless one has the pictures' files as its keys.
using Tables = std::map<std::string, Table, std::less<>>;

std::optional<std::set<std::string, std::less<>>> textKeys;  // none while not all are known

void CollectTextKeys(const Tables& tables) {
    textKeys.emplace();
    for (const auto& [name, table] : tables) {
        if (!name.starts_with("texts/")) continue;
        if (!table.isWhole) return textKeys.reset();
        textKeys->insert(table.keys.begin(), table.keys.end());
    }
    if (textKeys->empty()) textKeys.reset();
}

// "pack/enemy_###.svg" and 7 are "pack/enemy_007.svg".
std::string FileFor(std::string_view pattern, std::string_view cell) {
    std::string file;
    for (size_t at = 0; at < pattern.size();) {
        const size_t signs = std::min(pattern.find_first_not_of('#', at), pattern.size()) - at;
        file += signs ? fmt::format("{:0>{}}", cell, signs) : pattern.substr(at, 1);
        at += std::max<size_t>(signs, 1);
    }
    return file;
}

// What is wrong with a cell; empty when nothing is.
std::string Complaint(const Column& column, std::string_view text, const Tables& tables) {
    if (column.name == "-") return text.empty() ? "" : "this column is not read and stays empty";
    if (text.empty()) return column.optional || column.type.empty() ? "" : fmt::format("{} is missing", column.name);
    if (column.type == "i" && !IsNumber<int>(text))
        return fmt::format("{}: \"{}\" is no whole number", column.name, text);
    if (column.type == "f" && !IsNumber<float>(text)) return fmt::format("{}: \"{}\" is no number", column.name, text);
    if (column.type == "b" && text != "True" && text != "False") return "expected True or False";
    if (column.type == "m" && text != "x") return fmt::format("{}: expected x or nothing", column.name);
    if (column.type == "v2" && !IsPlace(text, 2)) return "expected x/y";
    if (column.type == "v3" && !IsPlace(text, 3)) return "expected x/y/z";
    if (column.type == "k" && !IsTextKey(text)) return fmt::format("there is no text {}", text);
    if (column.type == "op") return SkillOperation::Of(std::string(text), 1, 1).Complaint();
    if (column.type == "masu" && !EnumValue<MasuType>(text)) return fmt::format("masu_type.h has no {}", text);
    if (column.target.empty()) return {};
    if (column.target.find('#') != column.target.npos) {
        const std::string file = FileFor(column.target, text);
        return tables.at("").keys.contains(file) ? "" : fmt::format("there is no {}", file);
    }
    const auto target = tables.find(column.target);
    if (target == tables.end()) return fmt::format("there is no table {}", column.target);
    if (column.optional && text == "0") return {};  // none, for readers that want a number
    if (!target->second.isWhole) return {};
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
    const size_t expected = table.columns.size();
    const auto fits = [&](const Row& row) {
        return row.cells.size() == expected || (table.open && row.cells.size() > expected);
    };
    if (table.rows.size() > 1 && std::ranges::none_of(table.rows, fits)) {
        return Problems::Add({table.sources.front().file, 1, 1},
                             fmt::format("no row has {} cells as this one", expected));
    }
    for (const Row& row : table.rows) {
        if (!fits(row)) {
            Problems::Add({std::string(row.file), row.line, 1},
                          fmt::format("{} cells in place of {}", row.cells.size(), expected));
            continue;
        }
        for (size_t i = 0; i < expected; ++i) {
            const std::string_view text = row.cells[i].text;
            if (table.isOfTexts && text.empty()) {
                Problems::Add({std::string(row.file), row.line, row.cells[i].column},
                              fmt::format("there is no text for {}", table.columns[i].name));
            }
            const std::string fault = IsInclinationSkill(row, i) ? SkillOperation(std::string(text)).Complaint()
                                                                 : Complaint(table.columns[i], text, tables);
            if (!fault.empty()) Problems::Add({std::string(row.file), row.line, row.cells[i].column}, fault);
        }
        for (size_t i = expected; table.hasOpenKeys && i < row.cells.size(); ++i) {
            const std::string_view text = row.cells[i].text, key = text.substr(0, text.find('/'));
            if (key == "Na" || IsTextKey(key)) continue;
            Problems::Add({std::string(row.file), row.line, row.cells[i].column},
                          fmt::format("there is no text {}", key));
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

// The row at that line of the shipped table, which begins with its header.
std::vector<Row>::iterator RowAt(Table& table, int line) {
    int at = table.headers + 1;  // where the next row begins
    return std::ranges::find_if(table.rows, [&](const Row& row) {
        at += 1 + static_cast<int>(std::ranges::count(row.text, '\n'));
        return line < at;
    });
}

// What the game's readers only log, and words that they don't know, are wrong here, too.
class LogOfReaders {
public:
    LogOfReaders(const std::string& index, const std::vector<Table*>& tables)
        : former(Log::SetSink([index, &tables](Log::Level level, std::string_view line) {
              if (level != Log::Level::Info && !AddOfRow(tables, line)) Problems::Add({index}, line);
          })) {
        OnUnknownWord = [&tables](std::string_view word, const auto& known) { AddWord(tables, word, known); };
    }
    ~LogOfReaders() {
        Log::SetSink(former);
        OnUnknownWord = nullptr;
    }

private:
    // "chests_1, line 4: no chest holds 虎"
    static bool AddOfRow(const std::vector<Table*>& tables, std::string_view text) {
        for (Table* table : tables) {
            const std::string head = table->shippedName + ", line ";
            if (!text.starts_with(head)) continue;
            int line = 0;
            const char* const end = std::from_chars(text.data() + head.size(), text.data() + text.size(), line).ptr;
            const auto row = RowAt(*table, line);
            if (row == table->rows.end()) return false;
            Problems::Add({std::string(row->file), row->line, 1}, Trim(std::string_view(end + 1, text.end())));
            return true;
        }
        return false;
    }

    // Where it stands first.
    static void AddWord(const std::vector<Table*>& tables, std::string_view word,
                        const std::vector<std::string_view>& known) {
        for (const Table* table : tables) {
            for (const Row& row : table->rows) {
                const auto cell = std::ranges::find(row.cells, word, [](const Cell& c) { return Trim(c.text); });
                if (cell == row.cells.end()) continue;
                return Problems::Add({std::string(row.file), row.line, cell->column},
                                     fmt::format("\"{}\" is none of {}", word, fmt::join(known, ", ")));
            }
        }
    }

    const Log::Sink former;
};

// What the game's reader refuses. A refused row is left out and the reader tried again, so that one run finds them all;
// but only within one table, since others may refer to that row.
void ReadAsTheGame(SheetReader& reader, std::vector<Table*> tables) {
    const Table* refused = nullptr;
    while (true) {
        std::vector<SheetTable> shipped;
        for (const Table* table : tables) shipped.push_back({table->name, table->shippedName, Shipped(*table)});
        try {
            return reader.DataProcess(shipped);
        } catch (const SheetError& error) {
            Table& table = **std::ranges::find(tables, error.file, &Table::shippedName);
            if (refused && refused != &table) return;
            refused = &table;
            const auto row = RowAt(table, error.line);
            if (row == table.rows.end()) throw Fault({table.sources.front().file}, error.reason);
            const size_t cell = std::clamp<size_t>(error.column, 1, row->cells.size()) - 1;
            const std::string column = cell < table.columns.size() ? fmt::format("{}: ", table.columns[cell].name) : "";
            Problems::Add({std::string(row->file), row->line, row->cells[cell].column}, column + error.reason);
            table.rows.erase(row);
        }
    }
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

bool IsTextKey(std::string_view key) { return !textKeys || textKeys->contains(key); }

std::map<std::string, std::string> BuildSheets(const fs::path& folder, const SheetReaders& readers) {
    const int losses = Problems::Losses();
    Files files;
    for (const SourceFile& file : FindFiles(folder, ".csv")) {
        if (!files.emplace(file.name, file.path).second)
            Problems::Add({file.path.string()}, "there are two of this table");
    }
    Tables tables;
    std::map<std::string, std::vector<Table*>> sheets;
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
                if (parts.empty() && Problems::Losses() > losses) continue;
                if (parts.empty()) throw Fault({path.string(), row.line, 1}, fmt::format("there is no {}.csv", table));
                Table& read = tables[key + '/' + table];
                sheets[key].push_back(&read);
                read.name = table;
                read.isOfTexts = key == "texts";
                read.shippedName = fmt::format("{}_{}", key, row.line - 2);
                std::from_chars(row.cells[1].text.begin(), row.cells[1].text.end(), read.headers);
                for (const auto& part : parts) {
                    Problems::Guard({part.string()}, [&] {
                        const bool wasWhole = std::exchange(read.isWhole, false);
                        Reader(read, part, key == "texts").Read();
                        read.isWhole = wasWhole;
                    });
                }
                for (const Source& source : read.sources) UseCharacters(source.text, source.file);
                list += fmt::format("\n{},{}", table, read.shippedName);
            }
            shipped[key] = list;
        });
    }
    for (const auto& [name, path] : files) {
        if (name.filename() != "index.csv") Problems::Add({path.string()}, "no index names this table");
    }
    for (const fs::path drawn : {"pictures", "pack"}) {
        for (const SourceFile& file : FindFiles(folder.parent_path() / drawn, ".svg"))
            tables[""].keys.insert(drawn / file.name);
    }
    if (Problems::Losses() > losses) return {};
    CollectTextKeys(tables);
    for (const auto& [key, ofSheet] : sheets) {
        const int mistakes = Problems::Count();
        for (const Table* table : ofSheet) {
            Check(*table, tables);
            shipped[table->shippedName] = Shipped(*table);
        }
        const auto reader = readers.find(key);
        if (reader == readers.end() || Problems::Count() > mistakes) continue;
        const std::string index = (folder / key / "index.csv").string();
        const LogOfReaders log(index, ofSheet);
        Problems::Guard({index}, [&] { ReadAsTheGame(*reader->second, ofSheet); });
    }
    return shipped;
}

/*
 * Turns a folder of CSV tables into the texts that the game loads, and reports the mistakes found
 * on the way. BuildSheets first reads the tables that the index.csv files list, then checks them
 * cell by cell, and last lets the game's own readers try the sheets in which the checks found
 * nothing. The order matters: a cell may name a row of another table, so reading ends before the
 * checks of those tables begin, and the readers come last because ReadAsTheGame erases the rows
 * they refuse. Mistakes go to Problems, and most steps run under Problems::Guard, so that one
 * failure doesn't end the others.
 */
#include "sheets.h"

#include <fmt/format.h>

#include <algorithm>
#include <charconv>
#include <optional>
#include <set>

#include "content/sheets/data_convert_base.h"
#include "content/sheets/sheet_reading.h"
#include "core/util/text.h"
#include "engine/services/local_file.h"
#include "engine/services/log.h"
#include "engine/services/utf8.h"
#include "files.h"
#include "game/characters/combat/skill_operation.h"
#include "references.h"
#include "words.h"

namespace fs = std::filesystem;

namespace {

// None while not all are known.
std::optional<TextKeys> TextKeysOf(const Tables& tables) {
    TextKeys keys;
    for (const auto& [name, table] : tables) {
        if (!name.starts_with("texts/")) continue;
        // The part that couldn't be read may hold the very key that somebody asks for, so one
        // incomplete table makes the whole set unknown.
        if (!table.isWhole) return std::nullopt;
        keys.insert(table.keys.begin(), table.keys.end());
    }
    return keys.empty() ? std::nullopt : std::optional(std::move(keys));
}

// The value of such a game parameter, which stands behind its name and its type, is an operation.
bool IsInclinationSkill(const Row& row, size_t cell) {
    return cell == 2 && row.cells[0].text.starts_with("InclinationSkill_");
}

// The game fills in "${coins}" in every language. A translation may leave it out.
std::string ComplaintOfBlanks(std::string_view text, std::string_view original) {
    // In "Get ${coins}!" the blank begins at 4 and its brace closes at 11, so 11 - 4 + 1 = 8
    // characters are taken, "${coins}". The first blank that the original lacks ends the search,
    // so a text gets one complaint at a time.
    for (size_t at = 0; (at = text.find("${", at)) != text.npos; ++at) {
        const std::string_view blank = text.substr(at, text.find('}', at) - at + 1);
        if (original.find(blank) == original.npos) return fmt::format("the first language has no blank {}", blank);
    }
    return {};
}

// Reports each mistake at its cell and goes on to the next, so one call lists what is wrong in the
// whole table. The table itself stays as it is.
void Check(const std::string& name, const Table& table, const References& references) {
    const size_t expected = table.columns.size();
    const auto fits = [&](const Row& row) {
        return row.cells.size() == expected || (table.rest && row.cells.size() > expected);
    };
    // When several rows all disagree with the header, the header is the likelier culprit: one
    // complaint at the top of the first file replaces one for each row. A single row that doesn't
    // fit is reported as a row below.
    if (table.rows.size() > 1 && std::ranges::none_of(table.rows, fits)) {
        return Problems::Add({table.sources.front().file, 1, 1},
                             fmt::format("no row has {} cells as this one", expected));
    }
    for (const Row& row : table.rows) {
        if (!fits(row)) {
            Problems::Add({std::string(row.file), row.line, 1},
                          fmt::format("{} cells in place of {}", row.cells.size(), expected));
            // The checks below index the cells by column, which a row with too few cells would not
            // survive.
            continue;
        }
        // The checks answer with an empty text when nothing is wrong, so their results can be
        // handed over as they are.
        const auto refuse = [&](size_t cell, const std::string& complaint) {
            if (!complaint.empty()) Problems::Add(row.PlaceOf(cell), complaint);
        };
        for (size_t i = 0; i < expected; ++i) {
            const std::string_view text = row.cells[i].text;
            if (table.isOfTexts && text.empty()) {
                refuse(i, fmt::format("there is no text for {}", table.columns[i].name));
            }
            // Cell 0 is the key and cell 1 the first language, so only the cells from 2 on are
            // translations to be compared with cell 1.
            if (table.isOfTexts && i > 1) refuse(i, ComplaintOfBlanks(text, row.cells[1].text));
            refuse(i, ComplaintOfLanguage(table.columns[i].name, text));
            refuse(i, IsInclinationSkill(row, i) ? SkillOperation(std::string(text)).Complaint()
                                                 : references.Complaint(table.columns[i], text));
        }
        // Cells behind the last named column all follow the one rule in table.rest. It is set
        // whenever this loop runs, because fits accepts a longer row only then.
        for (size_t i = expected; i < row.cells.size(); ++i) {
            refuse(i, references.Complaint(*table.rest, row.cells[i].text));
        }
        for (const auto& [cell, complaint] : references.ComplaintsOf(name, table, row)) refuse(cell, complaint);
    }
}

// Header lines as many as the reader skips, and no line break behind the last cell.
std::string Shipped(const Table& table) {
    // With two header lines and the columns id and name, the text becomes "id,name", "id,name" and
    // then the rows. The header is written from the column names and repeated, so line numbers
    // that a reader reports can be traced back by RowAt.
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
    // Both callbacks keep a reference to the vector of tables, which therefore must outlive this
    // object. A line of the log that fits no row is reported at the index instead.
    LogOfReaders(const std::string& index, const std::vector<Table*>& tables)
        : former(Log::SetSink([index, &tables](Log::Level level, std::string_view line) {
              if (level != Log::Level::Info && !AddOfRow(tables, line)) Problems::Add({index}, line);
          })) {
        OnUnknownWord = [&tables](std::string_view word, const auto& known) { AddWord(tables, word, known); };
    }
    // The callbacks must not stay installed, since they refer to tables of the caller. The former
    // sink comes back, so these objects may follow one another, sheet by sheet.
    ~LogOfReaders() {
        Log::SetSink(former);
        OnUnknownWord = nullptr;
    }

private:
    // "chests_1, line 4: no chest holds 虎"
    static bool AddOfRow(const std::vector<Table*>& tables, std::string_view text) {
        for (Table* table : tables) {
            // The comma belongs to what is compared, or else "chests_1" would also match a line
            // about "chests_10".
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
                return Problems::Add({std::string(row.file), cell->line, cell->column},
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
    for (std::ptrdiff_t leftOut = 0;; ++leftOut) {
        std::vector<SheetTable> shipped;
        // The texts are made anew for each try, so that the lines in the next error or log count
        // only the rows that are left.
        for (const Table* table : tables) shipped.push_back({table->name, table->shippedName, Shipped(*table)});
        try {
            return reader.DataProcess(shipped);
        } catch (const SheetError& error) {
            Table& table = **std::ranges::find(tables, error.file, &Table::shippedName);
            // A refusal in a second table may merely follow from a row left out of the first, so
            // the search ends without reporting it.
            if (refused && refused != &table) return;
            refused = &table;
            const auto row = RowAt(table, error.line);
            // Without a row there is nothing to leave out, and another try would fail in the same
            // way. The fault ends the loop and is reported by the Guard in BuildSheets.
            if (row == table.rows.end()) throw Fault({table.sources.front().file}, error.reason);
            // Columns count from 1, and the reader's may lie outside the row: in a row of three
            // cells, column 0 gives cell 0 and column 5 gives cell 2.
            const size_t cell = std::clamp<size_t>(error.column, 1, row->cells.size()) - 1;
            // Where ids are positions, all seem wrong behind a row that is left out.
            const std::string formerPosition = std::to_string(row - table.rows.begin() + leftOut);
            if (leftOut > 0 && cell == 0 && row->cells[0].text == formerPosition) return;
            const std::string column = cell < table.columns.size() ? fmt::format("{}: ", table.columns[cell].name) : "";
            Problems::Add(row->PlaceOf(cell), column + error.reason);
            // Each pass that doesn't leave the function removes one row, so the loop ends. The
            // problem must be added before this, while the row still exists.
            table.rows.erase(row);
        }
    }
}

using Files = std::map<fs::path, fs::path>;  // where each lies, by name

// NAME.csv, and then the files in the folder NAME.
std::vector<fs::path> TakeFilesOf(const fs::path& table, Files& files) {
    // What is taken leaves the map, so that BuildSheets can tell which files no index names. Only
    // files directly in the folder count, in the order of their names; for skills/enemy that is
    // skills/enemy/a.csv but not skills/enemy/old/a.csv.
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

std::map<std::string, std::string> BuildSheets(const fs::path& folder, const SheetReaders& readers,
                                               const FieldLists& lists) {
    const int losses = Problems::Losses();
    Files files;
    for (const SourceFile& file : FindFiles(folder, ".csv")) {
        if (!files.emplace(file.name, file.path).second)
            Problems::Add({file.path.string()}, "there are two of this table");
    }
    Tables tables;
    // This keeps a reference to the still empty tables and sees them as they are filled below.
    const References references(tables, folder.parent_path(), lists);
    std::map<std::string, std::vector<Table*>> sheets;
    std::map<std::string, std::string> shipped;
    for (const auto& [name, path] : files) {
        if (name.filename() != "index.csv") continue;
        const std::string key = name.parent_path().string();
        // A fault in one index ends only the work on that index, whose list then isn't shipped.
        Problems::Guard({path.string()}, [&] {
            Table index;
            index.Read(path);
            Check("", index, references);
            std::string list = "name,file";
            for (const Row& row : index.rows) {
                const std::string table(row.cells[0].text);
                const auto parts = TakeFilesOf(name.parent_path() / table, files);
                // A script that failed may have been the one to write this table, so its absence
                // is no mistake of the index.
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
                        // A Read that throws skips the line that restores the flag, so the table
                        // stays incomplete. A later part that succeeds restores only the false it
                        // found.
                        const bool wasWhole = std::exchange(read.isWhole, false);
                        read.Read(part);
                        read.isWhole = wasWhole;
                    });
                }
                for (const Table::Source& source : read.sources) UseCharacters(source.text, source.file);
                list += fmt::format("\n{},{}", table, read.shippedName);
            }
            shipped[key] = list;
        });
    }
    for (const auto& [name, path] : files) {
        if (name.filename() != "index.csv") Problems::Add({path.string()}, "no index names this table");
    }
    // With something lost, names would seem to be missing that merely weren't read, so the checks
    // are skipped and nothing is shipped. The text keys are then set to none rather than to a part
    // of them.
    const bool isWhole = Problems::Losses() == losses;
    SetTextKeys(isWhole ? TextKeysOf(tables) : std::nullopt);
    if (!isWhole) return {};
    std::set<std::string> unsound;
    for (const auto& [key, ofSheet] : sheets) {
        const int mistakes = Problems::Count();
        for (const Table* table : ofSheet) {
            const Place place{table->sources.front().file};
            Problems::Guard(place, [&] { Check(key + '/' + table->name, *table, references); });
            // The text is taken before the readers run, since ReadAsTheGame erases rows from these
            // same tables.
            shipped[table->shippedName] = Shipped(*table);
        }
        if (Problems::Count() > mistakes) unsound.insert(key);
    }
    for (const auto& [key, ofSheet] : sheets) {  // afterwards, since what they refuse is left out
        const auto reader = readers.find(key);
        // A sheet with mistakes would make its reader stumble over what was just reported. One
        // without a reader has only the checks above.
        if (reader == readers.end() || unsound.contains(key)) continue;
        const std::string index = (folder / key / "index.csv").string();
        const LogOfReaders log(index, ofSheet);
        Problems::Guard({index}, [&] { ReadAsTheGame(*reader->second, ofSheet); });
    }
    return shipped;
}

/*
 * Turns the first table of the sheet into a list of shared records and carries the player's
 * progress between MirelManager and lines of enciphered text. Reading passes through Read, and
 * lines that don't parse are dropped; writing gathers the manager's state, joins it into lines and
 * hands it to Write. An update replaces its entry as a whole, and it takes the state from the
 * manager's instance, which therefore has to exist by then.
 */
#include "game/training/achievements/qav_mirel_data_manager.h"

#include <fmt/ranges.h>

#include "core/util/qav_encoder.h"
#include "core/util/text.h"
#include "save/read_entry.h"
#include "save/simple_save_text_file.h"

DESCRIBE(QavMirelDataManager) { QavMirelDataManager::DescribeBase(c); }

namespace {

constexpr auto takenEntry = "MirelFile/MirelRecordFile.uf";
constexpr auto progressEntry = "MirelFile/MirelProgress.uf";
constexpr auto grivvelEntry = "MirelFile/Grivvel.uf";

// The text stays empty unless ReadEntry hands something to the lambda. Deciphering happens inside
// the lambda, so an exception from it passes through ReadEntry before it can reach the caller.
std::string Read(const std::string& entry) {
    std::string text;
    ReadEntry(entry, [&](const std::string& stored) { text = QavEncoder::Decrypt(stored); });
    return text;
}

void Write(const std::string& entry, const std::string& text) {
    SimpleSaveTextFile::StockTextInMemory(entry, QavEncoder::Encrypt(text));
}

std::vector<int> ReadNumbers(const std::string& entry) {
    std::vector<int> numbers;
    const std::string text = Read(entry);
    for (const std::string_view line : Split(text, "\n")) {
        if (const auto number = ParseNumber<int>(line)) numbers.push_back(*number);
    }
    return numbers;
}

// The sheet counts trophies and coins from 1 to 4.
template <class Kind>
Kind ReadKind(const SheetRow& row, size_t cell, const std::string& complaint) {
    const int number = row.Int(cell);
    // The sheet's 1 becomes the enumerator with value 0, and its 4 the one with value 3. Cells
    // count from 0 but the error names them from 1, so a bad trophy in cell 4 is reported as
    // column 5.
    if (number >= 1 && number <= 4) return static_cast<Kind>(number - 1);
    throw SheetError(row.file, row.line, static_cast<int>(cell) + 1, complaint + std::to_string(number));
}

TrophyType ChangeToTrophyType(const SheetRow& row) {
    return ReadKind<TrophyType>(row, 4, "Invald Trophy Type in csv : ");
}
CoinType ChangeToCoinType(const SheetRow& row) { return ReadKind<CoinType>(row, 5, "Invald Trophy coin in csv : "); }

}  // namespace

void QavMirelDataManager::DataProcess(const std::vector<SheetTable>& tables) {
    SetUpMirelDataDictionary(tables.at(0));
    for (size_t index = 1; index < tables.size(); ++index) Log::Warning("Skill Data Index was Out of range {}", index);
    if (MirelManager::HasInstance()) MirelManager::Instance().InitMirelData();
}

void QavMirelDataManager::SetUpMirelDataDictionary(const SheetTable& table) {
    // Emptied first, since the check for double ids below searches this same list: a second load
    // would otherwise collide with the first.
    MirelDataDictionary.clear();
    for (const SheetRow& row : table.Rows(1)) {
        if (Find(row.Int(0))) row.Fail(0, "each id once");
        MirelDataDictionary.push_back(std::make_shared<MirelData>(MirelData{
            .ID = row.Int(0),
            .MirelText = row.Text(2),
            .TrophyType = ChangeToTrophyType(row),
            .CoinType = ChangeToCoinType(row),
            .CoinCount = row.Int(6),
            .GoalProgress = row.Int(3, 1),
            .NameKey = row.Text(7),
        }));
    }
}

// The pointer is borrowed from the list. Once the sheet is set up again, it holds only if someone
// else shares the record.
const MirelData* QavMirelDataManager::Find(int id) const {
    for (const auto& entry : MirelDataDictionary) {
        if (entry->ID == id) return entry.get();
    }
    return nullptr;
}

std::vector<int> QavMirelDataManager::GetGottedIDList() { return ReadNumbers(takenEntry); }
std::vector<int> QavMirelDataManager::GetGrivvelRecord() { return ReadNumbers(grivvelEntry); }

ByMirelType<int> QavMirelDataManager::GetMirelProgressRecord() {
    ByMirelType<int> counters;
    const std::string text = Read(progressEntry);
    for (const std::string_view line : Split(text, "\n")) {
        const auto cells = Split(line, ",");
        const auto type = ParseNumber<int>(cells.front()), value = ParseNumber<int>(cells.back());
        // "3,12" sets the counter of type 3 to 12. A line of one cell or of three could still give
        // a front and a back that parse, so the size is checked as well. The first line of a type
        // wins.
        if (cells.size() == 2 && type && value && !counters.Find(*type)) counters[*type] = *value;
    }
    return counters;
}

void QavMirelDataManager::UpdateMirelFile() {
    std::vector<int> taken;
    for (const auto& entry : MirelManager::Instance().MirelList) {
        if (entry->RewardBeenGetted) taken.push_back(entry->ID);
    }
    // With no reward taken, an empty text is stored; the entry isn't deleted.
    Write(takenEntry, fmt::format("{}", fmt::join(taken, "\n")));
}

void QavMirelDataManager::UpdateMirelProgressFile() {
    const MirelManager& manager = MirelManager::Instance();
    std::vector<std::string> counters;
    for (const auto& [type, value] : manager.MirelProgressDictionary) {
        // A counter at zero is left out, so reading the entry back yields no counter for that
        // type.
        if (value != 0) counters.push_back(fmt::format("{0},{1}", type, value));
    }
    Write(progressEntry, fmt::format("{}", fmt::join(counters, "\n")));

    std::string grivvels;
    for (const int role : manager.KilledGrivvel) grivvels += fmt::format("{}\n", role);
    Write(grivvelEntry, grivvels);
}

// The enumerator's name is part of the entry's name, so renaming a role loses sight of marks
// already stored.
std::string QavMirelDataManager::UnlockMarkEntry(QavIkuseiEnums::EnemyRole grivvel) {
    return fmt::format("MirelFile/{}.dat", EnumName(grivvel));
}

void QavMirelDataManager::ClearAllData() {
    for (const char* entry : {takenEntry, progressEntry, grivvelEntry}) SimpleSaveTextFile::DeleteStockText(entry);
    for (const auto role : GrivvelRoles) SimpleSaveTextFile::DeleteStockText(UnlockMarkEntry(role));
    // Comes after the deletions, so that the manager can't take up the old entries again.
    MirelManager::Instance().InitMirelData();
}

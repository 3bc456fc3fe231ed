/*
 * Reads ready-made party members from two tables. The first is a dictionary that turns words into
 * numbers, split into rarities, characters and skills; the second holds the members, whose cells
 * are looked up in it. The dictionary must be read first, since ReadMember depends on it.
 */
#include "game/battle/tables/battle_character_data_manager.h"

#include <map>

#include "content/sheets/sheet_reading.h"
#include "engine/services/log.h"
#include "game/characters/stats/character_list.h"

DESCRIBE(BattleCharacterDataManager) {
    BattleCharacterDataManager::DescribeBase(c);
    c.Field("useLog", &BattleCharacterDataManager::useLog);
}

namespace {

using Dictionary = std::map<std::string, int>;

// What the words of the members' table stand for.
struct Words {
    Dictionary rarities, characters, skills;
};

Words ReadWords(const SheetTable& table) {
    Words words;
    // These words are headings within the table. Each one directs the rows below it into its own
    // dictionary.
    const std::map<std::string, Dictionary*> sections{
        {"レーア", &words.rarities}, {"キャラ", &words.characters}, {"スキル", &words.skills}};
    Dictionary* current = &words.rarities;
    // After the row "キャラ", words go to characters until another heading comes. Rows above the
    // first heading count as rarities. A word without a number is skipped, and a word may recur in
    // another section but not in its own.
    for (const SheetRow& row : FilledRows(table, 1)) {
        const std::string word = row.Text(0);
        if (sections.contains(word)) {
            current = sections.at(word);
        } else if (row.Has(1) && !current->emplace(word, row.Int(1)).second) {
            row.Fail(0, "a new word");
        }
    }
    return words;
}

// For cells that must be known: an unknown word is reported with its cell. Skills don't pass
// through here.
int NumberOf(const Dictionary& dictionary, const SheetRow& row, size_t cell) {
    if (!dictionary.contains(row.Text(cell))) row.Fail(cell, "a word of the dictionary");
    return dictionary.at(row.Text(cell));
}

DebugPartyMemberData ReadMember(const SheetRow& row, const Words& words) {
    // Cell 1 serves twice, as the member's name and as the word that finds the character's number.
    // Cell 5 is not read.
    DebugPartyMemberData member{
        .DataID = row.Int(0),
        .Name = row.Text(1),
        .Rare = static_cast<QavIkuseiEnums::CardRarity>(NumberOf(words.rarities, row, 2)),
        .CharacterID = NumberOf(words.characters, row, 1),
        .Lv = row.Int(3),
        .BonusHp = row.Int(4),
        .BonusStr = row.Int(6),
        .BonusVit = row.Int(7),
        .BonusInt = row.Int(8),
        .BonusEnd = row.Int(9),
        .BonusAgi = row.Int(10),
        .BonusLck = row.Int(11),
    };
    // Five cells for skills. An unknown word is passed over without an error, so the list may be
    // shorter than five and its positions don't match the cells.
    for (size_t cell = 12; cell <= 16; ++cell) {
        if (words.skills.contains(row.Text(cell))) member.Skills.push_back(words.skills.at(row.Text(cell)));
    }
    // Unlike the skills, these are taken as they stand, one entry for each of the five cells.
    for (size_t cell = 17; cell <= 21; ++cell) member.Equipments.push_back(row.Text(cell));
    return member;
}

}  // namespace

std::string DebugPartyMemberData::DebugPanelText() const {
    return fmt::format("ID{0} {1}{2} Lv{3}", DataID, Name, RarityLetter(Rare), Lv);
}

// A wrong dictionary ends the reading; a wrong member costs only its line.
void BattleCharacterDataManager::DataProcess(const std::vector<SheetTable>& tables) {
    members.clear();
    // The old members are gone by now, so too few tables leave the list empty.
    if (tables.size() < 2) return;
    const Words words = ReadWords(tables[0]);
    for (const SheetRow& row : FilledRows(tables[1], 1)) {
        try {
            DebugPartyMemberData member = ReadMember(row, words);
            // Only members already accepted are compared. The first row with an id keeps it and a
            // later one is dropped, while a row that failed doesn't reserve its id.
            if (std::ranges::count(members, member.DataID, &DebugPartyMemberData::DataID) > 0) row.Fail(0, "a new id");
            if (useLog) Log::Info(member.DebugPanelText());
            members.push_back(std::move(member));
        } catch (const SheetError&) {
            Log::Info("error battle debug data : {}", row.Text(0));
        }
    }
}

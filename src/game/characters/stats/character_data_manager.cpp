/*
 * Reads the sheets about characters, growth, NPCs, frame effects and tutorial parties into keyed
 * tables, and answers lookups in them. `DataProcess` gives each sheet a reader, which starts its
 * table afresh; only the portrait readers add to rows that exist, so the characters must be read
 * before them. Most lookups hand out references or pointers into these tables, which a new reading
 * makes invalid. What a failed lookup does depends on the table: a fallback row, an exception,
 * null or an empty text.
 */
#include "game/characters/stats/character_data_manager.h"

#include <algorithm>

#include "content/sheets/sheet_reading.h"
#include "engine/services/log.h"
#include "game/characters/stats/character_bonuses.h"

using namespace QavIkuseiEnums;

DESCRIBE(CharacterDataManager) {
    CharacterDataManager::DescribeBase(c);
    c.Field("useLog", &CharacterDataManager::useLog);
}

namespace {

constexpr std::string_view UnknownCharacter = "Debug　キャラ存在していないから、データ中に一番目のキャラを返す";

constexpr Keyword<InclinationType> Inclinations[] = {
    {"スポーツ", InclinationType::Sports},
    {"インテリ", InclinationType::Intelligence},
    {"バラエティ", InclinationType::Variety},
};

constexpr Keyword<GrowType> GrowTypes[] = {
    {"腕力", GrowType::GROW_TYPE_STRENGTH},    {"体力", GrowType::GROW_TYPE_VITALITY},
    {"素早さ", GrowType::GROW_TYPE_AGILITY},   {"知力", GrowType::GROW_TYPE_INTELLIGENCE},
    {"知力腕力", GrowType::GROW_TYPE_INT_STR}, {"知力素早さ", GrowType::GROW_TYPE_INT_AGL},
    {"忍耐", GrowType::GROW_TYPE_ENDURANCE},   {"バランス", GrowType::GROW_TYPE_BALANCE},
    {"幸運", GrowType::GROW_TYPE_LUCK},
};

// "x/y" or "x/y/z". One number alone stands for all; a part that is no number is 0.
template <class Vector>
Vector PortraitPlace(std::string_view cell) {
    const auto parts = Split(cell, "/");
    // "5" gives 5 on every axis. A single part that is no number becomes 0 without the error that
    // is logged below.
    if (parts.size() == 1) return Vector(ParseNumber<float>(cell).value_or(0));
    Vector place(0);
    // Stops at the shorter of the two: "1/2" read as a Vector3 leaves the last axis at 0, and
    // "1/2/3" read as a Vector2 drops the 3.
    for (int axis = 0; axis < Vector::length() && axis < std::ssize(parts); ++axis) {
        const auto number = ParseNumber<float>(parts[axis]);
        if (!number) Log::Error("Guide Vecter2 Convert Error 0:{}", cell);
        place[axis] = number.value_or(0);
    }
    return place;
}

// Builds the row without its two battle portrait arrays, which keep their defaults until
// `ReadPortraitPlaces` fills them from sheets of their own.
CharacterList CharacterOf(const SheetRow& row) {
    CharacterList character;
    character.m_ID = row.Int(0);
    character.Name = row.Text(1);
    character.NameShort = row.Text(2);
    character.InclinationType = CharacterDataManager::GetInclinationTypeByString(row.At(3));
    character.growType = CharacterDataManager::GetGrowTypeByString(row.At(4));
    character.GiveCard = row.Text(5);
    character.Tag = static_cast<ProductTag>(row.Int(6));
    character.SpriteId = row.Text(7);
    // Replaces the three default faces, so the cell alone decides how many there are.
    const auto faces = Split(row.At(8), "/");
    character.BustupFaceIds.assign(faces.begin(), faces.end());
    for (size_t rarity = 0; rarity < AllRarities.size(); ++rarity) {
        const std::string_view cell = row.At(9 + rarity);
        // An empty cell means the default place (0, -100), while a cell with "0" really means (0,
        // 0). The check therefore has to come before `PortraitPlace`.
        character.BustupFacePositions[rarity] = cell.empty() ? Vector2(0, -100) : PortraitPlace<Vector2>(cell);
    }
    return character;
}

// The block of ten cells that begins at `first`. CP and its recovery may be left as they were a level before.
GrothTable GrowthOf(const SheetRow& row, size_t first, GrowType type,
                    const CharacterDataManager::GrowthByLevel& earlier) {
    // Offsets count from the start of the block: in the block that begins at cell 10, offset 4 is
    // cell 14. Offset 0 is not read as a gain; the level comes from cell 0 of the line for every
    // block.
    const auto number = [&](size_t offset) { return row.Int(first + offset); };
    GrothTable gains(type, number(1), number(4), number(5), number(6), number(7), number(8), number(9));
    gains.eLv = row.Int(0);
    // A value of -1 counts as left out and is replaced by that of the level before. As the filled
    // value is what gets stored, it carries on: with CP given at level 3 only, level 4 copies it
    // from 3 and level 5 from 4. This needs the lines in rising order of levels.
    const auto numberOrAsBefore = [&](size_t offset, int GrothTable::*field) {
        if (const int value = row.Int(first + offset, -1); value != -1) return value;
        const auto before = earlier.find(gains.eLv - 1);
        // The next line uses `before`, so it relies on `Fail` not returning.
        if (before == earlier.end()) row.Fail(first + offset, "a number, since the level before is unknown");
        return before->second.*field;
    };
    gains.eCp = numberOrAsBefore(2, &GrothTable::eCp);
    gains.eCpRecover = numberOrAsBefore(3, &GrothTable::eCpRecover);
    return gains;
}

}  // namespace

const CharacterList& CharacterDataManager::GetCharacterById(int id) const { return OrFirst(characters.Find(id)); }

const CharacterList& CharacterDataManager::GetCharacterByName(const std::string& name) const {
    return OrFirst(characters.First([&](const CharacterList& row) { return row.Name == name; }));
}

const CharacterList& CharacterDataManager::GetCharacterBySpriteId(const std::string& spriteId) const {
    return OrFirst(characters.First([&](const CharacterList& row) { return row.SpriteId == spriteId; }));
}

// Ends the three character searches: a found row passes through, and null becomes the first
// character. Only an empty table throws, as there is no row to fall back on.
const CharacterList& CharacterDataManager::OrFirst(const CharacterList* found) const {
    if (found) return *found;
    Log::Warning(UnknownCharacter);
    if (characters.empty()) throw std::out_of_range("the character table is empty");
    return characters.at(0);
}

int CharacterDataManager::GetCharacterInFromDictionary(const CharacterList& row) const {
    // Compares addresses, not contents. A character filled by `CharacterList::Set` has the id of a
    // table row but is another object, so it gets 0.
    if (characters.Find(row.m_ID) == &row) return row.m_ID;
    Log::Warning(UnknownCharacter);
    return 0;
}

std::vector<const CharacterList*> CharacterDataManager::GetCharacterListByTitle(int tag) const {
    // Compares as integers, so `tag` need not be a declared value of the enum.
    return characters.Where([tag](const CharacterList& row) { return static_cast<int>(row.Tag) == tag; });
}

const CharacterDataManager::GrowthByLevel& CharacterDataManager::GetGrowthTableByGrowType(GrowType type) const {
    const auto found = growth.find(type);
    // `ReadGrowth` makes an entry for each block it meets, so a type is missing when the sheet has
    // no block for it.
    if (found == growth.end()) throw std::out_of_range(fmt::format("no growth type {}", static_cast<int>(type)));
    return found->second;
}

const std::vector<IkuseiNPCList::NPCList>& CharacterDataManager::GetNPCListByCardRarity(CardRarity rarity) const {
    const auto found = npcs.find(rarity);
    if (found == npcs.end()) throw std::out_of_range(fmt::format("no NPC of rarity {}", static_cast<int>(rarity)));
    return found->second;
}

const IkuseiNPCList::NPCList& CharacterDataManager::GetNPCList(int id, CardRarity rarity) const {
    // Turns the null of `FindNPC` into an exception. Ids that may no longer exist belong in
    // `FindNPC` itself.
    const NPCList* npc = FindNPC(id, rarity);
    if (!npc) throw std::out_of_range(fmt::format("no NPC {} of rarity {}", id, static_cast<int>(rarity)));
    return *npc;
}

// Gives null both for a rarity without a list and for an id missing from its list. The pointer
// goes into a vector, so it holds only until that list grows or is cleared.
const IkuseiNPCList::NPCList* CharacterDataManager::FindNPC(int id, CardRarity rarity) const {
    const auto ofRarity = npcs.find(rarity);
    if (ofRarity == npcs.end()) return nullptr;
    const auto found = std::ranges::find(ofRarity->second, id, &NPCList::m_Id);
    return found == ofRarity->second.end() ? nullptr : &*found;
}

std::vector<std::string> CharacterDataManager::GetAllWakuWakuEffect() const {
    // The warning changes nothing in the result: the caller gets an empty list.
    if (frameEffects.empty()) Log::Warning("try to get empty Dictionary thay called 【WakuwakuDataDictionary】");
    return {frameEffects.begin(), frameEffects.end()};
}

std::string CharacterDataManager::GetWakuWakuEffect(const std::string& key) const {
    if (const std::string* effect = frameEffects.Find(key)) return *effect;
    Log::Warning("Not Found Key={} Return\"\"", key);
    return "";
}

std::vector<const TutorialMemberList::TutorialCharacter*> CharacterDataManager::GetTutorialMemberListById(
    const std::vector<int>& ids) const {
    std::vector<const TutorialCharacter*> members;
    for (const int id : ids) {
        // Members keep the order of `ids`, and an id given twice appears twice. Unknown ids leave
        // no gap, so positions in the result may differ from those in `ids`.
        if (const TutorialCharacter* member = tutorialMembers.Find(id)) members.push_back(member);
    }
    return members;
}

const TutorialMemberList::TutorialCharacterPartySet* CharacterDataManager::GetTutorialCharacterPartySetByEventName(
    const std::string& eventNo) const {
    return partySets.First([&](const TutorialCharacterPartySet& set) { return set.eventId == eventNo; });
}

InclinationType CharacterDataManager::GetInclinationTypeByString(std::string_view word) {
    return ValueOfKeyword(Inclinations, word);
}

GrowType CharacterDataManager::GetGrowTypeByString(std::string_view word) { return ValueOfKeyword(GrowTypes, word); }

void CharacterDataManager::DataProcess(const std::vector<SheetTable>& tables) {
    using Table = const SheetTable&;
    // The two portrait sheets share one reader and differ only in the array they fill. They stand
    // after the character sheet because their reader looks the characters up.
    ReadTables(tables,
               {[this](Table table) { ReadCharacters(table); }, [this](Table table) { ReadGrowth(table); },
                [this](Table table) { ReadNpcs(table); }, [this](Table table) { ReadFrameEffects(table); },
                [this](Table table) { ReadTutorialMembers(table); }, [this](Table table) { ReadPartySets(table); },
                [this](Table table) { ReadPortraitPlaces(table, &CharacterList::BattleMemberSelectFacePositions); },
                [this](Table table) { ReadPortraitPlaces(table, &CharacterList::BattleModeFacePositions); }});
}

void CharacterDataManager::ReadCharacters(const SheetTable& table) {
    // This also drops the battle portrait places, so after the characters are read again, both
    // portrait sheets must be read again too.
    characters = {};
    for (const SheetRow& row : FilledRows(table, 1)) {
        const CharacterList character = CharacterOf(row);
        characters.Add(character.m_ID, character, row);
        if (useLog) character.ShowData();
    }
}

// A line is one level, with a block of ten cells for each growth type.
void CharacterDataManager::ReadGrowth(const SheetTable& table) {
    constexpr size_t BlockSize = 10;
    growth.clear();
    for (const SheetRow& row : FilledRows(table, 3)) {
        for (size_t first = 0; first < row.cells.size(); first += BlockSize) {
            // The block's position decides the type: cell 0 begins type 1, cell 10 type 2. The
            // values of `GrowType` must therefore follow the order of the blocks in the sheet.
            const auto type = static_cast<GrowType>(first / BlockSize + 1);
            // `growth[type]` creates an empty map at the first line, so that line finds no level
            // before it and must give its own CP and recovery.
            const GrothTable gains = GrowthOf(row, first, type, growth[type]);
            // `emplace` keeps the existing entry when the level is already there, which is how a
            // repeated level is noticed.
            if (!growth[type].emplace(gains.eLv, gains).second) row.Fail(0, "a level that no line above has");
            if (useLog) gains.ShowData();
        }
    }
}

// After id and name come nine groups with a cell for each rarity.
void CharacterDataManager::ReadNpcs(const SheetTable& table) {
    npcs.clear();
    for (const SheetRow& row : FilledRows(table, 1)) {
        for (const CardRarity rarity : AllRarities) {
            // For a rarity of value 1, group 2 is in cell 2 + 4 * 2 + 1 = 11. This needs the four
            // rarities to have the values 0 to 3.
            const auto group = [&](size_t index) { return row.Int(2 + 4 * index + static_cast<size_t>(rarity)); };
            NPCList npc{row.Int(0), TrimmedCell(row, 1), group(0), {}};
            npc.GrowProperty.SetNpcGrow(group(1), group(2), group(3), group(4), group(5), group(6), group(7), group(8));
            // One line puts the same id into all four lists, so the id must be unique within a
            // rarity, not over all of them.
            if (FindNPC(npc.m_Id, rarity)) row.Fail(0, "an id that no line above has");
            npcs[rarity].push_back(std::move(npc));
        }
    }
}

void CharacterDataManager::ReadFrameEffects(const SheetTable& table) {
    frameEffects = {};
    for (const SheetRow& row : FilledRows(table, 1)) {
        const std::string key = TrimmedCell(row, 0), effect = TrimmedCell(row, 1);
        // Only a warning: the effect is stored below all the same and lookups return it.
        if (!WakuwakuEffect::Knows(effect)) {
            Log::Warning("{}, line {}: frame cards have no effect {}", row.file, row.line, effect);
        }
        // A repeated key is logged and reading goes on, whereas a repeated id in `ReadNpcs` fails
        // the row.
        if (!frameEffects.TryAdd(key, effect)) {
            Log::Error("Same Key at WakuWaku Data =>{}Row:{}", key, row.line - 1);
        }
    }
}

// Here and in the party sets, ids are positions.
void CharacterDataManager::ReadTutorialMembers(const SheetTable& table) {
    tutorialMembers = {};
    for (const SheetRow& row : FilledRows(table, 1)) {
        TutorialCharacter member;
        member.m_Id = row.line - 2;
        member.engName = TrimmedCell(row, 1);
        member.CardRarity = NumberedCell<CardRarity>(row, 2);
        member.Level = row.Int(3);
        // Cells that are empty, 0 or negative are skipped, so `Skills` has no gaps: with only
        // cells 4 and 8 filled, the second skill is at index 1.
        for (const size_t cell : {4, 6, 8, 10}) {
            const int skill = NumberInCell(row, cell).value_or(0);
            if (skill > 0) member.Skills.push_back(static_cast<SkillId>(skill));
        }
        member.weaponKey = row.Text(13);
        member.armKey = row.Text(14);
        tutorialMembers.Add(member.m_Id, member, row);
    }
}

void CharacterDataManager::ReadPartySets(const SheetTable& table) {
    partySets = {};
    for (const SheetRow& row : FilledRows(table, 1)) {
        TutorialCharacterPartySet set;
        set.m_Id = row.line - 2;
        for (const size_t cell : {1, 2, 3, 4}) {
            const int member = NumberInCell(row, cell).value_or(-1);
            if (member >= 0) set.partyMemberMid.push_back(member);
        }
        set.eventId = row.Text(5);
        set.battleId = NumbersInCell(row, 6);
        set.battleMode = row.Int(7);
        set.battleBackgroundFilePath = TrimmedCell(row, 8);
        partySets.Add(set.m_Id, set, row);
    }
}

void CharacterDataManager::ReadPortraitPlaces(const SheetTable& table, PlacesField places) {
    for (const SheetRow& row : FilledRows(table, 1)) {
        // The row is changed in place inside `characters`, so the characters have to be there
        // already. An id without a character fails the row.
        CharacterList* character = characters.Find(row.Int(0));
        if (!character) row.Fail(0, "the id of a character");
        for (size_t rarity = 0; rarity < AllRarities.size(); ++rarity) {
            (character->*places)[rarity] = PortraitPlace<Vector3>(row.At(4 + rarity));
        }
    }
}

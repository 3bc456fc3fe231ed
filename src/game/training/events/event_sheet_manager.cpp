/*
 * Turns the parsed tables of one sheet into the registry's events and growth figures. DataProcess
 * checks the number of tables, empties the registry, hands each table to the reader for its layout
 * and calls the registry's Initialize last, when the rest is filled. The event readers share
 * EventRows, which drops the notes, while growth and ranks go into maps that refuse a second row
 * for the same key. The growth of friend events stays in the manager, where GetFriendPropertyData
 * looks it up.
 */
#include "game/training/events/event_sheet_manager.h"

#include "content/sheets/sheet_reading.h"
#include "core/util/text.h"
#include "game/training/events/event_manager.h"
#include "game/training/events/event_thumbnail.h"

DESCRIBE(EventSheetManager) { EventSheetManager::DescribeBase(c); }

namespace {

using GrowType = QavIkuseiEnums::GrowType;

// The values index the vector that DataProcess gets, so an entry has to stand at the position of
// its table. TableCount comes last and is thereby the number of tables needed.
enum Table {  // in the sheet's order
    Individuals,
    Stories,
    Friends,
    GetTogethers,
    Srs,
    Urs,
    Seasons,
    Happenings,
    Tutorials,
    Thumbnails,
    FriendGrowth,
    SrGrowth,
    UrGrowth,
    HappeningRanks,
    TableCount
};

// The name cell does not hold for every table: in that of the individual events, cell 2 is the
// type.
constexpr size_t idCell = 1, nameCell = 2;

// A row without a label or without an id is a note of the authors.
std::vector<SheetRow> EventRows(const SheetTable& table) {
    std::vector<SheetRow> rows = table.Rows(1);
    std::erase_if(rows, [](const SheetRow& row) { return !row.Has(0) || !row.Has(idCell); });
    return rows;
}

// A cell that the row lacks and a text that does not parse both give 0, so optional figures can be
// left out.
template <class Number>
Number NumberOrZero(const SheetRow& row, size_t cell) {
    return row.Has(cell) ? ParseNumber<Number>(row.At(cell)).value_or(0) : 0;
}

// The cell holds the rank without its prefix: "A" is looked up as "RankA". Any other text gives
// None, which ReadRanks passes over and which the random draw of happenings does not pick.
HappenEvent::Ranks RankOf(const SheetRow& row, size_t cell) {
    return EnumValue<HappenEvent::Ranks>("Rank" + row.Text(cell)).value_or(HappenEvent::Ranks::None);
}

// HP and the six stats, one after the other.
GrothTable ReadGrowth(const SheetRow& row, size_t first, GrowType type) {
    const auto at = [&](size_t offset) { return row.Int(first + offset); };
    return {type, at(0), at(1), at(2), at(3), at(4), at(5), at(6)};
}

void ReadIndividuals(const SheetTable& table, EventTable<IndividualEvent>& events) {
    using Results = IndividualEvent::Results;
    for (const SheetRow& row : EventRows(table)) {
        events.Add({row.Text(idCell), NumberedCell<IndividualEvent::Types>(row, 2), NumberedCell<Results>(row, 3),
                    NumberedCell<Results>(row, 4)});
    }
}

template <class Kind>
void ReadTitled(const SheetTable& table, EventTable<Kind>& events) {
    for (const SheetRow& row : EventRows(table)) events.Add(Kind(row.Text(idCell)));
}

// Runs for the friends and again for the get-togethers, both into FriendEvents, so an id has to be
// unique across the two tables.
void ReadFriends(const SheetTable& table, EventManager& registry) {
    for (const SheetRow& row : EventRows(table)) {
        const auto names = Split(Trim(row.At(3)), "|");
        const FriendEvent event(row.Text(idCell), row.Text(nameCell), {names.begin(), names.end()});
        // Add comes first, so that a row with a repeated id cannot overwrite the growth stored for
        // the event that already holds that id.
        if (!registry.FriendEvents.Add(event) || !event.IsGeneral()) continue;
        const auto at = [&](size_t cell) { return NumberOrZero<int>(row, cell); };
        // The 0 stands in the place of HP: these rows give the six stats alone, in cells 9 to 14.
        registry.GeneralFriendProperties[event.Id].Property = {
            GrowType::GROW_TYPE_NONE, 0, at(9), at(10), at(11), at(12), at(13), at(14)};
    }
}

template <class Kind>
void ReadPersonal(const SheetTable& table, EventTable<Kind>& events) {
    for (const SheetRow& row : EventRows(table)) {
        const Kind event(row.Text(idCell), row.Text(nameCell));
        // The character comes from the id and not from a cell of its own, so an id that names
        // nobody is refused.
        if (event.MainCharacterId.empty()) row.Fail(idCell, "an id that names its character, like srr_007");
        events.Add(event);
    }
}

void ReadSeasons(const SheetTable& table, EventTable<SeasonEvent>& events) {
    using Fragment = SeasonEvent::Fragment;
    for (const SheetRow& row : EventRows(table)) {
        const std::string id = row.Text(idCell);
        // The fourth character is the season: "sea2_007" gives 2. The length is tested first
        // because substr throws when it starts beyond the end of a shorter id.
        const auto season = id.size() > 3 ? ParseNumber<int>(id.substr(3, 1)) : std::nullopt;
        if (!season) row.Fail(idCell, "an id that names its season, like sea2_007");
        events.Add({id, static_cast<SeasonEvent::SubKinds>(*season), row.Text(nameCell), NumberedCell<Fragment>(row, 3),
                    NumberedCell<Fragment>(row, 4), NumberedCell<Fragment>(row, 5)});
    }
}

void ReadHappenings(const SheetTable& table, EventTable<HappenEvent>& events) {
    for (const SheetRow& row : EventRows(table)) events.Add({row.Text(idCell), RankOf(row, 3)});
}

// The type is in cell 2 and the growth in cells 3 to 9; the fragments stay 0. The rows are not
// filtered as those of the event tables are.
std::map<GrowType, EventPropertyData> ReadGrowthByType(const SheetTable& table) {
    std::map<GrowType, EventPropertyData> growth;
    for (const SheetRow& row : table.Rows(1)) {
        const auto type = NumberedCell<GrowType>(row, 2);
        if (!growth.emplace(type, EventPropertyData{ReadGrowth(row, 3, type)}).second) row.Fail(2, "each type once");
    }
    return growth;
}

std::map<HappenEvent::Ranks, HappenProperty> ReadRanks(const SheetTable& table) {
    std::map<HappenEvent::Ranks, HappenProperty> ranks;
    for (const SheetRow& row : table.Rows(1)) {
        const HappenProperty property{RankOf(row, 0), NumberOrZero<float>(row, 1), NumberOrZero<float>(row, 2),
                                      NumberOrZero<int>(row, 3)};
        // A row whose first cell names no rank, such as a note, is no error.
        if (property.Rank == HappenEvent::Ranks::None) continue;
        if (!ranks.emplace(property.Rank, property).second) row.Fail(0, "each rank once");
    }
    // Rows without a rank were skipped and repeated ones refused, so a count of four means that no
    // rank is missing. ResetHappenProbability relies on this, as it reads the properties with
    // at().
    if (ranks.size() != 4) throw SheetError(table.file, 1, 1, "the ranks A, B, C and Easter each need a row");
    return ranks;
}

}  // namespace

void EventSheetManager::DataProcess(const std::vector<SheetTable>& tables) {
    // Tested before anything is cleared, so a sheet with too few tables leaves the registry as it
    // was. Further tables at the end are ignored.
    if (tables.size() < TableCount) {
        throw std::runtime_error(
            fmt::format("the sheet {} has {} tables in place of {}", DataLink, tables.size(), int{TableCount}));
    }
    EventManager& registry = *EventManager::Instance;
    // Add keeps the first event with an id, so events left over from an earlier load would block
    // the new rows.
    registry.ClearTables();
    ReadIndividuals(tables[Individuals], registry.IndividualEvents);
    ReadTitled(tables[Stories], registry.StoryEvents);
    ReadFriends(tables[Friends], registry);
    ReadFriends(tables[GetTogethers], registry);
    ReadPersonal(tables[Srs], registry.SrEvents);
    ReadPersonal(tables[Urs], registry.UrEvents);
    ReadSeasons(tables[Seasons], registry.SeasonEvents);
    ReadHappenings(tables[Happenings], registry.HappenEvents);
    ReadTitled(tables[Tutorials], registry.TutorialEvents);
    EventThumbnail::InitializeEventThumbnailData(tables[Thumbnails]);
    SetupFriendPropertyData(tables[FriendGrowth]);
    registry.srProperties = ReadGrowthByType(tables[SrGrowth]);
    registry.urProperties = ReadGrowthByType(tables[UrGrowth]);
    registry.happenProperties = ReadRanks(tables[HappeningRanks]);
    registry.Initialize();
}

// A row for each rarity; after its label, ten cells for each growth type.
void EventSheetManager::SetupFriendPropertyData(const SheetTable& table) {
    FriendPropertyDictionary.clear();
    int rarity = 0;
    for (const SheetRow& row : table.Rows(3)) {
        // The rarity is the position of the row, counted from 0, and not a cell. The rows must
        // therefore follow the numbers of CardRarity.
        auto& byType = FriendPropertyDictionary[static_cast<CardRarity>(rarity++)];
        for (size_t first = 1; first < row.cells.size(); first += 10) {
            // The blocks start at cells 1, 11 and 21, which gives the types 1, 2 and 3.
            const auto type = static_cast<GrowType>(first / 10 + 1);
            // Seven cells of growth, then the red, blue and green fragments: the block at 11 has
            // its growth in 11 to 17 and its fragments in 18 to 20.
            byType[type] = {ReadGrowth(row, first, type), row.Int(first + 7), row.Int(first + 8), row.Int(first + 9)};
        }
    }
}

const EventPropertyData& EventSheetManager::GetFriendPropertyData(const CharacterList& character) const {
    return GetFriendPropertyData(character.CardRarity, character.growType);
}

// The reference points into FriendPropertyDictionary, so it must not be kept across
// SetupFriendPropertyData, which clears the map. A missing pair throws instead of passing for an
// event without growth.
const EventPropertyData& EventSheetManager::GetFriendPropertyData(CardRarity rarity, GrowType type) const {
    const auto byType = FriendPropertyDictionary.find(rarity);
    if (byType != FriendPropertyDictionary.end() && byType->second.contains(type)) return byType->second.at(type);
    throw std::out_of_range(fmt::format("there is no friend's growth for {} and {}", EnumName(rarity), EnumName(type)));
}

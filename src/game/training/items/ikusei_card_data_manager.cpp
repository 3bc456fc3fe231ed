/*
 * Turns the three tables of the card sheet into keyed rows and answers look-ups over them.
 * DataProcess passes each table to its own reader, and each reader empties its collection first,
 * so a second read replaces the rows instead of adding to them. The look-ups hand out pointers to
 * the rows held here, so callers should not keep them across another read. The sprites of the
 * presents take a separate path: OnStart files them by the number in their names.
 */
#include "game/training/items/ikusei_card_data_manager.h"

#include <algorithm>

#include "content/sheets/sheet_reading.h"
#include "engine/draw/sprite.h"
#include "engine/services/log.h"
#include "game/characters/stats/card_id.h"
#include "game/characters/stats/masu_type.h"
#include "game/training/items/ikusei_present.h"

using namespace IkuseiCardList;
using QavIkuseiEnums::GetCardMethod;
using QavIkuseiEnums::SellCardLocation;

DESCRIBE(IkuseiCardDataManager) {
    IkuseiCardDataManager::DescribeBase(c);
    c.Field("useLog", &IkuseiCardDataManager::useLog);
    c.Field("PresentSpritesList", &IkuseiCardDataManager::PresentSpritesList);
}

namespace {

// The positions of the marked ones among `count` cells.
template <class E>
std::vector<E> Marked(const SheetRow& row, size_t firstCell, int count) {
    std::vector<E> marked;
    // The offset of a cell becomes the enum value, so the columns must stand in the order of the
    // enumerators. With firstCell 5, marks in cells 5 and 7 give the values 0 and 2. A cell of
    // blanks counts as unmarked.
    for (int i = 0; i < count; i++) {
        if (!Trim(row.At(firstCell + i)).empty()) marked.push_back(static_cast<E>(i));
    }
    return marked;
}

}  // namespace

void IkuseiCardDataManager::OnStart() {
    for (const auto& sprite : PresentSpritesList) {
        // A name that ends in "_12" is filed under 12. A name whose last part is no number is left
        // out, and of two sprites with the same number the later one stays.
        if (const auto id = ParseNumber<int>(Split(sprite->Name, "_").back())) PresentCache[*id] = sprite;
    }
}

void IkuseiCardDataManager::DataProcess(const std::vector<SheetTable>& tables) {
    // The readers carry no table names, so their order here has to be that of the tables.
    ReadTables(tables, {[this](const SheetTable& table) { ReadCards(table); },
                        [this](const SheetTable& table) { ReadPresents(table); },
                        [this](const SheetTable& table) { ReadCardSquares(table); }});
}

void IkuseiCardDataManager::ReadCards(const SheetTable& table) {
    cards = {};
    for (const SheetRow& row : table.Rows(1)) {
        // A row is passed over only when both its name and cell 7, the third mark of the places of
        // sale, are empty.
        if (!row.Has(1) && !row.Has(7)) continue;
        // The marks take cells 5 to 10 for the places of sale and 12 to 15 for the ways to get the
        // card, with the price between them in 11. A dash anywhere in the price cell makes it -1.
        const CardList card{
            .m_ID = NumberedCell<QavIkuseiEnums::Card>(row, 0),
            .m_ItemName = TrimmedCell(row, 1),
            .m_ItemDescription = row.Text(2),
            .m_EffectDescription = row.Text(3),
            .CardType = NumberedCell<QavIkuseiEnums::CardType>(row, 4),
            .SellCardLocations = GetSellCardLocations(row, 5),
            .GetCardMethod = GetCardMethods(row, 12),
            .Price = row.At(11).find('-') != std::string_view::npos ? -1 : row.Int(11),
        };
        if (useLog) card.ShowData();
        cards.Add(card.m_ID, card, row);
    }
}

void IkuseiCardDataManager::ReadPresents(const SheetTable& table) {
    presents = {};
    for (const SheetRow& row : table.Rows(1)) {
        const PresentList present{
            .m_ID = row.Int(0),
            .m_ItemName = row.Text(1),
            .titleTag = row.Enum<QavIkuseiEnums::ProductTag>(2),
            .m_No = row.Int(3),
            .Languagekey = row.Text(4),
            .m_Value_1 = row.Float(5),
            .ItemRarity = NumberedCell<QavIkuseiEnums::ItemRarity>(row, 6),
            .Price = row.Int(7),
            .EffectMethod = TrimmedCell(row, 8),
        };
        // The present is kept even so; the warning names the line of the sheet to look at.
        if (!IkuseiPresent::HasMethod(present.EffectMethod)) {
            Log::Warning("{}, line {}: presents have no method {}", row.file, row.line, present.EffectMethod);
        }
        if (useLog) present.ShowData();
        presents.Add(present.m_ID, present, row);
    }
}

void IkuseiCardDataManager::ReadCardSquares(const SheetTable& table) {
    // The picks stand in every second cell, 5, 7 and so on to 27, which makes twelve for each
    // square.
    constexpr size_t firstPick = 5, lastPick = 27, forcedPicks = 28;
    cardSquares = {};
    for (const SheetRow& row : table.Rows(1)) {
        CardMasuTable square{row.Int(0), row.Text(2), row.Int(3) != 0, {}, {}};
        // Empty cells are kept as empty names, so pickList has twelve entries for each row.
        for (size_t cell = firstPick; cell <= lastPick; cell += 2) square.pickList.push_back(row.Text(cell));
        // Empty parts are dropped: "A||B" gives A and B, and an empty cell leaves the list empty,
        // which means a free roulette.
        for (const auto name : Split(Trim(row.At(forcedPicks)), "|")) {
            if (!name.empty()) square.finalPickList.emplace_back(name);
        }
        cardSquares.Add(row.Enum<MasuType>(2), std::move(square), row, 2);
    }
}

std::vector<SellCardLocation> IkuseiCardDataManager::GetSellCardLocations(const SheetRow& row, size_t firstCell) {
    // The equipment sheet uses this too, with its marks from cell 12 on.
    return Marked<SellCardLocation>(row, firstCell, 6);
}

std::vector<GetCardMethod> IkuseiCardDataManager::GetCardMethods(const SheetRow& row, size_t firstCell) {
    return Marked<GetCardMethod>(row, firstCell, 4);
}

const CardList* IkuseiCardDataManager::GetCardListByCardId(QavIkuseiEnums::Card card) const {
    const CardList* row = cards.Find(card);
    if (!row) Log::Warning("There is no card {}", static_cast<int>(card));
    return row;
}

const CardList* IkuseiCardDataManager::FindCardByName(std::string_view nameKey) const {
    return cards.First([&](const CardList& card) { return card.m_ItemName == nameKey; });
}

std::vector<const CardList*> IkuseiCardDataManager::GetCardListsByIsland(SellCardLocation island) const {
    return cards.Where([&](const CardList& card) { return std::ranges::count(card.SellCardLocations, island) > 0; });
}

std::vector<const CardList*> IkuseiCardDataManager::GetCardListsByGetCardMethod(GetCardMethod method) const {
    return cards.Where([&](const CardList& card) { return std::ranges::count(card.GetCardMethod, method) > 0; });
}

std::vector<const CardList*> IkuseiCardDataManager::WithPlainKeys(std::vector<const CardList*> rows) {
    // The sign is taken as unsigned because std::isalnum is undefined for the negative values that
    // a plain char may have in text beyond ASCII.
    const auto isPlain = [](unsigned char sign) { return std::isalnum(sign) || sign == '_'; };
    // An empty name key passes, as all_of is true for an empty range.
    std::erase_if(rows, [&](const CardList* row) { return !std::ranges::all_of(row->m_ItemName, isPlain); });
    return rows;
}

const PresentList* IkuseiCardDataManager::GetPresentByLanguageKey(std::string_view key) const {
    return presents.First([&](const PresentList& present) { return present.Languagekey == key; });
}

const CardMasuTable& IkuseiCardDataManager::GetCardMasuTableByMasuType(MasuType type) const {
    // The result is a reference and can't say "none", so a missing type falls back to the first
    // row. That needs a table that has been read and has at least one row.
    if (const CardMasuTable* row = cardSquares.Find(type)) return *row;
    Log::Error("Not found Type of =>{}", EnumName(type));
    return cardSquares.at(0);
}

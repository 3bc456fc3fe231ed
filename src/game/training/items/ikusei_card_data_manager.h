// The sheet of the training cards: the cards, the presents, and what the free-card squares offer.
#pragma once

#include <map>

#include "content/sheets/data_convert_base.h"
#include "content/sheets/keyed_rows.h"
#include "game/training/items/ikusei_card_list.h"

class Sprite;

class IkuseiCardDataManager : public DataConvertBase<IkuseiCardDataManager> {
public:
    bool useLog = false;
    std::vector<std::shared_ptr<Sprite>> PresentSpritesList;  // their names end in "_" and the present's id
    std::map<int, std::shared_ptr<Sprite>> PresentCache;

    // All lists are in the order of the rows.
    std::vector<const IkuseiCardList::CardList*> GetAllCards() const { return cards.All(); }
    const IkuseiCardList::CardList* GetCardListByCardId(QavIkuseiEnums::Card card) const;  // none is logged
    const IkuseiCardList::CardList* FindCardByName(std::string_view nameKey) const;
    std::vector<const IkuseiCardList::CardList*> GetCardListsByIsland(QavIkuseiEnums::SellCardLocation island) const;
    std::vector<const IkuseiCardList::CardList*> GetCardListsByGetCardMethod(
        QavIkuseiEnums::GetCardMethod method) const;
    // Those whose name key has only letters, digits and "_".
    static std::vector<const IkuseiCardList::CardList*> WithPlainKeys(
        std::vector<const IkuseiCardList::CardList*> rows);

    std::vector<const IkuseiCardList::PresentList*> GetPresentList() const { return presents.All(); }
    const IkuseiCardList::PresentList* GetPresentById(int id) const { return presents.Find(id); }
    const IkuseiCardList::PresentList* GetPresentByLanguageKey(std::string_view key) const;

    // The first row, with an error in the log, for a square without one.
    const IkuseiCardList::CardMasuTable& GetCardMasuTableByMasuType(MasuType type) const;

    // From the six and four cells of marks that begin at `firstCell`.
    static std::vector<QavIkuseiEnums::SellCardLocation> GetSellCardLocations(const SheetRow& row, size_t firstCell);
    static std::vector<QavIkuseiEnums::GetCardMethod> GetCardMethods(const SheetRow& row, size_t firstCell);

    void OnStart() override;
    void DataProcess(const std::vector<SheetTable>& tables) override;

private:
    void ReadCards(const SheetTable& table);
    void ReadPresents(const SheetTable& table);
    void ReadCardSquares(const SheetTable& table);

    KeyedRows<QavIkuseiEnums::Card, IkuseiCardList::CardList> cards;
    KeyedRows<int, IkuseiCardList::PresentList> presents;
    KeyedRows<MasuType, IkuseiCardList::CardMasuTable> cardSquares;
};

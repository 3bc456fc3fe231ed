// Training cards: the rows of their sheet, the cards that a character holds, and the log of those it has played.
#pragma once

#include <memory>
#include <string>
#include <vector>

#include "game/characters/stats/qav_ikusei_enums.h"

namespace IkuseiCardList {

// A held card. The bag, the log and the screens share one object.
struct SimpleCard {
    QavIkuseiEnums::Card m_ID = static_cast<QavIkuseiEnums::Card>(-1);
    int m_EffectTime = 0;  // turns: how long its effect lasts, or until the fish rots
    // Keys of the text group IkuseiCard.
    std::string m_ItemName = "None";
    std::string m_ItemDescription = "None";
    std::string m_EffectDescription = "None";
    QavIkuseiEnums::CardType CardType = QavIkuseiEnums::CardType::IKUSEI_CARD_NONE;

    void CheckEffectTime();  // gives it the time of a new card
};
using HeldCard = std::shared_ptr<SimpleCard>;

struct CardList {
    QavIkuseiEnums::Card m_ID{};
    // Keys of the text group IkuseiCard.
    std::string m_ItemName;
    std::string m_ItemDescription;
    std::string m_EffectDescription;
    QavIkuseiEnums::CardType CardType{};
    std::vector<QavIkuseiEnums::SellCardLocation> SellCardLocations;
    std::vector<QavIkuseiEnums::GetCardMethod> GetCardMethod;
    int Price = -1;  // -1: not for sale

    HeldCard GetSimpleCard() const;
    void ShowData() const;
};

struct PresentList {
    int m_ID = 0;
    std::string m_ItemName;
    QavIkuseiEnums::ProductTag titleTag{};
    int m_No = 0;
    std::string Languagekey;  // of the name in the group IkuseiPresent; with "info_" before it, of the description
    float m_Value_1 = 0;
    QavIkuseiEnums::ItemRarity ItemRarity{};
    int Price = 0;
    std::string EffectMethod;

    void ShowData() const;
};

// What a free-card square offers, by the cards' name keys.
struct CardMasuTable {
    int m_ID = 0;
    std::string masuType;
    bool isRandom = false;
    std::vector<std::string> pickList;
    std::vector<std::string> finalPickList;  // where the roulette must stop; empty when it is free
};

bool RaisesStatForGood(QavIkuseiEnums::Card card);
bool RaisesStatForATurn(QavIkuseiEnums::Card card);

// The bag. It has no limit of its own; CheckCardbackpack lets the player throw away what is too much.
class CharacterCardPack {
public:
    std::vector<HeldCard> CardBag;             // in the order in which they came
    std::vector<std::pair<int, int>> Foreign;  // ids and times of cards that only another version knows, kept for it

    void AddCard(HeldCard card);
    HeldCard AddCard(QavIkuseiEnums::Card card);  // none, with a word in the log, for a card without a row
    void RemoveCard(const HeldCard& card);
    // Nothing calls it.
    void ReplaceCard(size_t index, HeldCard card) { CardBag.at(index) = std::move(card); }
    void ReplaceAll(std::vector<HeldCard> cards) { CardBag = std::move(cards); }
    void ClearAllCard() { CardBag.clear(); }

    std::vector<HeldCard> GetCardBag();  // a copy; cards that lead to closed islands are marked first
    bool CheckCardInCardBag(QavIkuseiEnums::Card card) const { return Find(card) != nullptr; }
    void SetShimadensouCardUseable();
    void SetCardType(QavIkuseiEnums::Card card, QavIkuseiEnums::CardType type);  // of all such cards

    // Of the trainee's bag, during a run: takes the card out, logs it and starts its routine, with sounds and
    // achievement. A card that raises a stat for good is logged by its routine, through CheckWaitForUseCard.
    void PlayCard(HeldCard card);
    void UseCard(QavIkuseiEnums::Card card);  // plays the first of that kind

    void TurnCost();  // the fish gets older

    std::string CreateSaveData() const;
    void LoadData(const std::string& json);

private:
    HeldCard Find(QavIkuseiEnums::Card card) const;
};

struct CardLogInfo {
    QavIkuseiEnums::Card m_ID{};
    int m_EffectTime = 0;  // turns left
};

// While a card's effect lasts, its like in the bag can't be played; so the log needs the bag.
class CardLog {
public:
    std::vector<CardLogInfo> totalUsedCard;
    HeldCard LastUsedCard;
    bool IsDoubleEffect = false;  // squares give twice as much
    HeldCard WaitForUseCard;      // played, but not yet logged

    void SetCard(HeldCard card, CharacterCardPack& bag);
    void SetWaitForAddCard(HeldCard card) { WaitForUseCard = std::move(card); }
    void CheckWaitForUseCard(CharacterCardPack& bag);
    static void CardUnuseable(QavIkuseiEnums::Card card, CharacterCardPack& bag);
    bool IsInEffect(QavIkuseiEnums::Card card) const;

    void TurnCost(CharacterCardPack& bag);
    void ClearAllEffectTime();

    std::string CreateSaveData() const;
    void LoadData(const std::string& json, CharacterCardPack& bag);
};

}  // namespace IkuseiCardList

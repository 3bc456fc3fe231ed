// What carries out a card that is played. It is made for that moment, runs one routine on the run's master, and is gone
// when that ends. card_class_registry.h tells which class belongs to which card.
//
// The commands come back when the routine has ended. So it awaits whatever it begins: the die, a flight, a stop.
#pragma once

#include <memory>
#include <string>

#include "engine/objects/routine.h"
#include "game/characters/stats/qav_ikusei_enums.h"

using CardId = QavIkuseiEnums::Card;

class CardBehaviorBase {
public:
    // A description of less than two characters gives way to the usual one.
    explicit CardBehaviorBase(CardId card, std::string description = "");
    virtual ~CardBehaviorBase() = default;

    virtual void descriptSelf() const;
    virtual CardId getType() const { return cardType; }
    const std::string& GetDescript() const { return descript; }

private:
    CardId cardType;
    std::string descript;
};

template <class T>
class CardBase : public SharedOwner {
public:
    bool isInit = false;  // nothing sets it
    std::unique_ptr<T> CardBehavior;

    void init(std::unique_ptr<T> behavior) { CardBehavior = std::move(behavior); }
};

class Card : public CardBase<CardBehaviorBase> {
public:
    CardId cardType{};

    void SetInit(CardId card);
    void ReplaceMasuType(CardId card);

    virtual Routine CardAction() { return {}; }  // some cards matter only by being held

protected:
    int Parameter() const;  // the number at the end of the card's name

    static void HideOperations();
    static Routine UntilScreenIsClear();  // the bag is still on its way out when a card begins
    static Routine ComeToNothing();       // says so; the card is spent and the turn goes on
};

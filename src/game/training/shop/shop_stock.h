// The rules of an island's shop: what it offers on one visit and for how much, and what a trade does to the run.
//
// A trade changes coins and goods in one call, and both stand in the run's one save. So however the program ends, the
// run goes on with both changes or with neither.
#pragma once

#include <vector>

#include "game/characters/stats/qav_ikusei_enums.h"

namespace IkuseiCardList {
struct CardList;
}
namespace IkuseiEquipmentList {
struct EquipmenetList;
}

// One line of the shop's list: a piece of equipment or a card.
struct Ware {
    const IkuseiEquipmentList::EquipmenetList* equipment = nullptr;
    const IkuseiCardList::CardList* card = nullptr;
    int price = 0;
};

class ShopStock {
public:
    explicit ShopStock(QavIkuseiEnums::SellCardLocation island);

    std::vector<Ware> WaresToBuy() const;  // equipment first
    static std::vector<Ware> WaresToSell();

    // Neither looks at purse or bag. Equipment is worn at once and leaves the stock; cards never run out.
    void BuyItem(const Ware& ware, int price);
    static void SoldItem(const Ware& ware);

private:
    std::vector<const IkuseiEquipmentList::EquipmenetList*> sell_equipList;
    std::vector<const IkuseiCardList::CardList*> sell_cardList;
};

bool CanAfford(int price);
bool HasRoomForACard();

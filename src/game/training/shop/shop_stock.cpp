/*
 * Builds the price lists of an island's shop and carries out the trades. The constructor fetches
 * the island's equipment and cards; WaresToBuy filters and prices them afresh on each call, while
 * WaresToSell reads the trainee's bag. A Ware from either list then goes back into BuyItem or
 * SoldItem, which move the coins and the goods. CanAfford and HasRoomForACard are separate
 * questions that a caller has to ask before buying.
 */
#include "game/training/shop/shop_stock.h"

#include <fmt/format.h>

#include <algorithm>

#include "game/training/items/ikusei_card_data_manager.h"
#include "game/training/items/ikusei_equipmenet_data_manager.h"
#include "game/training/record/qav_user_data.h"
#include "game/training/record/run_state.h"
#include "game/training/record/wearing.h"
#include "save/qav_coin_manager.h"

using IkuseiCardList::CardList;
using IkuseiEquipmentList::EquipmenetList;
using QavIkuseiEnums::CardType;

namespace {

constexpr int ResaleDivisor = 5;
constexpr int FirstJinki = 17, LastJinki = 21;

int Discounted(int price) {
    // ShopDiscount is the factor that remains, not the share taken off. The cast drops the
    // fraction: with 0.8, a price of 99 gives 79.2 and so costs 79.
    return static_cast<int>(Trainee().CharacterIkuseiPresent.ShopDiscount * static_cast<float>(price));
}

int PriceOf(const EquipmenetList& equipment) {
    return equipment.Price > 0 ? Discounted(equipment.Price) : equipment.Price;
}

// Whole division drops the remainder, so a price of 99 brings 19 and one below 5 brings nothing.
int ResalePriceOf(const CardList& card) { return card.Price / ResaleDivisor; }

int PriceOf(const CardList& card) { return card.Price > 0 ? Discounted(card.Price) : ResalePriceOf(card); }

// Special weapons have to be earned, and nobody needs one twice.
bool IsOnShow(const EquipmenetList& equipment) {
    const auto unlock = equipment.Unlock();
    // Equipment without an unlock rule is shown at once, even if the trainee owns it.
    if (!unlock) return true;
    const bool isBeaten = std::ranges::count(MirelManager::Instance().KilledGrivvel, static_cast<int>(unlock->grivvel));
    const bool isOwned =
        std::ranges::count(Trainee().EquipmentInfo.Jinki, equipment.m_ID, &IkuseiEquipmentList::SimpleEquipment::m_ID);
    // Reaching exactly the required level is enough.
    return isBeaten && BattleRecords().HighestBattleLevel >= unlock->level && !isOwned && !InBugWorld();
}

bool IsSellable(CardType type) {
    return type != CardType::IKUSEI_CARD_UNUSEABLE && type != CardType::IKUSEI_CARD_UNUSEABLE_UNSELLABLE_CANTHROW;
}

void BuyJinki(int id) {
    // Ids 17 to 21 finish missions 1 to 5, so 19 finishes "ikusei_mission_jinki3". Other ids
    // finish none.
    if (id < FirstJinki || id > LastJinki) return;
    Trainee().FinishIkuseiMission(fmt::format("ikusei_mission_jinki{}", id - FirstJinki + 1));
}

}  // namespace

ShopStock::ShopStock(QavIkuseiEnums::SellCardLocation island)
    : sell_equipList(IkuseiEquipmenetDataManager::Instance->GetEquipmenetListsByIsland(island)),
      sell_cardList(IkuseiCardDataManager::Instance->GetCardListsByIsland(island)) {}

std::vector<Ware> ShopStock::WaresToBuy() const {
    std::vector<Ware> wares;
    for (const EquipmenetList* equipment : sell_equipList) {
        if (IsOnShow(*equipment)) wares.push_back({.equipment = equipment, .price = PriceOf(*equipment)});
    }
    for (const CardList* card : sell_cardList) wares.push_back({.card = card, .price = PriceOf(*card)});
    return wares;
}

std::vector<Ware> ShopStock::WaresToSell() {
    std::vector<Ware> wares;
    for (const auto& held : Trainee().CardBag.GetCardBag()) {
        if (!IsSellable(held->CardType)) continue;
        const CardList* card = IkuseiCardDataManager::Instance->GetCardListByCardId(held->m_ID);
        // The type is checked on the held card and on its list entry, and either can bar the sale.
        // Each held card gives its own line, so duplicates show up several times.
        if (card && IsSellable(card->CardType)) wares.push_back({.card = card, .price = ResalePriceOf(*card)});
    }
    return wares;
}

void ShopStock::BuyItem(const Ware& ware, int price) {
    // The price comes from the caller, not from ware.price, so that a free purchase can pass 0.
    QAVCoinManager::AddDataByEnum(CoinType::Ikusei, -price);
    Trainee().MirelRecorder.AddMirelRecode(MirelType::EquipmentBought, 1);
    if (ware.card) return Trainee().CardBag.AddCard(ware.card->GetSimpleCard());

    WearFound(*ware.equipment);
    // Only the pointer leaves the list. The entry itself stays, so ware.equipment can still be
    // read below.
    std::erase(sell_equipList, ware.equipment);
    if (ware.equipment->EquipmentType == QavIkuseiEnums::EquipmentType::Equipment_TYPE_JINKI) {
        BuyJinki(ware.equipment->m_ID);
    }
}

void ShopStock::SoldItem(const Ware& ware) {
    auto& bag = Trainee().CardBag;
    for (const auto& held : bag.GetCardBag()) {
        // The first sellable card with this id goes, and the return keeps it to one when the bag
        // holds several. Coins are paid only after a match; without one nothing changes.
        if (held->m_ID != ware.card->m_ID || !IsSellable(held->CardType)) continue;
        bag.RemoveCard(held);
        return QAVCoinManager::AddDataByEnum(CoinType::Ikusei, ware.price);
    }
}

bool CanAfford(int price) { return QAVCoinManager::CheckEnoughDataByEnum(CoinType::Ikusei, price); }

bool HasRoomForACard() { return std::ssize(Trainee().CardBag.CardBag) < RunState::PlayerMaxCardStacks(); }

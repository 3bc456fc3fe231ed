/*
 * Checks what the shop offers and pays, and what a purchase or sale does to the trainee, the coins
 * and the save. Each test sets up the trainee and the records, makes a stock for an island and
 * then buys, sells or tries on. What has been bought is remembered by the stock object, so a new
 * one stands for a new visit.
 */
#include "game/training/shop/shop_stock.h"

#include "game/characters/stats/card_id.h"
#include "game/training/record/wearing.h"
#include "tests/game/training/record/player_fixture.h"

class Shop : public PlayerFixture {
protected:
    static ShopStock Of(int island) { return ShopStock(static_cast<QavIkuseiEnums::SellCardLocation>(island)); }
    static int Coins() { return QAVCoinManager::GetDataByEnum(CoinType::Ikusei); }

    // Cards are on show too and have no equipment, so that is tested first. The ware is returned
    // as a copy and stays usable after the list is gone.
    static std::optional<Ware> OnShow(const ShopStock& stock, int equipmentId) {
        for (const Ware& ware : stock.WaresToBuy()) {
            if (ware.equipment && ware.equipment->m_ID == equipmentId) return ware;
        }
        return std::nullopt;
    }

    static constexpr int Stick = 0, Oar = 1, Jersey = 7, Socks = 14, EelFork = 19;
};

TEST_F(Shop, ADiscountDropsItsFractionAndDoesNotLowerWhatCardsFetch) {
    Trainee().CharacterIkuseiPresent.ShopDiscount = 0.333f;
    Trainee().CardBag.AddCard(Card::IKUSEI_CARD_Susumu_1);
    // A price of 100 would come to 66.7 here, and the fraction is cut off, not rounded.
    EXPECT_EQ(OnShow(Of(1), Stick)->price, 66);
    EXPECT_EQ(ShopStock::WaresToSell().at(0).price, 40);
}

TEST_F(Shop, EquipmentLeavesTheStockUntilTheNextVisitAndCardsStay) {
    QAVCoinManager::SetDataByEnum(CoinType::Ikusei, 5000);
    ShopStock stock = Of(1);
    const auto wares = stock.WaresToBuy();
    // The second argument is what is paid: 5000 - 800 - 300 leaves 3900.
    stock.BuyItem(*OnShow(stock, Oar), 800);
    stock.BuyItem(wares.back(), 300);

    EXPECT_EQ(Coins(), 3900);
    EXPECT_EQ(Trainee().EquipmentInfo.Weapon->m_ID, Oar);
    EXPECT_TRUE(Trainee().CardBag.CheckCardInCardBag(wares.back().card->m_ID));
    EXPECT_FALSE(OnShow(stock, Oar));
    EXPECT_EQ(stock.WaresToBuy().size(), wares.size() - 1);
    EXPECT_TRUE(OnShow(Of(1), Oar));
}

TEST_F(Shop, SellingPassesOverCardsThatMustStay) {
    auto& bag = Trainee().CardBag;
    const auto locked = bag.AddCard(Card::IKUSEI_CARD_Susumu_1);
    // The bag shares this card, so the change counts there as well.
    locked->CardType = QavIkuseiEnums::CardType::IKUSEI_CARD_UNUSEABLE;
    bag.AddCard(Card::IKUSEI_CARD_Susumu_1);

    const auto wares = ShopStock::WaresToSell();
    ASSERT_EQ(wares.size(), 1);
    ShopStock::SoldItem(wares[0]);
    // The same ware is sold twice, but with no matching card left nothing is paid, and the coins
    // stay at 40.
    ShopStock::SoldItem(wares[0]);  // there is none left to pay for
    EXPECT_EQ(bag.CardBag, std::vector{locked});
    EXPECT_EQ(Coins(), 40);
}

TEST_F(Shop, ASpecialWeaponMustBeEarned) {
    // The first case meets every condition, and each of the others breaks one: a level of 60 is
    // too low, 3 and 7 don't include 11, and the bug world hides the weapon.
    const struct {
        int level;
        std::vector<int> beaten;
        bool bugWorld, shown;
    } cases[] = {
        {61, {11}, false, true}, {60, {11}, false, false}, {61, {3, 7}, false, false}, {61, {11}, true, false}};
    for (const auto& c : cases) {
        BattleRecords().HighestBattleLevel = c.level;
        MirelManager::Instance().KilledGrivvel = c.beaten;
        QAVUserData::Instance->bugWorldData.FinalBUGWorldMode = c.bugWorld;
        EXPECT_EQ(OnShow(Of(2), EelFork).has_value(), c.shown) << "case " << &c - cases;
    }
}

TEST_F(Shop, ASpecialWeaponEndsItsMissionAndIsSoldOnce) {
    BattleRecords().HighestBattleLevel = 61;
    MirelManager::Instance().KilledGrivvel = {11};
    // The log is set up first, so that the mission is there to be finished.
    Trainee().InitializeMissionLog();
    ASSERT_FALSE(Trainee().IsFinishedMission("ikusei_mission_jinki3"));
    ShopStock stock = Of(2);
    stock.BuyItem(*OnShow(stock, EelFork), 0);
    EXPECT_TRUE(Trainee().IsFinishedMission("ikusei_mission_jinki3"));
    EXPECT_FALSE(OnShow(Of(2), EelFork));
}

TEST_F(Shop, TryingOnChangesNothing) {
    const ShopStock stock = Of(1);
    // With the oar worn, the stick is a step down, while the jersey is compared with no armor at
    // all. The socks have no comparison to show.
    WearFound(*OnShow(stock, Oar)->equipment);
    const auto stick = TryOn(*OnShow(stock, Stick)->equipment), jersey = TryOn(*OnShow(stock, Jersey)->equipment);
    EXPECT_LT(stick->after, stick->before);
    EXPECT_GT(jersey->after, jersey->before);
    EXPECT_FALSE(TryOn(*OnShow(stock, Socks)->equipment));
    EXPECT_EQ(Trainee().EquipmentInfo.Weapon->m_ID, Oar);
    EXPECT_TRUE(Trainee().EquipmentInfo.Armor->IsEmpty());
}

// The counters of coins have an entry of their own, which reaches the device whenever anything is stored.
TEST_F(Shop, AProgramThatEndsAfterAPurchaseGoesOnWithBothOrWithNeither) {
    for (const bool runWasStored : {false, true}) {
        QAVCoinManager::SetDataByEnum(CoinType::Ikusei, 1000);
        // The state to fall back on: 1000 coins and no oar.
        Trainee().DoSave(true);
        ShopStock stock = Of(1);
        stock.BuyItem(*OnShow(stock, Oar), 800);
        // Either the run is stored with the purchase, or only the save's entries are, as when the
        // program ends too early.
        runWasStored ? Trainee().DoSave(true) : void(Store::StoreSaveData());

        Store::ReadSaveData();
        QAVCoinManager::DoInit();
        ASSERT_TRUE(Trainee().DoLoadAll(true));
        // The coins must match the run that was loaded: 1000 - 800 = 200 with the oar, or 1000
        // without it.
        EXPECT_EQ(Coins(), runWasStored ? 200 : 1000);
        EXPECT_EQ(Trainee().EquipmentInfo.Weapon->m_ID, runWasStored ? Oar : -1);
    }
}

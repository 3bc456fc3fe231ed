/*
 * Checks cards, presents, inclination skills and equipment, mostly by changing the trainee's bag
 * or the run and then reading back card states, logs or saved text. Tests built on Items share the
 * fixture's trainee and run. UseCard, TurnCost and CheckWaitForUseCard change that shared state,
 * so the order of the calls is part of what is expected. The two equipment calculations need no
 * run and are plain tests.
 */
#include "game/characters/stats/card_id.h"
#include "game/characters/stats/masu_type.h"
#include "tests/game/training/record/player_fixture.h"

using enum QavIkuseiEnums::CardType;

class Items : public PlayerFixture {
protected:
    // Must stay above bag, which is bound through it: members are initialised in the order of
    // their declaration.
    CharacterIkuseiData& trainee = Trainee();
    IkuseiCardList::CharacterCardPack& bag = trainee.CardBag;
};

TEST_F(Items, ACardInEffectBlocksItsLikeForOneTurn) {
    for (const Card card : {Card::IKUSEI_CARD_Masubai, Card::IKUSEI_CARD_PropertyupTmp_VIT_1}) {
        bag.AddCard(card);
        // The second copy is in the bag before the first is used, so UseCard has to block a card
        // that is already there. TurnCost then ends the effect and frees the copy.
        const auto second = bag.AddCard(card);
        bag.UseCard(card);
        EXPECT_EQ(run.played.back(), card);
        EXPECT_EQ(second->CardType, IKUSEI_CARD_UNUSEABLE_SELLABLE);
        EXPECT_EQ(trainee.CardLog.IsDoubleEffect, card == Card::IKUSEI_CARD_Masubai);

        trainee.TurnCost();
        EXPECT_EQ(second->CardType, IKUSEI_CARD_USEABLE);
        EXPECT_FALSE(trainee.CardLog.IsDoubleEffect || trainee.CardLog.IsInEffect(card));
    }
}

TEST_F(Items, AStatCardIsLoggedOnceAndOnlyWhenItsRoutineSaysSo) {
    bag.PlayCard(bag.AddCard(Card::IKUSEI_CARD_Propertyup_LCK));
    // Playing the card logs nothing yet. The first CheckWaitForUseCard adds its 2 LCK and the
    // second finds nothing waiting; otherwise the total would be 4.
    EXPECT_EQ(trainee.GetCardLogProperty().m_lck, 0);
    trainee.CardLog.CheckWaitForUseCard(bag);
    trainee.CardLog.CheckWaitForUseCard(bag);
    EXPECT_EQ(trainee.GetCardLogProperty().m_lck, 2);
}

TEST_F(Items, TheFishRotsOnTheFifteenthTurn) {
    bag.AddCard(Card::IKUSEI_CARD_ShinsennaSake);
    for (int turn = 1; turn <= 15; turn++) {
        trainee.TurnCost();
        EXPECT_EQ(bag.CheckCardInCardBag(Card::IKUSEI_CARD_KusaatanaSake), turn == 15);
        EXPECT_EQ(run.IsShowFishRotMessage, turn == 15);
    }
}

TEST_F(Items, FerriesSailOnlyToOpenIslands) {
    bag.AddCard(Card::IKUSEI_CARD_ShimaDensou_2);
    bag.AddCard(Card::IKUSEI_CARD_ShimaDensou_5);
    // Set after both cards were added, so the states read below cannot have been settled by
    // AddCard.
    run.LastUnlockBossMap = {"BattleBoss_4", "BattleBoss_10"};
    EXPECT_EQ(bag.GetCardBag()[0]->CardType, IKUSEI_CARD_USEABLE_TIMEEND);
    EXPECT_EQ(bag.GetCardBag()[1]->CardType, IKUSEI_CARD_UNUSEABLE_SELLABLE_CANTHROW);
}

TEST_F(Items, PresentsOfOneKindActTogether) {
    const auto taking = [](const std::vector<int>& ids) {
        IkuseiPresent presents;
        presents.SetUpPresentList(ids);
        return presents;
    };
    constexpr int mittens = 0, token = 9, key = 10, shell = 11;
    // Equal presents add or multiply by kind of effect: STR 1 + 1 = 2, discount 0.8 × 0.8 = 0.64,
    // event boost 1.5 × 1.5 = 2.25.
    EXPECT_EQ(taking({mittens, mittens}).LevelUpBoostProperty.m_str, 2);
    EXPECT_FLOAT_EQ(taking({token, token}).ShopDiscount, 0.64f);
    EXPECT_FLOAT_EQ(taking({shell, shell}).EventBoost, 2.25f);
    EXPECT_FLOAT_EQ(taking({shell, key}).EventBoost, 1.5f);
    EXPECT_TRUE(taking({-1, key}).TrapAvoid);
    // Neither the unknown id 99 nor the empty place -1 leaves an entry in the list.
    EXPECT_TRUE(taking({99, -1}).PresentList.empty());
    for (const auto* present : IkuseiCardDataManager::Instance->GetPresentList()) {
        IkuseiPresent named;
        named.PickPresentData({present->m_ID});
        // A present that was merely picked is the baseline. If setting one up changes nothing in
        // the saved text, its effect did not arrive, and the method's name is printed.
        EXPECT_NE(taking({present->m_ID}).CreateSaveData(), named.CreateSaveData()) << present->EffectMethod;
    }
}

TEST_F(Items, AnInclinationGetsLikelierWithEachMissButNotInSleep) {
    constexpr auto variety = QavIkuseiEnums::InclinationType::Variety;
    IkuseiInclinationSkill skill;
    run.asleep = true;
    // Sleep prevents the hit, but each of the eight misses still adds 10.
    for (int turn = 0; turn < 8; turn++) EXPECT_FALSE(skill.CheckActiveProbability(variety));
    EXPECT_EQ(skill.currentProbability, 80);

    run.asleep = false;
    EXPECT_TRUE(skill.CheckActiveProbability(variety));
    EXPECT_EQ(skill.currentProbability, 0);
    EXPECT_FALSE(skill.CheckActiveProbability(QavIkuseiEnums::InclinationType::None));
    EXPECT_TRUE(skill.lastActiveInclination);
}

TEST_F(Items, AnInclinationIsStoredWithItsGiftOnlyWhileThatIsDue) {
    const std::string plain = R"({"lastActiveInclination":true,"isActiveInclination":false,"currentProbability":20)";
    IkuseiInclinationSkill skill{.lastActiveInclination = true, .currentProbability = 20};
    for (const bool isDue : {false, true}) {
        skill.isGiftDue = isDue;
        const std::string stored = skill.CreateSaveData();
        EXPECT_EQ(stored, plain + (isDue ? R"(,"isGiftDue":true})" : "}"));
        // Starts with the opposite value, so loading has to clear the flag when its key is absent
        // from the text.
        IkuseiInclinationSkill loaded{.isGiftDue = !isDue};
        loaded.LoadData(stored);
        EXPECT_EQ(loaded.CreateSaveData(), stored);
    }
}

TEST(EquipmentProperty, AddsSharesRoundedDownInBattles) {
    // Rounding goes down, not towards zero: -50.5 becomes -51. In the last case a power of 50
    // raises the share to 0.25 × 1.5, and 37.5 becomes 37.
    const struct {
        float bonus, power;
        int strength, added;
    } cases[] = {{0.5f, 0, 101, 50}, {-0.5f, 0, 101, -51}, {0.25f, 50, 100, 37}};
    for (const auto& c : cases) {
        const IkuseiEquipmentList::EquipmentProperty bonus{.m_str = c.bonus};
        EXPECT_EQ(bonus.CaculateBattleStatus({.m_str = c.strength}, c.power, 100).m_str, c.added);
    }
}

TEST(EquipmentList, ASpecialWeaponIsUnlockedInAnyLetterCase) {
    // The level is the number in the stage name, or 0 when the limit names no stage.
    const struct {
        const char* limit;
        int island, level;
    } cases[] = {
        {"dungeon_stage_21&PELLUN_TORA", 1, 21}, {"Dungeon_Stage_41&pellun_hebi", 2, 41}, {"Pellun_Uma", 4, 0}};
    for (const auto& c : cases) {
        SCOPED_TRACE(c.limit);
        const auto unlock = IkuseiEquipmentList::EquipmenetList{.UnlockLimit = c.limit}.Unlock();
        ASSERT_TRUE(unlock);
        EXPECT_EQ(std::pair(unlock->island, unlock->level), std::pair(c.island, c.level));
    }
}

TEST_F(Items, TheSheetsGiveWhatShopsAndSquaresNeed) {
    const auto& equipment = *IkuseiEquipmenetDataManager::Instance;
    const auto unlock = equipment.GetJinkiUnlock(QavIkuseiEnums::EnemyRole::IKUSEI_ENEMY_ROLE_SHIMA_2_GRIVVEL);
    ASSERT_TRUE(unlock);
    EXPECT_EQ(std::pair(unlock->island, unlock->level), std::pair(2, 41));
    EXPECT_EQ(equipment.TopArmorRank, 6);

    const auto& cards = *IkuseiCardDataManager::Instance;
    EXPECT_EQ(cards.GetCardListByCardId(Card::IKUSEI_CARD_Hatasicho)->Price, -1);
    const auto& offered = cards.GetCardMasuTableByMasuType(MasuType::FreeCard_18).pickList;
    EXPECT_EQ(offered.size(), 12u);
    // The square names its cards as text, so a misspelt name would only show when it is looked up.
    for (const std::string& name : offered) EXPECT_TRUE(cards.FindCardByName(name)) << name;
}

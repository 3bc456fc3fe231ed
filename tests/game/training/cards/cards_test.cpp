/*
 * Covers three rules of the training cards: which classes the registry builds for a card id, which
 * map and square a mission id leads to, and when a card may be thrown away. The tests share no
 * state; each calls its function with plain values and compares the answer.
 */
#include <gtest/gtest.h>

#include "game/board/map/mission_goal.h"
#include "game/characters/stats/card_id.h"
#include "game/characters/stats/masu_type.h"
#include "game/training/cards/card_choice.h"
#include "game/training/cards/card_class_registry.h"
#include "game/training/cards/effect_cards.h"

TEST(CardClassRegistry, EveryCardButTwoHasClassesThatKnowIt) {
    constexpr int count = static_cast<int>(CardId::IKUSEI_CARD_COUNTER);
    // The end marker itself is included. Create gives a card even for 16 and the marker, but
    // without a CardBehavior, which is why that pointer is tested before use.
    for (int number = 0; number <= count; ++number) {
        SCOPED_TRACE(number);
        const auto id = static_cast<CardId>(number);
        const auto card = CardClassRegistry::Create(id);
        ASSERT_EQ(card->CardBehavior == nullptr, number == 16 || number == count);
        if (card->CardBehavior) EXPECT_EQ(card->CardBehavior->getType(), id);
    }
    const auto whetstone = CardClassRegistry::Create(CardId::IKUSEI_CARD_PropertyupTmp_STR_1);
    EXPECT_TRUE(std::dynamic_pointer_cast<PropertyupTmpCard>(whetstone));
    EXPECT_EQ(whetstone->CardBehavior->GetDescript(), "#Card Type : IKUSEI_CARD_PropertyupTmp_STR_1 Card");
}

// Boss numbers are tens of the square, so boss2 leads to BattleBoss_20, while jinki5 keeps its
// number and leads to BattleBoss_5. A goal may exist with the square None, as for iseki; that
// differs from the empty result for the ids further down.
TEST(MissionGoal, FollowsFromTheId) {
    // clang-format off
    const struct { const char* id; MapName map; MasuType square; } cases[] = {
        {"ikusei_mission_boss2",    MapName::MainMap,  MasuType::BattleBoss_20},
        {"ikusei_mission_bugboss6", MapName::MainMap,  MasuType::BattleBoss_60},
        {"ikusei_mission_jinki5",   MapName::Factory,  MasuType::BattleBoss_5},
        {"ikusei_mission_hikking3", MapName::Hospital, MasuType::BattleBoss_3},
        {"ikusei_mission_sunahama", MapName::MainMap,  MasuType::Start_1},
        {"ikusei_mission_iseki",    MapName::MainMap,  MasuType::None},
    };
    // clang-format on
    for (const auto& c : cases) {
        SCOPED_TRACE(c.id);
        const auto goal = GoalOfMission(c.id);
        ASSERT_TRUE(goal);
        EXPECT_EQ(goal->map, c.map);
        EXPECT_EQ(goal->square, c.square);
    }
    for (const char* id : {"ikusei_mission_tavenrokBattle", "x_boss", "x_boss7", "x_jinki6", "x_picnic1", "12", ""}) {
        EXPECT_FALSE(GoalOfMission(id)) << id;
    }
}

TEST(CardChoice, AFullBagCanAlwaysBeLeft) {
    using enum QavIkuseiEnums::CardType;
    // Only the type is set, so the answers rest on the types in the bag.
    const auto card = [](auto type) {
        return std::make_shared<IkuseiCardList::SimpleCard>(IkuseiCardList::SimpleCard{.CardType = type});
    };
    const auto bound = card(IKUSEI_CARD_UNUSEABLE), idle = card(IKUSEI_CARD_UNUSEABLE_UNSELLABLE_CANTHROW);
    EXPECT_TRUE(CanThrowAway(*idle, {bound, idle}));
    // The verdict depends on the rest of the bag: the same card is refused beside idle and allowed
    // beside a card of type NONE.
    EXPECT_FALSE(CanThrowAway(*bound, {bound, idle}));
    EXPECT_TRUE(CanThrowAway(*bound, {bound, card(IKUSEI_CARD_NONE)}));
}

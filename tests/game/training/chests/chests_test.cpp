/*
 * Checks the damage of traps and the tables behind treasure squares. A square's kind gives a list
 * of names, each name leads to a content row, and the row's reward type decides what its amount
 * means. The sample tables are followed along that whole path, then small faulty tables show that
 * a mistake is reported with its place.
 */
#include "game/board/map/masu_kinds.h"
#include "game/characters/stats/masu_type.h"
#include "game/training/items/treasure_chest_data_manager.h"
#include "tests/game/training/record/player_fixture.h"

using Chests = PlayerFixture;
using Reward = QavIkuseiEnums::TreasureChestRewardType;

TEST(Traps, TakeAShareOfTheFullHealthButNeverTheLastPoint) {
    const struct {
        // 30 percent of 250 is 75, but with 60 points left the damage stops at 59, and with 1 left
        // it is 0. Fractions are dropped: 15 percent of 33 is 4.95 and costs 4.
        int percent, full, current, damage;
    } cases[] = {{30, 250, 100, 75}, {30, 250, 60, 59}, {30, 250, 75, 74}, {15, 33, 33, 4}, {30, 250, 1, 0}};
    for (const auto& c : cases) EXPECT_EQ(TrapDamage(c.percent, c.full, c.current), c.damage) << c.current;
}

TEST_F(Chests, EverySquareHoldsThingsThatExist) {
    const auto& chests = ReadSample<TreasureChestDataManager>("chests");
    // Walks the enumerators by number, so the fixed and random treasure kinds must stay next to
    // each other in MasuType.
    for (int value = static_cast<int>(MasuType::Treasure_1); value <= static_cast<int>(MasuType::RandomTreasure_13);
         value++) {
        const auto kind = static_cast<MasuType>(value);
        const bool isFixed = KindToken(kind) == "Treasure";
        const auto names =
            isFixed ? chests.GetTeasuresListByMasuType(kind) : chests.GetRandomTeasuresListByMasuType(kind);
        EXPECT_EQ(names.size(), isFixed ? 2 : 6) << EnumName(kind);
        for (const std::string& name : names) {
            SCOPED_TRACE(name);
            const auto* content = chests.GetTreasureChestListByName(name);
            ASSERT_TRUE(content);
            // Fixed squares may hold nothing but cards.
            EXPECT_TRUE(!isFixed || content->m_RewardType == Reward::Card);
            const int amount = content->Amount();
            // The amount is a number of coins, a card id or an equipment id, depending on the
            // type.
            switch (content->m_RewardType) {
                case Reward::OCoin: EXPECT_EQ(content->ShownCoins(), amount); break;
                case Reward::Card:
                    EXPECT_TRUE(IkuseiCardDataManager::Instance->GetCardListByCardId(Card(amount)));
                    break;
                case Reward::Equipment:
                    EXPECT_TRUE(IkuseiEquipmenetDataManager::Instance->GetEquipmenetById(amount));
                    break;
                case Reward::Trap: EXPECT_TRUE(content->TrapType()); break;
            }
        }
    }
}

TEST_F(Chests, AMistakeInTheSheetIsNamed) {
    const auto mistake = [](const std::string& contents, const std::string& squares) {
        return PlaceOfMistake<TreasureChestDataManager>({"head\n" + contents, "head\n" + squares});
    };
    // An empty place means no mistake: a row with just its number is accepted.
    EXPECT_EQ(mistake("0,O+5,,0,coin_5,\n1,,,,,", "0,a,Treasure_1,False,O+5,,O+5"), "");
    EXPECT_TRUE(mistake("0,O+5,,7,coin_5,", "").ends_with("line 2, column 4"));
    EXPECT_TRUE(mistake("0,a,,0,coin_5,\n1,a,,0,coin_6,", "").ends_with("line 3, column 2"));
    EXPECT_TRUE(mistake("", "0,a,Treasure_99,False").ends_with("line 2, column 3"));
}

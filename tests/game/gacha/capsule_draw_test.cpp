// What the capsule machines give, with the sample's tables.
#include <numeric>

#include "engine/services/random.h"
#include "game/characters/stats/character_data_manager.h"
#include "game/gacha/collection/capsule_looks.h"
#include "game/gacha/collection/gacha_card_and_present_manager.h"
#include "game/gacha/collection/qav_gacha_machine_system.h"
#include "game/training/items/ikusei_card_data_manager.h"
#include "tests/game/training/events/store_fixture.h"
#include "ui/texts/common_text_manager.h"

namespace {

using enum RewardType;
using enum GachaType;
using Collection = GachaCardAndPresentManager;

// The two members at the bottom are initialised before the constructor body runs, so both
// components exist before any table is read. That is why their own start-up calls stand in the
// body, after the tables they draw on.
class CapsuleDraw : public StoreFixture {
protected:
    CapsuleDraw() {
        // A fixed seed makes the draws repeat from run to run, so the checks with a tolerance give
        // the same answer every time.
        Random::SetSeed(7);
        ReadSample<CharacterDataManager>("characters");
        ReadSample<IkuseiCardDataManager>("cards");
        ReadSample<CommonTextManager>("texts");
        ReadSample<GachaPerformanceDataManager>("capsules");
        QAVCoinManager::DoInit();
        owned->DoInit();
        owned->InitWrCardIndexDic();
        owned->InitPrIndexDic();
        machine->InitGacha();
    }

    // Convert returns the ids of a kind that are not in the given list. With an empty list that is
    // the whole kind, so everything becomes owned.
    void OwnAll(RewardType kind) { owned->SetOwnedCardListByRarity(kind, Collection::Convert(kind, {})); }

    // As the player reads them.
    std::array<double, 8> ShownOdds(GachaType type) const {
        // The labels must stand in the numeric order of RewardType, because the drawn kinds are
        // counted by their enum value and compared with this array index by index.
        const std::vector<std::string> labels{"N", "R", "S", "U", "W", "WR", "P", "PR"};
        std::array<double, 8> odds{};
        const std::string text = machine->OddsText(type);
        for (const std::string_view line : Split(text, "\n")) {
            const auto parts = Split(line, " ：");
            // The text ends in a line break, so the last piece is empty and has no second part. A
            // kind without a line keeps its 0.
            if (parts.size() < 2) continue;
            // An unknown label gives index 8, and at() then throws instead of losing the line.
            // stod stops at the percent sign, so "12%" reads as 12.
            odds.at(std::ranges::find(labels, parts[0]) - labels.begin()) = std::stod(std::string(parts[1]));
        }
        return odds;
    }

    void ExpectSharesAsShown() {
        constexpr int draws = 100'000;
        // Repeated here because the tests change what is owned between two calls.
        machine->InitGacha();
        for (const GachaType type : {tumbPorrine, tumbMachine, glodTumbMachine}) {
            std::array<int, 8> counts{};
            for (int draw = 0; draw < draws; ++draw) ++counts.at(static_cast<size_t>(machine->PickKind(type)));
            const auto shown = ShownOdds(type);
            EXPECT_NEAR(std::accumulate(shown.begin(), shown.end(), 0.0), 100, 0.01);
            for (size_t kind = 0; kind < shown.size(); ++kind) {
                // This is the binomial deviation. A share of 30% gives 30,000 expected draws and a
                // deviation of about 145, so some 580 either way are allowed. At 0% the deviation
                // is 0, and a single draw of that kind fails.
                const double share = shown[kind] / 100, deviation = std::sqrt(draws * share * (1 - share));
                EXPECT_NEAR(counts[kind], draws * share, 4 * deviation) << EnumName(type) << ", kind " << kind;
            }
        }
    }

    Ref<Collection> owned = Object::Create("Collection")->Add<Collection>();
    Ref<QavGachaMachineSystem> machine = Object::Create("Machine")->Add<QavGachaMachineSystem>();
};

TEST_F(CapsuleDraw, ATurnKeepsWhatOnlyAnotherVersionKnows) {
    constexpr int unknown = 9999;
    // No table has this id. A turn saves the lists again, and it must carry such entries along
    // rather than drop them.
    owned->SetOwnedCardListByRarity(REWARD_CARD_N, {unknown});
    owned->SetOwnedWakuCardById(unknown, {2});
    machine->DrowCard(tumbMachine, 5, false);
    EXPECT_TRUE(owned->CheckHaveOwnedCardByRarityAndCharaId(REWARD_CARD_N, unknown));
    EXPECT_TRUE(owned->CheckHaveOwnedWakuCardByCharaIdAndWakuId(unknown, 2));
}

TEST_F(CapsuleDraw, SharesMatchTheShownOddsHoweverMuchIsOwned) {
    ExpectSharesAsShown();
    EXPECT_EQ(ShownOdds(tumbMachine), (std::array<double, 8>{30, 12, 4, 1, 30, 1, 20, 2}));

    OwnAll(REWARD_CARD_R);
    OwnAll(REWARD_CARD_U);
    ExpectSharesAsShown();
    // The shares of kinds that ran out go to the ordinary presents: 12 for R and 1 for U raise P
    // from 20 to 33, and the sum stays 100.
    EXPECT_EQ(ShownOdds(tumbMachine), (std::array<double, 8>{30, 0, 4, 0, 30, 1, 33, 2}));

    OwnAll(REWARD_CARD_N);
    OwnAll(REWARD_CARD_S);
    // Frames 1 to 9 cover the rare frame too, so W and WR both run out here.
    for (const int id : Collection::Convert(REWARD_CARD_N, {}))
        owned->SetOwnedWakuCardById(id, {1, 2, 3, 4, 5, 6, 7, 8, 9});
    ExpectSharesAsShown();
    // Only presents are left. Kinds without a chance get no line at all.
    EXPECT_EQ(machine->OddsText(glodTumbMachine), "P ：12%\nPR ：88%\n");
}

TEST_F(CapsuleDraw, NoCardComesTwiceAndAllComeInTheEnd) {
    const int lacking = owned->GetRemainUnlockCardCount();
    std::set<std::tuple<RewardType, int, int>> cards;
    // All these turns are one call, so the machine must keep track of what it has given within the
    // call.
    for (const auto& reward : machine->DrowCard(glodTumbMachine, 4000, false)) {
        if (!reward.isCard) continue;
        // The id alone is not enough: the same character comes in several rarities and frames, so
        // all three values make up one card.
        ASSERT_TRUE(cards.emplace(reward.Rarity, reward.RewardID, reward.WakuCardID).second);
        // This holds both ways: a rare frame has the rare rank, and no other card has it.
        ASSERT_EQ(RankOf(reward) == RewardPermutation::REWARD_WAKU_CARD_RARITY,
                  reward.Rarity == REWARD_WAKU_CARD_RARITY);
    }
    EXPECT_EQ(std::ssize(cards), lacking);
    EXPECT_EQ(owned->GetRemainUnlockCardCount(), 0);
}

TEST_F(CapsuleDraw, CoinsAndRewardsAreInTheFileWhenTheDrawReturns) {
    QAVCoinManager::SetDataByEnum(CoinType::Felnia, 10);
    EXPECT_FALSE(machine->CheckCostMedalIsEnough(tumbMachine, 1));
    ASSERT_TRUE(machine->CheckCostMedalIsEnough(tumbPorrine, 10));
    const int lacking = owned->GetRemainUnlockCardCount();
    // The number of cards is left to chance, so the checks below are relative to it. Every turn
    // that gave no card must have given a present, hence 10 - cards.
    const auto cards = std::ranges::count(machine->DrowCard(tumbPorrine, 10, true), true, &QavVending::Reward::isCard);

    QAVCoinManager::SetDataByEnum(CoinType::Felnia, 77);  // what was not written is lost
    SimpleSaveTextFile::ReadSaveData();
    // Both managers must start again after the file is read, or they would still answer from
    // memory.
    QAVCoinManager::DoInit();
    owned->DoInit();
    int presents = 0;
    for (const auto* row : IkuseiCardDataManager::Instance->GetPresentList())
        presents += owned->GetOwnedPresentCountByID(row->m_ID);
    EXPECT_EQ(QAVCoinManager::GetDataByEnum(CoinType::Felnia), 0);
    EXPECT_EQ(owned->GetRemainUnlockCardCount(), lacking - cards);
    EXPECT_EQ(presents, 10 - cards);
}

TEST_F(CapsuleDraw, AForcedKindTurnsIntoPresentsWhenItRunsOut) {
    // Everything of this kind except id 9 is owned, so the first turn has one possible result and
    // the second has none.
    owned->SetOwnedCardListByRarity(REWARD_CARD_U, Collection::Convert(REWARD_CARD_U, {9}));
    const auto rewards = machine->DrowParticularRarityCard(tumbMachine, 2, REWARD_CARD_U);
    EXPECT_EQ(std::pair(rewards[0].Rarity, rewards[0].RewardID), std::pair(REWARD_CARD_U, 9));
    EXPECT_EQ(rewards[1].Rarity, REWARD_PRESENT);
}

TEST_F(CapsuleDraw, WhoHasNoRareFrameHasNineOrdinaryOnes) {
    Read<CharacterDataManager>({"h\n1,Nobody,Nobody,,,,1,999,000,,,,", "", "", "", "", "", "", ""});
    // There is one character with nine frames, so the tenth forced turn has to give something
    // else.
    const auto rewards = machine->DrowParticularRarityCard(tumbMachine, 10, REWARD_WAKU_CARD);
    EXPECT_EQ(std::ranges::count(rewards, REWARD_WAKU_CARD, &QavVending::Reward::Rarity), 9);
    EXPECT_EQ(owned->GetOwnedWakuCardTotalCount(), 9);
}

// With 12.5, 0 and 30 the first zero becomes 100 - 42.5 = 57.5. In a list without a zero the
// weights count relative to their sum: 10 and 30 give 25% and 75%.
TEST(CapsuleOdds, TheFirstZeroOfAPerformanceListTakesTheRest) {
    const struct {
        std::vector<float> weights, shares;
    } cases[] = {
        {{12.5f, 0, 30}, {12.5f, 57.5f, 30}}, {{50, 0, 50}, {50, 0, 50}}, {{10, 30}, {25, 75}}, {{0, 0}, {100, 0}}};
    Random::SetSeed(1);
    for (const auto& c : cases) {
        std::vector<int> counts(c.weights.size());
        for (int draw = 0; draw < 10'000; ++draw) ++counts.at(CapsuleOdds::ProbabilityRandom(c.weights));
        // Dividing by 100 turns 10,000 draws into percent. Two points are about four deviations
        // for the widest case, while a share of 0 allows no draw.
        for (size_t i = 0; i < counts.size(); ++i) EXPECT_NEAR(counts[i] / 100.0, c.shares[i], c.shares[i] ? 2 : 0);
    }
}

TEST(CapsuleLooks, ColourAndLightFollowMachineLuckAndRank) {
    using Rank = RewardPermutation;
    using Light = CapsuleLight;
    constexpr auto n = Rank::REWARD_CARD_N, s = Rank::REWARD_CARD_S, u = Rank::REWARD_CARD_U;
    constexpr auto plain = CapsuleColor::Yellow, gold = CapsuleColor::Gold, rainbow = CapsuleColor::Rainbow;
    // Rank alone lifts the light of tumbMachine, but tumbPorrine stays Common even with U until
    // one of the flags is set.
    const struct {
        CapsuleShow show;
        Rank rank;
        CapsuleColor color;
        Light light;
    } cases[] = {{{glodTumbMachine}, n, rainbow, Light::Common},
                 {{tumbMachine}, s, plain, Light::Gold},
                 {{tumbMachine, 1, true}, n, plain, Light::Gold},
                 {{tumbMachine, 1, true}, u, gold, Light::Rainbow},
                 {{tumbPorrine}, u, plain, Light::Common},
                 {{tumbPorrine, 1, true}, s, rainbow, Light::Rainbow},
                 {{tumbPorrine, 2, false, true}, u, plain, Light::Rainbow}};
    for (const auto& c : cases) {
        SCOPED_TRACE(&c - cases);
        // The max relies on the order of the enum: a colour that ranks below Yellow counts as
        // Yellow here.
        EXPECT_EQ(std::max(plain, ColorOfCapsule(c.show, false, c.rank, s)), c.color);
        EXPECT_EQ(LightOfCapsule(c.show, c.rank, s, u), c.light);
    }
}

}  // namespace

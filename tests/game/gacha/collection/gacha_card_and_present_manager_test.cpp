/*
 * Checks how cards, frames and presents live in the save file: what a new player owns, what a
 * flush writes, what a restart brings back, and what becomes of damaged or unknown entries. The
 * fixture reads two invented characters and two presents, then builds the manager from whatever
 * the store holds. A test therefore changes the store first and calls Start afterwards to see the
 * effect. The last tests cover the marks and ranks of rewards, and presents spent through the
 * training slots.
 */
#include "game/gacha/collection/gacha_card_and_present_manager.h"

#include "game/characters/stats/character_data_manager.h"
#include "game/training/items/ikusei_card_data_manager.h"
#include "game/training/setup/present_slots.h"
#include "tests/game/training/events/store_fixture.h"
#include "ui/texts/common_text_manager.h"

namespace {

using enum RewardType;
using Ids = std::vector<int>;

std::string EntryName(const std::string& kind) { return "GachaAndPresentFile/REWARD_" + kind + ".data"; }

class Collection : public StoreFixture {
protected:
    Collection() {
        Read<CharacterDataManager>(
            {"h\n1,Runa,Runa,,,,1,1,000,,,,\n2,Osk,Osk,,,,1,20,000,,,,", "", "", "", "", "", "", ""});
        Read<IkuseiCardDataManager>({"", "h\n0,Tea,J5,1,a,1,0,1,Str_Up\n1,Key,J5,2,b,1,1,1,TrapAvoid", ""});
        // Ten text files are expected and only the last one matters here. Its WR line makes frame
        // 4 of the second character the rare one.
        std::vector<std::string> texts(10);
        texts.back() = "Osk_3,a,a,a\nOsk_4_WR,b,b,b";
        Read<CommonTextManager>(texts);
        Start();
    }

    void Start() {
        // The old manager goes first, so nothing it holds in memory can reach the new one except
        // through the store.
        if (owned) DestroyNow(&owned->GetObject());
        owned = Object::Create("Collection")->Add<GachaCardAndPresentManager>();
        owned->DoInit();
        owned->InitWrCardIndexDic();
        owned->InitPrIndexDic();
    }

    Ref<GachaCardAndPresentManager> owned;
};

TEST_F(Collection, BeginsWithFiveCardsAndKeepsWhatIsFlushed) {
    // The first cards are in the store before this test has flushed anything.
    EXPECT_EQ(Entry(EntryName("CARD_N")), R"({"Key":0,"Value":["1","16","18","35","54"]})");
    owned->SetOwnedCardListByRarity(REWARD_CARD_N, {});
    owned->SetOwnedCardListByRarity(REWARD_CARD_R, {2});
    owned->SetOwnedCardListByRarity(REWARD_CARD_S, {2});
    // Merely asking for a character's frames creates an empty entry, which is saved as "1_".
    owned->GetOwnedWakuCardById(1);
    owned->SetOwnedWakuCardById(2, {9, 4});
    // Counts stay between 0 and 999: 995 + 10 stops at 999, and 3 - 5 stops at 0.
    for (const int amount : {995, 10}) owned->SetOwnedPresentListById(0, amount);
    for (const int amount : {3, -5}) owned->SetOwnedPresentListById(1, amount);
    owned->Flush();
    EXPECT_EQ(Entry(EntryName("WAKU_CARD")), R"({"Key":4,"Value":["1_","2_9_4"]})");
    EXPECT_EQ(Entry(EntryName("PRESENT")), R"({"Key":6,"Value":["0_999","1_0"]})");

    SimpleSaveTextFile::ReadSaveData();
    Start();
    EXPECT_EQ(owned->GetCharaCardTopRarityById(2), QavIkuseiEnums::CardRarity::IKUSEI_CARD_RARITY_S);
    // The order is N, R, S, U and then frames 1 to 9, so frame 4 is at index 7 and frame 9 at
    // index 12.
    EXPECT_EQ(owned->CheckCharaCardEachRarityIsOwnedOrNotByCharaId(2),
              (std::array<bool, 13>{0, 1, 1, 0, 0, 0, 0, 1, 0, 0, 0, 0, 1}));
    // Each character has 4 cards and 9 frames. R, S and two frames are owned, which leaves 22. The
    // emptied N list stays empty after the restart, or the count would be lower.
    EXPECT_EQ(owned->GetRemainUnlockCardCount(), 2 * 13 - 4);
    EXPECT_EQ(owned->Convert(REWARD_CARD_R, {2}), Ids{1});

    owned->ClearAllCardData();
    Start();
    // Clearing, unlike emptying the list by hand, brings back the five first cards. Presents are
    // not cards and stay.
    EXPECT_EQ(owned->GetOwnedCardListByRarity(REWARD_CARD_N).size(), 5u);
    EXPECT_EQ(owned->GetOwnedCardListByRarity(REWARD_CARD_R), Ids{});
    EXPECT_EQ(owned->GetOwnedWakuCardTotalCount(), 0);
    EXPECT_EQ(owned->GetOwnedPresentCountByID(0), 999);
}

TEST_F(Collection, ADamagedEntryIsKeptAsideAndCostsOnlyItself) {
    // This entry is cut off and cannot be read at all, so it falls back to the first five cards.
    // The next one is sound except for one value, and the rest of it survives.
    Stock(EntryName("CARD_N"), "{\"Key\":");
    Stock(EntryName("CARD_U"), R"({"Key":3,"Value":["two","1"]})");
    Start();
    owned->Flush();
    EXPECT_EQ(owned->GetOwnedCardListByRarity(REWARD_CARD_N).size(), 5u);
    EXPECT_EQ(owned->GetOwnedCardListByRarity(REWARD_CARD_U), Ids{1});
    EXPECT_EQ(Entry(EntryName("CARD_N") + ".damaged"), "{\"Key\":");
    EXPECT_NE(Entry(EntryName("CARD_U") + ".damaged"), "");
}

TEST_F(Collection, CardsThatNoTableHoldsCountForNothing) {
    Stock(EntryName("CARD_N"), R"({"Key":0,"Value":["1","1","3","-1"]})");
    Stock(EntryName("WAKU_CARD"), R"({"Key":4,"Value":["2_9_10_0","3_1"]})");
    Start();
    // Only card 1, counted once, and frame 9 of character 2 are real. Frames 10 and 0 are out of
    // range, and there is no character 3.
    EXPECT_EQ(owned->GetRemainUnlockCardCount(), 2 * 13 - 2);
}

TEST_F(Collection, MarksAndRanksRewards) {
    // The rare frame takes no number, so the frames after it move down by one: 5 is marked W04 and
    // 9 is W08. The first character has no rare frame and keeps W09.
    const std::pair<int, const char*> frames[] = {{3, "W03"}, {4, "WR"}, {5, "W04"}, {9, "W08"}};
    for (const auto& [frame, mark] : frames) EXPECT_EQ(owned->GetRarityText(REWARD_WAKU_CARD, frame, 2), mark);
    EXPECT_EQ(owned->GetRarityText(REWARD_WAKU_CARD, 9, 1), "W09");
    EXPECT_EQ(owned->GetNameWithRarity("Osk", "20", "3", REWARD_WAKU_CARD, "3"), "Osk  W03");
    EXPECT_EQ(owned->GetNameWithRarity("Key", "1", "", REWARD_PRESENT, ""), "Key  PR");
    EXPECT_FALSE(owned->CheckIsWRCard("20", "04"));

    const struct {
        QavVending::Reward reward;
        RewardPermutation rank;
    } cases[] = {
        {{true, REWARD_WAKU_CARD, 2, 4}, RewardPermutation::REWARD_WAKU_CARD_RARITY},
        {{true, REWARD_WAKU_CARD, 2, 3}, RewardPermutation::REWARD_PRESENT},
        {{false, REWARD_PRESENT, 1}, RewardPermutation::REWARD_PRESENT_RARITY},
        {{true, REWARD_CARD_R, 1}, RewardPermutation::REWARD_CARD_R},
    };
    // Each reward is paired with a plain present, and the higher rank wins. An ordinary frame does
    // not beat the present, so that row gives REWARD_PRESENT.
    for (const auto& c : cases) EXPECT_EQ(owned->GetTheTopPermutation({c.reward, {false, REWARD_PRESENT, 0}}), c.rank);
    EXPECT_EQ(owned->GetMostTopRarity({REWARD_PRESENT_RARITY, REWARD_CARD_S, REWARD_WAKU_CARD}), REWARD_CARD_S);
}

TEST_F(Collection, PresentsAreUsedUpOnlyWhenARunBegins) {
    for (const int id : {0, 1}) owned->SetOwnedPresentListById(id, 2);
    PresentSlots slots(2);
    // Spending empty slots must cost nothing.
    slots.Spend();
    slots.Add(1);
    EXPECT_EQ(owned->GetOwnedPresentCountByID(1), 2);
    slots.Spend();
    EXPECT_EQ(Entry(EntryName("PRESENT")), R"({"Key":6,"Value":["0_2","1_1"]})");
    // The free slot is recorded as -1.
    EXPECT_EQ(Trainee().CharacterIkuseiPresent.UsedPresents, (Ids{1, -1}));
    EXPECT_TRUE(Trainee().CharacterIkuseiPresent.TrapAvoid);
}

}  // namespace

/*
 * Keeps amounts of coins, trophies and fragments as "name:number" lines in the CoinData.dat entry
 * of the save in memory. Start stocks such a text and has the manager read it, the tests change
 * amounts through the manager, and Entry shows what it wrote back. The last test fills the
 * dictionaries of GameDataManager directly and needs no entry.
 */
#include "save/qav_coin_manager.h"

#include "engine/services/preferences.h"
#include "save/simple_save_text_file.h"
#include "save/unused/game_data_manager.h"
#include "tests/caught_log.h"

#include <gtest/gtest.h>

using Coins = QAVCoinManager;

namespace {

std::string Entry() { return SimpleSaveTextFile::ReadTextFromMemory("CoinData.dat"); }

// The text has to be stocked before DoInit, which reads it and writes it back in the full shape at
// once.
void Start(const std::string& entry) {
    SimpleSaveTextFile::StockTextInMemory("CoinData.dat", entry);
    Coins::DoInit();
}

}  // namespace

TEST(Coins, ReadOldEntriesAndWriteThemInTheNewShape) {
    // The first Lumen wins, so 5 stays and 6 is dropped. Forgotten is no known name and goes;
    // Felnia and Red have no readable number and become 0, as do the names that are missing.
    Start("Gold:3\nLumen:5\nLumen:6\nForgotten:7\nFelnia:many\nRed\n");
    EXPECT_EQ(Entry(),
              "Tavenrok:0\nGoldTavenrok:0\nFelnia:0\nLumen:5\nIkusei:0\nNone:0\n"
              "Bronze:0\nSliver:0\nGold:3\nPlatinum:0\nRed:0\nBlue:0\nGreen:0\n");
}

TEST(Coins, KeepWhatTheyCannotRead) {
    // A text with an unreadable line is kept whole under the .damaged name, while its good lines
    // still count. A number that is too large is no damage: it becomes INT32_MAX and nothing is
    // kept.
    const struct {
        const char *entry, *kept;
        int lumen;
    } cases[] = {
        {"rubbish", "rubbish", 0},
        {"Lumen:5\nFelnia:many\n", "Lumen:5\nFelnia:many\n", 5},
        {"Lumen:99999999999\n", "", INT32_MAX},
    };
    for (const auto& c : cases) {
        SCOPED_TRACE(c.entry);
        // The last case expects no kept text, so the one from the case before has to go.
        SimpleSaveTextFile::DeleteStockText("CoinData.dat.damaged");
        Start(c.entry);
        EXPECT_EQ(Coins::GetDataByEnum(CoinType::Lumen), c.lumen);
        EXPECT_EQ(SimpleSaveTextFile::ReadTextFromMemory("CoinData.dat.damaged"), c.kept);
    }
}

TEST(Coins, StayWithinTheirLimits) {
    // Each case begins with 10. A third argument caps the sum, so 10 + 5 under 12 gives 12, and -1
    // means no cap. Results that would overflow or fall below 0 stop at INT32_MAX or 0.
    const struct {
        const char* what;
        void (*change)();
        int expected;
    } cases[] = {
        {"add", [] { Coins::AddDataByEnum(CoinType::Lumen, 5); }, 15},
        {"add up to a limit", [] { Coins::AddDataByEnum(CoinType::Lumen, 5, 12); }, 12},
        {"add without a limit", [] { Coins::AddDataByEnum(CoinType::Lumen, 5, -1); }, 15},
        {"add too much", [] { Coins::AddDataByEnum(CoinType::Lumen, INT32_MAX); }, INT32_MAX},
        {"take", [] { Coins::DecreaseDataByEnum(CoinType::Lumen, 3); }, 7},
        {"take too much", [] { Coins::DecreaseDataByEnum(CoinType::Lumen, 11); }, 0},
        {"set below 0", [] { Coins::SetDataByEnum(CoinType::Lumen, -1); }, 0},
    };
    for (const auto& c : cases) {
        SCOPED_TRACE(c.what);
        Start("Lumen:10\n");
        c.change();
        EXPECT_EQ(Coins::GetDataByEnum(CoinType::Lumen), c.expected);
        // The change has to be in the entry right away, with no call to save it.
        EXPECT_NE(Entry().find("Lumen:" + std::to_string(c.expected) + "\n"), std::string::npos);
    }
}

TEST(Coins, OfARunAreSavedAndRestored) {
    Start("Ikusei:120\nRed:1\nGreen:2\nBlue:3\nGold:4\nLumen:5\n");
    const auto run = IkuseiCoinData().SetToJson();
    EXPECT_EQ(run, R"({"OCoin":120,"Rkakera":1,"Gkakera":2,"Bkakera":3})");

    // Clears coins and fragments but leaves trophies, so Gold keeps its 4.
    Coins::ClearAllCoinData();
    EXPECT_EQ(Coins::GetDataByEnum(CoinType::Lumen), 0);
    EXPECT_EQ(Coins::GetDataByEnum(FragmentType::Red), 0);
    EXPECT_EQ(Coins::GetDataByEnum(TrophyType::Gold), 4);

    Coins::LoadIkuseiData(run);
    EXPECT_EQ(IkuseiCoinData().SetToJson(), run);
}

TEST(Coins, ComeFromThePreferencesWhenAsked) {
    Start("Lumen:5\nGold:3\nRed:1\nBlue:2\nGreen:3\nIkusei:4\n");
    Preferences::SetInteger("Lumen", 8);
    Coins::LoadDataByEnum(CoinType::Lumen);
    Coins::LoadDataByEnum(TrophyType::Gold);  // which they lack
    // Sets the three fragments to 0 and leaves Ikusei at 4.
    Coins::RESET_FragmentData();
    Preferences::Delete("Lumen");
    EXPECT_EQ(Entry(),
              "Tavenrok:0\nGoldTavenrok:0\nFelnia:0\nLumen:8\nIkusei:4\nNone:0\n"
              "Bronze:0\nSliver:0\nGold:0\nPlatinum:0\nRed:0\nBlue:0\nGreen:0\n");
}

TEST(GameDataManager, CountsOnlyWhatHasAnEntry) {
    GameDataManager counts;
    counts.MirelDictionary = {{1, 10}};
    counts.TrophyDictionary = {{TrophyType::Gold, 1}};
    CaughtLog log;
    // Index 1 has an entry and goes from 10 to 15. Index 2 has none: it is logged and not created.
    for (const int index : {1, 2}) counts.UpdateMirelProgressData(index, 5);
    for (const auto type : {TrophyType::Gold, TrophyType::Bronze}) counts.UpdateTrophyData(type, 2);
    EXPECT_EQ(counts.MirelDictionary, (std::map<int32_t, int32_t>{{1, 15}}));
    EXPECT_EQ(counts.TrophyDictionary, (std::map<TrophyType, int32_t>{{TrophyType::Gold, 3}}));
    EXPECT_EQ(log.Take(),
              (CaughtLog::Lines{"error: index 2 not in Mirel dic", "error: index Bronze not in Trophy dic"}));
}

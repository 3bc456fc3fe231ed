/*
 * Checks how achievement progress builds up over training runs, unlocks flowers, pays their
 * rewards and survives a reload. Small tables fill the data managers, then the tests add progress
 * to the MirelManager singleton directly or through an IkuseiMirelRecoder, which hands it on in
 * CheckIkuseiMirel. Results are read back from the save store, so the stored formats are pinned as
 * well. A second InitMirelData plays the part of a restart.
 */
#include "game/training/achievements/mirel_manager.h"

#include "game/characters/stats/card_id.h"
#include "game/training/achievements/qav_mirel_data_manager.h"
#include "game/training/items/ikusei_equipmenet_data_manager.h"
#include "tests/game/training/events/store_fixture.h"

namespace {

using namespace MirelType;

constexpr auto progressEntry = "MirelFile/MirelProgress.uf";

class Achievements : public StoreFixture {
protected:
    Achievements() {
        const auto item = [](int id, int type, const char* key) {
            return fmt::format("\n{},thing,,,,,,,,,,{},,,,,,,1,100,,,{},", id, type, key);
        };
        Read<IkuseiEquipmenetDataManager>(
            {"h" + item(0, 1, "oar") + item(1, 1, "oar") + item(2, 3, "coat") + item(3, 6, "rake"), ""});
        // The thousands of an id name the count it follows: 20001 and 20002 both follow count 20,
        // with goals 3 and 5.
        Read<QavMirelDataManager>(
            {"h\n20001,,wins,3,2,1,30,a\n20002,,more,5,3,4,9,b\n11001,,blow,500,1,2,1,c\n18001,,none,,1,1,1,d"});
        mirel.InitMirelData();
    }
    // The flower data and the manager's list outlive a test object and would leak into the next
    // test.
    ~Achievements() override {
        QavMirelDataManager::ClearAllData();
        mirel.MirelList.clear();
    }

    static std::string Plain(const std::string& entry) { return QavEncoder::Decrypt(Entry(entry)); }
    static const MirelData& Flower(int id) { return *QavMirelDataManager::Instance->Find(id); }

    MirelManager& mirel = MirelManager::Instance();
};

TEST_F(Achievements, PayOnceAndOutlastTheProgram) {
    mirel.AddMirelProgress(BattlesWon, 2, false);
    EXPECT_FALSE(mirel.HavingNewReward());
    // 2 + 2 = 4 passes the goal of 20001 but not that of 20002. Adding 0 poison kills leaves no
    // entry.
    mirel.AddMirelProgress(BattlesWon, 2, false);
    mirel.AddMirelProgress(PoisonKills, 0, false);
    mirel.AddMirelProgress(FirstDamage, 1, true);  // its goal is the size of the blow
    EXPECT_EQ(Plain(progressEntry), "20,4\n11,1");

    const auto rewards = mirel.GetNewMirelRewards();
    ASSERT_EQ(rewards.size(), 2u);
    EXPECT_EQ(std::pair(rewards[0].Trophy_Silver, rewards[0].Coin_Tavenrok), std::pair(1, 30));
    QavMirelDataManager::UpdateMirelFile();
    EXPECT_EQ(Plain("MirelFile/MirelRecordFile.uf"), "20001\n11001");

    // Claimed flowers stay claimed after a reload. Progress is shown up to the goal, so 4 wins
    // read as 3 for 20001.
    mirel.InitMirelData();
    EXPECT_FALSE(mirel.HavingNewReward());
    EXPECT_EQ(std::pair(Flower(20001).NowProgress, Flower(20002).NowProgress), std::pair(3, 4));
    // Unlocked after the last UpdateMirelFile, so the reload still reports it as new.
    Flower(20002).Unlock();
    mirel.InitMirelData();
    EXPECT_TRUE(Flower(20002).IsNew);

    QavMirelDataManager::ClearAllData();
    EXPECT_FALSE(Flower(20001).IsUnLocked);
}

TEST_F(Achievements, KeepTheBestSingleRun) {
    // Runs are not summed: 2, 1, 2 leaves 2, not 5. Recording NoRest spoils that feat, while the
    // untouched NoCard counts once.
    for (const int wins : {2, 1, 2}) {
        IkuseiMirelRecoder run;
        run.AddMirelRecode(BattlesWon, wins);
        run.AddMirelRecode(NoRest, 1);
        run.CheckIkuseiMirel(true);
    }
    EXPECT_EQ(mirel.GetMirelProgress(BattlesWon), 2);
    EXPECT_EQ(mirel.GetMirelProgress(NoCard), 1);
    EXPECT_EQ(mirel.GetMirelProgress(NoRest), 0);
}

TEST_F(Achievements, CollectionsCountDifferentThingsAtEverySave) {
    IkuseiMirelRecoder& run = Trainee().MirelRecorder;
    for (const int id : {1, 0, 2, 3, 77}) run.AddGetTypeMirelRecode(EquipmentFound, id);
    constexpr int noCard = static_cast<int>(QavIkuseiEnums::Card::IKUSEI_CARD_COUNTER);
    for (const int card : {4, 4, 42, noCard}) run.AddGetTypeMirelRecode(CardsUsed, card);
    run.AddGetTypeMirelRecode(SpecialWeapons, 3);
    run.AddGetTypeMirelRecode(Grivvels, 7);
    run.AddMirelRecode(BattlesWon, 9);
    mirel.UpdateKilledGrivvel();
    run.CheckIkuseiMirel(false);
    // Saving twice must not raise the counts, which are of different things: cards 4, 4, 42 and
    // the end marker give 2. With false, the 9 wins are not passed on.
    run.CheckIkuseiMirel(false);
    EXPECT_EQ(Plain(progressEntry), "8,2\n16,2\n103,1\n104,1");
    EXPECT_EQ(Plain("MirelFile/Grivvel.uf"), "7\n");
}

TEST_F(Achievements, TheRunsRecordIsStoredWithIt) {
    IkuseiMirelRecoder& run = Trainee().MirelRecorder;
    QAVCoinManager::DoInit();
    QAVCoinManager::AddDataByEnum(CoinType::Ikusei, 70);
    // Spent coins are not subtracted and Felnia coins are not counted, hence 23|70 below.
    QAVCoinManager::AddDataByEnum(CoinType::Ikusei, -20);
    QAVCoinManager::AddDataByEnum(CoinType::Felnia, 5);
    run.AddGetTypeMirelRecode(CardsUsed, 4);
    run.AddMirelRecode(99, 1);
    EXPECT_TRUE(Logged("知らないミレルフラワー : 99"));
    const std::string text =
        "20|0;21|0;23|70;24|0;25|0;26|0;27|0;\n18|False;17|True;19|True;22|True;\n8|4,;16|;103|;104|;";
    EXPECT_EQ(run.CreateSaveData(), text);

    IkuseiMirelRecoder read;
    read.LoadSaveData(text);
    // Each text begins with a readable 20|5, yet 20|0 is still there afterwards: a text is taken
    // over whole or not at all.
    for (const char* damaged : {"20|5;", "20|5;\n18|maybe;\n", "20|5;\n\n8|x,;"}) {
        EXPECT_THROW(read.LoadSaveData(damaged), DataError) << damaged;
    }
    EXPECT_EQ(read.CreateSaveData(), text);
}

TEST_F(Achievements, AnEntryThatCantBeDecipheredIsKept) {
    Stock(progressEntry, "AAAA");
    mirel.InitMirelData();
    mirel.AddMirelProgress(BattlesWon, 1, true);
    EXPECT_EQ(Entry(std::string(progressEntry) + ".damaged"), "AAAA");
    EXPECT_EQ(Plain(progressEntry), "20,1");
}

TEST_F(Achievements, AnUnknownTrophyStopsTheSheet) {
    EXPECT_THROW(Read<QavMirelDataManager>({"h\n1001,,cards,1,5,1,1,a"}), SheetError);
}

}  // namespace

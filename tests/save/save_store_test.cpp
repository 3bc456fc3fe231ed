/*
 * Stocks texts in memory, stores them together as one JSON file, plain or enciphered, and reads
 * them back after something has gone wrong. The fixture makes a first start with a known pass
 * phrase and catches the log. A version file and a file for the form lie beside the save. The
 * tests then disturb the files, the pass phrase or the running program, and check which progress
 * returns, what is put aside and which trouble is told.
 */
#include "save/simple_save_text_file.h"

#include "core/game_setting.h"
#include "core/util/qav_encoder.h"
#include "engine/services/local_file.h"
#include "engine/services/log.h"
#include "engine/services/paths.h"
#include "save/damaged_entry.h"
#include "save/save_troubles.h"
#include "tests/damage.h"
#include "tests/temp_folder.h"

#include <gtest/gtest.h>
#include <signal.h>
#include <sys/ptrace.h>
#include <sys/wait.h>
#include <unistd.h>

#include <fstream>
#include <functional>

namespace {

// A device of its own with nothing stored.
class SaveStore : public testing::Test {
protected:
    // The pass phrase has to be set first, as ReadSaveData throws without one. Troubles left by
    // earlier tests are taken out, so that a test finds only its own.
    SaveStore() {
        QavEncoder::FileKey = "0123456789abcdef0123456789abcdef";
        SimpleSaveTextFile::ReadSaveData();
        while (SaveTroubles::Take()) continue;
    }
    // The sink writes into this object, so it has to be replaced before the object goes.
    ~SaveStore() override { Log::SetSink(formerSink); }

    std::string Saved(const std::string& file) const { return ReadFile(folder / file); }
    void Put(const std::string& file, const std::string& text) const {
        std::ofstream(folder / file, std::ios::binary) << text;
    }

    // Stands before formerSink, whose initialiser installs a sink that appends to this string.
    std::string log;

private:
    const std::filesystem::path folder = Paths::Persistent();
    Log::Sink formerSink = Log::SetSink([this](Log::Level, std::string_view line) { (log += line) += '\n'; });
};

constexpr auto SaveFile = "QavSaveData.dat";
constexpr auto Version = "simpleSaveFileSystemVersion.dat";
constexpr auto State = "systemEncryptStateFilePath.dat";

void Stock(const std::string& text) { SimpleSaveTextFile::StockTextInMemory("UserDataFile/party.data", text); }
std::string Stocked() { return SimpleSaveTextFile::ReadTextFromMemory("UserDataFile/party.data"); }

// Runs the action in a process of its own, which halts wherever it enters or leaves a system call. Looks at what a
// process that is killed there leaves behind. Gives the number of halts: none where processes can't be traced.
int LookAtEveryHalt(const std::function<void()>& action, const std::function<void()>& look) {
    const pid_t child = fork();
    if (child == 0) {
        // Leaves with an exit instead of a stop, so the loop of the parent never runs and the
        // number of halts is 0.
        if (ptrace(PTRACE_TRACEME, 0, nullptr, nullptr) != 0) _exit(0);
        // Gives the parent a first halt before the action begins, from which it can ask for the
        // halts at system calls.
        raise(SIGSTOP);
        action();
        // Ends the copy of the test program without running its exit handlers or going on with the
        // tests.
        _exit(0);
    }
    int status = 0, halts = 0;
    for (waitpid(child, &status, 0); WIFSTOPPED(status); waitpid(child, &status, 0)) {
        // Looks at halts 0, 2, 4 and so on: the first stop, then each return from a call.
        if (halts++ % 2 == 0) look();  // leaving a call is as entering the next
        // The last argument is the signal to pass on. Null drops the stop signal, so the child
        // goes on to its next halt.
        ptrace(PTRACE_SYSCALL, child, nullptr, nullptr);
    }
    return halts;
}

}  // namespace

TEST(QavEncoder, WritesAesInBase64) {
    QavEncoder::FileKey = "0123456789abcdef0123456789abcdef";
    const std::pair<std::string, std::string> cases[] = {
        {"", "LC8zxPL+PlhhoKTzTrJhIA=="},
        {"coins:5", "ilqhV4Iwb/rqFAj3MeBLXQ=="},
        {"鍵", "96pAuZzkqQfG4mfKYXB3Ww=="},
    };
    for (const auto& [plain, enciphered] : cases) {
        EXPECT_EQ(QavEncoder::Encrypt(plain), enciphered);
        EXPECT_EQ(QavEncoder::Decrypt(enciphered + "\n"), plain);
    }
    EXPECT_THROW(QavEncoder::Decrypt("{\"plain\":1}"), std::runtime_error);
    // AES works on blocks of 16 bytes, so 15 can't be an enciphered text. The JSON above isn't
    // even Base64.
    EXPECT_THROW(QavEncoder::Decrypt("AAAAAAAAAAAAAAAAAAAA"), std::runtime_error);  // 15 bytes
}

TEST_F(SaveStore, LeavesThreeFilesAtTheFirstStart) {
    EXPECT_EQ(QavEncoder::Decrypt(Saved(SaveFile)), R"({"SaveKeys":[],"SaveDatas":[]})");
    // 1 stands for an enciphered save and 0 for a plain one.
    EXPECT_EQ(Saved(State), "1");
    EXPECT_EQ(Saved(Version), "2");
}

TEST_F(SaveStore, KeepsProgressInEitherForm) {
    // Quotes, a line break and a backslash have to be escaped in JSON, and the letter beyond ASCII
    // has to come through unchanged.
    const std::string text = "name:\"Runa\"\n\\ 鍵;";
    for (const bool before : {false, true}) {
        for (const bool after : {false, true}) {
            SCOPED_TRACE(fmt::format("enciphered: {} then {}", before, after));
            GameSetting::UseEncodeSaveData = before;
            Stock(text);
            SimpleSaveTextFile::StoreSaveData();
            // Replaces the text in memory, so that the right one can only come from the file.
            Stock("not stored");

            GameSetting::UseEncodeSaveData = after;
            // The save still has the form from before, whatever the setting says now. Reading has
            // to go by what is stored; the next store changes the form.
            SimpleSaveTextFile::ReadSaveData();
            EXPECT_EQ(Stocked(), text);
            SimpleSaveTextFile::StoreSaveData();
            EXPECT_EQ(Saved(State), after ? "1" : "0");
            EXPECT_EQ(Saved(SaveFile).starts_with(R"({"SaveKeys":["UserDataFile/party.data"],"SaveDatas":["name:)"),
                      !after);
        }
    }
    EXPECT_EQ(log.find(QavEncoder::FileKey), log.npos);
}

TEST_F(SaveStore, HoldsTheOldOrTheNewProgressWheneverTheProgramStops) {
    const struct {
        const char* name;
        bool encodeBefore, encodeAfter;
        std::function<void()> action;
        // What the reads gave, with repeats in a row left out. An empty string here would mean
        // that progress was lost for a moment.
        std::vector<std::string> seen;
    } cases[] = {
        {"same form", true, true, SimpleSaveTextFile::StoreSaveData, {"old", "new"}},
        {"plain to enciphered", false, true, SimpleSaveTextFile::StoreSaveData, {"old", "new"}},
        {"enciphered to plain", true, false, SimpleSaveTextFile::StoreSaveData, {"old", "new"}},
        {"conversion of an old version",
         false,
         true,
         [] {
             // Without its version file the save counts as old and is converted while it is read.
             // Reading doesn't store the stocked "new", so "old" has to be there at every halt.
             SimpleSaveTextFile::DelectFileBase(Version, SimpleDirRoot::PersistentDataPath);
             SimpleSaveTextFile::ReadSaveData();
         },
         {"old"}},
    };
    for (const auto& c : cases) {
        SCOPED_TRACE(c.name);
        const TempFolder device, copy;
        Paths::SetPersistent(device.path);
        GameSetting::UseEncodeSaveData = c.encodeBefore;
        SimpleSaveTextFile::ReadSaveData();
        Stock("old");
        SimpleSaveTextFile::StoreSaveData();

        GameSetting::UseEncodeSaveData = c.encodeAfter;
        Stock("new");
        std::vector<std::string> seen;
        // The action runs in the child with memory of its own, so the paths and stock changed here
        // don't reach it.
        const int halts = LookAtEveryHalt(c.action, [&] {
            // Reading can write files too, so it works on a copy and leaves the folder of the
            // halted child alone. The old copy has to go first, since copy doesn't overwrite
            // files.
            std::filesystem::remove_all(copy.path);
            std::filesystem::copy(device.path, copy.path);
            Paths::SetPersistent(copy.path);
            SimpleSaveTextFile::ReadSaveData();
            Paths::SetPersistent(device.path);
            if (seen.empty() || seen.back() != Stocked()) seen.push_back(Stocked());
            EXPECT_EQ(SimpleSaveTextFile::DamagedSave(), "");
        });
        if (halts == 0) GTEST_SKIP() << "processes cannot be traced here";
        EXPECT_EQ(seen, c.seen);
    }
}

TEST_F(SaveStore, PutsADamagedSaveAsideAndSaysSo) {
    // A key without its data, 3 bytes that make no whole block, an empty file, and a key that
    // occurs twice.
    for (const std::string damaged : {"{\"SaveKeys\":[\"a\"],\"SaveDatas\":[]}", "AAAA", "",
                                      "{\"SaveKeys\":[\"a\",\"a\"],\"SaveDatas\":[\"\",\"\"]}"}) {
        Stock("progress");
        Put(SaveFile, damaged);
        SimpleSaveTextFile::ReadSaveData();
        EXPECT_EQ(Stocked(), "");
        const auto aside = SimpleSaveTextFile::DamagedSave();
        SimpleSaveTextFile::ReadSaveData();
        EXPECT_EQ(SimpleSaveTextFile::DamagedSave(), aside) << "told until there is new progress";
        // New progress ends the report, but the damaged file stays where it was put.
        SimpleSaveTextFile::StoreSaveData();
        EXPECT_EQ(ReadFile(aside), damaged);

        SimpleSaveTextFile::ReadSaveData();
        EXPECT_EQ(SimpleSaveTextFile::DamagedSave(), "");
    }
}

TEST_F(SaveStore, TakesASaveBackThatHadTheWrongPassPhrase) {
    for (const bool wentOn : {false, true}) {
        const std::string right = QavEncoder::FileKey;
        Stock("progress");
        SimpleSaveTextFile::StoreSaveData();
        QavEncoder::FileKey = "another";
        SimpleSaveTextFile::ReadSaveData();
        EXPECT_EQ(Stocked(), "");
        // Now a newer save under the other pass phrase stands in the way. The one put aside still
        // has to win once its pass phrase is back.
        if (wentOn) SimpleSaveTextFile::StoreSaveData();
        QavEncoder::FileKey = right;
        SimpleSaveTextFile::ReadSaveData();
        EXPECT_EQ(Stocked(), "progress") << wentOn;
        EXPECT_EQ(SimpleSaveTextFile::DamagedSave(), "");
    }
}

TEST_F(SaveStore, TellsOfAStoreThatFailsAndTriesAgain) {
    const auto obstacle = Paths::Persistent() / "QavSaveData.dat.new";
    // A folder under the name that the store needs for its new file makes the store fail.
    std::filesystem::create_directory(obstacle);
    Stock("progress");
    SimpleSaveTextFile::StoreSaveData();
    EXPECT_EQ(SaveTroubles::Take(), SaveTrouble::NotStored);

    std::filesystem::remove(obstacle);
    // Nothing is stocked again, so the failed store must not have counted the text as stored.
    SimpleSaveTextFile::StoreSaveData();
    EXPECT_EQ(SaveTroubles::Take(), std::nullopt);
    SimpleSaveTextFile::ReadSaveData();
    EXPECT_EQ(Stocked(), "progress");
}

TEST_F(SaveStore, GoesBehindASymbolicLink) {
    const TempFolder cloud;
    const auto link = Paths::Persistent() / SaveFile, target = cloud.path / "save";
    std::filesystem::rename(link, target);
    std::filesystem::create_symlink(target, link);
    Stock("progress");
    SimpleSaveTextFile::StoreSaveData();
    // Replacing the link by a file would leave the target with the old progress, so the store has
    // to write behind it.
    EXPECT_TRUE(std::filesystem::is_symlink(link));
    SimpleSaveTextFile::ReadSaveData();
    EXPECT_EQ(Stocked(), "progress");

    std::filesystem::rename(target, cloud.path / "away");  // no reason to begin a new game
    // A link without a target isn't taken for a first start. The store fails as well, so nothing
    // new stands in the way when the target returns.
    EXPECT_THROW(SimpleSaveTextFile::ReadSaveData(), std::filesystem::filesystem_error);
    SimpleSaveTextFile::StoreSaveData();
    EXPECT_EQ(SaveTroubles::Take(), SaveTrouble::NotStored);
    std::filesystem::rename(cloud.path / "away", target);
    SimpleSaveTextFile::ReadSaveData();
    EXPECT_EQ(Stocked(), "progress");
}

// The second "one" is already kept, so it is neither copied nor told again: two reports for three
// calls.
TEST_F(SaveStore, KeepsEveryDamagedEntryOnce) {
    int told = 0;
    for (const char* damaged : {"one", "one", "two"}) {
        Stock(damaged);
        KeepDamagedEntry("UserDataFile/party.data", "no party");
        told += SaveTroubles::Take() == SaveTrouble::EntryDamaged;
    }
    EXPECT_EQ(told, 2);
    EXPECT_EQ(SimpleSaveTextFile::ReadTextFromMemory("UserDataFile/party.data.damaged"), "one");
    EXPECT_EQ(SimpleSaveTextFile::ReadTextFromMemory("UserDataFile/party.data.damaged2"), "two");
}

TEST_F(SaveStore, LeavesTheSaveAloneWithoutAPassPhrase) {
    const auto saved = Saved(SaveFile);
    QavEncoder::FileKey.clear();
    EXPECT_THROW(SimpleSaveTextFile::ReadSaveData(), std::logic_error);
    // The exception has to come before anything is written.
    EXPECT_EQ(Saved(SaveFile), saved);
}

TEST_F(SaveStore, SurvivesDamagedFiles) {
    for (const bool encode : {false, true}) {
        GameSetting::UseEncodeSaveData = encode;
        SimpleSaveTextFile::StockTextInMemory("CoinData.dat", "Lumen:5\n");
        Stock("鍵");
        SimpleSaveTextFile::StoreSaveData();
        WithDamagedCopies(Saved(SaveFile), 2'000, [&](const std::string& text) {
            Put(SaveFile, text);
            SimpleSaveTextFile::ReadSaveData();
            // Some damaged copies can still be read and leave nothing aside. Otherwise the file
            // put aside has to hold the damaged text byte for byte.
            if (const auto aside = SimpleSaveTextFile::DamagedSave(); !aside.empty()) {
                EXPECT_EQ(ReadFile(aside), text);
                std::filesystem::remove(aside);
            }
        });
    }
}

/*
 * Checks what a store keeps in its file when the file is damaged, compacted or cannot be written.
 * Most tests build a file of small commits, change its bytes or its surroundings, and open it
 * again to see which keys are left. Reading goes chunk by chunk and stops at the first bad one, so
 * what lies before it survives and what lies behind it is given up.
 */
#include "save/cabinet/file_storage.h"

#include "engine/services/local_file.h"

#include "tests/damage.h"
#include "tests/temp_folder.h"

#include <gtest/gtest.h>
#include <signal.h>
#include <sys/resource.h>

using namespace std::string_literals;
using VelkorCabinet::Cabinet;

class CabinetFile : public testing::Test {
protected:
    // The returned store owns the storage; the member only points to it and is valid as long as
    // the store of the latest Open lives. The constructor takes the buffer size before the minimum
    // size, the reverse of the order here.
    Cabinet Open(size_t minSize = 1 << 20, size_t bufSize = 4096) {
        auto file = std::make_unique<Cabinet::FileStorage>(path, bufSize, minSize, 8.0f, false);
        storage = file.get();
        return Cabinet(std::move(file));
    }
    // a, b and c, each with a commit of its own
    std::string ThreeCommits() {
        Cabinet store = Open();
        for (const char* key : {"a", "b", "c"}) {
            store.Put(key, "a value");
            store.Commit();
        }
        return ReadFile(path);
    }
    static std::string Keys(const Cabinet& store) {
        std::string text;
        for (const uint64_t key : store.Keys()) text += VelkorCabinet::CabinetKey(key).AsString();
        return text;
    }

    TempFolder folder;
    const std::string path = folder / "savedata.vc";
    Cabinet::FileStorage* storage = nullptr;
};

TEST_F(CabinetFile, KeepsWhatLiesBeforeTheDamage) {
    const std::string good = ThreeCommits();
    // The three chunks are equally long: one size byte, four of checksum, one of commit ID, two
    // for the key and eight for the value make 16, and with the header the file has 51 bytes.
    const size_t chunk = (good.size() - 3) / 3;
    auto flipped = good, skipped = good;
    // Hits the last byte of the second chunk. The third is intact but is lost as well, since
    // reading stops at the second.
    flipped[3 + 2 * chunk - 1] ^= 1;
    skipped.erase(3 + chunk, chunk);
    // An empty message means the store does not report a recovery. A zero byte ends the chunks, so
    // bytes behind it are no error, yet the file is still copied if they are not all zero.
    const struct {
        std::string image, message, keys;
        bool keepsCopy;
    } cases[] = {
        {good, "", "abc", false},
        {good + std::string(100, '\0'), "", "abc", false},
        {good + "\0more"s, "", "abc", true},
        {good.substr(0, good.size() - 1), "Invalid chunk size", "ab", true},
        {flipped, "Invalid CRC error, saved ", "a", true},
        {skipped, "Invalid commit ID, expect 2 but 3", "a", true},
        {good + "\xFF\xFF\xFF\xFF", "Invalid number", "abc", true},
        {"a picture, say", "Invalid file header", "", true},
        {"V", "Invalid chunk size", "", true},
        {"VC\1", "", "", false},
        {"", "", "", false},
    };
    for (const auto& c : cases) {
        SCOPED_TRACE(testing::PrintToString(c.image));
        ReplaceFile(path, c.image);
        // Clears away the copy made by the case before, which would otherwise answer for this one.
        std::filesystem::remove(path + ".damaged");
        {
            Cabinet store = Open();
            EXPECT_EQ(Keys(store), c.keys);
            EXPECT_EQ(store.IsRecovered(), !c.message.empty());
            if (const auto& report = store.RecoveryInfo()) {
                EXPECT_TRUE(report->Message.starts_with(c.message)) << report->Message;
                EXPECT_EQ(report->CommitId, static_cast<int>(c.keys.size()));
                // With two keys left this is 3 + 2 * 16 = 35, the end of the second chunk.
                EXPECT_EQ(report->LastValidCommitPosition, c.keys.empty() ? 0 : 3 + chunk * c.keys.size());
            }
            EXPECT_EQ(std::filesystem::exists(path + ".damaged"), c.keepsCopy);
            if (c.keepsCopy) EXPECT_EQ(ReadFile(path + ".damaged"), c.image);
            store.Put("z", "new");
            store.Commit();
        }
        const Cabinet store = Open();
        // The new commit was written over the damage, so the second opening finds nothing to
        // recover.
        EXPECT_FALSE(store.IsRecovered());
        EXPECT_EQ(Keys(store), c.keys + "z");
    }
}

TEST_F(CabinetFile, SurvivesAnyDamage) {
    const std::string good = ThreeCommits();
    WithDamagedCopies(good, 5000, [&](const std::string& image) {
        const Cabinet store(std::make_shared<std::string>(image));
        // Counts the bytes that still agree with the good file. With 40 of them, (40 - 3) / 16
        // gives two whole chunks, so a and b must be there. Below 3 the unsigned subtraction would
        // wrap, hence the separate case.
        const size_t intact = std::mismatch(good.begin(), good.end(), image.begin(), image.end()).first - good.begin();
        const auto before = "abc"s.substr(0, intact < 3 ? 0 : (intact - 3) / ((good.size() - 3) / 3));
        EXPECT_TRUE(Keys(store).starts_with(before)) << testing::PrintToString(image);
        // Damaged input may be refused with a runtime_error; any other exception fails the test.
        try {
            Cabinet::SplitChunks(std::make_shared<std::string>(image));
        } catch (const std::runtime_error&) {
        }
    });
}

// Blocks under a right checksum are no proof that a store wrote them.
TEST_F(CabinetFile, SurvivesDamageUnderARightChecksum) {
    const std::string block = "\1\2a\3xy\2b\3zw\2c\0"s;
    WithDamagedCopies(block, 5000, [&](std::string body) {
        // Together with the four bytes of checksum the size is then at most 104, which fits the
        // single length byte written below.
        body.resize(std::min<size_t>(body.size(), 100));
        const uint32_t checksum = Cabinet::Checksum(body);
        const std::string image = "VC\1"s + static_cast<char>(body.size() + 4) +
                                  std::string(reinterpret_cast<const char*>(&checksum), 4) + body;
        const Cabinet store(std::make_shared<std::string>(image));
        // The image has one chunk, and a chunk is taken whole or not at all, so a recovered store
        // must be empty.
        if (store.IsRecovered()) EXPECT_EQ(store.Count(), 0);
    });
}

TEST_F(CabinetFile, CompactsAndKeepsThePreviousFile) {
    std::string chunks = "VC\1", compacted;
    Cabinet store = Open(1000);
    // Rebuilds the expected file from the header and each chunk reported, to be compared with the
    // real one.
    storage->OnCommit = [&](int32_t, std::string_view chunk) { chunks += chunk; };
    storage->OnRebuild = [&](int32_t id, const VelkorCabinet::ByteSpan& image, const std::string& previous) {
        EXPECT_EQ(id, store.CommitId());
        EXPECT_EQ(previous, path + ".prev");
        EXPECT_EQ(ReadFile(previous), chunks);
        EXPECT_EQ(ReadFile(path), image.View());
        compacted = image.View();
    };
    while (compacted.empty()) {
        EXPECT_EQ(ReadFile(path), chunks);
        store.Put("a", std::string(90, 'x'));
        store.Commit();
        // Each commit adds 99 bytes, so the file passes 1000 with the eleventh, at 3 + 11 * 99 =
        // 1092. The limit also ends the loop if no compaction comes.
        ASSERT_LE(chunks.size(), 1200);
    }
    EXPECT_GT(chunks.size(), 1000);
    // Only the latest value of a is left: 3 + 99 = 102 bytes.
    EXPECT_LT(compacted.size(), 110);
    EXPECT_EQ(store.CommitId(), Open().CommitId());
    EXPECT_EQ(store.Get("a").Length(), 90);
}

TEST_F(CabinetFile, KeepsChangesThatCouldNotBeWritten) {
    {
        Cabinet store = Open();
        store.Put("a", std::string(100, 'x'));
        store.Commit();
        const std::string before = ReadFile(path);

        rlimit usual;
        getrlimit(RLIMIT_FSIZE, &usual);
        const rlimit full{before.size() + 10, usual.rlim_max};  // ten bytes of the next chunk still fit
        // Exceeding the file size limit raises SIGXFSZ, which would end the process; ignored, it
        // lets the write fail with an error instead.
        const auto handler = signal(SIGXFSZ, SIG_IGN);
        store.Put("b", std::string(100, 'x'));
        setrlimit(RLIMIT_FSIZE, &full);
        EXPECT_THROW(store.Commit(), std::runtime_error);
        setrlimit(RLIMIT_FSIZE, &usual);
        signal(SIGXFSZ, handler);
        // The ten bytes that did fit have been taken back, and the change is still pending for the
        // next commit.
        EXPECT_EQ(ReadFile(path), before);
        EXPECT_EQ(store.DirtyCount(), 1);

        store.Commit();
        // The failed attempt used up no commit ID.
        EXPECT_EQ(store.CommitId(), 2);
        store.Put("c", std::string(5000, 'x'));  // longer than the buffer for one chunk
        EXPECT_THROW(store.Commit(), std::runtime_error);
        // Replaces the oversized value, which is still pending and would make each further commit
        // fail.
        store.Put("c", "short");
        store.Commit();
        storage->Dispose();
        store.Put("d", "late");
        EXPECT_THROW(store.Commit(), std::runtime_error);
    }
    EXPECT_EQ(Keys(Open()), "abc");
}

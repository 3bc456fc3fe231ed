/*
 * Installs small packs of game data into an empty device folder and checks which files arrive
 * there. Start writes a pack, mounts it, runs the extraction frame by frame until it settles, and
 * keeps the error text and the number of progress calls. The device folder stays between two
 * starts of a test, so a later start meets the files and marks of the earlier one. That is how the
 * tests tell an update from a repeat.
 */
#include "boot/native_data.h"

#include <gtest/gtest.h>

#include "content/fs/pack_file_system.h"
#include "content/fs/pack_writer.h"
#include "core/util/promise_ex.h"
#include "core/util/text.h"
#include "engine/objects/time.h"
#include "engine/objects/world.h"
#include "engine/services/jobs.h"
#include "engine/services/local_file.h"
#include "engine/services/paths.h"
#include "tests/temp_folder.h"

namespace fs = std::filesystem;

class NativeDataTest : public testing::Test {
protected:
    NativeDataTest() {
        Time::UseVirtualClock(0.1);
        Paths::SetPersistent(device.path);
    }

    // Installs the content and gives back how often the progress was told.
    int Start(const std::string& version, const std::map<std::string, std::string>& data) {
        // This file lies outside the data folder, so it must not be copied.
        std::map<std::string, FileBytes> files = {{"other/a", FileBytes("no data")}};
        files["zrj7_data/version"] = FileBytes(version);
        for (const auto& [name, content] : data) files["zrj7_data/" + name] = FileBytes(content);
        WritePack(packs / "pack", files);
        // The replacement has the same length, so the pack keeps its layout and just the content
        // is wrong.
        if (damage) ReplaceFile(packs / "pack", Replace(ReadFile(packs / "pack"), "whole", "h0led"));
        RogueFileSystem::Init({std::make_shared<PackFileSystem>((packs / "pack").string())});
        auto told = std::make_shared<int>(0);
        *error = "";
        const auto done = PromiseEx::AsPromise(Extract(told, error));
        // The limit of 500 frames turns an extraction that hangs into a failed check.
        for (int i = 0; i < 500 && !done.IsSettled(); i++) World::Frame();
        EXPECT_TRUE(done.IsSettled());
        return *told;
    }
    // The pointers are taken by value because a coroutine can outlive the call that started it. An
    // error is caught and kept as text, so the promise settles and the test can read what went
    // wrong.
    static Routine Extract(std::shared_ptr<int> told, std::shared_ptr<std::string> error) {
        try {
            co_await NativeData::Extract([told](float) { ++*told; });
        } catch (const std::exception& raised) {
            *error = raised.what();
        }
    }
    std::string Copy(const std::string& name) { return fs::exists(device / name) ? ReadFile(device / name) : "none"; }

    bool damage = false;
    const std::shared_ptr<std::string> error = std::make_shared<std::string>();  // of the last start
    const TempFolder device, packs;
};

TEST_F(NativeDataTest, CopiesWhatHasChanged) {
    Start("1", {{"a/b/c.bin", "one"}, {"top", "two"}});
    EXPECT_EQ(Copy("a/b/c.bin"), "one");
    EXPECT_EQ(Copy("top"), "two");
    EXPECT_EQ(Copy("other/a") + Copy("version"), "nonenone");

    // While the version stays, no file is read; then only what differs is written.
    ReplaceFile(device / "top", "TWO");
    Start("1", {{"a/b/c.bin", "new"}, {"top", "two"}});
    EXPECT_EQ(Copy("a/b/c.bin"), "one");
    Start("2", {{"a/b/c.bin", "new"}, {"top", "two"}});
    EXPECT_EQ(Copy("a/b/c.bin"), "new");
    // The pack's own copy of this file is the same in both versions, so the file on the device is
    // left alone. TWO is as long as two, so it does not look cut off either.
    EXPECT_EQ(Copy("top"), "TWO");

    // What is gone or cut off comes again, whatever the marks say.
    fs::remove_all(device / "a");
    ReplaceFile(device / "top", "t");
    Start("2", {{"a/b/c.bin", "new"}, {"top", "two"}});
    EXPECT_EQ(Copy("a/b/c.bin") + Copy("top"), "newtwo");
}

TEST_F(NativeDataTest, TellsWhatCouldNotBeWrittenAndTriesAgain) {
    // A folder that bears the name of the file keeps it from being written. The other file must
    // arrive nevertheless.
    fs::create_directories(device / "blocked/by a folder");
    Start("1", {{"blocked", "x"}, {"free", "y"}, {".zrj7_data/./escaped", "z"}});
    EXPECT_NE(error->find(device / "blocked"), error->npos) << *error;
    EXPECT_EQ(Copy("free"), "y");
    EXPECT_FALSE(fs::exists(device.path.parent_path() / "escaped"));
    fs::remove_all(device / "blocked");
    // The version is the same as before, so the failed start must not have been marked as
    // complete.
    Start("1", {{"blocked", "x"}, {"free", "y"}});
    EXPECT_EQ(*error, "");
    EXPECT_EQ(Copy("blocked"), "x");
}

TEST_F(NativeDataTest, GoesOnWithAnOlderFileThatCannotBeReplaced) {
    Start("1", {{"tale", "old"}});
    fs::create_directories(device / "tale.new");  // where it is written first
    // The second round shows that the failure stays without an error on every further start, with
    // the old file still in use.
    for (int start = 0; start < 2; ++start) {
        Start("2", {{"tale", "new"}});
        EXPECT_EQ(*error + Copy("tale"), "old");
    }
    // An old file that is cut short is no longer good enough to go on with, so now the error has
    // to come through.
    fs::resize_file(device / "tale", 1);
    Start("1", {{"tale", "old"}});
    EXPECT_NE(*error, "") << "it is cut off";
    fs::remove(device / "tale.new");
    Start("2", {{"tale", "new"}});
    EXPECT_EQ(*error + Copy("tale"), "new");
}

TEST_F(NativeDataTest, TellsHowFarItIs) {
    std::map<std::string, std::string> data;
    for (int i = 0; i < 90; i++) data[std::to_string(i)] = "x";
    // 90 files give 30 calls, one for every three files.
    EXPECT_EQ(Start("1", data), 30);
    EXPECT_EQ(Copy("89"), "x");
}

TEST_F(NativeDataTest, NeitherReplacesTheProgressNorCopiesDamage) {
    ReplaceFile(device / "QavSaveData.dat", "progress");
    damage = true;
    // These names belong to files and folders the game keeps for itself, and a dot in front of the
    // path must not get past that check. The last file is the one that the damage hits.
    Start("1", {{"QavSaveData.dat", "x"},
                {"./Prefstore.txt", "x"},
                {"preferences.new", "x"},
                {"initialpack-qav/all", "x"},
                {"cached", "x"},
                {"tale", "whole"}});
    EXPECT_EQ(Copy("QavSaveData.dat"), "progress");
    for (const char* name : {"Prefstore.txt", "preferences.new", "initialpack-qav/all", "tale"})
        EXPECT_EQ(Copy(name), "none") << name;
    EXPECT_EQ(Copy("cached"), "x") << "it only sounds like a folder of the game";

    damage = false;
    // The version is unchanged, yet the file comes now, because the damaged one was not marked as
    // copied.
    Start("1", {{"tale", "whole"}});
    EXPECT_EQ(Copy("tale"), "whole");
}

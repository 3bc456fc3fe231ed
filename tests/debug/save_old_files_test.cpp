/*
 * Reads old save files from the data folder into the stock of entries and deletes them, with paths
 * that stay inside, climb out or pass through a link. The constructor names and marks the data
 * folder and links it to a folder outside. The tests then compare the entries in the stock and the
 * files left on disk.
 */
#include "debug/records/save_old_files.h"

#include <fstream>

#include "game/training/record/character_saves.h"
#include "engine/services/paths.h"
#include "tests/game/training/events/store_fixture.h"
#include "tests/temp_folder.h"

namespace fs = std::filesystem;

class OldSaveFilesTest : public StoreFixture {
protected:
    OldSaveFilesTest() {
        Paths::SetPersistent(data);
        // Marks the folder that was set just before, so the order of these two calls matters;
        // deletion depends on the mark.
        Paths::MarkPersistent();
        Write(folder / "outside/secret.dat", "secret");
        fs::create_directory_symlink(folder / "outside", data / "link");
    }

    static void Write(const fs::path& file, const std::string& text) {
        fs::create_directories(file.parent_path());
        std::ofstream(file) << text;
    }

    const TempFolder folder;
    const fs::path data = folder / "data";
};

TEST_F(OldSaveFilesTest, ReadsWhatIsThereAndKeepsTheRest) {
    Write(data / "a/b/c.dat", "old");
    Write(data / CharacterSaves::CurrentEntry, "ikusei_card_rarity_u_12");
    Write(data / "ingame/character/ikusei_card_rarity_u_12.dat", "run");
    Write(data / "Empty.dat", "");
    Stock("CoinData.dat", "live");
    Stock("Empty.dat", "live");

    // In a list of paths "#" separates folders, blanks and line ends around a path are dropped and
    // empty lines are skipped: " a#b#c.dat \r" becomes a/b/c.dat.
    OldSaveFiles::ReadIntoStock(
        OldSaveFiles::PathsOf(" a#b#c.dat \r\n\nCoinData.dat\nEmpty.dat\nCurrentIkuseiCharacter.dat\n"));

    EXPECT_EQ(Entry("a/b/c.dat"), "old");
    // CoinData.dat has no file and Empty.dat has an empty one; neither may wipe what the stock
    // holds.
    EXPECT_EQ(Entry("CoinData.dat"), "live");
    EXPECT_EQ(Entry("Empty.dat"), "live");
    // This path wasn't in the list: it is made from the name inside the current entry.
    EXPECT_EQ(Entry("ingame/character/ikusei_card_rarity_u_12.dat"), "run");
}

TEST_F(OldSaveFilesTest, NeverLeavesTheDataFolder) {
    const std::string absolute = folder / "outside/secret.dat";
    for (const std::string& path : std::vector<std::string>{"../outside/secret.dat", "link/secret.dat", absolute}) {
        SCOPED_TRACE(path);
        OldSaveFiles::ReadIntoStock({path});
        OldSaveFiles::Delete({path});
        OldSaveFiles::DeleteFolder(fs::path(path).parent_path());
        EXPECT_EQ(Entry(path), "");
        EXPECT_TRUE(fs::exists(absolute));
    }

    fs::create_directories(data / "ingame/character");
    // The text of this entry becomes part of a path. From ingame/character two steps up reach the
    // data folder and the third leaves it, so the file outside must not be read.
    Write(data / CharacterSaves::CurrentEntry, "../../../outside/secret");
    OldSaveFiles::ReadIntoStock({CharacterSaves::CurrentEntry});
    EXPECT_EQ(Entry("ingame/character/../../../outside/secret.dat"), "");
}

TEST_F(OldSaveFilesTest, DeletesOnlyInAFolderThatTheGameMade) {
    for (const fs::path& root : {data, folder / "outside"}) {
        Paths::SetPersistent(root);
        Write(root / "CoinData.dat", "old");
        Write(root / "Event/Story.dat", "old");
        OldSaveFiles::Delete({"CoinData.dat"});
        OldSaveFiles::DeleteFolder("Event");
        // Only data was marked by the constructor. The same calls in the other folder must leave
        // both the file and the folder there.
        EXPECT_EQ(fs::exists(root / "CoinData.dat"), root != data);
        EXPECT_EQ(fs::exists(root / "Event"), root != data);
    }
}

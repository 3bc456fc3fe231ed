/*
 * Packs save templates into a temporary content pack, imports a chosen set of them and looks at
 * the numbered saves in the data folder. Ship has to come before an import, as it writes the pack
 * and hands it to RogueFileSystem, while the constructor points Paths at the data folder. Saves
 * then joins the resulting files into one string for comparison.
 */
#include "debug/tools/save_import.h"

#include <fmt/format.h>
#include <gtest/gtest.h>

#include <map>

#include "content/fs/file_system.h"
#include "content/fs/pack_file_system.h"
#include "content/fs/pack_writer.h"
#include "engine/services/local_file.h"
#include "engine/services/paths.h"
#include "tests/temp_folder.h"

namespace fs = std::filesystem;

class SaveImportTest : public testing::Test {
protected:
    using Files = std::map<std::string, std::string>;

    SaveImportTest() { Paths::SetPersistent(data); }

    void Ship(const Files& templates) {
        std::map<std::string, FileBytes> files{{"static/other.dat", FileBytes(std::string("no save"))}};
        for (const auto& [name, text] : templates) files["static/all/savedata_template/" + name] = FileBytes(text);
        WritePack(folder / "content.vp", files);
        RogueFileSystem::Init({std::make_shared<PackFileSystem>((folder / "content.vp").string())});
    }
    std::string Saves() const {  // in the order of their numbers
        std::string all;
        // Ends at the first missing number, so a gap would hide the saves behind it.
        for (int number = 0;; ++number) {
            const fs::path file = data / fmt::format("SAVE-DATA{:02}.dat", number);
            if (!fs::exists(file)) return all;
            all += ReadFile(file) + ' ';
        }
    }

    const TempFolder folder;
    const fs::path data = folder / "data";
};

TEST_F(SaveImportTest, NumbersTheFilesOfOneSetOrOfAll) {
    Ship({{"A/1.dat", "a1"}, {"A/2.dat", "a2"}, {"AB/1.dat", "b1"}, {"AB/readme.txt", "no"}, {"C/only.txt", "no"}});
    EXPECT_EQ(GetSaveDirs(), (std::vector<std::string>{"A", "AB", "C"}));

    // The saves stay from step to step: "AB/" writes b1 over number 00 only, so a2 and b1 remain
    // from the step before. The slash keeps "A/" from also matching AB.
    const std::pair<const char*, const char*> steps[] = {
        {"C/", ""}, {"A/", "a1 a2 "}, {"", "a1 a2 b1 "}, {"AB/", "b1 a2 b1 "}};
    for (const auto& [set, saves] : steps) {
        doInportSavedata(set);
        EXPECT_EQ(Saves(), saves) << set;
    }
}

TEST_F(SaveImportTest, KeepsProgressFromAnEmptyFileAndFollowsNoLink) {
    Ship({{"A/1.dat", ""}, {"A/2.dat", "a2"}, {"A/3.dat", "a3"}});
    ReplaceFile(data / "SAVE-DATA00.dat", "progress");
    ReplaceFile(folder / "outside", "secret");
    fs::create_symlink(folder / "outside", data / "SAVE-DATA01.dat");

    doInportSavedata("A/");

    // An empty template still uses up its number, so a2 falls to 01. That is a link and is
    // skipped; had it been written through or replaced, a2 would stand in place of "secret".
    EXPECT_EQ(Saves(), "progress secret a3 ");
}

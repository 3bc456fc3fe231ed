/*
 * Checks that whole files can be saved, loaded and deleted by relative path, and that paths
 * leading out of the data folder are refused.
 */
#include "save/file_system_wrapper.h"

#include <gtest/gtest.h>

#include "engine/services/local_file.h"
#include "engine/services/paths.h"
#include "tests/temp_folder.h"

using namespace std::string_literals;
using Files = FileSystemWrapper;

TEST(FileSystemWrapper, KeepsWholeFilesInsideTheDataFolder) {
    const TempFolder folder;
    // Sets the root for the calls below, so it must come first.
    Paths::SetPersistent(folder / "player");
    EXPECT_FALSE(Files::LoadBinary("notes/lamp"));
    EXPECT_EQ(Files::LoadString("notes/lamp"), "");

    Files::SaveString("notes/lamp", "灯が消えています");
    EXPECT_EQ(Files::LoadString("notes/lamp"), "灯が消えています");
    Files::SaveBinary("notes/lamp", FileBytes("\0\1"s));
    EXPECT_EQ(Files::LoadBinary("notes/lamp").Text(), "\0\1"s);
    Files::Delete("notes/lamp");
    // Deleting a missing file is no error.
    Files::Delete("notes/lamp");
    EXPECT_FALSE(Files::IsExist("notes/lamp"));

    for (const std::string& outside : {"../lamp"s, (folder / "lamp").string()}) {
        EXPECT_THROW(Files::SaveString(outside, ""), std::invalid_argument);
        EXPECT_THROW(Files::Delete(outside), std::invalid_argument);
    }

    ReplaceFile(folder / "foreign/lamp", "");
    std::filesystem::create_directory_symlink(folder / "foreign", folder / "player/notes/link");
    // The path lies inside by its text but leads outside through the link. Deleting the link
    // itself is allowed and leaves its target alone.
    EXPECT_THROW(Files::Delete("notes/link/lamp"), std::invalid_argument);
    Files::Delete("notes/link");
    EXPECT_TRUE(std::filesystem::exists(folder / "foreign/lamp"));
}

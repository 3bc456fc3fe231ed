#include "engine/services/paths.h"

#include <gtest/gtest.h>

#include "engine/services/local_file.h"
#include "tests/temp_folder.h"

// Developers can have the whole folder deleted. It must not be one that held something else before the game came.
TEST(Paths, OnlyAFolderOfTheGameIsOurs) {
    const TempFolder folder;
    const auto isOurs = [&](const char* name) {
        Paths::SetPersistent(folder.path / name);
        Paths::MarkPersistent();
        return Paths::IsOurs();
    };
    std::filesystem::create_directory(folder.path / "empty");
    ReplaceFile(folder.path / "letters" / "letter.txt", "mine");
    EXPECT_TRUE(isOurs("new"));
    EXPECT_TRUE(isOurs("new")) << "at the next start as well";
    EXPECT_TRUE(isOurs("empty"));
    EXPECT_FALSE(isOurs("letters"));
}

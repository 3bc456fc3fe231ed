/*
 * Sets, reads and deletes preferences through PrefsFormatter and checks them against the text of
 * Prefstore.txt in the persistent folder. Changes reach that file at PlayerSlot::Flush, so each
 * test flushes before it looks at the text.
 */
#include "save/prefs_formatter.h"

#include "engine/services/local_file.h"
#include "engine/services/paths.h"

#include <gtest/gtest.h>

namespace {

class Prefs : public testing::Test {
protected:
    const std::filesystem::path folder = Paths::Persistent();
};

}  // namespace

TEST_F(Prefs, KeepEveryKindOfValue) {
    // Holds the separators of the file format, a backslash, outer spaces and a letter beyond
    // ASCII. It serves as key and as value, so both sides have to be escaped.
    const std::string odd = " a:b ; c : d\\ : S ; 鍵 ";
    PrefsFormatter::SetString(odd, odd);
    PrefsFormatter::SetInt("MissionProgress", -3);
    PrefsFormatter::SetFloat("f", 0.1f);
    PrefsFormatter::SetBool("b", true);
    PlayerSlot::Flush();

    PrefsFormatter::EndOk();
    EXPECT_EQ(PrefsFormatter::GetString(odd), odd);
    EXPECT_EQ(PrefsFormatter::GetInt("MissionProgress"), -3);
    EXPECT_EQ(PrefsFormatter::GetFloat("f"), 0.1f);
    EXPECT_TRUE(PrefsFormatter::GetBool("b"));
    EXPECT_EQ(PrefsFormatter::GetString("b"), "True");
    EXPECT_EQ(PrefsFormatter::GetString("none"), std::nullopt);
    EXPECT_THROW(PrefsFormatter::GetInt("b"), std::runtime_error);
}

TEST_F(Prefs, ForgetOneKeyForGood) {
    ReplaceFile(folder / "Prefstore.txt", "a : 1 : I ; b : 2 : I");
    PrefsFormatter::DeleteKey("a");
    PlayerSlot::Flush();
    EXPECT_EQ(ReadFile(folder / "Prefstore.txt"), "b : 2 : I");
}

TEST_F(Prefs, ReadTheFileBeforeTheFirstChange) {
    // Of the two n the later wins. The entries bad, odd and short can't be read and vanish at the
    // next write.
    ReplaceFile(folder / "Prefstore.txt",
                "CfsTag.2 : abc : S ; n : 1 : I ; n : 2 : I ; t : TRUE : B ; bad : x : I ; "
                "odd : maybe : B ; short : 1");
    EXPECT_EQ(PrefsFormatter::GetInt("n", 7), 2);
    EXPECT_TRUE(PrefsFormatter::GetBool("t"));
    PlayerSlot::Flush();
    EXPECT_NE(ReadFile(folder / "Prefstore.txt").find("short"), std::string::npos) << "written without a change";

    // Asking for a missing key with a default stores that default, which is the change that gets
    // the file rewritten.
    EXPECT_EQ(PrefsFormatter::GetInt("new", 7), 7);
    PlayerSlot::Flush();
    EXPECT_EQ(ReadFile(folder / "Prefstore.txt"), "CfsTag.2 : abc : S ; n : 2 : I ; new : 7 : I ; t : True : B");
}

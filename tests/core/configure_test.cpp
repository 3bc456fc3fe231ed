// Settings by name.
#include "core/configure.h"

#include <gtest/gtest.h>

#include "core/game_setting.h"
#include "engine/services/local_file.h"
#include "engine/services/log.h"
#include "engine/services/paths.h"
#include "tests/caught_log.h"
#include "tests/temp_folder.h"

TEST(Configure, SetsWhatItKnowsAndNamesTheLinesThatItDoesNot) {
    Paths::SetShipped("/nowhere");  // the program's own settings are not for the other tests
    std::string errors;
    // Collects errors only. The former sink has to be back before the function ends, because this
    // one refers to a local string.
    const auto former = Log::SetSink([&](Log::Level level, std::string_view line) {
        if (level == Log::Level::Error) errors += std::string(line) + "\n";
    });
    Configure::Parse(
        "# a comment\r\n"
        "gamesetting.FadeSpeed = 2.5  # faster\n"
        "GameSetting.Region=global\n"
        "GameSetting.CfsUrl = https://a.example/?b=c\n"
        "GameSetting.KvNativeEnabled = TRUE\n"
        "GameSetting.fadespeed = 9\n"
        "GameSetting.BuildNumber = many\n"
        "Nothing.Here = 1\n"
        "a line without sense\n"
        "TestBool = true\n",
        "ConfigTest");
    Log::SetSink(former);
    EXPECT_EQ(GameSetting::FadeSpeed, 2.5f);
    EXPECT_EQ(GameSetting::Region, Master::Region::Global);
    EXPECT_EQ(GameSetting::CfsUrl, "https://a.example/?b=c");
    EXPECT_TRUE(GameSetting::KvNativeEnabled);
    EXPECT_TRUE(Configure::TestBool);
    for (const char* told : {"ConfigTest line 6", "ConfigTest line 7", "ConfigTest line 8", "ConfigTest line 9"}) {
        EXPECT_NE(errors.find(told), std::string::npos) << told << " in\n" << errors;
    }
}

TEST(Configure, AValueOfThePlatformGoesFirst) {
    EXPECT_EQ(Configure::GetInt("Lamps", 4), 4);
    EXPECT_TRUE(Configure::GetBool("Lit", true));

    // "Lamps" finds the key in lower case. With Android as the platform, lamps.android gives 3
    // before the plain 2, while glow.ios is passed over and Glow falls back to 0.5.
    Configure::Values = {{"platform", "Android"}, {"lamps", "2"},  {"lamps.android", "3"},
                         {"glow.ios", "9"},       {"glow", "0.5"}, {"lit", "TRUE"}};
    EXPECT_EQ(Configure::GetInt("Lamps", 4), 3);
    // GetRaw ignores the platform and so gives the plain value.
    EXPECT_EQ(Configure::GetRaw("Lamps", ""), "2");
    EXPECT_EQ(Configure::GetFloat("Glow", 1), 0.5f);
    // A value that is present replaces the default even if it isn't understood as true: "TRUE" in
    // capitals gives false here, unlike in Parse.
    EXPECT_FALSE(Configure::GetBool("Lit", true));
    EXPECT_EQ(Configure::Get("Wick", "none"), "none");
    EXPECT_THROW(Configure::GetInt("Glow", 0), std::invalid_argument);
    Configure::Values.clear();
}

TEST(Configure, TheGamesTwinReportsWhatItCannotSet) {
    CaughtLog log;
    Game::Config::SetValue("Game.Config.Platform", "ios");
    // This setter wants the full name with its class, so a bare key is refused.
    Game::Config::SetValue("TestBool", "true");
    // A value that can't be converted is reported and leaves Ios in place.
    Game::Config::SetValue("Game.Config.Platform", "abacus");
    EXPECT_EQ(Game::Config::Platform, Master::PlatformType::Ios);
    EXPECT_FALSE(Configure::TestBool);
    EXPECT_EQ(log.Take(), (CaughtLog::Lines{"error: invalid config key TestBool",
                                            "error: Configure: property not found, Game.Config.Platform"}));
}

TEST(Configure, ReadsItsFilesInOrderAndOnceUnlessToldToReload) {
    const TempFolder folder;
    Paths::SetShipped(folder.path);
    // The release file is read after the production file and wins where both set a key. Fuga,
    // which it doesn't mention, keeps its first value.
    ReplaceFile(folder / "Scenes/ConfigProduction.txt", "Hoge = 1\nFuga = first");
    ReplaceFile(folder / "Scenes/ConfigRelease.txt", "Hoge = 2");
    Configure::Reload();
    // Reading the fields also clears them, so a second reading of the files by Init would show as
    // a 2 in Hoge.
    EXPECT_EQ(std::exchange(Configure::Hoge, 0), 2);
    EXPECT_EQ(std::exchange(Configure::Fuga, ""), "first");
    Configure::Init();
    EXPECT_EQ(Configure::Hoge, 0);
}

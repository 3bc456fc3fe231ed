// What the program remembers from one run to the next.
#include "engine/services/preferences.h"

#include <gtest/gtest.h>

#include <future>

#include "engine/objects/time.h"
#include "engine/services/local_file.h"
#include "engine/services/log.h"
#include "engine/services/paths.h"
#include "tests/temp_folder.h"

// Another folder is another player: what was stored for the first comes back with his folder.
TEST(Preferences, ComeBackInTheNextRun) {
    TempFolder first, second;
    Paths::SetPersistent(first.path);
    Preferences::SetText("UID", "0f1e");
    // Zero is a stored value like any other: further down Has must find it, and the fallback 7
    // must not replace it.
    Preferences::SetInteger("speed", 0);
    Preferences::SetFloat("camera", 1.5f);
    Preferences::SetInteger("gone", 1);
    Preferences::Delete("gone");
    Preferences::Flush();

    Paths::SetPersistent(second.path);
    EXPECT_FALSE(Preferences::Has("UID"));

    Paths::SetPersistent(first.path);
    EXPECT_EQ(Preferences::Text("UID"), "0f1e");
    EXPECT_TRUE(Preferences::Has("speed"));
    EXPECT_EQ(Preferences::Integer("speed", 7), 0);
    EXPECT_EQ(Preferences::Float("camera"), 1.5f);
    EXPECT_EQ(Preferences::Integer("gone", 7), 7);
    // The text begins with the digit 0, so a lenient conversion would give 0 and not the fallback.
    EXPECT_EQ(Preferences::Integer("UID", 7), 7) << "a text is no number";
}

// The disk was full for a while, say.
TEST(Preferences, WhatFailedToBeStoredIsStoredAtTheEnd) {
    Time::UseVirtualClock(0);
    const TempFolder folder;
    Paths::SetPersistent(folder.path);
    std::filesystem::create_directory(folder / "preferences.new");  // in the way
    std::promise<void> failed;
    // A promise can be set only once, so a second message to this sink would throw. The former
    // sink therefore returns before Flush, and before the promise it refers to is gone.
    const Log::Sink former = Log::SetSink([&](Log::Level, std::string_view) { failed.set_value(); });
    Preferences::SetText("UID", "0f1e");
    Preferences::StoreChanges();
    failed.get_future().wait();
    Log::SetSink(former);
    std::filesystem::remove(folder / "preferences.new");
    // Nothing has changed since the failed attempt, so Flush must still know that the text is
    // unsaved.
    Preferences::Flush();
    EXPECT_NE(ReadFile(folder / "preferences").find("0f1e"), std::string::npos);
}

TEST(Preferences, ADamagedFileIsPutAside) {
    TempFolder folder;
    ReplaceFile(folder / "preferences", "not what it was");
    Paths::SetPersistent(folder.path);
    // Unreadable content counts as no preferences at all; it does not throw.
    EXPECT_FALSE(Preferences::Has("UID"));
    Preferences::SetText("UID", "new");
    Preferences::Flush();
    // The old content must survive under the other name even after new preferences were written.
    EXPECT_EQ(ReadFile(folder / "preferences.damaged"), "not what it was");
}

/*
 * Lets virtual frames pass and checks when named timers end, by game time, by real time or by
 * frames. Clock and scale belong to Time and not to the timer, so the fixture has to set both
 * back.
 */
#include "core/util/timer.h"

#include <gtest/gtest.h>

// A tenth of a second for each frame; the real clock again at the end.
class TimerTest : public testing::Test {
protected:
    TimerTest() { Time::UseVirtualClock(0.1); }
    ~TimerTest() override {
        Time::UseVirtualClock(0);
        Time::SetScale(1);
    }
    static void Pass(int frames) {
        while (frames-- > 0) Time::BeginFrame();
    }
    Timer timer;
};

TEST_F(TimerTest, EndsByItsOwnClock) {
    timer.SetTimerWithSeconds("game", 2, false);
    timer.SetTimerWithSeconds("real", 2, true);
    Pass(5);
    EXPECT_FALSE(timer.IsEndTime("game"));
    // Five frames are 0.5 of 2 seconds, a quarter.
    EXPECT_NEAR(timer.GetTimeProgress("game"), 0.25, 1e-4);
    Time::SetScale(0);
    // Game time stands still at scale 0, while the real timer gets to 21 frames, or 2.1 seconds.
    // Its progress stops at 1 all the same.
    Pass(16);
    EXPECT_FALSE(timer.IsEndTime("game"));
    EXPECT_TRUE(timer.IsEndTime("real"));
    EXPECT_EQ(timer.GetTimeProgress("real"), 1);
    timer.ResetTimer("game");
    EXPECT_TRUE(timer.IsEndTime("game"));

    Time::SetScale(10);  // game time runs ahead of the real one
    Pass(20);
    timer.SetTimerWithSeconds("real", 2, true);
    // The reset has to use the timer's own clock: an end taken from the game time, now far ahead,
    // would still lie in the future for a real timer.
    timer.ResetTimer("real");
    EXPECT_TRUE(timer.IsEndTime("real"));
}

TEST_F(TimerTest, CountsFrames) {
    timer.SetFrame("now", 0);
    timer.SetFrame("next", 1);
    EXPECT_TRUE(timer.IsEndFrame("now"));
    EXPECT_FALSE(timer.IsEndFrame("next"));
    Pass(1);
    EXPECT_TRUE(timer.IsEndFrame("next"));
    // One name can hold a frame timer and a time timer side by side; setting the one leaves the
    // other as it was.
    timer.SetTimerWithSeconds("next", 1);
    EXPECT_TRUE(timer.IsEndFrame("next"));
    EXPECT_FALSE(timer.IsEndTime("next"));
}

TEST_F(TimerTest, HasEndedWhenNeverSet) {
    timer.ResetTimer("none");
    // Neither call makes an entry for an unknown name. Such a timer counts as ended, yet its
    // progress is 0 and not 1.
    timer.ExtendTime("none", 5);
    EXPECT_FALSE(timer.Contains("none"));
    EXPECT_TRUE(timer.IsEndTime("none") && timer.IsEndFrame("none"));
    EXPECT_EQ(timer.GetTimeProgress("none"), 0);
}

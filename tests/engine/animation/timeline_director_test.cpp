// Timelines: clips at their times, signals, and directors that hold one another.
#include "engine/animation/timeline_director.h"

#include "engine/objects/time.h"
#include "engine/objects/world.h"

#include <gtest/gtest.h>

namespace {

class TimelineTest : public testing::Test {
protected:
    TimelineTest() {
        Time::UseVirtualClock(0.0625);
        Time::SetScale(4);  // four frames a second
        // Position.x moves in the first second and Position.y in the next one, so the whole takes
        // two seconds, or eight steps.
        director->Tracks = {{"Walk", figure, {{0, Moving("Position.x", 4)}, {1, Moving("Position.y", 8)}}}};
    }
    ~TimelineTest() override {
        // The time scale is global and would outlast the fixture.
        Time::SetScale(1);
        World::Clear();
    }

    // Makes a linear clip from 0 to the given value; "end" is the time of the last key, written as
    // text because it is a key of the map.
    static std::shared_ptr<Clip> Moving(const char* field, double to, const char* end = "1") {
        auto clip = std::make_shared<Clip>();
        const Data keys = Data::Map{{"0", 0.0}, {end, to}, {"Ease", "Linear"}};
        FromData(*clip, Data(Data::Map{{"Fields", Data::Map{{field, keys}}}}));
        clip->OnLoad({});
        return clip;
    }
    void Signal(float time, std::function<void()> action) {
        director->Signals.push_back({time});
        director->Signals.back().Do.Add(nullptr, std::move(action));
    }
    static void Frames(int count) {
        while (count-- > 0) World::Frame();
    }

    Ref<Object> figure = Object::Create("Figure");
    Ref<TimelineDirector> director = Object::Create("Director")->Add<TimelineDirector>();
    std::string told;
};

TEST_F(TimelineTest, ASignalThatPausesKeepsBackTheOthersOfItsMoment) {
    // At 0.5 seconds the pose is set before the signal is told: x is half of 4.
    Signal(0.5f, [this] { told += fmt::format("at {} ", figure->Position.x), director->Pause(); });
    Signal(0.5f, [this] { told += "on"; });
    director->Play();
    // Far more frames than the timeline needs, so only the pause can keep it at 0.5.
    Frames(20);
    EXPECT_EQ(told, "at 2 ");
    EXPECT_EQ(figure->Position.x, 2);
    EXPECT_FALSE(director->IsPlaying());

    director->Resume();
    // From 0.5 on, five steps of 0.25 lead to 1.75 and the sixth to the end at 2. The signal held
    // back comes once, and the first isn't repeated.
    Frames(5);
    EXPECT_EQ(told, "at 2 on");
    EXPECT_TRUE(director->IsPlaying());
    Frames(1);
    EXPECT_FALSE(director->IsPlaying());
    EXPECT_EQ(figure->Position, Vector3(4, 8, 0));
}

TEST_F(TimelineTest, BeginsAtAGivenSecondOnAnObjectThatIsBoundLate) {
    const auto other = Object::Create("Other");
    Signal(1, [this] { told += "early "; });
    Signal(1.5f, [this] { told += "due"; });
    director->Bind(0, other);
    director->StartTime = 1.5f;
    director->Play();
    Frames(1);
    EXPECT_EQ(told, "due");
    // At 1.5 seconds the first cut is over and leaves x at 4, while y is half of 8. The signal at
    // 1 lies before the start and stays untold.
    EXPECT_EQ(other->Position, Vector3(4, 4, 0));
    EXPECT_EQ(figure->Position, Vector3(0));
}

TEST_F(TimelineTest, OneLongStepLosesNoPoseAndNoSignal) {
    director->Tracks[0].Cuts = {{0.02f, Moving("Position.x", 4, "0.05")}, {0.1f, Moving("Position.y", 8, "0.05")}};
    Signal(0.05f, [this] { told += "a"; });
    Signal(0.2f, [this] { told += "b"; });
    director->Play();
    // The second frame steps from 0 to 0.25, past both cuts and both signals, of which the last
    // comes after the cuts have ended at 0.15.
    Frames(2);
    EXPECT_EQ(told, "ab");
    EXPECT_EQ(figure->Position, Vector3(4, 8, 0));
    EXPECT_FALSE(director->IsPlaying());
}

}  // namespace

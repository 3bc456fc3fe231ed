// Values that move over game time.
#include "engine/animation/tween.h"

#include "engine/objects/time.h"
#include "engine/objects/type.h"
#include "engine/objects/world.h"

#include <gtest/gtest.h>

namespace {

class Faded : public Component {
public:
    float Alpha = 0.2f;
};

DESCRIBE(Faded) {
    c.Base<Component>();
    c.Field("Alpha", &Faded::Alpha);
}

class TweenTest : public testing::Test {
protected:
    void SetUp() override { Time::UseVirtualClock(0.0625); }
    void TearDown() override {
        // Tweens aren't all tied to an object: one without an owner could run on into the next
        // test.
        Tween::KillAll();
        Time::SetScale(1);
        World::Clear();
    }
    // Counts unscaled time, as game time stands still at scale 0 and the loop would never end.
    static void Pass(double seconds) {
        for (const double end = Time::Unscaled() + seconds; Time::Unscaled() < end;) World::Frame();
    }

    Ref<Faded> faded = Object::Create("a")->Add<Faded>();
};

TEST_F(TweenTest, MovesFromWhatItFindsAfterTheDelay) {
    std::vector<std::string> told;
    const Tween tween = Tween::Alpha(faded, 1, 0.5f)
                            .Delay(0.5f)
                            .Ease(Ease::Linear)
                            .OnStart(nullptr, [&] { told.push_back("start"); })
                            .OnEnd(nullptr, [&] { told.push_back("end"); });
    Pass(0.25);
    EXPECT_TRUE(told.empty());
    // Changed during the delay. The tween must start from this 0 and not from the 0.2 it was made
    // with: halfway to 1 it then shows 0.5, where 0.2 would give 0.6.
    faded->Alpha = 0;
    Pass(0.5);
    EXPECT_FLOAT_EQ(faded->Alpha, 0.5f);
    EXPECT_TRUE(tween.IsRunning());
    Pass(0.25);
    EXPECT_EQ(faded->Alpha, 1);
    EXPECT_FALSE(tween.IsRunning());
    // Time beyond the end shows that neither callback comes twice.
    Pass(0.5);
    EXPECT_EQ(told, (std::vector<std::string>{"start", "end"}));
}

TEST_F(TweenTest, EndsAreToldOnlyWhenTheWayWasCompleted) {
    // The lambdas hold faded by reference, so they act on the component made anew for their case.
    const struct {
        const char* name;
        std::function<void(Tween)> stop;
        bool ends;
    } cases[] = {
        {"nothing", [](Tween) {}, true},
        {"its handle", [](Tween tween) { tween.Kill(); }, false},
        {"its target", [&](Tween) { Tween::KillAll(faded); }, false},
        {"all", [](Tween) { Tween::KillAll(); }, false},
        {"the target's destruction", [&](Tween) { Destroy(faded); }, false},
    };
    for (const auto& c : cases) {
        SCOPED_TRACE(c.name);
        // Needed in each round, because the case before may have destroyed the component or left
        // its alpha changed.
        faded = Object::Create("a")->Add<Faded>();
        bool ended = false;
        const Tween tween = Tween::Alpha(faded, 1, 0.25f).OnEnd(nullptr, [&] { ended = true; });
        const Promise<> promise = tween.Ended();
        // Half of the tween's time, so it is stopped while under way.
        Pass(0.125);
        c.stop(tween);
        Pass(0.5);
        EXPECT_EQ(ended, c.ends);
        // A tween that is stopped leaves its promise unsettled, so whoever waits for it isn't told
        // of an end.
        EXPECT_EQ(promise.IsSettled(), c.ends);
        EXPECT_FALSE(tween.IsRunning());
    }
}

TEST_F(TweenTest, AZeroTweenEndsAfterTheCall) {
    bool ended = false;
    Tween::Alpha(faded, 1, 0).OnEnd(nullptr, [&] { ended = true; });
    // Even without a duration the end waits for a frame. If it came inside Alpha, the callback
    // added after that call would miss it.
    EXPECT_FALSE(ended);
    World::Frame();
    EXPECT_TRUE(ended);
    EXPECT_EQ(faded->Alpha, 1);
}

TEST_F(TweenTest, GoesBackAndForthAlsoWhileTheGameStands) {
    faded->Alpha = 0;
    Time::SetScale(0);
    Tween::Alpha(faded, 1, 0.5f).Ease(Ease::Linear).BackAndForth().UnscaledTime();
    // This one follows game time, so at scale 0 it is still running after 1.25 seconds, though it
    // takes only 0.5.
    const Tween still = Tween::Number(nullptr, 0, 1, 0.5f, [](float) {});
    // A quarter of a second is half of one way: up in two passes of the loop, down in two, then up
    // again.
    for (const float expected : {0.5f, 1.0f, 0.5f, 0.0f, 0.5f}) {
        Pass(0.25);
        EXPECT_FLOAT_EQ(faded->Alpha, expected);
    }
    EXPECT_TRUE(still.IsRunning());
}

TEST_F(TweenTest, AShakenObjectComesBackToItsPlace) {
    Object& object = faded->GetObject();
    object.IsRect = true;
    object.AnchoredPosition = {10, 20};
    Tween::Shake(&object, 20, 0.5f);
    float farthest = 0;
    // Six frames are 0.375 seconds, so the shaking of 0.5 seconds is still going on.
    for (int i = 0; i < 6; ++i) {
        World::Frame();
        farthest = std::max(farthest, glm::distance(object.AnchoredPosition, Vector2(10, 20)));
    }
    EXPECT_GT(farthest, 1);
    // The strength of 20 limits the distance from the place, not the offset on one axis.
    EXPECT_LE(farthest, 20);
    Pass(0.5);
    EXPECT_EQ(object.AnchoredPosition, Vector2(10, 20));
}

TEST_F(TweenTest, AHandleInItsOwnerKeepsItsMemoryNoLongerThanTheTween) {
    struct Holder : Component {
        Tween Pulse;
    } holder;
    holder.Pulse = Tween::Number(&holder, 0, 1, 0.25f, [](float) {}).OnEnd(&holder, [] {});
    EXPECT_EQ(holder.life->pins, 2u);
    Pass(0.5);
    // Pulse still holds its handle to the ended tween. If the handle kept the pins, the holder's
    // memory would be held by something inside itself.
    EXPECT_EQ(holder.life->pins, 0u);
}

TEST(Eases, RunFromBeginningToEnd) {
    // Relies on InOutBounce being the last value of the enum; an ease added after it would go
    // unchecked.
    for (int i = 0; i <= static_cast<int>(Ease::InOutBounce); ++i) {
        const auto ease = static_cast<Ease>(i);
        EXPECT_EQ(Eased(ease, 0), 0);
        EXPECT_EQ(Eased(ease, 1), 1);
        // The two halves of these mirror each other, so they cross the middle at one half.
        if (EnumName(ease).starts_with("InOut")) EXPECT_NEAR(Eased(ease, 0.5f), 0.5f, 1e-6f) << EnumName(ease);
    }
    // Points worked out from the curves: InSine at a third is 1 - cos(30°) = 0.134, OutBack passes
    // 1 on its way, and OutBounce first touches 1 at 1 / 2.75.
    const struct {
        Ease ease;
        float time, value;
    } points[] = {
        {Ease::InSine, 1 / 3.0f, 0.1339746f}, {Ease::OutQuad, 0.5f, 0.75f},      {Ease::InOutQuart, 0.25f, 0.03125f},
        {Ease::OutCirc, 0.5f, 0.8660254f},    {Ease::OutBack, 0.5f, 1.0876975f}, {Ease::OutBounce, 0.5f, 0.765625f},
        {Ease::InExpo, 0.5f, 0.03125f},       {Ease::OutBounce, 1 / 2.75f, 1},
    };
    for (const auto& p : points) EXPECT_NEAR(Eased(p.ease, p.time), p.value, 1e-5f) << EnumName(p.ease);
}

}  // namespace

// Named looks of controls, and when those are told who wait for their ends.
#include "ui/motion/ui_playable.h"

#include "engine/objects/time.h"
#include "engine/objects/world.h"

#include <gtest/gtest.h>

namespace {

using Lines = std::vector<std::string>;

// Plays named states on a window and compares the position they give it and the order in which
// their ends are told. Clips made here move Position.y from 0 to a height, so the height shows
// which clip is running. Ends of states and actions passed to Play write into one list, which the
// tests compare as a whole.
std::shared_ptr<Clip> ClipOf(float height, float length, bool loop = false) {
    auto clip = std::make_shared<Clip>();
    FromData(clip->Fields, Data::Map{{"Position.y", Data::Map{{"0", 0}, {std::to_string(length), height}}}});
    clip->Loop = loop;
    clip->OnLoad({});
    return clip;
}

class UIPlayableTest : public testing::Test {
protected:
    void SetUp() override {
        Time::UseVirtualClock(0.0625);
        // The three states differ in shape: an entry with a loop, an entry alone, and neither.
        playable->states = {{.name = "fl_in",
                             .isDefaultState = true,
                             .animation = ClipOf(10, 0.125f),
                             .loopAnimation = ClipOf(20, 0.125f, true)},
                            {.name = "fl_out", .animation = ClipOf(30, 0.125f)},
                            {.name = "fl_stop"}};
        for (auto& state : playable->states) {
            state.onAnimationEnd.Add(nullptr, [this, name = state.name] { told.push_back("end of " + name); });
        }
    }
    void TearDown() override { World::Clear(); }
    void Frames(int count) {
        while (count-- > 0) World::Frame();
    }
    std::function<void()> Tell(const char* what) {
        return [this, what] { told.push_back(what); };
    }

    // Created inactive, so that SetUp can fill in the states before activation plays the default
    // one. It must be declared before playable, which is added to it.
    Object& object = *Object::Create("Window", nullptr, false);
    Ref<UIPlayable> playable = object.Add<UIPlayable>();
    Lines told;
};

TEST_F(UIPlayableTest, AnActionOfItsOwnKeepsNoMemory) {
    auto memory = std::make_shared<int>();
    const std::weak_ptr<int> kept = memory;
    // The action now holds the only strong pointer, so the weak one expires exactly when the
    // action is let go.
    playable->Play("fl_out", playable, [memory = std::move(memory)] {});
    Destroy(&object);
    Frames(2);
    playable = nullptr;
    EXPECT_TRUE(kept.expired());
}

TEST_F(UIPlayableTest, EndActions) {
    object.SetActive(true);
    // By now fl_in has reached its last pose but not told its end. The first case replaces it, so
    // its list has no "end of fl_in".
    Frames(3);
    // The cases share one playable and depend on their order: an action marked "kept" in one case
    // waits there until fl_out ends in a later one.
    const struct {
        const char* name;
        std::function<void()> act;
        Lines inside, after;  // the call; enough frames for every clip
    } cases[] = {
        {"a state with an entry",
         [&] { playable->Play("fl_out", nullptr, Tell("done")); },
         {},
         {"end of fl_out", "done"}},
        {"twice before it ends",
         [&] { playable->Play("fl_out", nullptr, Tell("one")), playable->Play("fl_out", nullptr, Tell("two")); },
         {},
         {"end of fl_out", "one", "two"}},
        {"a state without an entry",
         [&] { playable->Play("fl_stop", nullptr, Tell("done")); },
         {"end of fl_stop", "done"},
         {}},
        {"a missing state", [&] { playable->Play("fl_flash", nullptr, Tell("done")); }, {"done"}, {}},
        {"another state comes first",
         [&] { playable->Play("fl_out", nullptr, Tell("kept")), playable->Play("fl_in"); },
         {},
         {"end of fl_in"}},
        {"until its own state ends", [&] { playable->Play("fl_out"); }, {}, {"end of fl_out", "kept"}},
        {"switched off",
         [&] { playable->SetSwitchedOn(false), playable->Play("fl_out", nullptr, Tell("kept")); },
         {},
         {}},
        {"switched on, the default state plays", [&] { playable->SetSwitchedOn(true); }, {}, {"end of fl_in"}},
        {"and then its own", [&] { playable->Play("fl_out"); }, {}, {"end of fl_out", "kept"}},
        {"played again by its own end",
         [&] { playable->Play("fl_out", nullptr, [this] { playable->Play("fl_out", nullptr, Tell("second")); }); },
         {},
         {"end of fl_out", "end of fl_out", "second"}},
    };
    for (const auto& c : cases) {
        SCOPED_TRACE(c.name);
        told.clear();
        c.act();
        // Takes what was told during the call itself and empties the list, so that the next check
        // sees only what the frames brought.
        EXPECT_EQ(std::exchange(told, {}), c.inside);
        Frames(8);
        EXPECT_EQ(told, c.after);
    }
}

TEST_F(UIPlayableTest, TheLoopFollowsTheEntryOrItsLastPoseStays) {
    object.SetActive(true);
    // The first frame shows the clip at time 0, so two frames stand at 0.0625 of 0.125. The curve
    // has covered three quarters by then: 10 * 0.75 = 7.5.
    Frames(2);
    EXPECT_FLOAT_EQ(object.Position.y, 7.5f);  // half of the way, slowing down
    Frames(1);
    EXPECT_EQ(object.Position.y, 10);
    EXPECT_TRUE(told.empty());
    Frames(1);  // told in the next frame step, when the loop begins
    EXPECT_EQ(told, (Lines{"end of fl_in"}));
    EXPECT_EQ(object.Position.y, 0);
    Frames(1);
    EXPECT_EQ(object.Position.y, 15);
    playable->Play("fl_out");
    // There is no loop to follow, so the pose stays at 30 long after the two frames of the clip.
    Frames(9);
    EXPECT_EQ(object.Position.y, 30);
    EXPECT_TRUE(playable->IsCurrent("fl_out"));
}

TEST_F(UIPlayableTest, TheDefaultStateMayBeginWithItsLoop) {
    playable->defaultStateAnimation = UIPlayable::StateAnimationType::Loop;
    object.SetActive(true);
    // The entry is skipped: the loop is at its half, 20 * 0.75 = 15.
    Frames(2);
    EXPECT_EQ(object.Position.y, 15);
    playable->SetDefaultState(playable->Find("fl_out"));
    // The default state is played on activation, so the object has to go off and on. Without a
    // loop fl_out starts at its last pose, 30, and no end is told.
    object.SetActive(false);
    object.SetActive(true);
    Frames(1);
    EXPECT_EQ(object.Position.y, 30);
    EXPECT_TRUE(told.empty());
}

}  // namespace

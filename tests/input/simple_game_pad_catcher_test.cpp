// What a screen's gamepad actions get, and which control is selected.
#include "input/simple_game_pad_catcher.h"

#include <fmt/format.h>

#include <fstream>

#include "core/game_setting.h"
#include "engine/services/paths.h"
#include "input/hid_controller.h"
#include "tests/engine/ui/screen_fixture.h"
#include "tests/temp_folder.h"

// Plays a gamepad whose inputs pass through a HidController to the catcher, and checks which of
// its actions run, how often, and which control ends up selected. The actions write their names
// into a text that Told returns and empties. Much depends on gates: after an action, the catcher
// waits a while before the next, so the numbers of frames between the steps are part of each test.
// A frame lasts 0.0625 s.
class CatcherTest : public ScreenFixture {
protected:
    void SetUp() override {
        ScreenFixture::SetUp();
        GameSetting::UseDebugPlatform = true;
        UseTouch(false);
        Object::Create("Hid")->Add<HidController>();
        // Each action keeps its own copy of name, since it runs long after this loop has ended.
        for (const auto& [action, name] :
             {std::pair(&catcher.Enter_ButtonDownAction, "enter "),
              std::pair(&catcher.Cancel_ButtonDownAction, "cancel "),
              std::pair(&catcher.L_ButtonDownAction, "trigger "), std::pair(&catcher.LS_ButtonAction, "shoulder ")}) {
            *action = {nullptr, [this, name = name] { told += name; }};
        }
        Frames(4);  // the gates are closed at first
    }
    void TearDown() override {
        ScreenFixture::TearDown();
        // The lock is shared by all catchers and outlives the screen, so a holder left in it would
        // lock the next test.
        SimpleGamePadCatcher::LOCK_GAMEPAD_INPUT.Clear();
    }
    static void UseTouch(bool touch) {
        GameSetting::DebugPlatform = touch ? RunPlatform::Android : RunPlatform::WindowsPlayer;
    }

    // Made together with the fixture, and so before SetUp runs and before the HidController
    // exists.
    SimpleGamePadCatcher& catcher = *Object::Create("Screen")->Add<SimpleGamePadCatcher>();
};

TEST_F(CatcherTest, OnePushOfAStickActsOnce) {
    catcher.Axis_ButtonAction = {nullptr, [this](Vector2) { told += "step "; }};
    // On its way to the end the stick passes 0.45. Neither this nor the return to 0 may add a
    // second step.
    for (const float onItsWay : {0.45f, 1.0f, 0.0f}) {
        Input::InjectAxis("A01", onItsWay);
        Frames();
    }
    Frames(2);
    EXPECT_EQ(Told(), "step ");
}

TEST_F(CatcherTest, OneActionRunsAtATime) {
    Input::InjectButton("B00", true);
    // Both buttons go down in the same frame, but the action that runs first closes the gate for
    // the other.
    Input::InjectButton("B01", true);
    Frames();
    EXPECT_EQ(Told(), "enter ");
    Input::InjectButton("B09", true);  // 0.0625 s later the gate is still closed
    Frames();
    EXPECT_EQ(Told(), "");
    Input::InjectButton("B09", false);
    Frames(2);
    // The press under the closed gate is lost, so the button must be released and pressed anew.
    // This works 4 frames after Enter, or 0.25 s; the trigger below follows the shoulder after
    // only 3, or 0.1875 s.
    Input::InjectButton("B09", true);
    Frames();
    Input::InjectAxis("A05", 1);
    Frames(1);
    EXPECT_EQ(Told(), "shoulder ");
    Input::InjectAxis("A05", 0);
    Frames(1);
    Input::InjectAxis("A05", 1);
    Frames(1);
    EXPECT_EQ(Told(), "trigger ") << "after a shoulder the gate opens sooner";
}

TEST_F(CatcherTest, AHeldStickRepeats) {
    int both = 0, left = 0, right = 0;
    Vector2 way(0);
    catcher.Axis_ButtonAction = {nullptr, [&](Vector2 axis) { ++both, way = axis; }};
    catcher.RAxis_ButtonAction = {nullptr, [&](Vector2 axis) { ++right, way = axis; }};
    Input::InjectAxis("A01", -1);
    Frames(15);
    // Two frames are 0.125 s, less than the gate, and three are 0.1875 s: 15 / 3 = 5 steps.
    EXPECT_EQ(both, 5) << "every third frame of 0.0625 s, with a gate of 0.15 s";
    EXPECT_EQ(way, Vector2(-1, 0));
    EXPECT_EQ(right, 0);

    // Once this is set, the left stick no longer reaches Axis_ButtonAction: the next 6 frames give
    // 6 / 3 = 2 steps here and none there.
    catcher.LAxis_ButtonAction = {nullptr, [&](Vector2) { ++left; }};
    Frames(6);
    EXPECT_EQ(both, 5) << "the stick has an action of its own now";
    EXPECT_EQ(left, 2);

    Input::InjectAxis("A01", 0);
    // Lets the right stick's action run at rest too, with (0, 0), once per gate.
    catcher.allowRAxis_ZERO = true;
    Frames(3);
    EXPECT_EQ(right, 1);
    EXPECT_EQ(way, Vector2(0));
}

TEST_F(CatcherTest, ADirectionThatWasJustPressedCountsAtOnce) {
    std::string ways;
    catcher.Axis_ButtonAction = {nullptr, [&](Vector2 axis) { ways += fmt::format("{:.1f}/{:.1f} ", axis.x, axis.y); }};
    // One frame for each position, much less than a gate, so a step shows that the direction was
    // taken as newly pressed.
    const auto hold = [&](float x, float y) {
        Input::InjectAxis("A01", x);
        Input::InjectAxis("A02", y);
        Frames(1);
    };
    hold(0, -1);
    hold(1, 0);  // down, then right
    hold(0, 0);
    hold(1, 0);  // right once more
    EXPECT_EQ(ways, "0.0/-1.0 1.0/0.0 1.0/0.0 ");
    ways.clear();
    // Creeping from 0.4 to 0.6 crosses the threshold without a real push, so it doesn't skip the
    // gate, and two frames are too short to wait it out.
    hold(0.4f, 0);  // a stick that is held near the threshold
    hold(0.6f, 0);
    EXPECT_EQ(ways, "");
}

TEST_F(CatcherTest, ADirectionHeldThroughALockWaitsForItsGate) {
    int steps = 0;
    catcher.Axis_ButtonAction = {nullptr, [&](Vector2) { ++steps; }};
    catcher.LockGamePadInput();
    Input::InjectAxis("A01", 1);
    Frames(1);
    catcher.UnlockGamePadInput();
    // Closes the gates anew and doesn't open them: the direction was pressed under the lock, so it
    // isn't new, and its first step comes within 3 frames.
    catcher.ResetAllCanDo();
    Frames(1);
    EXPECT_EQ(steps, 0);
    Frames(2);
    EXPECT_EQ(steps, 1);
}

TEST_F(CatcherTest, WhereEachStepCountsADirectionHeldIntoTheScreenDoesNot) {
    int toTheRight = 0;
    // Holds the stick for 8 frames, or 0.5 s, and returns how many steps to the right the second
    // catcher got; those of the first don't count.
    const auto hold = [&](float x, float y) {
        toTheRight = 0;
        Input::InjectAxis("A01", x);
        Input::InjectAxis("A02", y);
        Frames(8);
        return toTheRight;
    };
    // Pushed before the second catcher exists, and not let go until hold(0, 0) near the end.
    hold(1, 0);
    auto& opened = *Object::Create("Opened")->Add<SimpleGamePadCatcher>();
    opened.AxisCanDoWaitTime = 0.35f;
    opened.Axis_ButtonAction = {nullptr, [&](Vector2 axis) { toTheRight += axis.x > 0.5f; }};
    EXPECT_EQ(hold(1, 0), 0);
    opened.LockGamePadInput();
    hold(1, 0);
    opened.UnlockGamePadInput();
    EXPECT_EQ(hold(1, 0), 0) << "a question was asked meanwhile";
    EXPECT_EQ(hold(1, -1), 0) << "down was pressed meanwhile";
    EXPECT_EQ(hold(1, 0), 0);
    EXPECT_EQ(hold(0, 0), 0);
    // After the release the first step comes at once and the second after 0.35 s, which takes 6
    // frames: frames 1 and 7 of the 8.
    EXPECT_EQ(hold(1, 0), 2) << "each 0.35 s";
}

TEST_F(CatcherTest, MenusObeyThePlayersOwnMapping) {
    const TempFolder folder;
    std::ofstream(folder / "HidMapping.json")
        << R"({"Version": 1, "ButtonRight": "B05", "LeftPadDown": "B03", "LeftPadDownValue": 1})";
    const auto usual = Paths::Persistent();
    // The folder is in use only for the reload and goes away with the test, so the usual path is
    // put back right after it.
    Paths::SetPersistent(folder / "");
    HidControllerBase::Instance->ReloadSetting();
    Paths::SetPersistent(usual);

    auto& upper = MakeButton("upper", {0, 200});
    MakeButton("lower");
    upper.Select();
    // B01 and B12 are not in this mapping and do nothing. B03 moves the selection down and B05
    // confirms, which clicks the button and then runs the Enter action.
    for (const char* button : {"B01", "B12", "B03", "B05"}) {
        Input::InjectButton(button, true);
        Frames(1);
        Input::InjectButton(button, false);
        Frames(1);
    }
    EXPECT_EQ(Selected(), "lower");
    EXPECT_EQ(Told(), "lower enter ");
}

TEST_F(CatcherTest, AScreenThatIsLockedBeforeItsFirstSelectionGetsItAfterwards) {
    auto& first = MakeButton("first");
    catcher.BindDefaultButtonAndAutoSelect(&first, 0.5f);
    Frames();
    {
        const PadLock asked(&catcher);
        // The delay of 0.5 s is 8 frames, so it runs out under the lock. The selection must not be
        // lost by that, but come soon after the lock is gone.
        Frames(10);
        EXPECT_EQ(Selected(), "");
    }
    Frames(4);
    EXPECT_EQ(Selected(), "first");
}

TEST_F(CatcherTest, UnlockingSelectsWhatWasSelected) {
    auto &a = MakeButton("a", {-200, 0}), &b = MakeButton("b");
    catcher.BindDefaultButtonAndAutoSelect(&a, 0.125f);
    Frames();
    EXPECT_EQ(Selected(), "");
    // The delay of 0.125 s is 2 frames: one wasn't enough, and after these two the button is
    // selected.
    Frames(2);
    EXPECT_EQ(Selected(), "a");
    b.Select();
    // Remembers b, the selected control, before clearing the selection; until the lock is gone,
    // the pad's keys do nothing either.
    catcher.LockGamePadInputAndClearSelect();
    Frames();
    EXPECT_EQ(Selected(), "");
    Tap(Key::Backspace);
    EXPECT_EQ(Told(), "");
    // The lock is kept by name for each holder and is open only when nobody holds it. The catcher
    // and the menu give it up first, yet the story alone keeps it closed.
    auto& lock = SimpleGamePadCatcher::LOCK_GAMEPAD_INPUT;
    lock.Set("a story", true);
    lock.Set("a menu over it", true);
    catcher.UnlockGamePadInput();
    lock.Set("a menu over it", false);
    Frames();
    EXPECT_EQ(Selected(), "") << "the selection waits for everybody who holds the lock";
    lock.Set("a story", false);
    Frames();
    EXPECT_EQ(Selected(), "b");
    a.Select();
    // Goes back to the control remembered at the lock; the plain Select of a hasn't replaced it.
    catcher.GetLastSelect();
    EXPECT_EQ(Selected(), "b");
}

TEST_F(CatcherTest, WithTouchOnlyTheBackKeyActs) {
    UseTouch(true);
    catcher.BindDefaultButtonAndAutoSelect(&MakeButton("a"));
    // With touch, neither the default selection nor the keyboard's cancel and enter keys may work;
    // Escape stands for the back key.
    Tap(Key::Backspace);
    Tap(Key::Return);
    EXPECT_EQ(Told(), "");
    EXPECT_EQ(Selected(), "");
    Tap(Key::Escape);
    EXPECT_EQ(Told(), "cancel ");
}

// The less usual ways to hold, drag and point, played with fingers and the mouse.
#include "input/pointer_controls.h"

#include "core/util/for_now.h"
#include "engine/ui/scroll_view.h"
#include "game/unused/moving.h"
#include "input/input_components.h"
#include "input/touch_area.h"
#include "input/unused/device_components.h"
#include "input/unused/touch_readers.h"
#include "tests/engine/ui/screen_fixture.h"
#include "ui/pages/window_components.h"

namespace {

// Plays fingers and the mouse over controls that each test builds for itself, and checks what the
// controls report. Positions are given from the middle of the screen, where most of the controls
// stand. Finger and Slide move several fingers independently, while the inherited Press, Move and
// Release play a single pointer; after each step a frame runs, so that the controls take it in.
class PointerControlsTest : public ScreenFixture {
protected:
    void Finger(int finger, Vector2 at, bool down) { Input::InjectFinger(finger, Middle + at, down), Frames(); }
    void Slide(int finger, Vector2 to) { Input::InjectFingerMove(finger, Middle + to), Frames(); }

    static constexpr Vector2 large{1800, 1000};
};

TEST_F(PointerControlsTest, AFineTapNeitherMovesNorLasts) {
    auto& area = Make<TouchArea>("Area", Vector2(0), large);
    auto& handler = *area.GetObject().Add<TouchAreaHandler>();
    // A push that strays 15 units or lasts 5 more frames is no tap. The first case comes again at
    // the end, to show that a failed tap leaves nothing behind.
    const struct {
        float way;
        int frames;
        bool isTap;
    } cases[] = {{0, 1, true}, {15, 1, false}, {0, 5, false}, {0, 1, true}};
    for (const auto& c : cases) {
        Press(Vector2(0));
        EXPECT_TRUE(handler.Pushed);
        Move({c.way, 0});
        Frames(c.frames - 1);
        // Press and Move make up two frames and the call above the rest: for 5 frames, 2 + 4 = 6.
        EXPECT_EQ(area.PushFrame, c.frames + 1);
        Release();
        EXPECT_EQ(handler.Taped, c.isTap) << c.way << " units in " << c.frames << " frames";
    }
}

TEST_F(PointerControlsTest, ASingleAreaFollowsItsFirstFinger) {
    auto& area = Make<TouchAreaSingle>("Area", Vector2(0), large);
    Finger(0, {10, 0}, true);
    Finger(1, {300, 0}, true);
    Slide(1, {400, 0});
    Slide(0, {60, 0});
    // The second finger has moved and now leaves, but the area still follows the first, which
    // alone decides its position and its end.
    Finger(1, {400, 0}, false);
    EXPECT_TRUE(area.Pushed());
    EXPECT_EQ(area.CurrentPosition, Vector2(60, 0));
    Finger(0, {60, 0}, false);
    EXPECT_EQ(area.EndPosition, Vector2(60, 0));

    // Called directly, so Input knows nothing of a finger 2 and will never report its release; the
    // area has to notice this by itself within two frames.
    area.OnPointerDown({.Id = 2});  // whose release is lost
    Frames(2);
    EXPECT_FALSE(area.Pushed());
}

TEST_F(PointerControlsTest, AJoystickComesUpAfterAShortHold) {
    auto& joystick = Make<FloatingJoystick>("Joystick", Vector2(0), large);
    joystick.background = &Place(*Object::Create("Reach", &joystick.GetObject()), Vector2(0), Vector2(200));
    joystick.frame_ = &Place(*Object::Create("Frame", &joystick.GetObject()), Vector2(0), {200, 100});
    joystick.stick_ = &Place(*Object::Create("Stick", joystick.frame_), Vector2(0), Vector2(20));
    // A short click must not bring up the joystick; only the longer hold below does.
    Click({300, 100});
    Frames(4);
    EXPECT_FALSE(joystick.frame_->IsActive());

    Press({300, 100});
    Frames(3);
    EXPECT_TRUE(joystick.frame_->IsActive());
    // The pull is 300 units down from where the finger came down, yet Axis stops at length 1, and
    // the stick at 50 units, half the frame's height of 100.
    Move({300, -200});
    EXPECT_EQ(joystick.Axis, Vector2(0, -1));
    EXPECT_EQ(joystick.stick_->AnchoredPosition, Vector2(0, -50));
    Release();
    EXPECT_EQ(joystick.Axis, Vector2(0));
}

TEST_F(PointerControlsTest, ALongTapIsToldOnceAndNotAfterLeavingTheControl) {
    MakeButton("Card");
    auto& longTap = *root.Add<QavLongTap>();
    longTap.LongTouchTime = 0.5f;
    int taps = 0;
    longTap.UpdateLongTapEvent(nullptr, [&] { ++taps; });
    // Strays to a point and comes back before holding on for 30 frames, far longer than
    // LongTouchTime, so a repeated event would show. The count is returned and set to 0 for the
    // next call.
    const auto hold = [&](Vector2 strayTo) {
        Press(Vector2(0));
        Frames(2);
        Move(strayTo);
        Move(Vector2(0));
        Frames(30);
        Release();
        return std::exchange(taps, 0);
    };
    EXPECT_EQ(hold({0, 0}), 0) << "nobody has asked for it";
    longTap.OpenDetectSelecteObject();
    EXPECT_EQ(hold({0, 0}), 1);
    // The pointer leaves the card at 70 units; coming back doesn't revive the tap, however long it
    // is held.
    EXPECT_EQ(hold({70, 0}), 0);
    // Triggered by hand, the event runs once; after ClearEvent the second trigger finds nothing to
    // call, so the count stays 1.
    longTap.LongTapedEventHandleTrigger();
    longTap.ClearEvent();
    longTap.LongTapedEventHandleTrigger();
    EXPECT_EQ(taps, 1);
}

TEST_F(PointerControlsTest, AButtonThatIsPulledTellsHowFar) {
    auto& button = Make<DragableButton>("Lever");
    // The right mouse button must not push the lever.
    Input::InjectMouse(Middle), Input::InjectMouseButton(1, true), Frames();
    EXPECT_FALSE(button.Pushed());
    Input::InjectMouseButton(1, false), Frames();
    Press({10, 0});
    Move({40, 0});
    EXPECT_TRUE(button.Pushed());
    // Measured from the press: 40 - 10 = 30.
    EXPECT_EQ(button.DragDelta, Vector2(30, 0));
    Release();
    EXPECT_FALSE(button.Pushed());
}

TEST_F(PointerControlsTest, ARowHandsTheDragsOfOneFingerToItsList) {
    auto& list = Make<ScrollView>("List", Vector2(0), Vector2(400));
    // Without inertia the content moves only by the drag itself, so comparing its position before
    // and after is enough.
    list.Inertia = false;
    auto& fingers = *list.GetObject().Add<SimpleScrollRectMultiTouchFixer>();
    auto& row = Make<SimpleEventTriggerScorllFixer>("Row", Vector2(0), {400, 2000}, &list.GetObject());
    row.Scroll = &list;
    list.Content = &row.GetObject();
    // The second finger is 800 units aside, far outside the list of 400 units, and still keeps the
    // drag from scrolling as long as several fingers are allowed. With SetMultiTouch(false) the
    // same movements scroll.
    const auto scrolledBesideASecondFinger = [&] {
        const float before = list.Content->AnchoredPosition.y;
        Finger(0, {0, 0}, true);
        Finger(1, {800, 0}, true);
        Slide(0, {0, 50});
        Slide(0, {0, 100});
        Finger(0, {0, 100}, false);
        Finger(1, {800, 0}, false);
        return list.Content->AnchoredPosition.y != before;
    };
    EXPECT_FALSE(scrolledBesideASecondFinger());
    fingers.SetMultiTouch(false);
    EXPECT_TRUE(scrolledBesideASecondFinger());
    fingers.SetMultiTouch(true);
}

TEST_F(PointerControlsTest, TheBackKeyHasItsActionUntilItIsSwitchedOff) {
    const ForNow everywhere(nullptr, AndroidBackKeyHandler::EmulationBackKey, true);
    auto& handler = *root.Add<AndroidBackKeyHandler>();
    handler.BackButtonAction.Add(nullptr, [this] { told += "back "; });
    Tap(Key::Escape);
    handler.Init();
    Tap(Key::Escape);
    // Told is read only after both taps, so exactly one of them, before or after Init, may reach
    // the action.
    EXPECT_EQ(Told(), "back ");
}

TEST_F(PointerControlsTest, AMouseThatRestsIsHidden) {
    auto& window = *Object::Create("Window")->Add<WindowsExtension>();
    window.AutoHideMouseCursor = true;
    window.MouseCursorTime = 1;
    Move(Vector2(0));
    // 14 frames of 0.0625 s are 0.875 s, still short of MouseCursorTime; the 4 frames after them
    // make 1.125 s. A move of 5 units is then too small to bring the cursor back, one of 50 is
    // not.
    Frames(14);
    EXPECT_TRUE(Input::IsCursorVisible());
    Frames(4);
    Move({5, 0});
    EXPECT_FALSE(Input::IsCursorVisible());
    Move({50, 0});
    EXPECT_TRUE(Input::IsCursorVisible());
}

}  // namespace

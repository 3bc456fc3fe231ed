// What a press, a stroke and a second finger leave behind in the areas that watch the pointer.
#include "input/touch_area.h"

#include "../engine/ui/screen_fixture.h"
#include "content/sheets/game_main_parameter.h"
#include "input/pointer_controls.h"
#include "input/touch_area_old.h"

class TouchAreaTest : public ScreenFixture {
protected:
    // A press of this many frames of 1/16 s, moved at its end.
    void Stroke(int frames, Vector2 way) {
        Press({100, 0});
        Frames(frames - 1 - (way != Vector2(0) ? 1 : 0));
        if (way != Vector2(0)) Move(Vector2(100, 0) + way);
        Release();
    }
    void Finger(int id, Vector2 at, bool down) { Input::InjectFinger(id, Middle + at, down), Frames(); }
    void Slide(int id, Vector2 to) { Input::InjectFingerMove(id, Middle + to), Frames(); }

    static constexpr Vector2 wide{1000, 800};
};

TEST_F(TouchAreaTest, TellsTapsFromStrokes) {
    auto& area = Make<TouchArea>("Area", {0, 0}, wide);
    const struct {
        int frames;
        Vector2 way;
        bool tap, flick, left, up;
    } cases[] = {
        {2, {0, 0}, true, false, false, false},      {4, {0, 0}, false, false, false, false},
        {2, {-50, 0}, true, true, false, false},     {2, {-80, 0}, true, true, true, false},
        {2, {-70, 70}, true, true, false, false},    {2, {10, 90}, true, true, false, true},
        {5, {-200, 0}, false, false, false, false},
    };
    for (const auto& c : cases) {
        SCOPED_TRACE(testing::Message() << c.frames << " frames, " << c.way.x << " " << c.way.y);
        Stroke(c.frames, c.way);
        EXPECT_TRUE(area.Released);
        EXPECT_EQ(area.Taped, c.tap);
        EXPECT_EQ(area.Flicked(), c.flick);
        EXPECT_EQ(area.IsFlickedLeft(), c.left);
        EXPECT_EQ(area.IsFlickedUp(), c.up);
        Frames(4);
        EXPECT_FALSE(area.Taped || area.Released || area.Flicked()) << "all of it is over soon";
    }
}

TEST_F(TouchAreaTest, FollowsTheFirstFingerOnly) {
    auto& area = Make<TouchArea>("Area", {0, 0}, wide);
    Finger(3, {10, 20}, true);
    Finger(4, {300, 0}, true);
    EXPECT_EQ(area.CurrentPosition, Vector2(10, 20));
    Slide(3, {60, 20});
    EXPECT_EQ(area.DragDelta, Vector2(50, 0));
    Finger(4, {300, 0}, false);
    EXPECT_TRUE(area.Pushing);
    Frames(2);
    EXPECT_TRUE(area.LongTaped());
    // Hidden in the middle of a press, it hears no release; the next press counts all the same.
    area.GetObject().SetActive(false);
    Finger(3, {60, 20}, false);
    area.GetObject().SetActive(true);
    EXPECT_FALSE(area.Pushing);
    Input::InjectMouse(Middle);
    Press({0, 0});
    EXPECT_TRUE(area.Pushing);
}

TEST_F(TouchAreaTest, KnowsItsBearing) {
    auto& area = Make<TouchArea>("Area", {0, 0}, wide);
    const struct {
        Vector2 at;
        float degrees;
    } cases[] = {{{0, 10}, 0}, {{10, 0}, 90}, {{0, -10}, 180}, {{-10, 0}, 270}};
    for (const auto& c : cases) {
        area.CurrentPosition = c.at;
        EXPECT_FLOAT_EQ(area.ArcDegree(), c.degrees);
    }
}

TEST_F(TouchAreaTest, HandlerWantsAStillPress) {
    auto& area = Make<TouchArea>("Area", {0, 0}, wide);
    auto& handler = area.GetObject().Add<TouchAreaHandler>();
    const struct {
        int frames;
        Vector2 way;
        bool tap;
    } cases[] = {{2, {0, 0}, true}, {2, {12, 0}, false}, {5, {0, 0}, false}};
    for (const auto& c : cases) {
        SCOPED_TRACE(testing::Message() << c.frames << " frames, " << c.way.x);
        Stroke(c.frames, c.way);
        EXPECT_EQ(handler.Taped, c.tap);
        Frames();
        EXPECT_FALSE(handler.Taped);
    }
}

TEST_F(TouchAreaTest, TwoFingersPinch) {
    auto& area = Make<TouchAreaOld>("Area", {0, 0}, wide);
    area.MultiTapEnabled = true;
    Finger(1, {0, 0}, true);
    Finger(2, {100, 0}, true);
    Slide(2, {150, 0});
    EXPECT_FLOAT_EQ(area.PinchRate, 1.5f);
    EXPECT_EQ(area.TouchCount, 2);

    Finger(1, {0, 0}, false), Finger(2, {150, 0}, false), Frames(2);
    area.SingleTap = true;
    Finger(5, {0, 0}, true), Finger(6, {50, 0}, true);
    EXPECT_EQ(area.TouchCount, 1) << "a second press is ignored";
}

// ---- controls that are held

TEST_F(TouchAreaTest, JoystickComesUpUnderTheFinger) {
    auto& pad = Make<FloatingJoystick>("Pad", {0, 0}, wide);
    pad.background = &Make<Image>("Reach", {0, 0}, {200, 200}, &pad.GetObject()).GetObject();
    pad.frame_ = &Make<Image>("Frame", {-300, -200}, {200, 100}, &pad.GetObject()).GetObject();
    pad.stick_ = &Make<Image>("Stick", {0, 0}, {50, 50}, pad.frame_.Get()).GetObject();
    pad.background->Get<Image>()->RaycastTarget = false;
    Click({100, 0});
    Frames(3);
    EXPECT_FALSE(pad.frame_->ActiveSelf()) << "a tap is no hold";
    Press({100, 0});
    Frames(3);
    EXPECT_TRUE(pad.frame_->ActiveSelf());
    Move({150, -50});
    EXPECT_EQ(pad.Axis, Vector2(0.5f, -0.5f)) << "measured from where the finger went down";
    Move({400, 0});
    EXPECT_EQ(pad.Axis, Vector2(1, 0));
    Frames();
    EXPECT_EQ(pad.stick_->AnchoredPosition, Vector2(100, 0));
    Release();
    EXPECT_EQ(pad.Axis, Vector2(0));
    EXPECT_FALSE(pad.frame_->ActiveSelf());
}

TEST_F(TouchAreaTest, LongTapFiresOnceForOneControl) {
    auto& detector = Object::Create("Detector").Add<QavLongTap>();
    detector.LongTouchTime = 1;
    int calls = 0;
    detector.UpdateLongTapEvent(nullptr, [] { FAIL() << "it was replaced"; });
    detector.UpdateLongTapEvent(nullptr, [&] { ++calls; });
    MakeButton("a"), MakeButton("b", {150, 0});
    GameMainParameter::Instance.MoveClickDistance = 40;

    const auto hold = [&](int frames, Vector2 then) {
        calls = 0;
        Press({0, 0});
        Frames(frames);
        Move(then);
        Frames(40);
        Release();
        return calls;
    };
    EXPECT_EQ(hold(20, {0, 0}), 0) << "nobody has asked for it";
    detector.OpenDetectSelecteObject();
    EXPECT_EQ(hold(40, {0, 0}), 1);
    EXPECT_EQ(hold(8, {150, 0}), 0) << "it slid to another control";
    EXPECT_EQ(hold(8, {45, 0}), 0) << "a swipe within the control";
    GameMainParameter::Instance = {};
}

TEST_F(TouchAreaTest, ButtonTellsHowFarItIsPulled) {
    auto& button = Make<DragableButton>("Grip");
    Input::InjectMouse(Middle), Input::InjectMouseButton(1, true), Frames();
    EXPECT_FALSE(button.Pushed());
    Input::InjectMouseButton(1, false), Frames();
    Press({10, 0});
    Move({40, 0});
    EXPECT_TRUE(button.Pushed());
    EXPECT_EQ(button.DragDelta, Vector2(30, 0));
    Release();
    EXPECT_FALSE(button.Pushed());
}

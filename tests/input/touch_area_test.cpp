/*
 * Drives a large touch area with presses, moves and releases, runs frames in between and reads its
 * flags after each step. Taped and Released hold for one frame, while Pushing and LongTaped show
 * up once a press has lasted some frames, so the number of frames between two checks is part of
 * what is tested. The rest covers a lost window focus, a press that is handed over to the older
 * class, and the direction of flicks.
 */
#include "input/touch_area.h"

#include <SDL.h>

#include "input/unused/touch_area_old.h"
#include "tests/engine/ui/screen_fixture.h"

namespace {

class TouchAreaTest : public ScreenFixture {
protected:
    TouchArea& area = Make<TouchArea>("Area", Vector2(0), {1800, 1000});
};

TEST_F(TouchAreaTest, TellsTapsFromLongPresses) {
    Press({100, 50});
    EXPECT_TRUE(area.Pushed);
    EXPECT_EQ(area.StartPosition, Vector2(100, 50));
    Release();
    EXPECT_TRUE(area.Taped && area.Released);
    Frames(1);
    EXPECT_FALSE(area.Taped || area.Released);

    Press({100, 50});
    EXPECT_FALSE(area.LongTaped());
    area.OnPointerDown({.Id = 1, .Position = {500, 100}});  // a second finger changes nothing
    // This up goes straight to the area and must not end the press that came first.
    area.OnPointerUp({.Id = 1, .Position = {500, 100}});
    Frames(4);
    EXPECT_TRUE(area.Pushing && area.LongTaped());
    EXPECT_EQ(area.StartPosition, Vector2(100, 50));
    Release();
    EXPECT_TRUE(area.Released);
    EXPECT_FALSE(area.Taped);
}

// As an answer over a story, which is then hurried at once.
TEST_F(TouchAreaTest, ASecondPressThatIsHeldIsALongOne) {
    auto& answer = MakeButton("answer");
    // Takes itself away on its own click, so the press that follows at the same place finds the
    // area alone.
    answer.OnClick.Add(nullptr, [&] { answer.GetObject().SetActive(false); });
    Click({0, 0});
    Frames(2);
    Input::InjectMouseButton(0, true);
    // Waits as many frames as the area needs; the bound turns a press that is not noticed into a
    // failure instead of a hang.
    for (int frame = 0; frame < 8 && !area.Pushing; ++frame) Frames();
    EXPECT_TRUE(area.Pushing);
    Release();
    EXPECT_TRUE(area.Released);
    EXPECT_FALSE(area.Taped);
}

TEST_F(TouchAreaTest, WhatIsHeldWhenTheWindowLosesTheFocusIsNoTapAndNoClick) {
    ASSERT_EQ(SDL_InitSubSystem(SDL_INIT_EVENTS), 0);
    MakeButton("button", {300, 0});
    // The first place lies beside the button, the second on it, so a click would show up in
    // Told().
    for (const Vector2 place : {Vector2(0), Vector2(300, 0)}) {
        Press(place);
        SDL_Event event{};
        event.type = SDL_WINDOWEVENT;
        event.window.event = SDL_WINDOWEVENT_FOCUS_LOST;
        SDL_PushEvent(&event);
        Frames();
        EXPECT_FALSE(area.Pushing || area.Taped);
        // One frame more, in case the tap were only reported late.
        Frames();
        EXPECT_FALSE(area.Taped);
    }
    EXPECT_EQ(Told(), "");
    SDL_QuitSubSystem(SDL_INIT_EVENTS);
}

TEST_F(TouchAreaTest, TheOlderOneTakesOverAPressAndKeepsItOverABreak) {
    auto& older = Make<TouchAreaOld>("Older");
    older.InheritPush(0.5f);
    // The second value must not replace the first, so the duration stays at 0.5.
    older.InheritPush(2);  // it has one
    EXPECT_NEAR(older.PushDuration(), 0.5, 0.001);
    older.Disable();
    EXPECT_FALSE(older.Pushed);
    older.Enable();
    older.Continue();
    EXPECT_TRUE(older.Pushed);
}

TEST_F(TouchAreaTest, KnowsTheWayOfAFlick) {
    // Y grows upwards here: {0, 80} is a flick up. A flick of 50 is too short for a direction, and
    // {-70, 70} lies between two of them, so both count as flicks without a way.
    const struct {
        Vector2 by;
        const char* ways;
    } cases[] = {
        {{-80, 10}, "flick left"}, {{80, -10}, "flick right"}, {{0, 80}, "flick up"}, {{10, -80}, "flick down"},
        {{-50, 0}, "flick"},       {{-70, 70}, "flick"},       {{5, 5}, ""},
    };
    for (const auto& c : cases) {
        Press(Vector2(0));
        Move(c.by);
        Release();
        std::string ways = area.Flicked() ? "flick" : "";
        if (area.IsFlickedLeft()) ways += " left";
        if (area.IsFlickedRight()) ways += " right";
        if (area.IsFlickedUp()) ways += " up";
        if (area.IsFlickedDown()) ways += " down";
        EXPECT_EQ(ways, c.ways);
    }
    Frames(4);
    EXPECT_FALSE(area.Flicked());

    // Degrees run clockwise from straight up and stay positive: (-10, 0) gives 270, not -90.
    for (const auto& [place, degrees] :
         {std::pair(Vector2(0, 10), 0), {{10, 0}, 90}, {{0, -10}, 180}, {{-10, 0}, 270}}) {
        area.CurrentPosition = place;
        EXPECT_FLOAT_EQ(area.ArcDegree(), static_cast<float>(degrees));
    }
}

}  // namespace

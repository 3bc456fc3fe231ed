// What the devices report, and what the game sees of it frame by frame.
#include "engine/input/input.h"

#include <SDL.h>
#include <gtest/gtest.h>

#include "engine/input/application.h"

namespace {

// The state of Input is static and shared by all tests. It is reset on both sides, so that nothing
// held in one test is still held in the next.
class InputTest : public testing::Test {
protected:
    void SetUp() override { Input::Reset(); }
    void TearDown() override { Input::Reset(); }
};

// Writes each touch as its id and a sign: "+" in the frame it begins, "-" in the frame it ends, a
// blank in between. "0  1+ " is thus a finger held from before and a new one.
std::string Held(const std::vector<Touch>& touches) {
    std::string all;
    for (const Touch& touch : touches) {
        all += std::to_string(touch.Id) + (touch.State == Touch::Phase::Began   ? "+ "
                                           : touch.State == Touch::Phase::Ended ? "- "
                                                                                : "  ");
    }
    return all;
}

}  // namespace

TEST_F(InputTest, MouseAndFirstFingerAreOne) {
    const struct {
        const char* device;
        std::function<void(bool down)> press;
        const char* began;
        const char* ended;
    } cases[] = {
        {"finger",
         [](bool down) {
             Input::InjectFinger(7, {300, 200}, down);
         },
         "0+ ", "0- "},
        {"mouse",
         [](bool down) {
             Input::InjectMouse({300, 200}), Input::InjectMouseButton(0, down);
         },
         "-1+ ", "-1- "},
    };
    // What is injected shows after the next Pump, and each Pump is one frame. Finger 7 appears as
    // touch 0, since fingers are numbered anew, and the mouse is touch -1. Going down and coming
    // up are each told for one frame, so after the third Pump nothing is left.
    for (const auto& c : cases) {
        SCOPED_TRACE(c.device);
        Input::Reset();
        c.press(true);
        Input::Pump();
        EXPECT_TRUE(Input::MouseDown() && Input::MouseHeld());
        EXPECT_EQ(Input::MousePosition(), Vector2(300, 200));
        EXPECT_EQ(Held(Input::Touches()), c.began);
        c.press(false);
        Input::Pump();
        EXPECT_TRUE(Input::MouseUp() && !Input::MouseHeld());
        EXPECT_EQ(Held(Input::Touches()), c.ended) << "a tap is judged in the frame of release";
        Input::Pump();
        EXPECT_FALSE(Input::MouseUp());
        EXPECT_EQ(Held(Input::Touches()), "");
    }
}

TEST_F(InputTest, ASecondFingerIsNoMouse) {
    Input::InjectFinger(5, {100, 100}, true);
    Input::InjectFinger(6, {200, 100}, true);
    Input::Pump();
    Input::Pump();
    EXPECT_EQ(Held(Input::Touches()), "0  1+ ");
    // When the first finger leaves, the second keeps its number and does not take over as the
    // mouse. The first Pump still shows the end of touch 0, the second only what remains.
    Input::InjectFinger(5, {100, 100}, false);
    Input::Pump();
    Input::Pump();
    EXPECT_FALSE(Input::MouseHeld());
    EXPECT_EQ(Held(Input::Touches()), "1  ");

    // Switching it off turns away further fingers but does not drop one that is already down.
    Input::MultiTouch = false;
    Input::InjectFinger(8, {300, 100}, true);
    Input::Pump();
    EXPECT_EQ(Held(Input::Touches()), "1  ");
    // The switch is static as well and has to be put back for the tests that follow.
    Input::MultiTouch = true;
}

// All of this arrives between two frames.
TEST_F(InputTest, NothingIsTooShortToBeSeen) {
    Input::InjectKey(Key::F9, true);
    Input::InjectKey(Key::F9, false);
    Input::InjectMouse({10, 10});
    Input::InjectMouseButton(0, true);
    Input::InjectMouse({90, 10});
    Input::InjectMouseButton(0, false);
    // Events keep their order, and one that would hide an earlier one waits for the next frame
    // together with all behind it. The first frame gets the press of F9. The second gets its
    // release, the move to 10 and the mouse press. The third gets the move to 90 and the release.
    Input::Pump();
    EXPECT_TRUE(Input::KeyDown(Key::F9));
    Input::Pump();
    EXPECT_FALSE(Input::KeyHeld(Key::F9));
    EXPECT_TRUE(Input::MouseDown());
    EXPECT_EQ(Input::MousePosition(), Vector2(10, 10)) << "a press stays where it was made";
    Input::Pump();
    EXPECT_TRUE(Input::MouseUp());
    EXPECT_EQ(Input::MousePosition(), Vector2(90, 10));
}

TEST_F(InputTest, KeyboardIsAGamepadButNotWhileTyping) {
    Input::InjectKey(Key::Return, true);
    Input::InjectKey(Key::A, true);
    Input::Pump();
    // Return stands for a button and the A key for the negative end of an axis.
    EXPECT_TRUE(Input::ButtonDown("B01"));
    EXPECT_EQ(Input::Axis("A01"), -1);
    Input::InjectKey(Key::Return, false);
    Input::InjectKey(Key::A, false);
    Input::Pump();

    Input::SetTyping(true);
    for (const Key key : {Key::A, Key::Backspace, Key::Escape, Key::Return}) Input::InjectKey(key, true);
    Input::Pump();
    // Keys that edit or end the text arrive as control characters in the order of their presses.
    // The key A adds nothing, as a key press alone gives no letter.
    EXPECT_EQ(Input::TypedText(), "\b\x1b\n");
    Input::SetTyping(false);
    // The keys that ended the text are still down: they must neither confirm nor go back.
    for (int frame = 0; frame < 2; ++frame, Input::Pump()) {
        // Looked at once before any further Pump and once after it, since the keys could come back
        // to life at either point.
        EXPECT_FALSE(Input::ButtonHeld("B01") || Input::ButtonHeld("B00") || Input::BackPressed());
        EXPECT_EQ(Input::Axis("A01"), 0);
    }
}

TEST_F(InputTest, AHeldKeyTypesOnlyWhereItWasPressed) {
    ASSERT_EQ(SDL_InitSubSystem(SDL_INIT_EVENTS), 0);
    // Goes through SDL's own queue, because injected keys carry no repeat flag. The result is the
    // text of this one frame, so a repeat gives one more "\b" and not two.
    const auto typed = [](Key key, Uint8 repeat) {
        SDL_Event event{};
        event.key = {.type = SDL_KEYDOWN, .repeat = repeat};
        event.key.keysym.scancode = SDL_Scancode(key);
        SDL_PushEvent(&event);
        Input::Pump();
        return Input::TypedText();
    };
    typed(Key::Return, 0);
    Input::SetTyping(true);  // which that key has begun
    // The press came before typing began, so its repeats must not put a line break into the new
    // text. Backspace was pressed during typing and may repeat.
    EXPECT_EQ(typed(Key::Return, 1), "");
    EXPECT_EQ(typed(Key::Backspace, 0), "\b");
    EXPECT_EQ(typed(Key::Backspace, 1), "\b");
    Input::SetTyping(false);
    SDL_QuitSubSystem(SDL_INIT_EVENTS);
}

TEST_F(InputTest, UnknownNamesReadNothing) {
    // A name is A or B with exactly two digits in range. Axes have no 00, though the button B00
    // exists, and A16 and B25 lie beyond the end. Injecting under such a name must have no effect
    // either.
    for (const char* name : {"", "A", "A00", "A16", "A1", "B25", "Bx1", "C01", "A001"}) {
        SCOPED_TRACE(name);
        Input::InjectButton(name, true);
        Input::InjectAxis(name, 1);
        Input::Pump();
        EXPECT_FALSE(Input::ButtonHeld(name));
        EXPECT_EQ(Input::Axis(name), 0);
    }
}

TEST_F(InputTest, PlacesAreMeasuredInTheWindow) {
    // This driver needs no display, so the test also runs on a machine without a screen.
    SDL_SetHint(SDL_HINT_VIDEODRIVER, "offscreen");
    ASSERT_EQ(SDL_InitSubSystem(SDL_INIT_VIDEO), 0) << SDL_GetError();
    SDL_Window* window = SDL_CreateWindow("", 0, 0, 192, 108, 0);  // the picture has 1920 × 1080 pixels
    Input::Pump();  // a newer SDL tells of the mouse as the window opens
    SDL_Event event{};
    // One window pixel covers 10 × 10 of the picture, and its middle is what counts. Pixel (0,
    // 107) has its middle at (0.5, 107.5), which is 5 from the left and (108 - 107.5) × 10 = 5
    // from the bottom.
    event.motion = {.type = SDL_MOUSEMOTION, .windowID = SDL_GetWindowID(window), .x = 0, .y = 107};
    SDL_PushEvent(&event);
    Input::Pump();
    EXPECT_NEAR(Input::MousePosition().x, 5, 0.01);
    EXPECT_NEAR(Input::MousePosition().y, 5, 0.01) << "from the lower left corner";
    // SDL gives fingers as fractions of the window from the upper left corner: 0.25 × 1920 = 480
    // and (1 - 0.25) × 1080 = 810. The id is too large for 32 bits.
    event.tfinger = {.type = SDL_FINGERDOWN, .fingerId = 1234567890123, .x = 0.25f, .y = 0.25f};
    SDL_PushEvent(&event);
    Input::Pump();
    EXPECT_EQ(Input::MousePosition(), Vector2(480, 810));
    SDL_DestroyWindow(window);
    SDL_QuitSubSystem(SDL_INIT_VIDEO);
}

TEST_F(InputTest, GamepadsComeAndGo) {
    SDL_SetHint(SDL_HINT_JOYSTICK_ALLOW_BACKGROUND_EVENTS, "1");  // no window here has the focus
    ASSERT_EQ(SDL_InitSubSystem(SDL_INIT_GAMECONTROLLER), 0) << SDL_GetError();
    Input::Pump();
    const int device = SDL_JoystickAttachVirtual(SDL_JOYSTICK_TYPE_GAMECONTROLLER, SDL_CONTROLLER_AXIS_MAX,
                                                 SDL_CONTROLLER_BUTTON_MAX, 0);
    ASSERT_GE(device, 0) << SDL_GetError();
    Input::Pump();  // opens it
    // Attaching returns a device index, which has to be turned into an instance id. SDL finds a
    // joystick by that id only once it is open, hence the Pump before.
    SDL_Joystick* pad = SDL_JoystickFromInstanceID(SDL_JoystickGetDeviceInstanceID(device));
    ASSERT_TRUE(pad);
    SDL_JoystickSetVirtualButton(pad, SDL_CONTROLLER_BUTTON_B, 1);
    // SDL counts the vertical axis downwards, so the sign is turned and the lowest value reads as
    // exactly 1.
    SDL_JoystickSetVirtualAxis(pad, SDL_CONTROLLER_AXIS_LEFTY, -32768);  // pushed away
    // About 6% of the full way is within the dead zone and must read as exactly 0.
    SDL_JoystickSetVirtualAxis(pad, SDL_CONTROLLER_AXIS_LEFTX, 2000);    // nearly at rest
    Input::Pump();
    EXPECT_TRUE(Input::ButtonDown("B01"));
    EXPECT_FLOAT_EQ(Input::Axis("A02"), 1);
    EXPECT_EQ(Input::Axis("A01"), 0);
    SDL_JoystickDetachVirtual(device);
    Input::Pump();
    Input::Pump();
    EXPECT_FALSE(Input::ButtonHeld("B01")) << "a pad that is gone holds nothing";
    EXPECT_EQ(Input::Axis("A02"), 0);
    SDL_QuitSubSystem(SDL_INIT_GAMECONTROLLER);
}

// What SDL tells when the player changes to another window and back with something held.
class FocusTest : public InputTest {
protected:
    void SetUp() override {
        InputTest::SetUp();
        ASSERT_EQ(SDL_InitSubSystem(SDL_INIT_EVENTS), 0);
        // Each test starts with the focus, and the event for it is already used up.
        Focus(true);
    }
    void TearDown() override {
        SDL_QuitSubSystem(SDL_INIT_EVENTS);
        InputTest::TearDown();
    }

    // Only queues the event, whereas Focus also runs a frame. A test can thus put a change of
    // focus and a button into the same frame.
    static void TellFocus(bool here) {
        SDL_Event event{};
        event.type = SDL_WINDOWEVENT;
        event.window.event = here ? SDL_WINDOWEVENT_FOCUS_GAINED : SDL_WINDOWEVENT_FOCUS_LOST;
        SDL_PushEvent(&event);
    }
    static void Focus(bool here) { TellFocus(here), Input::Pump(); }
    static void Button(bool down) {
        SDL_Event event{};
        event.type = down ? SDL_MOUSEBUTTONDOWN : SDL_MOUSEBUTTONUP;
        event.button.button = SDL_BUTTON_LEFT;
        SDL_PushEvent(&event);
        Input::Pump();
    }
    // Tells whether the key counts as held after one frame. The repeat field stays 0, as for a
    // fresh press.
    static bool Press(Key key) {
        SDL_Event event{};
        event.type = SDL_KEYDOWN;
        event.key.keysym.scancode = SDL_Scancode(key);
        SDL_PushEvent(&event);
        Input::Pump();
        return Input::KeyHeld(key);
    }
};

TEST_F(FocusTest, WhatIsHeldIsLetGoWithoutAClick) {
    Button(true);
    EXPECT_TRUE(Input::MouseHeld());
    Focus(false);
    // Losing the focus releases the button, and IsLetGo marks that release as no click. No ended
    // touch is listed, so nothing can take it for a tap. Both signs last one frame.
    EXPECT_TRUE(Input::IsLetGo() && Input::MouseUp());
    EXPECT_EQ(Held(Input::Touches()), "");
    Input::Pump();
    EXPECT_FALSE(Input::IsLetGo() || Input::MouseUp() || Input::MouseHeld());

    Focus(true);
    Button(true);
    Focus(false);
    // The return of the focus and the release reach Input in one frame, with no frame between in
    // which the button was seen to be up.
    TellFocus(true);
    Button(false);
    EXPECT_FALSE(Input::MouseHeld()) << "held all the time, it is no new click when it comes up";

    Input::InjectFinger(5, {100, 100}, true);
    Input::Pump();
    Focus(false);
    EXPECT_EQ(Held(Input::Touches()), "");
    Input::InjectMouse({300, 100});
    Input::Pump();
    EXPECT_EQ(Input::MousePosition(), Vector2(300, 100)) << "no lost finger stands in the mouse's way";
}

TEST_F(FocusTest, TheNextClickCountsWhereverTheLastWasReleased) {
    Button(true);
    Focus(false);  // released over there: no button is held now
    // The frames between set this apart from the case above: Input can find in them that no button
    // is held. The lone release that follows then stands for a whole click, with the press in one
    // frame and the release in the next.
    Input::Pump();
    Focus(true);
    Button(false);  // SDL has kept the press to itself
    EXPECT_TRUE(Input::MouseDown());
    Input::Pump();
    EXPECT_TRUE(Input::MouseUp());
    EXPECT_EQ(Held(Input::Touches()), "-1- ");
}

TEST_F(FocusTest, AKeyThatIsHeldFromBeforeIsNoPress) {
    Focus(false);
    Focus(true);
    EXPECT_FALSE(Press(Key::Return)) << "its first repeat";
    // The very same event is ignored right after the focus returns and counts once some time has
    // passed. That span is measured in real time and is shorter than 110 ms.
    SDL_Delay(110);
    EXPECT_TRUE(Press(Key::Return));
}

TEST_F(InputTest, TheApplicationHearsOfEachChangeOnce) {
    ASSERT_EQ(SDL_InitSubSystem(SDL_INIT_EVENTS), 0);
    std::string told;
    const auto focus = Application::OnFocus.Add(nullptr, [&](bool on) { told += on ? "focus " : "blur "; });
    const auto pause = Application::OnPause.Add(nullptr, [&](bool on) { told += on ? "pause " : "resume "; });
    const auto happen = [](Uint8 what) {
        SDL_Event event{};
        event.type = SDL_WINDOWEVENT;
        event.window.event = what;
        SDL_PushEvent(&event);
    };
    // Brings the application into a known state, visible and with the focus; what is told on the
    // way is thrown away.
    happen(SDL_WINDOWEVENT_SHOWN);
    happen(SDL_WINDOWEVENT_FOCUS_GAINED);
    Input::Pump();
    told.clear();
    // Hidden and minimized both mean a pause, and shown and restored both end it, so each pair is
    // told once. The second loss of focus changes nothing. Seven events give four calls, in the
    // order in which the state changed.
    for (const Uint8 what :
         {SDL_WINDOWEVENT_FOCUS_LOST, SDL_WINDOWEVENT_HIDDEN, SDL_WINDOWEVENT_MINIMIZED, SDL_WINDOWEVENT_FOCUS_LOST,
          SDL_WINDOWEVENT_SHOWN, SDL_WINDOWEVENT_RESTORED, SDL_WINDOWEVENT_FOCUS_GAINED}) {
        happen(what);
    }
    Input::Pump();
    EXPECT_EQ(told, "blur pause resume focus ");
    // These events outlive the test, while the listeners write into a local string, so they must
    // be taken off before it goes.
    Application::OnFocus.Remove(focus);
    Application::OnPause.Remove(pause);
    SDL_QuitSubSystem(SDL_INIT_EVENTS);
}

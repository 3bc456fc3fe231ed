// Binding a real pad's inputs on the settings screen, and playing with what it saved.
#include "input/hid_controller_setting.h"

#include <SDL.h>

#include "engine/services/paths.h"
#include "input/hid.h"
#include "tests/engine/ui/screen_fixture.h"

using Settings = HidControllerSetting::HidControllerSetting;
using enum PadNameEnum;

// Attaches a virtual SDL controller, opens the settings component and binds names by really
// pressing buttons and moving axes. What the component saves is then read by a HidController,
// which must react to the same inputs. The helpers run frames after each change, since neither SDL
// nor the components see it before the next update.
class HidControllerSettingTest : public ScreenFixture {
protected:
    void SetUp() override {
        ScreenFixture::SetUp();
        Paths::SetShipped("/nowhere");
        SDL_SetHint(SDL_HINT_JOYSTICK_ALLOW_BACKGROUND_EVENTS, "1");  // no window here has the focus
        ASSERT_EQ(SDL_InitSubSystem(SDL_INIT_GAMECONTROLLER), 0) << SDL_GetError();
        Frames();
        Connect();
        Open();
    }
    void TearDown() override {
        Disconnect();
        SDL_QuitSubSystem(SDL_INIT_GAMECONTROLLER);
        ScreenFixture::TearDown();
    }

    void Connect() {
        device = SDL_JoystickAttachVirtual(SDL_JOYSTICK_TYPE_GAMECONTROLLER, SDL_CONTROLLER_AXIS_MAX,
                                           SDL_CONTROLLER_BUTTON_MAX, 0);
        ASSERT_GE(device, 0) << SDL_GetError();
        Frames();
        // SDL finds a joystick by its instance ID only once it has been opened, and the test
        // doesn't open it: the frame before this gives the engine the time to do so.
        pad = SDL_JoystickFromInstanceID(SDL_JoystickGetDeviceInstanceID(device));
        ASSERT_TRUE(pad);
    }
    void Disconnect() { SDL_JoystickDetachVirtual(device), Frames(2); }
    void Press(int button, bool down = true) { SDL_JoystickSetVirtualButton(pad, button, down), Frames(2); }
    void Move(int axis, int to) { SDL_JoystickSetVirtualAxis(pad, axis, Sint16(to)), Frames(2); }

    void Open() {
        Object& object = *Object::Create("Screen", &root, false);
        screen = object.Add<Settings>();
        // The buttons are put in place while the object is still inactive, so they are there when
        // SetActive brings the component up.
        for (auto* button : {&screen->SaveButton, &screen->DeleteButton, &screen->InitializeButton}) {
            *button = &Make<Button>("Button", {0, 0}, {10, 10}, &object);
        }
        object.SetActive(true);
        Frames();
    }
    // Expects a single input to settle the binding at once: the name is no longer selected and the
    // pad may steer the screen again.
    void Bind(PadNameEnum name, const std::function<void()>& move) {
        screen->OnClick(name);
        Frames();
        move();
        EXPECT_FALSE(screen->IfSelected(name)) << "it has its input";
        EXPECT_TRUE(events.Directions);
    }

    Ref<Settings> screen;
    SDL_Joystick* pad = nullptr;
    int device = -1;
};

TEST_F(HidControllerSettingTest, WhatIsBoundCountsInTheGame) {
    EXPECT_TRUE(screen->IfNotSet(ButtonRight));
    screen->OnInitialize();
    Bind(ButtonRight, [&] { Press(SDL_CONTROLLER_BUTTON_X); });
    EXPECT_TRUE(screen->IfDown(ButtonRight));
    Press(SDL_CONTROLLER_BUTTON_X, false);
    // Up on the stick is an axis of its own; down is its other side.
    Bind(LeftAxisUp, [&] { Move(SDL_CONTROLLER_AXIS_LEFTY, -32768); });
    // Back to the middle, so that the next binding sees only the move to the other side.
    Move(SDL_CONTROLLER_AXIS_LEFTY, 0);
    Bind(LeftAxisDown, [&] { Move(SDL_CONTROLLER_AXIS_LEFTY, 32767); });
    Move(SDL_CONTROLLER_AXIS_LEFTY, 0);
    screen->OnSave();

    // Created after OnSave, so that it starts with the mapping just written.
    Object::Create("Hid")->Add<HidController>();
    Press(SDL_CONTROLLER_BUTTON_X);
    Move(SDL_CONTROLLER_AXIS_LEFTY, -30000);
    EXPECT_TRUE(Hid::Hold(ButtonRight));
    EXPECT_TRUE(Hid::LeftStick().Up() && !Hid::LeftStick().Down());
    // The button and the stick are still held when the pad goes; neither may stay held in the
    // game.
    Disconnect();
    EXPECT_FALSE(Hid::Hold(ButtonRight) || Hid::LeftStick().IsAxis());
    Connect();
    Press(SDL_CONTROLLER_BUTTON_X);
    EXPECT_TRUE(Hid::Hold(ButtonRight)) << "pulled out and put back";

    screen->OnDelete();
    EXPECT_FALSE(std::filesystem::exists(Paths::Persistent() / "HidMapping.json"));
}

TEST_F(HidControllerSettingTest, OfTwoInputsThePlayerPicksOne) {
    screen->OnClick(ButtonZl);
    EXPECT_FALSE(events.Directions) << "the pad's own confirm must not click anything now";
    screen->OnClick(ButtonL);
    EXPECT_TRUE(screen->IfSelected(ButtonZl)) << "one after the other";
    // Set without Press, which would run frames: the shoulder and the trigger have to arrive
    // together to leave a choice.
    SDL_JoystickSetVirtualButton(pad, SDL_CONTROLLER_BUTTON_LEFTSHOULDER, 1);
    Move(SDL_CONTROLLER_AXIS_TRIGGERLEFT, 32767);
    EXPECT_TRUE(screen->IfSelected(ButtonZl));
    EXPECT_TRUE(screen->Find("A05")->Checked && screen->Find("B09")->Checked);
    // With the shoulder (B09) unticked, the trigger (A05) is the one left, and it is still pulled,
    // so the name counts as down below.
    screen->Find("B09")->Checked = false;
    Frames();
    EXPECT_FALSE(screen->IfSelected(ButtonZl));
    EXPECT_TRUE(screen->IfDown(ButtonZl));

    // The second click on the same name ends the waiting, so the press that follows is bound to
    // nothing.
    screen->OnClick(ButtonR);
    screen->OnClick(ButtonR);
    Press(SDL_CONTROLLER_BUTTON_A);
    EXPECT_TRUE(screen->IfNotSet(ButtonR)) << "taken back";
}

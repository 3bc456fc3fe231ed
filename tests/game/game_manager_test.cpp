// What the story library hears of the player in a frame.
#include "game/game_manager.h"

#include <gtest/gtest.h>

#include "core/game_setting.h"
#include "engine/objects/time.h"
#include "engine/objects/world.h"
#include "input/pointer_controls.h"
#include "input/touch_area.h"
#include "messages/input.h"

class GameManagerTest : public testing::Test {
protected:
    ~GameManagerTest() override {
        World::Clear();
        VirtualInputManager::Instance().ClearInputData();
    }
    GameManager& manager = *Object::Create("GameManager")->Add<GameManager>();
    VirtualInputManager& keys = VirtualInputManager::Instance();
};

TEST_F(GameManagerTest, APressOfAButtonOnScreenReachesOneFrame) {
    keys.PushTriangle();
    keys.PushL1();
    keys.SetPadLeftAxisY(0.25f);
    GameSetting::TrialClearOnce = true;
    const auto first = manager.CreateUpdateFrameData(), second = manager.CreateUpdateFrameData();
    EXPECT_EQ(first->PadData, 1 << 4 | 1 << 8);
    EXPECT_EQ(first->PadLeftAxisY, -0.25f);
    EXPECT_TRUE(first->AutoAnswer);
    EXPECT_EQ(second->PadData, 0);
    EXPECT_EQ(second->PadLeftAxisY, 0);
    EXPECT_FALSE(second->AutoAnswer);
}

TEST_F(GameManagerTest, AJoystickOnScreenIsTheLeftStick) {
    auto& stick = *Object::Create("Stick", nullptr, false)->Add<FloatingJoystick>();
    auto& area = *Object::Create("Area", nullptr, false)->Add<TouchArea>();
    manager.Joystick = &stick;
    manager.TouchArea = &area;
    stick.Axis = {0.5f, 1};
    area.Pushing = true;
    area.StartPosition = {10, 10};
    area.PrevPosition = {12, 20};
    area.CurrentPosition = {13, 25};

    keys.SetPadLeftAxisX(0.25f);
    const auto without = manager.CreateUpdateFrameData();
    EXPECT_EQ(without->PadLeftAxisX, 0.25f);
    EXPECT_EQ(without->MouseMoveX, 0);
    EXPECT_EQ(without->CameraMoveY, -5);

    stick.GetObject().SetActive(true);
    const auto with = manager.CreateUpdateFrameData();
    EXPECT_EQ(with->PadLeftAxisX, 0.5f);
    EXPECT_EQ(with->PadLeftAxisY, -1);
    EXPECT_EQ(with->MouseMoveX, 3);
    EXPECT_EQ(with->MouseMoveY, 15);
}

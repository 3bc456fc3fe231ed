// What the story library hears of the player in a frame.
#include "game/game_manager.h"

#include <gtest/gtest.h>

#include "content/cache/resource_cache.h"
#include "core/game_setting.h"
#include "engine/input/application.h"
#include "engine/objects/time.h"
#include "engine/objects/world.h"
#include "engine/services/jobs.h"
#include "engine/services/local_file.h"
#include "input/pointer_controls.h"
#include "input/touch_area.h"
#include "messages/input.h"
#include "tests/caught_log.h"
#include "tests/temp_folder.h"

class GameManagerTest : public testing::Test {
protected:
    // The input manager is a singleton and outlives the world, so a press left in it would reach
    // the next test.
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
    // The order matters: the first call uses up the presses, the axis and the one-time flag, and
    // the second must find none of them.
    const auto first = manager.CreateUpdateFrameData(), second = manager.CreateUpdateFrameData();
    // Triangle is bit 4 and L1 is bit 8, which makes 16 + 256 = 272. The vertical axis changes its
    // sign on the way.
    EXPECT_EQ(first->PadData, 1 << 4 | 1 << 8);
    EXPECT_EQ(first->PadLeftAxisY, -0.25f);
    EXPECT_TRUE(first->AutoAnswer);
    EXPECT_EQ(second->PadData, 0);
    EXPECT_EQ(second->PadLeftAxisY, 0);
    EXPECT_FALSE(second->AutoAnswer);
}

TEST_F(GameManagerTest, AJoystickOnScreenIsTheLeftStick) {
    // The stick begins inactive, so the first frame below is made as if it were not on screen.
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
    // The camera moves by the step since the previous position, 25 - 20, with the sign turned.
    EXPECT_EQ(without->CameraMoveY, -5);

    stick.GetObject().SetActive(true);
    const auto with = manager.CreateUpdateFrameData();
    EXPECT_EQ(with->PadLeftAxisX, 0.5f);
    EXPECT_EQ(with->PadLeftAxisY, -1);
    // With the stick in use, the mouse move is measured from where the touch began: 13 - 10 and 25
    // - 10.
    EXPECT_EQ(with->MouseMoveX, 3);
    EXPECT_EQ(with->MouseMoveY, 15);
}

TEST(FrameSkipping, CatchesUpAsFarAsItMay) {
    const struct {
        double passed;  // frames
        bool forced;
        int count;
        double used;
    } cases[] = {
        {0.2, false, 1, 0}, {1.4, false, 1, 1}, {3.6, false, 4, 4}, {9.3, false, 4, 9.3}, {1, true, 2, 1},
    };
    for (const auto& c : cases) {
        SCOPED_TRACE(c.passed);
        GameManager::ForceFrameSkip = c.forced;
        double last = 100;
        EXPECT_EQ(GameManager::getProcessFrameCount(100 + c.passed / 60, last, 4), c.count);
        EXPECT_NEAR((last - 100) * 60, c.used, 1e-6);
    }
}

TEST_F(GameManagerTest, QuitsOnTheSpotOnlyWithALibraryInTheProcess) {
    GameManager::ForceEditorClose = true;
    // Exit code 7 is reached only if the quit handlers return. EXPECT_EXIT runs this in a child
    // process, so neither the exit nor the changed flag touches the other tests.
    const auto quit = [](bool hasLibrary) {
        GameSetting::KvNativeEnabled = hasLibrary;
        Application::OnQuit.Raise();
        std::_Exit(7);
    };
    EXPECT_EXIT(quit(true), testing::ExitedWithCode(0), "");
    EXPECT_EXIT(quit(false), testing::ExitedWithCode(7), "");
}

TEST_F(GameManagerTest, TellsOfItsBundlesAndReleasesThemSeldom) {
    const TempFolder folder;
    ReplaceFile(folder / "lamp", WriteBundle({}));
    // The clock moves a quarter of a second at a time, so ten minutes pass without waiting.
    Time::UseVirtualClock(0.25);
    Object::Create("Cache")->Add<ResourceCache>();
    ResourceCache::LocalPathFromFile = [&](const std::string&) { return ResourceCache::FileInfo{folder / "lamp"}; };
    const auto pass = [](double seconds) {
        for (const double end = Time::Now() + seconds; Time::Now() < end;) World::Frame();
    };
    pass(600);
    manager.releaseMemory();
    ResourceCache::GetBundle("lamp");
    // The last release was 590 seconds ago, which is too soon for another. The log below still
    // lists the bundle, and after 15 more seconds the release goes through.
    pass(590);
    manager.releaseMemory();

    CaughtLog log(Log::Level::Info);
    GameManager::MemoryUsageLogEnabled = true;
    pass(5);
    const auto lines = log.Take();
    ASSERT_EQ(lines.size(), 2u);
    EXPECT_TRUE(lines[0].starts_with("ResourceAB:lamp:(0)@")) << lines[0];

    pass(10);
    manager.releaseMemory();
    EXPECT_FALSE(ResourceCache::IsExistBundle("lamp"));
    // The function holds a reference to the local folder and must not outlive this test.
    ResourceCache::LocalPathFromFile = nullptr;
}

TEST_F(GameManagerTest, ARestartEndsTheLibraryAndRunsItAnew) {
    GameSetting::EnableDownload = false;
    GameSetting::KvNativeEnabled = true;
    manager.Restart();
    // Catching starts after the first restart, so the counts below belong to the second one alone.
    CaughtLog log(Log::Level::Info);
    manager.Restart();
    const auto lines = log.Take();
    EXPECT_EQ(std::ranges::count(lines, "Send ApplicationQuit"), 1);
    EXPECT_EQ(std::ranges::count(lines, "Release DLL"), 1);
    EXPECT_TRUE(GameSetting::KvNativeEnabled) << "it would be off had the second run not begun";
    EXPECT_TRUE(manager.GameViews().empty()) << "a restart loads no views";
    manager.UnicomDispose();
}

/*
 * Starts the game once for all test suites and gives each test a clean stage in it. Messages go to
 * the library through the recorded lists' own way in, then frames are run, and colours are read
 * from a captured picture that is kept until more frames pass. Errors logged during a test are
 * collected and must be gone when it ends. After that the stage is emptied, as the next test uses
 * the same game.
 */
#include "story_stage.h"

#include <cmath>
#include <mutex>

#include "boot/program.h"
#include "content/cache/resource_cache.h"
#include "engine/draw/screen.h"
#include "engine/services/local_file.h"
#include "game/game_manager.h"
#include "native/render/cameras/camera_manager.h"
#include "native/render/cameras/camera_post_effect_manager.h"
#include "native/render/models/model_manager.h"
#include "native/render/sprites/sprite3d_manager.h"
#include "native/render/sprites/sprite_manager.h"
#include "play/script.h"
#include "tests/temp_folder.h"
#include "ui/pages/browser.h"

namespace {

// The window is half as wide and high as the canvas, so canvas coordinates are divided by this
// before a pixel is looked up.
constexpr int shrunk = 2;

class StartedGame : public testing::Environment {
public:
    static inline std::optional<Program> program;
    void TearDown() override { program.reset(); }
};
const auto* const startedGame = testing::AddGlobalTestEnvironment(new StartedGame);

}  // namespace

void StoryStage::SetUpTestSuite() {
    // The framework calls this for each suite, but the game is to be started only by the first.
    if (StartedGame::program) return;
    const Program::Options options{.play = TESTS_FOLDER "/play/steps/to_menu.play",
                                   .settings = {"GameSetting.KvNativeEnabled=false"},
                                   .seed = 1,
                                   .width = 1920 / shrunk,
                                   .height = 1080 / shrunk,
                                   .headless = true};
    Log::SetSink([](Log::Level level, std::string_view line) {
        if (level == Log::Level::Error) fmt::print(stderr, "{}\n", line);
    });
    Script wayIn(options.play);
    StartedGame::program.emplace(options);
    ASSERT_TRUE(wayIn.Play());
    for (int frame = 0; frame < 120; ++frame) World::Frame();
    World::Find("Screens")->SetActive(false);
    GameManager::Instance->Init(false);  // for the fonts and the archives
}

void StoryStage::SetUp() {
    // Starts each test from the state that a camera list sets, before anything is shown.
    NativeCameraController::OnCameraList();
    formerSink = Log::SetSink([this](Log::Level level, std::string_view line) {
        static std::mutex mutex;
        const std::lock_guard lock(mutex);
        if (level == Log::Level::Error) errors.emplace_back(line);
    });
}

void StoryStage::TearDown() {
    // Compared before the clearing starts, so that this judges the test's own errors.
    EXPECT_EQ(TakeErrors(), std::vector<std::string>());
    Show("nothing");
    ModelManager::Instance->ClearCache();
    SpriteManager::Instance->ClearCache();
    Show("nothing");  // what was hidden before it goes for good
    ResourceCache::ReleaseAll(0);
    CameraPostEffectManager::RemoveAll();
    // No list puts back where all sprites in space stand, or closes the windows of a split view.
    Object& inSpace = *Sprite3dManager::Instance->ObjectPlaces;
    inSpace.Position = inSpace.Rotation = Vector3(0);
    inSpace.Scale = Vector3(1);
    for (const auto& window : CameraManager::Instance->RenderCamera3D) window->OwnMesh().Clear();
    Log::SetSink(formerSink);
}

void StoryStage::Show(const std::string& recordedList) {
    for (const auto& frame : RecordedList::Read(recordedList).frames) {
        for (const auto& message : frame) RecordedList::HandOver(message);
        Pass(1);
    }
    Pass(framesToSettle);
}

void StoryStage::Pass(int frames) {
    // What was captured before is out of date once a frame runs. An empty picture makes the next
    // look take a new one.
    picture = {};
    for (int frame = 0; frame < frames; ++frame) World::Frame();
}

void StoryStage::Shot(const std::string& file) {
    // The capture is only asked for here, and the frame that follows carries it out.
    Screen::Capture(file);
    World::Frame();
}

Color StoryStage::PixelAt(int x, int y) {
    if (picture.pixels.empty()) {
        const TempFolder folder;
        Shot(folder / "stage.png");
        picture = ReadPicture(ReadFile(folder / "stage.png"));
    }
    // Rows are counted from the bottom of the picture, but y from the top of the canvas. For (200,
    // 500) in a window of 960 by 540 this is column 100 of row 539 - 250 = 289.
    const int row = picture.height - 1 - y / shrunk;
    const auto pixel = static_cast<size_t>((row * picture.width + x / shrunk) * picture.channels);
    const auto channel = [&](size_t i) { return static_cast<float>(picture.pixels.at(pixel + i)) / 255; };
    return {channel(0), channel(1), channel(2), 1};
}

std::string StoryStage::ColorAt(int x, int y) {
    const Color color = PixelAt(x, y);
    // A channel of 0x55 is a third of the full value and becomes 3. Small differences in shade
    // vanish in the rounding.
    return fmt::format("{}{}{}", std::lround(color.r * 9), std::lround(color.g * 9), std::lround(color.b * 9));
}

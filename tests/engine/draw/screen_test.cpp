// The picture and the window that shows it.
#include "engine/draw/screen.h"

#include <SDL.h>

#include "drawing_fixture.h"
#include "engine/input/input.h"

// Height and input state are shared by the whole process and have to be reset before the next
// test. A height of 0 gives the picture the window's size again.
class ScreenTest : public Drawing {
protected:
    void TearDown() override {
        Screen::SetHeight(0);
        Input::Reset();
        Drawing::TearDown();
    }
};

TEST_F(ScreenTest, ThePictureHasTheShapeOfTheWindowAndTheChosenHeight) {
    const struct {
        Vector2 window;
        int chosen;
        Vector2 picture;
    } cases[] = {
        {{1920, 1080}, 0, {1920, 1080}},  {{1920, 1080}, 720, {1280, 720}}, {{1366, 768}, 720, {1280, 720}},
        {{2400, 1080}, 540, {1200, 540}}, {{800, 600}, 720, {800, 600}},  // more than the window shows would be drawn
                                                                          // for nothing
    };
    for (const auto& c : cases) {
        SCOPED_TRACE(c.window.x);
        Screen::SetWindowSize(int(c.window.x), int(c.window.y));
        // The width follows the window's shape: 1366 * 720 / 768 is 1280.6, cut to 1280. A chosen
        // height above the window's, such as 720 for 600, changes nothing.
        Screen::SetHeight(c.chosen);
        EXPECT_EQ(Screen::Size(), c.picture);
        Screen::SetHeight(0);
        EXPECT_EQ(Screen::Size(), c.window);
    }
}

TEST_F(ScreenTest, SeveralSamplesSmoothOutlines) {
    Make({0, 0}, {60, 60}, red).GetObject().Rotation.z = 30;
    // Counts the pixels whose red is neither 0 nor 255, as smoothing leaves them along the tilted
    // edges. It doesn't use Shoot, which insists on a picture of 200 by 100.
    const auto mixedPixels = [](int samples, int height) {
        Screen::Samples = samples;
        Screen::SetHeight(height);
        const TempFolder folder;
        Screen::Capture(folder / "shot.png");
        World::Frame();
        const Picture shot = ReadPicture(ReadFile(folder / "shot.png"));
        int mixed = 0;
        for (size_t i = 0; i < shot.pixels.size(); i += 4) mixed += shot.pixels[i] > 0 && shot.pixels[i] < 255;
        return mixed;
    };
    EXPECT_EQ(mixedPixels(1, 50), 0);
    EXPECT_GT(mixedPixels(4, 100), 50);
    EXPECT_GT(mixedPixels(1000, 90), 50) << "as many as the device has";
}

TEST_F(ScreenTest, TheMousePointsAtTheSamePlaceInAPictureOfAnyHeight) {
    Shoot();  // opens the window
    int width = 0, height = 0;
    SDL_GetWindowSize(Screen::Window(), &width, &height);
    SDL_Event event{};
    event.motion = {.type = SDL_MOUSEMOTION, .windowID = SDL_GetWindowID(Screen::Window())};
    event.motion.x = width / 4;
    // SDL counts y from the top, MousePosition from the bottom, so a quarter of the way down
    // becomes 0.75.
    event.motion.y = height / 4;
    const auto expectThere = [] {
        EXPECT_NEAR(Input::MousePosition().x / Screen::Size().x, 0.25f, 0.01f);
        EXPECT_NEAR(Input::MousePosition().y / Screen::Size().y, 0.75f, 0.01f);
    };
    SDL_PushEvent(&event);
    Input::Pump();
    expectThere();
    Screen::SetHeight(50);  // while it rests
    // No event comes this time: the position has to follow the new size of the picture by itself.
    Input::Pump();
    expectThere();
    SDL_PushEvent(&event);
    Input::Pump();
    expectThere();
}

TEST_F(ScreenTest, KeysAreNoTextUntilOneIsEdited) {
    Shoot();  // opens the window
    EXPECT_FALSE(SDL_IsTextInputActive());
    Input::SetTyping(true);
    EXPECT_TRUE(SDL_IsTextInputActive());
    Input::SetTyping(false);
}

TEST_F(ScreenTest, KeysSwitchToFullScreenAndBack) {
    Shoot();  // opens the window
    for (const auto& keys : {std::vector{Key::F11}, {Key::LeftAlt, Key::Return}, {Key::RightAlt, Key::Return}}) {
        for (const bool isFull : {true, false}) {
            // The keys go down in order, Alt before Return, and the last one must not reach the
            // game.
            for (const Key key : keys) Input::InjectKey(key, true);
            Input::Pump();
            EXPECT_EQ(Screen::IsFullScreen(), isFull);
            EXPECT_FALSE(Input::KeyHeld(keys.back()) || Input::ButtonHeld("B01")) << "it is no press in the game";
            // They are released before the next round, so that the second press counts as a new
            // one and switches back.
            for (const Key key : keys) Input::InjectKey(key, false);
            Input::Pump();
        }
    }
}

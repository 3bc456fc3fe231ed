// Draws small pictures and looks at their pixels.
#pragma once

#include <gtest/gtest.h>

#include "engine/draw/canvas.h"
#include "engine/draw/image.h"
#include "engine/draw/screen.h"
#include "engine/objects/world.h"
#include "engine/services/local_file.h"
#include "tests/temp_folder.h"

constexpr Color red{1, 0, 0, 1}, green{0, 1, 0, 1}, blue{0, 0, 1, 1};

// Each test builds a scene with Make or MakeCamera, calls Shoot and then asks At for colours. The
// fixture is new for each test, so root starts empty, and picture holds the latest shot.
class Drawing : public testing::Test {
protected:
    static void SetUpTestSuite() {
        // Suites derived from Drawing run this again, so a static local keeps Start to one call
        // for the whole process.
        static const bool started [[maybe_unused]] = (Screen::Start({.headless = true}), true);
    }
    void SetUp() override { Screen::SetWindowSize(200, 100); }
    void TearDown() override {
        World::Clear();
        Screen::SetWindowSize(1920, 1080);
    }

    // On a canvas where one unit is one pixel.
    Object& Root() {
        if (!root) {
            root = Object::Create("Canvas");
            root->Add<Canvas>()->ReferenceSize = {200, 100};
        }
        return *root;
    }
    Image& Make(Vector2 at, Vector2 size, Color color, Object* parent = nullptr) {
        Object& object = *Object::Create("Image", parent ? parent : &Root());
        object.IsRect = true;
        object.AnchoredPosition = at;
        object.SizeDelta = size;
        auto& image = *object.Add<Image>();
        image.Color = color;
        return image;
    }
    Camera& MakeCamera(float depth = 0) {
        Object& object = *Object::Create("Camera");
        object.Position.z = -10;
        auto& camera = *object.Add<Camera>();
        camera.Orthographic = true;
        camera.Size = 50;  // one unit is one pixel here, too
        camera.Depth = depth;
        return camera;
    }

    void Shoot() {
        const TempFolder folder;
        // The request must come before the frame, which writes the file that is read next.
        Screen::Capture(folder / "shot.png");
        World::Frame();
        picture = ReadPicture(ReadFile(folder / "shot.png"));
        ASSERT_EQ(picture.width, 200);
        ASSERT_EQ(picture.height, 100);
    }
    // As "RGB", each from 0 to 9, at a place from the centre.
    std::string At(int x, int y) {
        // Row 0 is the bottom one, so y counts upwards. At(0, 0) reads pixel 50 * 200 + 100; x may
        // go from -100 to 99 and y from -50 to 49.
        const std::uint8_t* pixel =
            &picture.pixels[(static_cast<size_t>(y + 50) * 200 + static_cast<size_t>(x + 100)) * 4];
        std::string digits;
        // The division rounds down: only 255 gives 9, and half strength, 127 or 128, gives 4.
        for (int i = 0; i < 3; ++i) digits += static_cast<char>('0' + pixel[i] * 9 / 255);
        return digits;
    }

    Ref<Object> root;
    Picture picture;
};

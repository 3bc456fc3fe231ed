// Only what has changed is drawn, and the picture is the same as if all of it were.
#include "engine/draw/painting.h"

#include <SDL.h>

#include <random>

#include "drawing_fixture.h"
#include "engine/draw/canvas_group.h"
#include "engine/draw/gl.h"
#include "engine/draw/image_pass.h"
#include "engine/draw/mask.h"
#include "engine/draw/mesh_renderer.h"
#include "engine/draw/raw_image.h"
#include "engine/draw/sprite_renderer.h"
#include "engine/draw/text.h"
#include "engine/objects/type.h"
#include "square_font.h"
#include "tests/caught_log.h"

// Painting::Way is shared by the whole process, so TearDown sets it back to Parts. The tests find
// out what was drawn in two ways: Stain paints over the picture behind the engine's back, or Way
// is set to Both and any line in the log fails the test.
class PaintingTest : public Drawing {
protected:
    void TearDown() override {
        Painting::Way = Painting::Ways::Parts;
        Drawing::TearDown();
    }

    // Where this colour is still seen afterwards, nothing was drawn.
    static void Stain(unsigned framebuffer = Screen::GlFramebuffer(), Color color = {1, 0, 1, 1}) {
        const Gl::KeptTarget kept;
        // A caller who names no framebuffer gets the screen's at that moment, as a default
        // argument is worked out at each call. The default colour reads as 909.
        glBindFramebuffer(GL_FRAMEBUFFER, framebuffer);
        glClearColor(color.r, color.g, color.b, 1);
        glClear(GL_COLOR_BUFFER_BIT);
    }
    // size is half an edge: 20 gives a square of 40 by 40. Its corners go round clockwise as the
    // camera sees them.
    static Object& Square(Vector3 at, Color color, float size) {
        Object& object = *Object::Create("Square");
        object.Position = at;
        auto& renderer = *object.Add<MeshRenderer>();
        renderer.Mesh = std::make_shared<Mesh>();
        renderer.Mesh->Positions = {{-size, -size, 0}, {-size, size, 0}, {size, size, 0}, {size, -size, 0}};
        renderer.Mesh->Colors.assign(4, color);
        renderer.Mesh->Parts = {{{0, 1, 2, 0, 2, 3}}};
        renderer.OwnMaterial().Set("_Color", color);  // a call of its own
        return object;
    }
};

TEST_F(PaintingTest, OnlyWhatHasChangedIsDrawn) {
    Make({0, 0}, {200, 100}, blue);
    Image& moved = Make({-80, 0}, {10, 10}, red);
    const auto texture = Texture::FromPixels(1, 1, std::vector<std::uint8_t>{255, 0, 0, 255});
    Make({-80, 30}, {10, 10}, Color::White()).Sprite = Sprite::Of(texture);
    Shoot();
    Shoot();  // after a test that has changed the window, two pictures are whole
    Stain();
    Shoot();
    EXPECT_EQ(At(-80, 0), "909") << "nothing has changed";

    // The stain is still there and shows which parts are drawn: the old place gets its blue ground
    // back, the new one turns red, and the rest stays 909.
    moved.GetObject().AnchoredPosition.x = -60;
    Shoot();
    EXPECT_EQ(At(-80, 0), "009");
    EXPECT_EQ(At(-60, 0), "900");
    EXPECT_EQ(At(60, 0), "909");

    Stain();
    // Only the image with this texture is drawn again, though no object has changed.
    texture->SetPixels(1, 1, std::vector<std::uint8_t>{0, 255, 0, 255});
    Shoot();
    EXPECT_EQ(At(-80, 30), "090");
    EXPECT_EQ(At(60, 0), "909");

    SDL_Event event{.type = SDL_WINDOWEVENT};
    SDL_PushEvent(&event);
    Shoot();
    EXPECT_EQ(At(60, 0), "009") << "a covered window may have lost its picture";
}

TEST_F(PaintingTest, WhatStandsStillInSpaceIsKeptWithItsDepth) {
    MakeCamera().Background = blue;
    // Each has a red of its own: alike they would join into one call, and that isn't worth keeping.
    for (int i = 0; i < 10; ++i) Square({0, 0, 0.1f * float(i)}, i == 0 ? green : Color(1, 0.01f * float(i), 0), 20);
    Object& moving = Square({0, 0, 5}, red, 200);
    // Drawn after the ten though it lies behind them, so only the depth kept with their picture
    // can hide it. At 400 by 400 it covers the view at any turn.
    moving.Get<MeshRenderer>()->SortingOrder = 1;
    const auto expect = [&](int frames, const char* middle, const char* left) {
        for (int i = 0; i < frames; ++i) {
            // Something must change in each frame, or nothing would be drawn at all.
            moving.Rotation.z += 1;
            Shoot();
            ASSERT_EQ(At(0, 0), middle) << i;
            ASSERT_EQ(At(-60, 0), left) << i;
            ASSERT_EQ(At(60, 0), "900") << i;
        }
    };
    expect(12, "090", "900");
    const auto texture = Texture::ToDrawInto(1, 1);
    const unsigned unnoticed = texture->GlFramebuffer();
    // Painted with GL alone, so the engine doesn't learn that the texture has changed. A new
    // colour shows only when the square that uses it is drawn anew.
    Stain(unnoticed, blue);
    Material& material = Square({-60, 0, 2}, Color::White(), 20).Get<MeshRenderer>()->OwnMaterial();
    material.Shader = Shader::Find("Mesh");
    material.Set("_MainTex", texture);
    expect(12, "090", "009");

    SDL_Event event{.type = SDL_WINDOWEVENT};
    SDL_PushEvent(&event);
    expect(12, "090", "009");
    Stain(unnoticed);  // would be seen if the square were drawn anew
    expect(2, "090", "009");
    Stain(unnoticed, blue);
    // It comes nearer than everything else, but is still in front of the camera at z = -10. The
    // kept depth must let it through.
    moving.Position.z = -5;
    expect(2, "900", "900");

    Screen::Samples = 4;
    for (const float z : {5, -5, 5}) {
        moving.Position.z = z;
        expect(12, z > 0 ? "090" : "900", z > 0 ? "009" : "900");
    }
}

TEST_F(PaintingTest, WhatChangesPlacesIsDrawnAnew) {
    const auto colored = [&](Vector2 at, Vector2 size, Color color) -> Object& {
        Image& image = Make(at, size, Color::White());
        image.Material = std::make_shared<Material>(Shader::Find("Mesh"));
        image.Material->Set("_Color", color);  // a call of its own
        return image.GetObject();
    };
    for (int i = 0; i < 10; ++i) colored({float(i), 0}, {20, 20}, {0, 0, float(i) / 10, 1});
    Object& solid = Make({60, 0}, {20, 20}, red).GetObject();
    colored({60, 0}, {20, 20}, green);
    Object& moving = colored({0, 0}, {300, 2}, blue);  // from corner to corner
    // At 26 degrees its bounds touch almost the whole picture, yet at x = 60 the bar itself is
    // about 29 above the centre and misses the place that is looked at.
    moving.Rotation.z = 26;
    const auto expect = [&](int frames, const char* color) {
        for (int i = 0; i < frames; ++i) {
            moving.AnchoredPosition.x = float(i % 2);
            Shoot();
            ASSERT_EQ(At(60, 0), color) << i;
        }
    };
    expect(12, "090");
    // The red was child 10 and the green child 11; now they change places and red lies on top.
    // What was kept of the old order must not be shown.
    solid.SetSiblingIndex(11);
    expect(2, "900");
}

TEST_F(PaintingTest, ACameraMayPaintAnyPartOfThePicture) {
    CaughtLog log;
    Painting::Way = Painting::Ways::Both;
    Camera& camera = MakeCamera();
    // 0.3227 of 200 is 64.54 and 0.645 of 100 is 64.5, so these edges fall between pixels. The
    // last viewport begins outside the picture.
    for (const Rect& viewport : {Rect{0, 0, 0.3227f, 1}, {0.3227f, 0, 0.5f, 0.645f}, {-0.5f, -0.5f, 1, 1}}) {
        camera.Viewport = viewport;
        for (const Color& color : {red, green}) {
            camera.Background = color;
            Shoot();
        }
    }
    EXPECT_EQ(log.Take(), CaughtLog::Lines());
}

namespace {

// Puts the camera's picture through a half grey, so the result depends on what was painted before
// it.
class Darkening : public ImagePass {
    void OnImage(Camera& camera) override {
        Material material(Shader::Find("Mesh"));
        material.Set("_Color", Color(0.5f, 0.5f, 0.5f, 1));
        camera.Filter(material);
    }
};

}  // namespace

DESCRIBE(Darkening) { c.Base<ImagePass>(); }

// Things of every kind come, go and change at random.
TEST_F(PaintingTest, APictureIsTheSameEitherWay) {
    const auto seed = std::random_device{}();
    // Printed when a check fails; put in place of random_device, it repeats the run.
    SCOPED_TRACE(seed);
    std::mt19937 random(seed);
    const auto below = [&](int end) { return int(random() % unsigned(end)); };
    const auto place = [&] { return Vector2(below(200) - 100, below(100) - 50); };
    const auto color = [&] { return Color(below(4) / 3.0f, below(4) / 3.0f, below(4) / 3.0f, (1 + below(3)) / 3.0f); };

    Camera& camera = MakeCamera();
    Camera& mirror = MakeCamera(-1);  // into a texture
    mirror.Target = Texture::ToDrawInto(40, 20);
    mirror.SetSwitchedOn(false);
    Darkening& pass = *camera.GetObject().Add<Darkening>();
    pass.SetSwitchedOn(false);
    const auto font = SquareFont();
    const auto pixels = Texture::FromPixels(2, 1, std::vector<std::uint8_t>(8, 255));
    // Things are switched off but not destroyed before TearDown, so these pointers stay valid.
    std::vector<Object*> all;
    const auto add = [&] {
        if (below(3) == 0) return all.push_back(&Square(Vector3(place(), below(20)), color(), 1 + float(below(50))));
        Object& object = Make(place(), {1 + below(120), 1 + below(60)}, color()).GetObject();
        all.push_back(&object);
        switch (below(5)) {
            case 0: object.Get<Image>()->Sprite = Sprite::Of(pixels); break;
            case 1: object.Add<RawImage>()->Texture = mirror.Target; break;
            case 2:
                object.Add<Mask>()->ByPicture = below(2);
                // The child isn't put into all, so it changes only along with its mask.
                Make({0, 0}, {80, 80}, color(), &object);
                break;
            case 3: {
                Text& text = *object.Add<Text>();
                text.Font = font;
                text.Size = 10;
                text.Content = "abc";
            }
        }
    };
    for (int i = 0; i < 20; ++i) add();

    CaughtLog log;
    Painting::Way = Painting::Ways::Both;
    for (int frame = 0; frame < 600; ++frame) {
        Object& object = *all[size_t(below(int(all.size())))];
        // Frames 0 to 49 are wild, 50 to 99 calm, and so on. In a calm stretch nothing is added,
        // so all.back() stays the same object.
        const bool isCalm = frame / 50 % 2;  // then only one thing moves
        switch (isCalm ? -1 : below(20)) {
            case -1: all.back()->Rotation.z += 5; break;
            case 0: add(); break;
            case 1: object.SetActive(!object.ActiveSelf()); break;
            case 2: object.Rotation.z = float(below(90)); break;
            case 3: pixels->SetPart(below(2), 0, 1, 1, std::vector<std::uint8_t>(4, std::uint8_t(below(256)))); break;
            case 4: pass.SetSwitchedOn(below(2)); break;
            case 5: mirror.SetSwitchedOn(below(2)); break;
            case 6: camera.Background = color(); break;
            case 7: CanvasGroup::ComeWhole(object); break;
            case 8:
                if (const auto group = object.Get<CanvasGroup>()) group->Alpha = below(4) / 3.0f;
                break;
            case 9: camera.Viewport = {0.1f * float(below(5)), 0, 0.6f, 1}; break;
            case 10: Screen::SetWindowSize(150 + 50 * below(3), 100); break;
            // 11 to 19 come here, so nearly half of the wild frames move something. Both places
            // are set because meshes go by Position and images by AnchoredPosition.
            default: object.Position = Vector3(place(), below(10)); object.AnchoredPosition = place();
        }
        // No shot asks for a picture here, so the frame has to be told that one is needed.
        Screen::NeedPicture();
        World::Frame();
    }
    EXPECT_EQ(log.Take(), CaughtLog::Lines());
}

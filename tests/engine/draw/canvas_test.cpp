/*
 * Fits canvases to window sizes, converts points between objects and the screen, and asks which
 * graphics lie under the pointer. Make puts images on the fixture's root canvas or on another
 * parent, and Under takes a point in that canvas's coordinates and strings together the names
 * found there. Order is part of the results: children come before their parents and canvases go by
 * sorting order.
 */
#include "engine/draw/canvas.h"

#include <gtest/gtest.h>

#include "engine/draw/canvas_group.h"
#include "engine/draw/image.h"
#include "engine/draw/mask.h"
#include "engine/draw/screen.h"
#include "engine/draw/text.h"
#include "engine/objects/world.h"

namespace {

class CanvasTest : public testing::Test {
protected:
    void TearDown() override {
        World::Clear();
        // The window size is global, and other tests count on 1920 by 1080.
        Screen::SetWindowSize(1920, 1080);
    }

    Image& Make(const char* name, Vector2 at, Vector2 size, Object* parent = nullptr) {
        Object& object = *Object::Create(name, parent ? parent : &root);
        object.IsRect = true;
        object.AnchoredPosition = at;
        object.SizeDelta = size;
        return *object.Add<Image>();
    }
    // The names of what takes the pointer, the topmost first.
    std::string Under(Vector2 point) {
        // The names are single letters in the tests, so the string reads as the order of hits:
        // "CBA" has C on top.
        std::string names;
        for (const auto& graphic : Canvas::Under(canvas.ToScreen(point))) names += graphic->GetObject().Name;
        return names;
    }

    Object& root = *Object::Create("Canvas");
    Canvas& canvas = *root.Add<Canvas>();
};

}  // namespace

TEST_F(CanvasTest, ShowsMoreOnScreensOfAnotherShape) {
    // The scale is window pixels per canvas unit. A wider window keeps the height of 1080 and adds
    // width; a 4:3 one gets 1908 by 1431, less wide but higher.
    const struct {
        int width, height;
        Vector2 size;
        float scale;
    } cases[] = {
        {1920, 1080, {1920, 1080}, 1},
        {1280, 720, {1920, 1080}, 2.0f / 3},
        {2048, 1536, {1908, 1431}, 2048.0f / 1908},
        {2560, 1080, {2560, 1080}, 1},
    };
    for (const auto& c : cases) {
        SCOPED_TRACE(c.width);
        Screen::SetWindowSize(c.width, c.height);
        // The new window size has to reach the canvas before its rect and scale are read.
        Canvas::FitAll();
        EXPECT_NEAR(root.LocalRect().width, c.size.x, 0.01f);
        EXPECT_NEAR(root.LocalRect().height, c.size.y, 0.01f);
        EXPECT_FLOAT_EQ(canvas.Scale(), c.scale);
        EXPECT_EQ(canvas.FromScreen(Vector2(c.width, c.height) / 2.0f), Vector2(0));
        // The origin is the centre of the canvas, so half its size is the upper right corner.
        const Vector2 corner = canvas.ToScreen(c.size / 2.0f);
        EXPECT_NEAR(corner.x, c.width, 0.01f);
        EXPECT_NEAR(corner.y, c.height, 0.01f);
    }
}

TEST_F(CanvasTest, FindsPointsOnTurnedAndScaledObjects) {
    Object& outer = Make("Outer", {100, 50}, {10, 10}).GetObject();
    outer.Scale = Vector3(2);
    Object& inner = Make("Inner", {10, 0}, {10, 10}, &outer).GetObject();
    inner.Rotation.z = 90;
    // The turn takes (5, 0) to (0, 5), the inner place adds (10, 0), and the outer scale doubles
    // that to (20, 10). With the outer place (100, 50) it gives (120, 60) from the centre.
    const Vector2 place = Canvas::LocalToScreen(inner, {5, 0});
    EXPECT_NEAR(place.x, 960 + 120, 0.01f);
    EXPECT_NEAR(place.y, 540 + 60, 0.01f);
    const auto back = Canvas::ScreenToLocal(inner, place);
    ASSERT_TRUE(back);
    EXPECT_NEAR(back->x, 5, 0.01f);
    EXPECT_NEAR(back->y, 0, 0.01f);
    inner.Rotation = {0, 90, 0};  // only its edge is seen
    EXPECT_FALSE(Canvas::ScreenToLocal(inner, place));
}

TEST_F(CanvasTest, ThePointerFindsTheTopmostFirst) {
    Image& a = Make("A", {0, 0}, {100, 100});
    // B reaches from -10 to 90 and A from -50 to 50, so at 80 only the child is hit, outside of
    // its parent.
    Make("B", {40, 0}, {100, 100}, &a.GetObject());
    Image& c = Make("C", {0, 0}, {20, 20});
    EXPECT_EQ(Under({0, 0}), "CBA");
    EXPECT_EQ(Under({-40, 0}), "A");
    EXPECT_EQ(Under({80, 0}), "B");
    c.Color.a = 0;  // what can't be seen still takes the pointer
    EXPECT_EQ(Under({0, 0}), "CBA");
    c.RaycastTarget = false;
    EXPECT_EQ(Under({0, 0}), "BA");

    Object& above = *Object::Create("Above");
    above.Add<Canvas>()->SortingOrder = 1;
    Make("D", {0, 0}, {20, 20}, &above);
    Object& below = *Object::Create("Below");
    below.Add<Canvas>()->SortingOrder = -1;
    Make("E", {0, 0}, {20, 20}, &below);
    // The sorting order of the canvases goes first: D at 1 and E at -1 enclose the images of the
    // root canvas at 0.
    EXPECT_EQ(Under({0, 0}), "DBAE");
}

TEST_F(CanvasTest, GroupsAndMasksHideFromThePointer) {
    Object& a = Make("A", {0, 0}, {100, 100}).GetObject();
    Object& b = Make("B", {0, 0}, {400, 20}, &a).GetObject();
    EXPECT_EQ(Under({150, 0}), "B");
    // B is 400 wide, but the mask on its parent cuts it to A's 100: at 150 it no longer takes the
    // pointer, at 45 it still does.
    a.Add<Mask>();
    EXPECT_EQ(Under({150, 0}), "");
    EXPECT_EQ(Under({45, 0}), "BA");

    auto& group = *a.Add<CanvasGroup>();
    group.Alpha = 0.5f;
    // An object that isn't interactable still takes the pointer; only BlocksRaycasts lets it
    // through.
    group.Interactable = false;
    EXPECT_EQ(Under({0, 0}), "BA");
    group.BlocksRaycasts = false;
    EXPECT_EQ(Under({0, 0}), "");
    auto& inner = *b.Add<CanvasGroup>();
    inner.Alpha = 0.5f;
    // Alphas multiply down the tree: 0.5 times 0.5.
    EXPECT_FLOAT_EQ(CanvasGroup::Of(b).alpha, 0.25f);
    EXPECT_FALSE(CanvasGroup::Of(b).interactable);
    inner.IgnoreParentGroups = true;
    EXPECT_FLOAT_EQ(CanvasGroup::Of(b).alpha, 0.5f);
    EXPECT_TRUE(CanvasGroup::Of(b).interactable);
    // B no longer heeds A's group and takes the pointer again, while A itself still lets it
    // through.
    EXPECT_EQ(Under({0, 0}), "B");
}

TEST_F(CanvasTest, ThePointerPassesThroughClearPixels) {
    // Four pixels wide: the left half is clear.
    Picture picture{4, 4, 4, {}};
    for (int i = 0; i < 16; ++i)
        picture.pixels.insert(picture.pixels.end(), {255, 255, 255, std::uint8_t(i % 4 < 2 ? 0 : 255)});
    Image& image = Make("A", {0, 0}, {100, 100});
    image.Sprite = Sprite::Of(Texture::FromFile(WritePng(picture)));
    // Without a threshold the clear pixels count as well. The point is a fifth of the way across,
    // in the clear half.
    EXPECT_EQ(Under({-30, 0}), "A");
    image.AlphaThreshold = 0.5f;
    EXPECT_EQ(Under({-30, 0}), "");
    EXPECT_EQ(Under({30, 0}), "A");
    image.Type = Image::Types::Sliced;  // only a tenth is clear now
    // The left border now holds both clear columns and isn't stretched with the rest, so -30 falls
    // on opaque pixels and only the outermost strip stays clear.
    image.Sprite->Border = {2, 0, 0, 0};
    EXPECT_EQ(Under({-30, 0}), "A");
    EXPECT_EQ(Under({-49, 0}), "");
}

TEST_F(CanvasTest, AnImageTakesItsNativeSizeBetweenAnyAnchors) {
    Image& image = Make("A", {0, 0}, {1, 1});
    const std::vector<std::uint8_t> pixels(30 * 20 * 4);
    image.Sprite = Sprite::Of(Texture::FromPixels(30, 20, pixels));
    // Moves the anchors apart, so that the size of the rect depends on the parent too. Setting
    // SizeDelta to 30 by 20 alone wouldn't give that size.
    image.GetObject().AnchorMin = {0, 0};
    image.SetNativeSize();
    EXPECT_NEAR(image.GetObject().LocalRect().width, 30, 0.01f);
    EXPECT_NEAR(image.GetObject().LocalRect().height, 20, 0.01f);
}

TEST_F(CanvasTest, FindsPointsOnObjectsOfTheWorld) {
    Object& eye = *Object::Create("Camera");
    eye.Tag = "MainCamera";
    // The sign has no canvas above it, so its points go through the main camera, which is found by
    // the tag.
    eye.Add<Camera>()->FieldOfView = 90;
    eye.Position.z = -10;
    Object& sign = *Object::Create("Sign");
    sign.Position = {11.4f, 0, -1.4f};
    sign.Scale = Vector3(0.1f);
    sign.Rotation.y = 45;
    const Vector2 place = Canvas::LocalToScreen(sign, {5, 5});
    // Makes sure that the point lies far from the middle, where an error in the perspective would
    // show on the way back.
    EXPECT_GT(place.x, 1500);
    const auto back = Canvas::ScreenToLocal(sign, place);
    ASSERT_TRUE(back);
    EXPECT_NEAR(back->x, 5, 0.01f);
    EXPECT_NEAR(back->y, 5, 0.01f);
}

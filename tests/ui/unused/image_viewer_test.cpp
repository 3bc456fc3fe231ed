// A picture under one finger and under two.
#include "ui/unused/image_viewer.h"

#include "input/unused/touch_area_old.h"
#include "tests/engine/ui/screen_fixture.h"

namespace {

// Touches a picture of 100 by 100 inside a viewer of 1000 by 600 through injected fingers and
// checks where it ends up, how large it is and how it is turned. Finger positions count from the
// middle of the screen.
class ImageViewerTest : public ScreenFixture {
protected:
    ImageViewerTest() {
        viewer.touchArea = viewer.GetObject().Add<TouchAreaOld>();
        viewer.touchArea->MultiTapEnabled = true;
        viewer.ImageFullSize = picture.Add<Image>();
    }
    // Each change gets a frame of its own; several in one frame could look like a single jump.
    void Finger(int finger, Vector2 at, bool down) { Input::InjectFinger(finger, Middle + at, down), Frames(); }
    void Slide(int finger, Vector2 to) { Input::InjectFingerMove(finger, Middle + to), Frames(); }
    // Two fingers that are 200 apart, until they are so far apart.
    void Pinch(float apart, float step) {
        Finger(0, {0, 0}, true);
        Finger(1, {200, 0}, true);
        // The end is compared exactly, so the way from 200 must be a whole number of steps. Where
        // both are equal there is no slide at all.
        for (float x = 200; x != apart;) Slide(1, {x += step, 0});
        Finger(1, {apart, 0}, false);
        Finger(0, {0, 0}, false);
    }

    ImageViewer& viewer = Make<ImageViewer>("Viewer", Vector2(0), {1000, 600});
    // Must stay below viewer, whose object is its parent: members are initialised in the order of
    // their declaration.
    Object& picture = Place(*Object::Create("Picture", &viewer.GetObject()), Vector2(0), Vector2(100));
};

TEST_F(ImageViewerTest, EachAxisFollowsADragWhileItStaysInView) {
    Finger(0, {0, -200}, true);
    Slide(0, {100, 0});
    EXPECT_EQ(picture.AnchoredPosition, Vector2(100, 200));
    // The finger rises by another 200, which would put the picture at 400, beyond the upper edge
    // at 300. That axis stays put while the other follows to 150.
    Slide(0, {150, 200});
    EXPECT_EQ(picture.AnchoredPosition, Vector2(150, 200));
}

TEST_F(ImageViewerTest, APinchHasItsLimits) {
    Pinch(300, 20);
    // The scale grows with the distance: 300 / 200 = 1.5.
    EXPECT_FLOAT_EQ(picture.Scale.x, 1.5f);
    Pinch(200, 0);
    EXPECT_FLOAT_EQ(picture.Scale.x, 1.5f) << "the rate of the pinch before";
    Pinch(480, 20);
    // 480 / 200 = 2.4 times the earlier 1.5 would be 3.6, so the upper limit of 3 applies.
    EXPECT_FLOAT_EQ(picture.Scale.x, 3);

    viewer.ResetDefault(false);
    // The whole way in a single step, which is ignored.
    Pinch(400, 200);
    EXPECT_FLOAT_EQ(picture.Scale.x, 1) << "a jump";
    picture.AnchoredPosition = {-400, 0};
    Pinch(40, -20);
    // 40 / 200 would be 0.2; the lower limit is 0.5. The position moves along with the shrinking.
    EXPECT_FLOAT_EQ(picture.Scale.x, 0.5f);
    EXPECT_FLOAT_EQ(picture.AnchoredPosition.x, -245);
}

TEST_F(ImageViewerTest, ANewPictureStandsUpright) {
    viewer.ChangeRotation();
    EXPECT_EQ(picture.Rotation.z, 90);
    const auto next = std::make_shared<Sprite>();
    viewer.SetSprite(next);
    EXPECT_EQ(viewer.ImageFullSize->Shown(), next);
    EXPECT_EQ(picture.Rotation.z, 0);
    viewer.ChangeRotation();
    viewer.ChangeRotation();
    // Two turns lead back to 0, not on to 180: the picture switches between two positions.
    EXPECT_EQ(picture.Rotation.z, 0);
    viewer.ResetSprite();
    // Only the reference of the test is left, so the viewer no longer holds the old picture.
    EXPECT_EQ(next.use_count(), 1);
}

TEST_F(ImageViewerTest, ItsButtonsGoWhileNothingIsTouched) {
    viewer.Buttons = {Object::Create("Turn", &root)};
    viewer.SetTouchStartAction(nullptr, [this] { told += "touched "; });
    viewer.SetTouchEndWaitAction(
        nullptr, [] {}, 1);
    viewer.ResetDefault(false);
    Frames(12);
    EXPECT_TRUE(viewer.Buttons[0]->IsActive());
    Frames(8);
    EXPECT_FALSE(viewer.Buttons[0]->IsActive());
    Finger(0, {0, 0}, true);
    // Longer than the 20 frames after which the buttons went, but with a finger resting on the
    // screen they stay.
    Frames(30);
    EXPECT_TRUE(viewer.Buttons[0]->IsActive());
    EXPECT_EQ(Told(), "touched ");
}

TEST_F(ImageViewerTest, APictureIsFittedByItsLimitingSide) {
    auto& fit = *picture.Add<ImageFit>();
    fit.Fit();
    EXPECT_EQ(picture.SizeDelta, Vector2(100)) << "there is none";
    // 16:9 is limited by the width: 1000 * 9 / 16 = 562.5. 1:2 is limited by the height: 600 / 2 =
    // 300.
    for (const auto& [size, fitted] : {std::pair(Vector2(16, 9), Vector2(1000, 562.5f)), {{10, 20}, {300, 600}}}) {
        viewer.SetSprite(Sprite::Of(Texture::ToDrawInto(int(size.x), int(size.y))));
        fit.Fit();
        EXPECT_EQ(picture.SizeDelta, fitted);
    }
}

}  // namespace

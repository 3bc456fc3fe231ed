// The filters over the whole screen, and those of single images.
#include "engine/draw/canvas.h"
#include "messages/event_drama.h"
#include "messages/sprites.h"
#include "native/render/cameras/ui_shader_value_setters.h"
#include "native/render/unused/ui_image_crop_shader.h"
#include "tests/native/render/story_stage.h"

namespace {

using Request = Msg::SuccessScriptCommandFilterRequest;

class ScreenFilters : public StoryStage {
protected:
    void TearDown() override {
        // The test of the waves makes no canvas, so this also runs with an empty reference.
        DestroyNow(canvas.Get());
        StoryStage::TearDown();
    }

    void Ask(Request::Types::Kind kind) {
        Request request;
        request.Kind = kind;
        Show(request);
    }

    // Of a hundred points on the bare stage.
    int CountLit() {
        int lit = 0;
        // The points run down a diagonal from (100, 40) to (1783, 1030), so both bands across the
        // screen and scattered grains are met.
        for (int i = 0; i < 100; ++i) lit += ColorAt(100 + 17 * i, 40 + 10 * i) != "112";
        return lit;
    }

    // Fills the window, and wakes when it is made active.
    Object& AddImage() {
        canvas = Object::Create("Canvas");
        canvas->Add<Canvas>();
        // Created inactive, so that a test can add components and set their fields before they
        // wake.
        Object& image = *Object::Create("Image", canvas, false);
        image.IsRect = true;
        image.AnchorMin = Vector2(0);
        image.AnchorMax = Vector2(1);
        image.Add<Image>();
        return image;
    }

    Ref<Object> canvas;
};

TEST_F(ScreenFilters, WavesLastUntilTheyAreEndedAndASandstormEndsByItself) {
    Ask(Request::Types::WaveLine);
    // Far longer than a sandstorm lasts, which is gone after 110 frames at the latest.
    Pass(300);
    EXPECT_GT(CountLit(), 5);
    Ask(Request::Types::None);
    EXPECT_EQ(CountLit(), 0);

    // The second round shows that a sandstorm that ended by itself can be started again.
    for (int times = 0; times < 2; ++times) {
        Ask(Request::Types::SandStorm);
        Pass(20);
        EXPECT_GT(CountLit(), 60);
        Pass(90);
        EXPECT_EQ(CountLit(), 0);
    }
}

TEST_F(ScreenFilters, AnImageShowsTheScreenAsItWasInBlocks) {
    Show(Recorded<Msg::SpriteList>("filters"));  // white as far as 1700
    Object& image = AddImage();
    image.Get<Image>()->SetSwitchedOn(false);
    const auto blocks = image.Add<PixelateEffectUISetter>();
    blocks->shader = Shader::Find("Pixelate");
    blocks->PixelateAmount = 400;
    blocks->PixelatePower = 1;
    image.SetActive(true);
    Pass(1);
    // The stage is emptied after the picture was taken. What is white from here on comes from the
    // image, not from the stage.
    Show("nothing");
    // The white ended at 1700, but the block it reaches into is coloured as a whole, so 1740 is
    // white too. The block at 1780 is dark.
    EXPECT_EQ(ColorAt(1740, 540), "999");
    EXPECT_EQ(ColorAt(1780, 540), "112");
    blocks->StopAndClean();
    Pass(1);
    EXPECT_EQ(ColorAt(1740, 540), "112");
}

TEST_F(ScreenFilters, AnImageShowsThePartOfATextureToWhichItIsScrolled) {
    const std::uint8_t redAndBlue[] = {255, 0, 0, 255, 0, 0, 255, 255};
    Object& image = AddImage();
    const auto crop = image.Add<UIImageCropShader>();
    crop->shader = Shader::Find("Transparent");
    crop->texture = Texture::FromPixels(2, 1, redAndBlue);
    // The image spans a fifth of the texture. At x = 1800 that is 0.1875 of its width, still in
    // the red half; unscrolled and untiled it would be blue.
    crop->Tiling = {0.2f, 1};
    image.SetActive(true);
    Pass(3);
    EXPECT_EQ(ColorAt(1800, 540), "900");
    // Now x = 100 falls on about 0.81 of the width, in the blue half.
    crop->Offset = {0.8f, 0};
    Pass(3);
    EXPECT_EQ(ColorAt(100, 540), "009");
}

}  // namespace

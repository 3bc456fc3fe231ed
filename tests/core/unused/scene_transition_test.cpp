/*
 * Draws a red picture through a transition whose texture is dark on the left and light on the
 * right, and checks that a growing Step blackens the dark half first.
 */
#include "core/unused/scene_transition.h"

#include "tests/engine/draw/drawing_fixture.h"

TEST_F(Drawing, ATransitionHidesThePictureShadeByShade) {
    Camera& camera = MakeCamera();
    camera.Background = red;
    Object& object = camera.GetObject();
    object.SetActive(false);
    auto& transition = *object.Add<SceneTransition>();
    transition.shader = Shader::Find("SceneTransition");
    const std::uint8_t shades[] = {50, 200};  // dark on the left
    transition.TransitionTexture = Texture::FromPixels(2, 1, shades, Texture::Formats::Gray);
    // Without blending, each half keeps its own shade. At a step of 0.5 the limit lies between 50
    // and 200, so only the left half is hidden.
    transition.TransitionTexture->Filter = Texture::Filters::Point;
    transition.TransitionTextureRevert = false;
    object.SetActive(true);

    const struct {
        bool isOn;
        float step;
        const char *left, *right;
    } cases[] = {
        {false, 1, "900", "900"},
        {true, 0, "900", "900"},
        {true, 0.5f, "000", "900"},
        {true, 1, "000", "000"},
    };
    for (const auto& c : cases) {
        SCOPED_TRACE(c.step);
        transition.DoRender = c.isOn;
        transition.Step = c.step;
        Shoot();
        EXPECT_EQ(At(-50, 0), c.left);
        EXPECT_EQ(At(50, 0), c.right);
    }
}

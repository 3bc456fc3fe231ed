/*
 * Draws over a camera's finished picture with a transition material. While enabled, the component
 * listens to the camera's AfterDraw; each call copies the picture into a texture and draws it back
 * through the material as one quad. OnStart creates the material and sets the values that seldom
 * change.
 */
#include "core/scene_transition.h"

#include "engine/draw/draw_list.h"

DESCRIBE(SceneTransition) {
    c.Base<Component>();
    c.Field("shader", &SceneTransition::shader);
    c.Field("TransitionTexture", &SceneTransition::TransitionTexture);
    c.Field("Step", &SceneTransition::Step);
    c.Field("SmoothStep", &SceneTransition::SmoothStep);
    c.Field("TransitionTextureRevert", &SceneTransition::TransitionTextureRevert);
    c.Field("UseMainTextureColor", &SceneTransition::UseMainTextureColor);
    c.Field("DoRender", &SceneTransition::DoRender);
    c.Field("DoUpdate", &SceneTransition::DoUpdate);
}

void SceneTransition::OnStart() {
    material = std::make_shared<Material>(shader);
    SetValues();
}

void SceneTransition::SetValues() {
    material->Set("_TransitionTexture", TransitionTexture);
    material->Set("_SmoothStep", SmoothStep);
    material->Set("_TransitionTextureRevert", TransitionTextureRevert ? 1.0f : 0.0f);
    material->Set("_UseMainTextureColor", UseMainTextureColor ? 1.0f : 0.0f);
}

void SceneTransition::OnEnable() {
    camera = Get<Camera>();
    drawing = camera->AfterDraw.Add(this, [this](const Camera& drawn) { Draw(drawn); });
}

void SceneTransition::OnDisable() {
    // Uses the id kept by OnEnable; without it the camera would go on calling Draw.
    if (camera) camera->AfterDraw.Remove(drawing);
}

void SceneTransition::Draw(const Camera& drawn) {
    // The material is missing until OnStart has run.
    if (!DoRender || !material) return;
    // Reading the flag also clears it, so one request uploads the values once. Step is set at
    // every draw and needs no flag.
    if (std::exchange(DoUpdate, false)) SetValues();
    material->Set("_Step", Step);
    const Rect pixels = drawn.PixelRect();
    const int width = static_cast<int>(pixels.width), height = static_cast<int>(pixels.height);
    // The texture is reused until the camera's size in pixels changes.
    if (!shown || shown->Width() != width || shown->Height() != height) shown = Texture::ToDrawInto(width, height);
    shown->CopyPicture(pixels);

    static DrawList list;
    list.Use(*material, shown.get());
    // Starting at -1 with a size of 2, the quad reaches from -1 to 1 on both axes; with the
    // identity transform that is the whole viewport.
    list.AddQuad({-1, -1, 2, 2}, {0, 0, 1, 1});
    list.Draw({.transform = Matrix(1), .pixels = pixels, .layered = true});
}

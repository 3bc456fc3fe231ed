/*
 * Feeds values from fields into the material of one image. The base makes that material on waking,
 * and its setters do nothing while there is none, so the derived classes can call them in each
 * frame without a test. Both derived classes have to run the base's OnWake first. One then takes
 * its texture from the image's own sprite, the other waits for a copy of the screen and makes that
 * the sprite.
 */
#include "native/render/cameras/ui_shader_value_setters.h"

#include "engine/draw/screen.h"
#include "engine/objects/optional.h"
#include "engine/objects/type.h"

DESCRIBE(UiShaderValueSetterBase) {
    c.Base<Component>();
    c.Field("shader", &UiShaderValueSetterBase::shader);
    Optional(c, "image", &UiShaderValueSetterBase::image);
}

DESCRIBE(SceneTransitionUISetter) {
    c.Base<UiShaderValueSetterBase>();
    c.Field("Step", &SceneTransitionUISetter::Step);
    c.Field("SmoothStep", &SceneTransitionUISetter::SmoothStep);
    c.Field("TransitionTextureRevert", &SceneTransitionUISetter::TransitionTextureRevert);
    c.Field("UseMainTextureColor", &SceneTransitionUISetter::UseMainTextureColor);
    c.Field("TextureTilling", &SceneTransitionUISetter::TextureTilling);
    c.Field("TextureOffset", &SceneTransitionUISetter::TextureOffset);
}

DESCRIBE(PixelateEffectUISetter) {
    c.Base<UiShaderValueSetterBase>();
    c.Field("PixelateAmount", &PixelateEffectUISetter::PixelateAmount);
    c.Field("PixelatePower", &PixelateEffectUISetter::PixelatePower);
}

namespace {
constexpr std::string_view transitionTextureName = "_TransitionTexture";
}

void UiShaderValueSetterBase::OnWake() {
    if (!image) image = Get<Image>();
    // The image and this component hold the same material, so what the setters change later shows
    // on the image. Without an image the material stays empty, which is what isError tests.
    if (image) image->Material = material = std::make_shared<Material>(shader);
}

void UiShaderValueSetterBase::SetFloatValue(std::string_view name, float value) {
    if (!isError()) material->Set(name, value);
}

void UiShaderValueSetterBase::SetTexture(std::shared_ptr<Texture> texture, std::string_view targetName) {
    if (!isError()) material->Set(targetName, std::move(texture));
}

void UiShaderValueSetterBase::SetTextureTilling(Vector2 tillingScale, std::string_view targetImage) {
    if (isError()) return;
    const int id = ShaderId(targetImage);
    // Tiling and offset share one vector, tiling in x and y, offset in z and w, so the half that
    // is not being set has to be read and written back.
    material->SetScaleOffset(id, tillingScale, {material->Get(id).z, material->Get(id).w});
}

void UiShaderValueSetterBase::SetTextureOffset(Vector2 offset, std::string_view targetImage) {
    if (isError()) return;
    const int id = ShaderId(targetImage);
    // A material that has no value yet counts as tiled once.
    material->SetScaleOffset(id, material->Find(id) ? Vector2(material->Get(id)) : Vector2(1), offset);
}

// ---- wavy lines

void SceneTransitionUISetter::OnWake() {
    UiShaderValueSetterBase::OnWake();
    if (image && image->Sprite) SetTexture(image->Sprite->Texture, transitionTextureName);
    // The tiling is set only here, while OnFrame renews the offset. A clip can therefore move the
    // texture, but a later change of TextureTilling does not show.
    SetTextureTilling(TextureTilling, transitionTextureName);
}

void SceneTransitionUISetter::OnFrame() {
    SetFloatValue("_Step", Step);
    SetFloatValue("_SmoothStep", SmoothStep);
    SetFloatValue("_TransitionTextureRevert", TransitionTextureRevert ? 1 : 0);
    SetFloatValue("_UseMainTextureColor", UseMainTextureColor ? 1 : 0);
    SetTextureOffset(TextureOffset, transitionTextureName);
}

// ---- blocks

void PixelateEffectUISetter::OnWake() {
    UiShaderValueSetterBase::OnWake();
    StartRoutine(CopyScreen());
}

Routine PixelateEffectUISetter::CopyScreen() {
    // The picture is asked for before the wait, and copied when the frame has ended.
    Screen::NeedPicture();
    co_await EndOfFrame();
    // When the copy fails, the image keeps its sprite and its switch as they were.
    if (isError() || !Screen::CopyPicture(lastCaptureData)) co_return;
    image->Sprite = Sprite::Of(lastCaptureData);
    image->SetSwitchedOn(true);
}

void PixelateEffectUISetter::OnFrame() {
    SetFloatValue("_PixelateAmount", PixelateAmount);
    SetFloatValue("_PixelatePower", PixelatePower);
}

void PixelateEffectUISetter::StopAndClean() {
    // The routine has to stop first, or a copy still waiting for the end of the frame would put
    // the picture back and switch the image on again.
    StopRoutines();
    if (isError()) return;
    image->Sprite = nullptr;
    image->SetSwitchedOn(false);  // without a picture it would be a white sheet
}

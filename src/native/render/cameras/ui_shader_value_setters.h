// Effects of single images: each gives the image beside it a material of its own, and feeds that with values that
// clips drive.
#pragma once

#include "engine/draw/image.h"

class UiShaderValueSetterBase : public Component {
public:
    std::shared_ptr<Shader> shader;
    Ref<Image> image;  // none: the one beside it

    // Without an image they do nothing.
    void SetFloatValue(std::string_view name, float value);
    void SetTexture(std::shared_ptr<Texture> texture, std::string_view targetName);
    void SetTextureTilling(Vector2 tillingScale, std::string_view targetImage);
    void SetTextureOffset(Vector2 offset, std::string_view targetImage);

    void OnWake() override;

protected:
    bool isError() const { return !material; }

private:
    std::shared_ptr<Material> material;
};

// Wavy lines that close over the screen, along the shades of the image's picture.
class SceneTransitionUISetter : public UiShaderValueSetterBase {
public:
    float Step = 0, SmoothStep = 0;
    bool TransitionTextureRevert = false, UseMainTextureColor = false;
    Vector2 TextureTilling{1}, TextureOffset{0};

    void OnWake() override;
    void OnFrame() override;
};

// The screen as it was when this woke, in blocks.
class PixelateEffectUISetter : public UiShaderValueSetterBase {
public:
    float PixelateAmount = 0, PixelatePower = 0;

    void StopAndClean();

    void OnWake() override;
    void OnFrame() override;

private:
    Routine CopyScreen();

    static inline std::shared_ptr<Texture> lastCaptureData;  // one serves all
};

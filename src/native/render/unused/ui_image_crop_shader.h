#pragma once

#include "native/render/cameras/ui_shader_value_setters.h"

// A texture that is scaled and scrolled in the image.
class UIImageCropShader : public UiShaderValueSetterBase {
public:
    std::shared_ptr<Texture> texture;
    Vector2 Tiling{1}, Offset{0};

    void OnWake() override;
    void OnFixedStep() override { SetTextureOffset(Offset, "_MainTex"); }
};

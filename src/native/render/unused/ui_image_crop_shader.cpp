/*
 * Gives the shader its texture and tiling once, on waking, and the offset again at each fixed
 * step. Without a texture the tiling is not set either.
 */
#include "native/render/unused/ui_image_crop_shader.h"

#include "engine/objects/type.h"

DESCRIBE(UIImageCropShader) {
    c.Base<UiShaderValueSetterBase>();
    c.Field("texture", &UIImageCropShader::texture);
    c.Field("Tiling", &UIImageCropShader::Tiling);
    c.Field("Offset", &UIImageCropShader::Offset);
}

void UIImageCropShader::OnWake() {
    UiShaderValueSetterBase::OnWake();
    if (!texture) return;
    SetTexture(texture, "_MainTex");
    SetTextureTilling(Tiling, "_MainTex");
}

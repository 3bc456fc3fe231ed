/*
 * Makes the texture of a render target when the asset loads, and reads drawn pixels back from
 * textures.
 */
#include "engine/draw/render_target.h"

#include "engine/draw/gl.h"
#include "engine/objects/type.h"

DESCRIBE(RenderTarget) {
    c.Base<Asset>();
    c.Field("Width", &RenderTarget::Width);
    c.Field("Height", &RenderTarget::Height);
}

void RenderTarget::OnLoad(AssetBytes) {
    constexpr int largest = 4096;
    // Sides from 1 to 4096 pass; 0 or 4097 raises the error before a texture is made.
    if (Width < 1 || Height < 1 || Width > largest || Height > largest) throw DataError("no size for a target");
    texture = Texture::ToDrawInto(Width, Height);
    texture->Name = Name;
}

Picture ReadBack(Texture& target, const Rect& pixels) {
    const Gl::KeptTarget kept;
    glBindFramebuffer(GL_FRAMEBUFFER, target.GlResolved());
    return Gl::ReadPixels(pixels);
}

Color ReadPixel(Texture& target, int x, int y) {
    // A single pixel comes as four bytes, and 255 becomes 1.0.
    const auto bytes = ReadBack(target, {float(x), float(y), 1, 1}).pixels;
    return {bytes[0] / 255.0f, bytes[1] / 255.0f, bytes[2] / 255.0f, bytes[3] / 255.0f};
}

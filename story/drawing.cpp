/*
 * Turns pictures, plain fills and colours into the sprites of one frame. Each sprite is appended
 * to the frame's list with its corners, colour and plain blending, and the caller then changes
 * what it needs through the reference it gets back. Fill builds on Draw, and Faded on Mixed. The
 * rest is arithmetic between the canvas and a window that may be larger.
 */
#include "story/drawing.h"

#include <algorithm>
#include <cmath>

#include "story/source.h"

namespace Story {
namespace {

// The game takes sprites of one archive and one number for the same thing, which may have moved.
int32_t HashOf(const Picture& picture, int order) {
    const std::string_view part(reinterpret_cast<const char*>(&picture.part), sizeof picture.part);
    return NumberOf(picture.file) ^ NumberOf(part) ^ order;
}

}  // namespace

// Only the alpha changes, from 0 up to the colour's own: white at 0.5 becomes 0xFFFFFF80.
Colour Faded(Colour colour, float opacity) { return Mixed(colour & ~0xFFu, colour, opacity); }

Colour Mixed(Colour from, Colour to, float part) {
    Colour mixed = 0;
    for (const int shift : {24, 16, 8, 0}) {
        const auto a = static_cast<float>(from >> shift & 255), b = static_cast<float>(to >> shift & 255);
        // Because of the clamp, callers may pass a part below 0 or above 1, which gives one of the
        // two colours unchanged.
        mixed |= static_cast<Colour>(std::lround(std::lerp(a, b, std::clamp(part, 0.0f, 1.0f)))) << shift;
    }
    return mixed;
}

void SetSolid(Msg::ShaderParam& shader, bool isSolid) {
    shader.BlendParamSrcAlpha = Msg::SpDrawStateBlendOne;
    shader.BlendParamSrcColor = isSolid ? Msg::SpDrawStateBlendOne : Msg::SpDrawStateBlendSrcAlpha;
    shader.BlendParamDestColor = isSolid ? Msg::SpDrawStateBlendZero : Msg::SpDrawStateBlendInvSrcAlpha;
    shader.BlendParamDestAlpha = shader.BlendParamDestColor;
}

Msg::ShaderParam PlainShader() {
    Msg::ShaderParam shader;
    shader.FlashPixelShaderType = Msg::PixelShaderTypeTexture;
    SetSolid(shader, false);
    shader.SpAlpha = 1;
    shader.Scissor2d = {0, 0, 0, 0};
    return shader;
}

Sprite& Draw(Frame& frame, const Picture& picture, const Box& box, int order, Colour colour) {
    Sprite& sprite = frame.List<Msg::SpriteList>().Sprites.emplace_back();
    const Box& part = picture.part;
    sprite.Header.SortOrderNo = order;
    sprite.QltPath = picture.archive;
    sprite.FilePath = picture.file;
    // Neither box nor colour goes into the hash, so a sprite keeps its number while it moves or
    // fades.
    sprite.Hash = HashOf(picture, order);
    // Four numbers for each corner: its place on the canvas, then its place in the file's picture.
    sprite.Pos = {box.x,       box.y,        part.x,       part.y,         //
                  box.Right(), box.y,        part.Right(), part.y,         //
                  box.x,       box.Bottom(), part.x,       part.Bottom(),  //
                  box.Right(), box.Bottom(), part.Right(), part.Bottom()};
    sprite.ColorMul = static_cast<int32_t>(colour);
    sprite.Status = Msg::GameFlashStruct::Types::GameFlashParameterStatusTexture;
    sprite.Shader = PlainShader();
    sprite.RenderTargetMode = -1;
    return sprite;
}

Sprite& Fill(Frame& frame, const Box& box, int order, Colour colour) {
    Sprite& sprite = Draw(frame, {"", "Polygon"}, box, order, colour);
    sprite.Shader.FlashPixelShaderType = Msg::PixelShaderTypePolygon;
    return sprite;
}

void AddCentredPoint(std::vector<float>& numbers, float x, float y) {
    numbers.insert(numbers.end(), {2 * x / canvas.width - 1, 1 - 2 * y / canvas.height});
}

Box Covering(const Box& window) {
    const float scale = std::max(window.width / canvas.width, window.height / canvas.height);
    const float width = canvas.width * scale, height = canvas.height * scale;
    // Of 100 lost, 30 hang over the window's top and 70 below its bottom.
    const float lost = height - window.height;  // most of it below, where the sheet is
    return {(canvas.width - width) / 2, (canvas.height - window.height) / 2 - lost * 0.3f, width, height};
}

// A window 200 wider than the canvas gives 50; from 480 wider on it stays at 120.
float SpreadOf(const Box& window) { return std::min((window.width - canvas.width) / 4, 120.0f); }

}  // namespace Story

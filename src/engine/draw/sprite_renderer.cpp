/*
 * Draws a sprite as one flat polygon in the object's space. The bounds fix its size around the
 * pivot, and each point of the sprite's outline is carried into both the bounds and the uv
 * rectangle.
 */
#include "engine/draw/sprite_renderer.h"

#include <array>

#include "engine/draw/draw_list.h"
#include "engine/objects/type.h"

DESCRIBE(SpriteRenderer) {
    c.Base<Renderer>();
    c.Field("Sprite", &SpriteRenderer::Sprite);
    c.Field("Color", &SpriteRenderer::Color);
    c.Field("Height", &SpriteRenderer::Height);
}

Bounds SpriteRenderer::LocalBounds() const {
    if (!Sprite) return {};
    // A Height of 2 for a picture 200 pixels high makes 100 pixels a unit; the width follows, so
    // the shape is kept.
    const float pixelsPerUnit = Height > 0 ? Sprite->Rect.height / Height : Sprite->PixelsPerUnit;
    // The pivot lands on the object's origin: a size of 4 by 2 with the pivot in the middle begins
    // at (-2, -1).
    const Vector2 size = Sprite->Rect.Size() / pixelsPerUnit, low = -Sprite->Pivot * size;
    return {Vector3(low, 0), Vector3(low + size, 0)};
}

void SpriteRenderer::Draw(DrawList& list, const Material& material, size_t) { DrawSprite(list, material, Color); }

void SpriteRenderer::DrawSprite(DrawList& list, const Material& material, const ::Color& tint) const {
    if (!Sprite || tint.a <= 0) return;
    const Bounds bounds = LocalBounds();
    const Rect uv = Sprite->Uv();
    const std::uint32_t color = PackColor(tint);
    // Eight is the most that Outline returns, one point for each of its directions.
    std::array<Corner, 8> corners;
    size_t count = 0;
    for (const Vector2 share : Sprite->Outline()) {
        corners[count++] = {bounds.min + Vector3(share, 0) * bounds.Size(), Vector2(uv.x, uv.y) + share * uv.Size(),
                            share, color};
    }
    list.Use(material, Sprite->Texture.get());
    list.Add(std::span(corners).first(count));
}

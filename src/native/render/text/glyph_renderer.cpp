/*
 * Turns a glyph's place in its font's atlas into textured corners and draws them as a quad or a
 * single triangle. SetGlyph has to come before SetQuad or SetTriangle, because the corners copy
 * the texture coordinates and the font's spread when they are made. A later SetGlyph alone would
 * leave the old picture in the corners.
 */
#include "native/render/text/glyph_renderer.h"

#include "engine/objects/type.h"

DESCRIBE(GlyphRenderer) { c.Base<ShapeRenderer>(); }
DESCRIBE(TextListGlyph) { c.Base<GlyphRenderer>(); }
DESCRIBE(SpriteTextInfo) { c.Base<GlyphRenderer>(); }

void GlyphRenderer::SetGlyph(const FontCharacter& character, float pad) {
    font = character.fontData.fontAsset;
    atlas = static_cast<size_t>(character.glyph->Atlas);
    const Rect& source = character.glyph->Source;
    // Without this, padding would give a blank some width, and Draw knows blanks by their equal
    // left and right edges.
    if (source.width == 0) pad = 0;  // a blank has no picture
    const Vector2 size = font->Atlases[atlas]->Size();
    uvLow = (Vector2(source.x, source.y) - pad) / size;
    // With x 10, width 20, pad 2 and an atlas 100 wide, u runs from 0.08 to 0.32.
    uvHigh = uvLow + (source.Size() + 2 * pad) / size;
}

Corner GlyphRenderer::CornerAt(Vector3 position, Place shows, Color color) const {
    const bool isRight = shows == Place::TopRight || shows == Place::BottomRight;
    const bool isTop = shows == Place::TopLeft || shows == Place::TopRight;
    const Vector2 uv(isRight ? uvHigh.x : uvLow.x, isTop ? uvHigh.y : uvLow.y);
    return {position, uv, {font->Spread, 0}, PackColor(color)};
}

void GlyphRenderer::SetQuad(const Quad& quad, Color top, Color bottom, Split split) {
    Corners = {CornerAt(quad[0], Place::TopLeft, top), CornerAt(quad[1], Place::TopRight, top),
               CornerAt(quad[2], Place::BottomLeft, bottom), CornerAt(quad[3], Place::BottomRight, bottom)};
    IsTriangle = false;
    diagonal = split;
}

void GlyphRenderer::SetQuadAround(Vector3 pivot, const std::array<Vector2, 4>& quad, Color top, Color bottom,
                                  Split split) {
    GetObject().Position = pivot;
    Quad around;
    // Corners are relative to the object: with the pivot at (4, 1), a corner at (5, 3) becomes (1,
    // 2).
    for (size_t i = 0; i < quad.size(); ++i) around[i] = Vector3(quad[i] - Vector2(pivot), 0);
    SetQuad(around, top, bottom, split);
}

void GlyphRenderer::SetTriangle(const std::array<Point, 3>& points) {
    const Vector2 middle = (points[0].position + points[1].position + points[2].position) / 3.0f;
    GetObject().Position = Vector3(middle, 0);
    for (size_t i = 0; i < points.size(); ++i) {
        Corners[i] = CornerAt(Vector3(points[i].position - middle, 0), points[i].shows, points[i].color);
    }
    IsTriangle = true;
}

Material& GlyphRenderer::KeptMaterial() {
    // The material starts over only if the font has changed since the last call, so values set on
    // it survive a mere change of glyph.
    if (std::exchange(fontOfMaterial, font.get()) != font.get()) Materials = {FontManager::Instance->GlyphMaterial};
    return OwnMaterial();
}

void GlyphRenderer::Draw(DrawList& list, const Material& material, size_t) {
    // Both triangles share the edge between corners 1 and 2, from top right to bottom left.
    constexpr std::array rising{1, 2, 0, 1, 3, 2};
    const bool isBlank = uvLow.x == uvHigh.x;
    if (isBlank) return;
    list.Use(material, font->Atlases[atlas].get());
    if (IsTriangle) return list.Add(UsedCorners());
    list.Add(UsedCorners(), diagonal == Split::Falling ? QuadTriangles : rising);
}

Vector2 PivotOf(const std::array<Vector2, 4>& quad) { return CrossingOfDiagonals(quad).value_or(quad[0]); }

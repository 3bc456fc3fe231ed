#include "native/render/text/glyph_renderer.h"

#include "engine/objects/type.h"
#include "native/render/library_values.h"

DESCRIBE(GlyphRenderer) { c.Base<Renderer>(); }
DESCRIBE(TextListGlyph) { c.Base<GlyphRenderer>(); }
DESCRIBE(SpriteTextInfo) { c.Base<GlyphRenderer>(); }

namespace {

constexpr int fallingSplit[] = {1, 2, 0, 2, 3, 0}, risingSplit[] = {1, 3, 0, 1, 2, 3}, oneTriangle[] = {0, 1, 2};

}  // namespace

Ref<Object> GlyphRenderer::MakeObject(const Ref<Object>& parent) {
    const auto object = Object::Create("Glyph", parent);
    object->Tag = TagText;
    object->Layer = LayerUi;
    return object;
}

void GlyphRenderer::SetGlyph(const FontCharacter& character, float pad) {
    font = character.fontData.fontAsset;
    atlas = static_cast<size_t>(character.glyph->Atlas);
    cornerCount = 0;
    const Rect& source = character.glyph->Source;
    if (source.width == 0) pad = 0;  // a blank has no picture
    const Vector2 size = font->Atlases[atlas]->Size();
    uvLow = (Vector2(source.x, source.y) - pad) / size;
    uvHigh = uvLow + (source.Size() + 2 * pad) / size;
}

Corner GlyphRenderer::CornerAt(Vector3 position, Place shows, Color color) const {
    const bool isRight = shows == Place::TopRight || shows == Place::BottomRight;
    const bool isTop = shows == Place::TopLeft || shows == Place::TopRight;
    const Vector2 uv(isRight ? uvHigh.x : uvLow.x, isTop ? uvHigh.y : uvLow.y);
    return {position, uv, {font->Spread, 0}, PackColor(color)};
}

void GlyphRenderer::SetQuad(const Quad& quad, Color top, Color bottom, Split split) {
    corners = {CornerAt(quad[0], Place::TopLeft, top), CornerAt(quad[1], Place::TopRight, top),
               CornerAt(quad[2], Place::BottomRight, bottom), CornerAt(quad[3], Place::BottomLeft, bottom)};
    cornerCount = 4;
    triangles = split == Split::Falling ? fallingSplit : risingSplit;
}

void GlyphRenderer::SetQuadAround(Vector3 pivot, const std::array<Vector2, 4>& quad, Color top, Color bottom,
                                  Split split) {
    GetObject().Position = pivot;
    Quad around;
    for (size_t i = 0; i < quad.size(); ++i) around[i] = Vector3(quad[i] - Vector2(pivot), 0);
    SetQuad(around, top, bottom, split);
}

void GlyphRenderer::SetTriangle(const std::array<Point, 3>& points) {
    const Vector2 middle = (points[0].position + points[1].position + points[2].position) / 3.0f;
    GetObject().Position = Vector3(middle, 0);
    for (size_t i = 0; i < points.size(); ++i) {
        corners[i] = CornerAt(Vector3(points[i].position - middle, 0), points[i].shows, points[i].color);
    }
    cornerCount = 3;
    triangles = oneTriangle;
}

Material& GlyphRenderer::KeptMaterial() {
    if (std::exchange(fontOfMaterial, font.get()) != font.get()) Materials = {FontManager::Instance->GlyphMaterial};
    return OwnMaterial();
}

Bounds GlyphRenderer::LocalBounds() const {
    Bounds bounds{corners[0].position, corners[0].position};
    for (const Corner& corner : Corners()) {
        bounds = {glm::min(bounds.min, corner.position), glm::max(bounds.max, corner.position)};
    }
    return bounds;
}

void GlyphRenderer::Draw(DrawList& list, const Material& material, size_t) {
    const bool isBlank = uvLow.x == uvHigh.x;
    if (cornerCount == 0 || isBlank) return;
    list.Use(material, font->Atlases[atlas].get());
    list.Add(Corners(), triangles);
}

Vector2 PivotOf(const std::array<Vector2, 4>& quad) {
    return CrossingOfDiagonals({quad[0], quad[1], quad[3], quad[2]}).value_or(quad[0]);
}

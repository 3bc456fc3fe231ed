// Shows one glyph of the story library, or a triangle of it. Each has an object of its own, which stands in its middle.
#pragma once

#include "native/render/library_values.h"
#include "native/render/sprites/shape_renderer.h"
#include "native/render/text/font_manager.h"

class GlyphRenderer : public ShapeRenderer {
public:
    using Quad = std::array<Vector3, 4>;   // corners go row by row: top left, top right, bottom left, bottom right
    enum class Split { Falling, Rising };  // the diagonal between a quad's triangles, which shows when it is bent
    enum class Place { TopLeft, TopRight, BottomLeft, BottomRight };
    struct Point {
        Vector2 position;
        Place shows;  // of the glyph's picture
        Color color;
    };

    // A new object for a pool.
    template <class Kind>
    static Ref<Kind> Make(const Ref<Object>& parent) {
        return ShapeRenderer::Make<Kind>(parent, TagText, LayerUi);
    }

    // The picture reaches `pad` pixels of the atlas beyond the glyph's own.
    void SetGlyph(const FontCharacter& character, float pad = 0);
    void SetQuad(const Quad& quad, Color top, Color bottom, Split split);
    void SetTriangle(const std::array<Point, 3>& points);
    // A flat quad; the object goes to the pivot.
    void SetQuadAround(Vector3 pivot, const std::array<Vector2, 4>& quad, Color top, Color bottom, Split split);

    // It stays from list to list with all its values, until a glyph of another font comes.
    Material& KeptMaterial();

    void Draw(DrawList& list, const Material& material, size_t part) override;

private:
    Corner CornerAt(Vector3 position, Place shows, Color color) const;

    std::shared_ptr<Font> font;
    const Font* fontOfMaterial = nullptr;
    size_t atlas = 0;
    Vector2 uvLow{0}, uvHigh{0};
    Split diagonal = Split::Falling;
};

class TextListGlyph : public GlyphRenderer {};
class SpriteTextInfo : public GlyphRenderer {};  // a glyph of sprite text, or a glyph sprite

// Where the diagonals of a quad cross; its first corner when they don't.
Vector2 PivotOf(const std::array<Vector2, 4>& quad);

// Materials that glyphs share: one for each font and format, and another for the mark of a missing glyph.
class GlyphMaterials {
public:
    // `prepare` gives a new one its values.
    std::shared_ptr<Material> Get(const Font& font, std::string_view format, bool fontError, const auto& prepare) {
        const auto known = materials.find(std::tuple(&font, format, fontError));
        if (known != materials.end()) return known->second;
        const auto material = FontManager::Instance->GlyphMaterial->Clone();
        prepare(*material);
        return materials[{&font, std::string(format), fontError}] = material;
    }

private:
    std::map<std::tuple<const Font*, std::string, bool>, std::shared_ptr<Material>, std::less<>> materials;
};

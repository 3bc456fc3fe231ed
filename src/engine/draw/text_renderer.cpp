/*
 * Shows a text in the world through a kept layout, whose lengths it scales by a hundredth for both
 * bounds and drawing.
 */
#include "engine/draw/text_renderer.h"

#include "engine/draw/draw_list.h"
#include "engine/objects/type.h"

DESCRIBE(TextRenderer) {
    c.Base<Renderer>();
    TextFormat::Describe(c);
    c.Field("Color", &TextRenderer::Color);
    c.Field("Box", &TextRenderer::Box);
}

namespace {
constexpr float unit = 0.01f;
}

const TextLayout& TextRenderer::Layout() const { return shown.For(*this, {-Box.x / 2, -Box.y / 2, Box.x, Box.y}); }

Bounds TextRenderer::LocalBounds() const {
    // Twice the extent in all, so that it also covers a text lying wholly to one side of its
    // place.
    const Vector2 reach = glm::max(Layout().Size(), Box) * unit;
    return {Vector3(-reach, 0), Vector3(reach, 0)};
}

void TextRenderer::Draw(DrawList& list, const Material& material, size_t) {
    list.Place = glm::scale(list.Place, Vector3(unit));
    Layout().Draw(list, material, Color);
}

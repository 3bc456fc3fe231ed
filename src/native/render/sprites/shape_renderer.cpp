/*
 * Draws a shape from the corners stored in its component, and takes its box from the same three or
 * four.
 */
#include "native/render/sprites/shape_renderer.h"

#include "engine/objects/type.h"
#include "native/render/library_values.h"
#include "native/render/sprites/draw_state.h"

DESCRIBE(ShapeRenderer) { c.Base<Renderer>(); }
DESCRIBE(SpriteInfo) { c.Base<ShapeRenderer>(); }

Bounds ShapeRenderer::LocalBounds() const {
    // Starting from a corner and not from zero keeps the origin out of the box of a shape that
    // lies elsewhere.
    Bounds bounds{Corners[0].position, Corners[0].position};
    for (const Corner& corner : UsedCorners()) {
        bounds.min = glm::min(bounds.min, corner.position);
        bounds.max = glm::max(bounds.max, corner.position);
    }
    return bounds;
}

void ShapeRenderer::Draw(DrawList& list, const Material& material, size_t) {
    // Told of the picture, the list finds out whether it can spare its smaller versions.
    list.Use(material, material.GetTexture(SpriteValues::Picture).get());
    IsTriangle ? list.Add(UsedCorners()) : list.Add(UsedCorners(), QuadTriangles);
}

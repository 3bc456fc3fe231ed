/*
 * Gives graphics their shared fields, a material to draw with and a hit test that takes screen
 * points into the object's own space.
 */
#include "engine/draw/graphic.h"

#include "engine/draw/canvas.h"
#include "engine/objects/object.h"
#include "engine/objects/type.h"

DESCRIBE(Graphic) {
    c.Base<Component>();
    c.Field("Color", &Graphic::Color);
    c.Field("Material", &Graphic::Material);
    c.Field("RaycastTarget", &Graphic::RaycastTarget);
}

::Material& Graphic::OwnMaterial() {
    // The shared default goes in first, so that there is something to copy. Once Material is set,
    // Image::Draw no longer counts the image as dense.
    if (!Material) Material = DefaultMaterial();
    return ::OwnMaterial(Material);
}

std::shared_ptr<::Material> Graphic::DefaultMaterial() const {
    static const auto material = std::make_shared<::Material>(Shader::Find("Sprite"));
    return material;
}

bool Graphic::Contains(Vector2 screenPoint) const {
    // No local point means no hit.
    const auto point = Canvas::ScreenToLocal(GetObject(), screenPoint);
    return point && Contains(*point, GetObject().LocalRect());
}

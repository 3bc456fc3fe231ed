#include "engine/draw/renderer.h"

#include <algorithm>

#include "engine/objects/object.h"
#include "engine/objects/type.h"

DESCRIBE(Renderer) {
    c.Base<Component>();
    c.Field("Materials", &Renderer::Materials);
    c.Field("SortingOrder", &Renderer::SortingOrder);
}

void Renderer::OnEnable() { enabled.push_back(this); }
void Renderer::OnDisable() { std::erase(enabled, this); }

Material& Renderer::OwnMaterial(size_t index) {
    if (Materials.size() <= index) Materials.resize(index + 1);
    if (!Materials[index]) Materials[index] = DefaultMaterial();
    return ::OwnMaterial(Materials[index]);
}

Bounds Renderer::WorldBounds() const {
    const Bounds local = LocalBounds();
    const Matrix place = GetObject().LocalToWorld();
    const Vector3 center(place * Vector4(local.Center(), 1)), half = local.Size() * 0.5f;
    const Vector3 reach = glm::abs(Vector3(place[0])) * half.x + glm::abs(Vector3(place[1])) * half.y +
                          glm::abs(Vector3(place[2])) * half.z;
    return {center - reach, center + reach};
}

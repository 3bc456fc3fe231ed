/*
 * Keeps the list of enabled renderers, fills in missing materials and works out where an object
 * stands for a given camera. OnEnable and OnDisable share the list and must alternate, as each
 * renderer remembers its index there.
 */
#include "engine/draw/renderer.h"

#include "engine/objects/object.h"
#include "engine/objects/type.h"

DESCRIBE(Renderer) {
    c.Base<Component>();
    c.Field("Materials", &Renderer::Materials);
    c.Field("SortingOrder", &Renderer::SortingOrder);
    c.Field("FacesCamera", &Renderer::FacesCamera);
}

void Renderer::OnEnable() {
    placeInEnabled = enabled.size();
    enabled.push_back(this);
}

void Renderer::OnDisable() {
    // The last one moves into the gap, so removal takes no search: of A, B, C without A, C gets
    // place 0. The last itself is merely written over itself.
    enabled[placeInEnabled] = enabled.back();
    enabled[placeInEnabled]->placeInEnabled = placeInEnabled;
    enabled.pop_back();
}

Material& Renderer::OwnMaterial(size_t index) {
    if (Materials.size() <= index) Materials.resize(index + 1);
    if (!Materials[index]) Materials[index] = DefaultMaterial();
    return ::OwnMaterial(Materials[index]);
}

std::shared_ptr<Material> Renderer::DefaultMaterial() const {
    static const auto material = std::make_shared<Material>(Shader::Find("Sprite"));
    return material;
}

Matrix Renderer::PlaceFor(const Matrix& view) const {
    const Object& object = GetObject();
    if (!FacesCamera) return object.LocalToWorld();
    const Matrix outer = object.Parent() ? object.Parent()->LocalToWorld() : Matrix(1), own = object.LocalToParent();
    // Of what lies above it only place and size count.
    Matrix place(glm::transpose(glm::mat3(view)));
    // The transpose of a rotation is its inverse, so these axes are the camera's own in the world.
    for (int axis = 0; axis < 3; ++axis) place[axis] *= glm::length(Vector3(outer[axis]));
    place *= own;
    place[3] = outer * own[3];
    return place;
}

Bounds Renderer::WorldBounds() const { return GetBounds().Placed(GetObject().LocalToWorld()); }

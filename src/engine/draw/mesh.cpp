#include "engine/draw/mesh.h"

#include "engine/draw/gl.h"
#include "engine/objects/type.h"

DESCRIBE(Mesh) {
    c.Base<Asset>();
    c.Field("Positions", &Mesh::Positions);
    c.Field("Uv", &Mesh::Uv);
    c.Field("Uv2", &Mesh::Uv2);
    c.Field("Colors", &Mesh::Colors);
    c.Field("Parts", &Mesh::Parts);
}

DESCRIBE(MeshPart) {
    c.Field("Indices", &MeshPart::Indices);
    c.Field("Lines", &MeshPart::Lines);
}

Mesh::~Mesh() {
    Gl::DeleteLater(Gl::Kind::Buffer, buffer);
    Gl::DeleteLater(Gl::Kind::Buffer, indices);
}

void Mesh::OnLoad(AssetBytes) {
    for (const MeshPart& part : Parts) {
        for (const int index : part.Indices) {
            if (index < 0 || static_cast<size_t>(index) >= Positions.size()) throw DataError("no such corner");
        }
    }
}

void Mesh::Clear() {
    Positions.clear();
    Uv.clear();
    Uv2.clear();
    Colors.clear();
    Parts.clear();
    Changed();
}

void Mesh::Changed() {
    isNew = true;
    hasBounds = false;
}

Bounds Mesh::GetBounds() const {
    if (hasBounds || Positions.empty()) return bounds;
    bounds = {Positions[0], Positions[0]};
    for (const Vector3& position : Positions) {
        bounds.min = glm::min(bounds.min, position);
        bounds.max = glm::max(bounds.max, position);
    }
    hasBounds = true;
    return bounds;
}

/*
 * Hands the parts of a mesh to the draw list, and gives out a private copy of the mesh for
 * changes. Without a mesh there are no parts and the box is zero.
 */
#include "engine/draw/mesh_renderer.h"

#include "engine/draw/draw_list.h"
#include "engine/objects/type.h"

DESCRIBE(MeshRenderer) {
    c.Base<Renderer>();
    c.Field("Mesh", &MeshRenderer::Mesh);
}

Mesh& MeshRenderer::OwnMesh() {
    // A mesh assigned since the last call differs from the copy, so it is copied anew.
    if (!own || Mesh != own) {
        own = std::make_shared<::Mesh>();
        if (Mesh) {
            own->Name = Mesh->Name;
            own->Positions = Mesh->Positions;
            own->Uv = Mesh->Uv;
            own->Uv2 = Mesh->Uv2;
            own->Colors = Mesh->Colors;
            own->Parts = Mesh->Parts;
        }
        Mesh = own;
    }
    return *own;
}

Bounds MeshRenderer::LocalBounds() const { return Mesh ? Mesh->GetBounds() : Bounds(); }

size_t MeshRenderer::PartCount() const { return Mesh ? Mesh->Parts.size() : 0; }

void MeshRenderer::Draw(DrawList& list, const Material& material, size_t part) {
    list.Use(material);
    list.Add(*Mesh, part);
}

std::shared_ptr<Material> MeshRenderer::DefaultMaterial() const {
    // One for all renderers that ask, so changing it changes them all.
    static const auto material = std::make_shared<Material>(Shader::Find("Flat"));
    return material;
}

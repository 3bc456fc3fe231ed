// Shows a mesh in the world.
#pragma once

#include "engine/draw/renderer.h"

class MeshRenderer : public Renderer {
public:
    std::shared_ptr<::Mesh> Mesh;

    ::Mesh& OwnMesh();  // a private copy, made at the first call

    Bounds LocalBounds() const override;
    void Draw(DrawList& list, const Material& material, size_t part) override;
    size_t PartCount() const override;
    std::shared_ptr<Material> DefaultMaterial() const override;

private:
    std::shared_ptr<::Mesh> own;
};

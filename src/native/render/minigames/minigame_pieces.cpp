/*
 * Builds and destroys the quads that the small games draw, and finds their pictures.
 */
#include "native/render/minigames/minigame_pieces.h"

#include "content/cache/pkg_resource_manager.h"
#include "engine/services/log.h"
#include "native/render/library_values.h"

Ref<MeshRenderer> MakePiece(const Ref<Object>& parent, const char* tag, int layer,
                            std::vector<std::shared_ptr<Material>> materials) {
    const auto object = Object::Create("Piece", parent, false);
    object->Tag = tag;
    object->Layer = layer;
    const auto renderer = object->Add<MeshRenderer>();
    Mesh& mesh = renderer->OwnMesh();
    // The quad is one unit wide and high and stands on its origin, with x from -0.5 to 0.5 and y
    // from 0 to 1. Its corners are in the order that QuadTriangles expects.
    mesh.Positions = {{-0.5f, 1, 0}, {0.5f, 1, 0}, {-0.5f, 0, 0}, {0.5f, 0, 0}};
    mesh.Uv = {{0, 1}, {1, 1}, {0, 0}, {1, 0}};
    // Each material gets a part of its own with the same triangles. Without materials there is no
    // part, so nothing to draw.
    mesh.Parts.assign(materials.size(), {.Indices = {QuadTriangles.begin(), QuadTriangles.end()}});
    renderer->Materials = std::move(materials);
    return renderer;
}

void DestroyPieces(std::vector<Ref<MeshRenderer>>& pieces) {
    // The caller's list is emptied before the first piece goes, so it never holds one that is
    // destroyed.
    for (const auto& piece : std::exchange(pieces, {})) DestroyNow(&piece->GetObject());
}

std::shared_ptr<Texture> LoadTextture(const std::string& qltPath, const std::string& filePath, bool logsMissing) {
    const PkgResourceManager& resources = *PkgResourceManager::Instance;
    // An empty name is a normal case and is not logged; only a picture that was named and not
    // found can be.
    if (qltPath.empty() || filePath.empty()) return resources.DummySpriteTexture;
    if (auto texture = resources.GetTexture(qltPath, filePath)) return texture;
    if (logsMissing) Log::Info("LoadTextture not found qltPath:`{}` filePath:`{}`", qltPath, filePath);
    return resources.DummySpriteTexture;
}

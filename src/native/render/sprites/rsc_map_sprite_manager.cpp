/*
 * Keeps the sprites of a map as meshes that outlast the list that brought them. A list first makes
 * or refreshes sprites, then hides or deletes some, and may end by clearing the whole map.
 * Renderers are found by sprite id, and those of deleted sprites wait in a pool. Materials are
 * shared by hash and counted by the sprites that hold them. The total of quads in all meshes has
 * to follow every exchange of a mesh, since the limit on the map is checked against it.
 */
#include "native/render/sprites/rsc_map_sprite_manager.h"

#include <fmt/format.h>

#include "content/cache/pkg_resource_manager.h"
#include "engine/objects/type.h"
#include "native/link/game_extension.h"
#include "native/render/library_values.h"
#include "native/render/sprites/shader_manager.h"
#include "native/render/sprites/shape_renderer.h"

DESCRIBE(RscMapSpriteManager) {
    c.Base<Component>();
    c.Static("Enabled", &RscMapSpriteManager::Enabled);
    c.Field("m_root", &RscMapSpriteManager::m_root);
}

static const RscMapSpriteManager::Receiver mapLists;

namespace {

using Lists = Msg::RscMapSpriteList::Types;

// Two triangles that share the diagonal from 0 to 2. They cover the quad only because AddQuad
// stores its corners in order round the edge.
constexpr int IndicesTemplate[] = {0, 1, 2, 2, 3, 0};
constexpr int ring[] = {0, 1, 3, 2};   // the library's corners, in order round the quad
constexpr size_t mostQuads = 1 << 18;  // in a whole map, which grows from list to list: some 50 MB

// Quads share no corners in the mesh, so four positions make one quad, and a new mesh counts as
// none.
size_t QuadsOf(const Mesh& mesh) { return mesh.Positions.size() / 4; }

// Appends four corners and six indices, counted from the corners already there: the second quad
// starts at 4 and gets 4, 5, 6, 6, 7, 4. The mesh must already have its first part. The four
// colours belong to the sprite and repeat for each quad.
void AddQuad(const Lists::QuadInfo& quad, const std::vector<Msg::VyxColor>& colors, Mesh& mesh) {
    const int first = static_cast<int>(mesh.Positions.size());
    for (const int corner : ring) {
        const Msg::VyxVector2& point = At(quad.Xy, corner);
        mesh.Positions.emplace_back(CanvasPoint(point.X, point.Y), 0);
        mesh.Colors.push_back(Msg::GameExtension::ToColor(At(colors, corner)));
        // Only two opposite points of the picture are given. Corner 2 takes X from point 0 (2 % 2)
        // and Y from point 1 (2 / 2), while corner 3 takes both from point 1.
        mesh.Uv.push_back(ConvertUv(At(quad.Uv, corner % 2).X, At(quad.Uv, corner / 2).Y));
    }
    for (const int index : IndicesTemplate) mesh.Parts[0].Indices.push_back(first + index);
}

std::shared_ptr<Material> NewMaterial(const Lists::SpriteInfo& sprite, std::shared_ptr<Texture> texture) {
    ShaderManager& shaders = *ShaderManager::Instance;
    const auto own = shaders.GetShader(sprite);
    // No shader of its own means that the sprite is to use a general one, and here that is the
    // plain one whatever its status.
    const auto material = shaders.NewMaterial(own ? own : shaders.GetGeneralShader(ShaderManager::Plain));
    material->Set(SpriteValues::Picture, std::move(texture));
    material->Set(SpriteValues::AddedColor, Msg::GameExtension::ToColor(sprite.ColorAdd));
    material->State.Blend = BlendingOf(sprite.Shader, ConvertBlendOp);
    // The shared material gets no edges of its own, as DoRender puts those of a sprite into a
    // copy.
    SpriteManagerEx::Scissor(*material, {});
    return material;
}

}  // namespace

// Operations come after the sprites, so one list can bring a sprite and hide or delete it at once.
// Deleting the map comes last and takes the list's own sprites with it.
void RscMapSpriteManager::doRender(const Msg::RscMapSpriteList& list) {
    for (const MapSprite& sprite : list.Sprites) DoRender(sprite);
    for (const Operation& operation : list.Operations) DoOperation(operation);
    if (list.DeleteMap) DoDeleteMap();
}

void RscMapSpriteManager::DoRender(const MapSprite& sprite) {
    if (!m_spriteCache.contains(sprite.Id)) m_spriteCache.emplace(sprite.Id, NewMapSpriteInfo(sprite));
    MapSpriteInfo& info = m_spriteCache.at(sprite.Id);
    MeshRenderer& renderer = *info.renderer;
    renderer.SortingOrder = sprite.Header.SortOrderNo;
    // The hash is noted only once the mesh is built, so an update that breaks off is tried again
    // when the sprite next comes.
    if (info.VertexHash != sprite.VertexHash) {
        UpdateMesh(*renderer.Mesh, sprite);
        info.VertexHash = sprite.VertexHash;
    }
    if (!HoldMaterial(sprite, info)) return;
    // Set anew for each list, which also drops the copy made for an earlier scissor when the
    // sprite now fills the screen.
    renderer.Materials = {m_materialCache.at(sprite.MaterialHash).Material};
    // In a copy: the scissor is not to cut the others that share the material.
    const std::vector<float>& edges = sprite.Shader.Scissor2d;
    if (!SpriteManagerEx::IsFullScreen(edges)) SpriteManagerEx::Scissor(renderer.OwnMaterial(), edges);
    renderer.GetObject().SetActive(true);
}

// An id that is not held is passed over, so deleting twice does no harm. A hidden sprite keeps its
// mesh and material until DoRender shows it again.
void RscMapSpriteManager::DoOperation(const Operation& operation) {
    const auto cached = m_spriteCache.find(operation.Id);
    if (cached == m_spriteCache.end()) return;
    const MapSpriteInfo& info = cached->second;
    if (operation.Opcode == Lists::Hide) info.renderer->GetObject().SetActive(false);
    if (operation.Opcode != Lists::Delete) return;
    ReleaseMaterialInfo(info.MaterialHash);
    PushMapSpritePool(info);
    // Has to come last, since info refers into the entry that goes here.
    m_spriteCache.erase(cached);
}

// Destroys the pooled objects as well as the shown ones. With no sprite left to hold a material,
// the materials can go without counting down.
void RscMapSpriteManager::DoDeleteMap() {
    for (const auto& [id, info] : std::exchange(m_spriteCache, {})) Destroy(&info.renderer->GetObject());
    for (const auto& pooled : std::exchange(m_mapSpriteInfoPool, {})) Destroy(&pooled->GetObject());
    m_materialCache.clear();
    quadsHeld = 0;
}

// ---- objects

RscMapSpriteManager::MapSpriteInfo RscMapSpriteManager::NewMapSpriteInfo(const MapSprite& sprite) {
    Counted(std::ssize(m_spriteCache) + 1, "sprites in the map");
    Ref<MeshRenderer> renderer = PopMapSpritePool();
    if (!renderer) {
        renderer = Object::Create("", m_root, false)->Add<MeshRenderer>();
        renderer->Mesh = std::make_shared<Mesh>();
    }
    Object& object = renderer->GetObject();
    // Set for pooled objects too, which still bear the name of their last sprite. Id 255 gives
    // "RscMapSprite:0xff".
    object.Name = fmt::format("RscMapSprite:0x{0:x}", sprite.Id);
    object.Layer = LayerSprite;
    object.Tag = TagSprite;
    return {renderer};
}

Ref<MeshRenderer> RscMapSpriteManager::PopMapSpritePool() {
    if (m_mapSpriteInfoPool.empty()) return nullptr;
    const Ref<MeshRenderer> renderer = m_mapSpriteInfoPool.back();
    m_mapSpriteInfoPool.pop_back();
    return renderer;
}

// Beyond the pool's size the object is destroyed.
void RscMapSpriteManager::PushMapSpritePool(const MapSpriteInfo& info) {
    MeshRenderer& renderer = *info.renderer;
    renderer.GetObject().SetActive(false);
    renderer.Materials.clear();
    // Must be read from the old mesh, before the next line puts an empty one in its place.
    quadsHeld -= QuadsOf(*renderer.Mesh);
    renderer.Mesh = std::make_shared<Mesh>();  // one that is only emptied keeps its memory
    if (m_mapSpriteInfoPool.size() >= MaxPoolObject) return Destroy(&renderer.GetObject());
    m_mapSpriteInfoPool.push_back(info.renderer);
}

// A sprite that lacks numbers keeps the mesh that it had.
void RscMapSpriteManager::UpdateMesh(Mesh& mesh, const MapSprite& sprite) {
    const size_t quads = Counted(sprite.QuadDrawCount, "quads to draw", sprite.Quads.size());
    // The mesh's present quads are part of the total, so the subtraction cannot fall below zero.
    // With 100 held, 10 of them here, and 25 to come, the result is 115.
    const size_t allQuads = quadsHeld - QuadsOf(mesh) + quads;
    Counted(static_cast<std::int64_t>(allQuads), "quads in the map", mostQuads);
    // Built apart and moved over at the end, so that a failure halfway leaves both the old mesh
    // and the total untouched.
    Mesh built;
    built.Parts.resize(1);
    for (size_t i = 0; i < quads; ++i) AddQuad(sprite.Quads[i], sprite.ColorMul, built);
    mesh.Positions = std::move(built.Positions);
    mesh.Colors = std::move(built.Colors);
    mesh.Uv = std::move(built.Uv);
    mesh.Parts = std::move(built.Parts);
    mesh.Changed();
    quadsHeld = allQuads;
}

// ---- materials

// False when there is none of the sprite's hash and its picture is missing: the sprite then stays as it is.
bool RscMapSpriteManager::HoldMaterial(const MapSprite& sprite, MapSpriteInfo& info) {
    if (info.MaterialHash == sprite.MaterialHash) return true;
    if (!m_materialCache.contains(sprite.MaterialHash)) {
        auto texture = PkgResourceManager::Instance->GetTexture(sprite.QltPath, sprite.FilePath);
        if (!texture) return false;
        // Starts with a count of 0, which the line after the block raises to 1 for this sprite.
        m_materialCache[sprite.MaterialHash] = {NewMaterial(sprite, std::move(texture))};
    }
    ++m_materialCache.at(sprite.MaterialHash).RefCount;
    // A sprite that held nothing before hands over an empty hash, which releases nothing.
    ReleaseMaterialInfo(std::exchange(info.MaterialHash, sprite.MaterialHash));
    return true;
}

// The last holder's release drops the cache entry. The renderer still has its own pointer, so the
// material lives until its list of materials is replaced or cleared.
void RscMapSpriteManager::ReleaseMaterialInfo(std::optional<std::uint32_t> materialHash) {
    if (materialHash && --m_materialCache.at(*materialHash).RefCount == 0) m_materialCache.erase(*materialHash);
}

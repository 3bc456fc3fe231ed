// Draws the story library's maps: sprites of many quads that stay until the library deletes them. So a list holds only
// what changes.
#pragma once

#include <map>
#include <optional>

#include "engine/draw/mesh_renderer.h"
#include "messages/sprites.h"
#include "native/render/render_manager.h"

class RscMapSpriteManager : public RenderManager<RscMapSpriteManager, Msg::RscMapSpriteList> {
public:
    static constexpr size_t MaxPoolObject = 32;

    Ref<Object> m_root;  // may be none

    size_t CachedMaterials() const { return m_materialCache.size(); }

protected:
    void doRender(const Msg::RscMapSpriteList& list) override;

private:
    using MapSprite = Msg::RscMapSpriteList::Types::SpriteInfo;
    using Operation = Msg::RscMapSpriteList::Types::MapSpriteOp;

    struct MapSpriteInfo {
        Ref<MeshRenderer> renderer;
        std::uint32_t VertexHash = 0;               // of its mesh; a sprite of hash 0 gets none
        std::optional<std::uint32_t> MaterialHash;  // of the material that it holds
    };
    struct MaterialInfo {
        std::shared_ptr<::Material> Material;
        int RefCount = 0;
    };

    void DoRender(const MapSprite& sprite);
    void DoOperation(const Operation& operation);
    void DoDeleteMap();

    MapSpriteInfo NewMapSpriteInfo(const MapSprite& sprite);
    Ref<MeshRenderer> PopMapSpritePool();
    void PushMapSpritePool(const MapSpriteInfo& info);
    void UpdateMesh(Mesh& mesh, const MapSprite& sprite);
    bool HoldMaterial(const MapSprite& sprite, MapSpriteInfo& info);
    void ReleaseMaterialInfo(std::optional<std::uint32_t> materialHash);

    std::map<std::uint64_t, MapSpriteInfo> m_spriteCache;
    std::map<std::uint32_t, MaterialInfo> m_materialCache;
    std::vector<Ref<MeshRenderer>> m_mapSpriteInfoPool;
    size_t quadsHeld = 0;  // by all meshes
};

// Shows the story library's sprites that stand in space. Each keeps its object for as long as the lists name its id.
#pragma once

#include <unordered_map>

#include "native/render/render_manager.h"
#include "native/render/sprites/draw_state.h"
#include "native/render/sprites/shape_renderer.h"

class Sprite3dInfo : public ShapeRenderer {
public:
    std::uint32_t VertexHash = 0;  // of the corners that it has
    bool IsListed = false;         // by the current list
};

class Sprite3dManager : public RenderManager<Sprite3dManager, Msg::Sprite3dList> {
public:
    using Entry = Msg::Sprite3dList::Types::Sprite3dInfo;

    static inline bool UseDummyTexture = false;  // for a picture that is missing

    Ref<Object> ObjectPlaces;  // a sprite may move it, and with it all the others

    // One for all sprites of the same status, colour and picture. Nothing calls it.
    std::shared_ptr<Material> GetCacheMaterial(const Entry& entry);

protected:
    void doRender(const Msg::Sprite3dList& list) override;

private:
    Sprite3dInfo& Claim(std::uint64_t id);
    void Place(Sprite3dInfo& sprite, const Entry& entry) const;
    void PlaceAll(Sprite3dInfo& sprite, const Entry& entry) const;
    void DestroyUnlisted();

    std::unordered_map<std::uint64_t, Ref<Sprite3dInfo>> spriteCache_;
    MaterialCache cacheMaterials_;
};

// Draws the library's chain of arguments: up to 32 pieces in space, all cut from one picture. The link does not take
// its message; recorded lists bring it.
#pragma once

#include "messages/minigames.h"
#include "native/render/render_manager.h"

class Material;
class MeshRenderer;

class RhetoforgeChainEp6Game : public RenderManager<RhetoforgeChainEp6Game, Msg::RhetoforgeChainEp6Info> {
public:
    static inline bool LogEnabled = false;

    Ref<Object> objectPlaces;
    std::shared_ptr<Material> material;

    void OnClose();

protected:
    void doRender(const Msg::RhetoforgeChainEp6Info& chain) override;

private:
    void MakePieces();

    std::vector<Ref<MeshRenderer>> cache_;      // by number
    std::shared_ptr<Material> cache_material_;  // all share it, and so the picture that the list names last
};

// Draws the pieces of a picture that shatters: loose triangles, cut from the last captures of the screen.
#pragma once

#include "messages/sprites.h"
#include "native/render/object_pool.h"
#include "native/render/render_manager.h"
#include "native/render/sprites/shape_renderer.h"

class SpriteBurstManager : public RenderManager<SpriteBurstManager, Msg::SpriteBurstList> {
public:
    std::shared_ptr<Material> breakMaterial;  // of all pieces
    Ref<Object> breakRootObject;

protected:
    void doRender(const Msg::SpriteBurstList& list) override;

private:
    ObjectPool<SpriteInfo> breakSpriteList_;
};

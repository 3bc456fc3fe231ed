// Starts, changes and ends the effects that the story library lays over the cameras in space. An effect lasts until an
// entry with its id and the state 0 comes, whatever later lists leave out.
#pragma once

#include "engine/draw/material.h"
#include "messages/screen.h"
#include "native/render/render_manager.h"

class CameraPostEffectManager : public RenderManager<CameraPostEffectManager, Msg::PostEffectFilter> {
public:
    static inline bool LogEnabled = false;

    static std::vector<std::shared_ptr<Material>> GetPostEffectMaterials(std::uint64_t id);  // one for each camera
    static void RemovePostEffectMaterials(std::uint64_t id);
    static void RemoveAll();

private:
    void doRender(const Msg::PostEffectFilter& message) override;
};

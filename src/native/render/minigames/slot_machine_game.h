// Draws the library's slot machine: flat pictures whose place in the list says what they are. The symbols show only
// through the windows of the reels. The link does not take its message; recorded lists bring it.
#pragma once

#include "messages/minigames.h"
#include "native/render/render_manager.h"

class Material;
class MeshRenderer;

class SlotMachineGame : public RenderManager<SlotMachineGame, Msg::SlotMachineInfo> {
public:
    static inline bool LogEnabled = false;

    Ref<Object> objectPlaces;
    std::shared_ptr<Material> material;
    std::shared_ptr<Material> reel_material, reel_mask_material;  // a window is drawn with both
    std::shared_ptr<Material> reel_symble_material;

    void OnClose();

protected:
    void doRender(const Msg::SlotMachineInfo& machine) override;

private:
    Ref<MeshRenderer> MakeSprite(size_t position) const;

    std::vector<Ref<MeshRenderer>> cache_;  // by position in the list
};

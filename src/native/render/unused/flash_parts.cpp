/*
 * Picks the label for a list item from whether it is selected, and holds back a screen's animation
 * until loading has ended.
 */
#include "native/render/unused/flash_parts.h"

#include "core/util/util.h"

DESCRIBE(ListItemFlash) {
    c.Base<FlashEmulator>();
    c.Field("UnSelectedState", &ListItemFlash::UnSelectedState);
}
DESCRIBE(SaibanFlash) { c.Base<FlashEmulator>(); }
DESCRIBE(GalleryFlash) {
    c.Base<FlashEmulator>();
    c.Operation("OnFinished", &GalleryFlash::OnFinished);
}

std::string ListItemFlash::getLabel(const Msg::UpdateFrame& frame) const {
    if (!GetObject().IsActive()) return "";
    // Names count from 1 and selections from 0, so "Item:3" matches the selected id 2.
    if (Util::GetId(GetObject()) - 1 != getSelectedId(frame)) return chopNumber(UnSelectedState);
    const Msg::FlashAnim* flash = getFlash(frame);
    return flash ? chopNumber(flash->Label) : "";
}

void SaibanFlash::UpdateGame(const Msg::UpdateFrame& frame) {
    if (isLoadEnd(frame)) FlashEmulator::UpdateGame(frame);
}

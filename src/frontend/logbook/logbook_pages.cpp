/*
 * Counts a character's seen events, and turns between the logbook's pages with a fade, passing on
 * whom to focus.
 */
#include "frontend/logbook/logbook_pages.h"

#include "game/training/events/event_gallery_save_data.h"
#include "game/training/events/event_manager.h"
#include "ui/pages/browser.h"

namespace Logbook {

Written Written::Of(const std::string& spriteId) {
    Written written;
    for (const auto* event : EventManager::Instance->GetCharacterEventGalleryDataBySpriteId(spriteId)) {
        ++written.all;
        // Two owned events out of three make Percent() 66, as the integer division cuts off the
        // rest.
        written.seen += EventGallerySaveData::Instance().OwnGalleryEvent(event->GetEventId());
    }
    return written;
}

Promise<> TurnTo(const std::string& page, const std::string& focusSpriteId) {
    const auto option = std::make_shared<PageOption>();
    option->ClearHistory = option->Fade = true;
    option->FadeDuration = 0.5f;
    return Browser::GoTo(page + "?FocusCharacterID=" + focusSpriteId, option);
}

}  // namespace Logbook

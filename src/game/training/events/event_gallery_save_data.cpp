/*
 * Keeps the seen events as a set of the registry's save ids, so the registry's tables must be
 * filled before an id is asked about or added.
 */
#include "game/training/events/event_gallery_save_data.h"

#include "game/training/events/event_manager.h"
#include "save/simple_save_text_file.h"

bool EventGallerySaveData::OwnGalleryEvent(const std::string& eventId) const {
    return ownedGalleryEvents.Contains(EventManager::Instance->GetEventSaveId(eventId));
}

void EventGallerySaveData::Add(const std::string& eventId) {
    const int32_t saveId = EventManager::Instance->GetEventSaveId(eventId);
    if (saveId != 0) ownedGalleryEvents.Add(saveId);
}

void EventGallerySaveData::AddAll() {
    for (const IEventGalleryEvent* event : EventManager::Instance->GetAllEventGalleryEvents()) Add(event->Id);
    // Must come before the store is saved, or the ids just added would miss it.
    WriteEventGallerySaveData();
    SimpleSaveTextFile::StoreSaveData();
}

void EventGallerySaveData::Clear() {
    ownedGalleryEvents.Clear();
    ownedGalleryEvents.DeleteEntry();
}

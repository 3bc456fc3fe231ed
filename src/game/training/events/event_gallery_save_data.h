// The events that the player has ever seen, and so may see again in the gallery.
#pragma once

#include "core/util/singleton.h"
#include "game/training/events/save_id_set.h"

// An id that the registry does not know raises its error. Only `AddAll` goes to the device.
class EventGallerySaveData : public Singleton<EventGallerySaveData> {
public:
    void Init() { ownedGalleryEvents.Load(); }
    bool OwnGalleryEvent(const std::string& eventId) const;
    void Add(const std::string& eventId);
    void AddAll();
    void WriteEventGallerySaveData() const { ownedGalleryEvents.Write(); }
    void Clear();

private:
    SaveIdSet ownedGalleryEvents{"Event/EventGallery.dat"};
};

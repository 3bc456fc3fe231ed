// The gallery's search: the events of the person who was chosen last.
#pragma once

#include "core/util/singleton.h"
#include "game/characters/stats/character_list.h"

struct IEventGalleryEvent;

// One event as the gallery lists it.
struct CharacterEventGalleryData {
    bool IsEmpty = false;  // stands in a panel without an event
    std::vector<GallerySingleCharacterData> characters;
    std::string scriptNumber;  // the event's id
    std::string GalleryShowUpString;
    bool CanView = false;

    void SetData(const IEventGalleryEvent& eventData);
    static GallerySingleCharacterData GetSingleData(const CharacterList& character);
};

class EventGalleryManager : public Singleton<EventGalleryManager> {
public:
    std::string searchCharacterName, searchCharacterSpriteId;
    std::vector<CharacterEventGalleryData> SearchedData;

    void Search(const CharacterList& character);
    static std::vector<CharacterEventGalleryData> GetSearchedList(const CharacterList& character);
};

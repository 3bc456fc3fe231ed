/*
 * Builds the gallery entries of one character's events. Search keeps the character's name and
 * sprite and replaces the list, whose entries each fill themselves from an event. Events the
 * player doesn't own are listed too, with their names hidden.
 */
#include "game/training/events/event_gallery_manager.h"

#include "core/util/text.h"
#include "game/characters/stats/character_data_manager.h"
#include "game/training/events/event_gallery_save_data.h"
#include "game/training/events/event_manager.h"
#include "ui/texts/common_text_manager.h"

void CharacterEventGalleryData::SetData(const IEventGalleryEvent& eventData) {
    scriptNumber = eventData.GetEventId();
    CanView = EventGallerySaveData::Instance().OwnGalleryEvent(scriptNumber);
    GalleryShowUpString = CanView ? eventData.GetEventName() : "???";
    // An entry may be filled again, and the characters of the event before must not stay.
    characters.clear();
    const auto parts = Split(scriptNumber, "_");
    // The first part of the id is skipped and the rest are sprite numbers. Going through int drops
    // leading zeros: "x_007_12" gives "7" and "12". A part that is no number becomes "0".
    for (size_t i = 1; i < parts.size(); ++i) {
        const std::string spriteId = std::to_string(ParseNumber<int>(parts[i]).value_or(0));
        characters.push_back(GetSingleData(CharacterDataManager::Instance->GetCharacterBySpriteId(spriteId)));
    }
}

GallerySingleCharacterData CharacterEventGalleryData::GetSingleData(const CharacterList& character) {
    return {CommonTextManager::GetLanguageDataByGroupAndKey(LanguageDataGroup::CharacterNameShort, character.Name),
            character.SpriteId, QavIkuseiEnums::CardRarity::IKUSEI_CARD_RARITY_N};
}

void EventGalleryManager::Search(const CharacterList& character) {
    searchCharacterName =
        CommonTextManager::GetLanguageDataByGroupAndKey(LanguageDataGroup::CharacterName, character.Name);
    searchCharacterSpriteId = character.SpriteId;
    // Replaces the results of the last search as a whole, so nothing adds up between searches.
    SearchedData = GetSearchedList(character);
}

std::vector<CharacterEventGalleryData> EventGalleryManager::GetSearchedList(const CharacterList& character) {
    std::vector<CharacterEventGalleryData> list;
    for (const auto* event : EventManager::Instance->GetCharacterEventGalleryDataBySpriteId(character.SpriteId)) {
        // The entry is made in the list and filled there, in the order the manager gives the
        // events.
        list.emplace_back().SetData(*event);
        Log::Info("Script Number : {}", event->Id);
    }
    return list;
}

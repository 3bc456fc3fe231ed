// Reads the event sheet: it fills the registry and the gallery's thumbnails, and keeps the growth of friend events.
#pragma once

#include <map>

#include "content/sheets/data_convert_base.h"
#include "game/characters/stats/character_list.h"
#include "game/training/events/event_property_data.h"

class EventSheetManager : public DataConvertBase<EventSheetManager> {
public:
    using CardRarity = QavIkuseiEnums::CardRarity;
    using GrowType = QavIkuseiEnums::GrowType;

    // By the rarity and the growth type of whoever is met.
    const EventPropertyData& GetFriendPropertyData(const CharacterList& character) const;
    const EventPropertyData& GetFriendPropertyData(CardRarity rarity, GrowType type) const;

    void DataProcess(const std::vector<SheetTable>& tables) override;
    void SetupFriendPropertyData(const SheetTable& table);

private:
    std::map<CardRarity, std::map<GrowType, EventPropertyData>> FriendPropertyDictionary;
};

// A character's stats together with its inclination and its way of growing.
#pragma once

#include <optional>

#include "game/characters/stats/character_base_property.h"

namespace CharacterPropertyBase {

struct CharacterSimplePropertyPack {
    QavIkuseiEnums::InclinationType InclinationType = QavIkuseiEnums::InclinationType::Sports;
    QavIkuseiEnums::GrowType GrowType = QavIkuseiEnums::GrowType::GROW_TYPE_AGILITY;
    CharacterBaseProperty BaseProperty;

    CharacterSimplePropertyPack() = default;
    // Without stats it has those of the growth type's first level.
    CharacterSimplePropertyPack(QavIkuseiEnums::InclinationType inclinationType, QavIkuseiEnums::GrowType growType,
                                const std::optional<CharacterBaseProperty>& baseProperty = std::nullopt);

    void LoadSimplePropertyPackByXlsData() { BaseProperty = {}; }
    void Set(const CharacterBaseProperty& record) { BaseProperty.Set(record, true); }

    // Only the stats are stored, and they come back at full HP. A damaged text raises a DataError.
    std::string CreateSaveData() const { return BaseProperty.ToJSON(); }
    void LoadData(const std::string& text);
};

}  // namespace CharacterPropertyBase

using CharacterPropertyBase::CharacterSimplePropertyPack;

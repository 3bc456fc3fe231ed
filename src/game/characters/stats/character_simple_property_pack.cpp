/*
 * Builds a character's numbers from given ones or from its growth type, and restores them from
 * saved text.
 */
#include "game/characters/stats/character_simple_property_pack.h"

#include "core/json.h"
#include "game/characters/stats/character_data_manager.h"

CharacterSimplePropertyPack::CharacterSimplePropertyPack(QavIkuseiEnums::InclinationType inclinationType,
                                                         QavIkuseiEnums::GrowType growType,
                                                         const std::optional<CharacterBaseProperty>& baseProperty)
    : InclinationType(inclinationType), GrowType(growType) {
    if (baseProperty) {
        BaseProperty = *baseProperty;
    } else {
        // Starts from level 1 of the growth table, which must be loaded; a missing type or level
        // throws.
        BaseProperty.Set(CharacterDataManager::Instance->GetGrowthTableByGrowType(growType).at(1));
    }
}

void CharacterSimplePropertyPack::LoadData(const std::string& text) {
    const auto stored = FromJson<CharacterBaseProperty>(text);
    Set(stored);
    // `CharacterBaseProperty::Set` makes experience 0, so the stored value is put back last.
    BaseProperty.m_exp = stored.m_exp;
}

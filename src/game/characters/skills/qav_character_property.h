// What a pawn is set up from, and what it keeps of that.
#pragma once

#include <memory>

#include "game/characters/skills/character_skill_pack.h"
#include "game/characters/stats/character_simple_property_pack.h"

struct QavSimpleCharacterPack {
    std::optional<CharacterSimplePropertyPack> DataProperty;  // the current stats
    CharacterSimplePropertyPack BaseProperty;                 // those to fall back on
    std::shared_ptr<CharacterSkillPack> LearnedSkillList;
};

class QavCharacterBaseProperty {
public:
    // Nothing reads these two.
    static constexpr int MaxLevelProperty = 99, MaxBaseProperty = 999;

    CharacterSimplePropertyPack defaultProperty, characterProperty;

    QavCharacterBaseProperty() = default;
    // Current stats below level 1 count as none.
    QavCharacterBaseProperty(const std::optional<CharacterSimplePropertyPack>& dataProperty,
                             const CharacterSimplePropertyPack& baseProperty)
        : defaultProperty(baseProperty) {
        Set(dataProperty && dataProperty->BaseProperty.m_Lv >= 1 ? *dataProperty : baseProperty);
    }

    void Set(const CharacterSimplePropertyPack& pack) { characterProperty.Set(pack.BaseProperty); }
    // The pack itself, in spite of the name.
    CharacterSimplePropertyPack& Copy(bool getDefault) { return getDefault ? defaultProperty : characterProperty; }

    // Nothing calls these. Levels are gained in the run's record, so the last three have nothing to do.
    static int checkOverLoad(int value, int minLimit, int maxLimit) {
        return value < minLimit ? minLimit : value > maxLimit ? maxLimit : value;
    }
    void DoLevelUpByInt(int /*amount*/) {}
    void GetNextLevelProperty(int /*targetLv*/) {}
    void overLoad() {}
};

struct QavCharacterProperty {
    QavCharacterBaseProperty MainProperty;
    std::shared_ptr<CharacterSkillPack> LearnedSkillList;

    QavCharacterProperty() = default;
    explicit QavCharacterProperty(const QavSimpleCharacterPack& pack)
        : MainProperty(pack.DataProperty, pack.BaseProperty), LearnedSkillList(pack.LearnedSkillList) {}
};

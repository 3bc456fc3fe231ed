// The rows of the skill sheet, and what a character keeps of a skill. Each level of a skill is a row of its own.
#pragma once

#include <string>

#include "game/characters/stats/qav_ikusei_enums.h"

namespace QavCharacterSkill {

// What skills and status effects have in common. The texts may hold "<value1>" and "<value2>".
struct SkillFacts {
    int m_ID = 0;
    int m_Level = 0;
    std::string m_skillName, m_skillDescription, m_effectDescription;
    float m_Value_1 = 0, m_Value_2 = 0;
    std::string Operation;  // what it does, in the language of skill operations

    int GetSkillLevel() const { return m_Level; }
    const std::string& GetSkillName() const { return m_skillName; }
    std::string GetSkillDescription() const { return WithValues(m_skillDescription); }
    std::string GetSkillEffectDescription() const { return WithValues(m_effectDescription); }
    std::string WithValues(std::string text) const;  // fills in the two placeholders of any text
};

struct CharacterSkillBase;

// A learned skill.
struct SkillNamePack : SkillFacts {
    QavIkuseiEnums::SkillId m_SkillID{};
    QavIkuseiEnums::SkillInclination m_SystemType{};
    int GroupId = 0;

    SkillNamePack() = default;
    explicit SkillNamePack(const CharacterSkillBase& row);

    void Set(const CharacterSkillBase& row) { *this = SkillNamePack(row); }
    void Set(const SkillNamePack& other) { *this = other; }
    int GetGroupId() const { return GroupId; }
    const CharacterSkillBase& GetBase() const;  // an error when the table lacks it
};

struct CharacterSkillBase : SkillFacts {
    QavIkuseiEnums::SkillId m_SkillID{};
    QavIkuseiEnums::SkillInclination m_SystemType = QavIkuseiEnums::SkillInclination::SKILL_INCLINATION_PASSIVE;
    QavIkuseiEnums::SkillAttribute m_Attribute{};
    QavIkuseiEnums::SkillBehaviorType m_BehaviorType{};
    QavIkuseiEnums::SkillAIAttribute m_AIAttribute{};
    QavIkuseiEnums::SkillSituation m_Situation{};
    QavIkuseiEnums::SkillTarget m_SkillTarget{};
    int m_FragmentRed = 0, m_FragmentBlue = 0, m_FragmentGreen = 0;  // the price of this level
    int m_PlayerEnable = 0;                                          // 0: only enemies know it
    int m_MpCost = 0;                                                // CP
    int GroupId = -1;                                                // shared by the levels of one skill
    std::string Effect_Name, Se_Name;
    // The sheet has no cells for these two.
    int m_EffectId = 0;
    std::string m_SE;

    void Set(const CharacterSkillBase& other) { *this = other; }
    CharacterSkillBase Clone() const { return *this; }
    SkillNamePack GetNamePack() const { return SkillNamePack(*this); }
    float Power() const;  // of all its blows together
    void ShowData() const;
};

// One level of a status effect.
struct StatusEffectBase : SkillFacts {
    QavIkuseiEnums::StatusEffectKind m_SkillID{};
    int m_StatusTypeId = 0;
    std::string Effect_Name, Se_Name;

    void Set(const StatusEffectBase& other) { *this = other; }
    void ShowData() const;
};

// Nothing uses it.
struct SkillOperationChecker {
    std::string Operation;
};

}  // namespace QavCharacterSkill

using QavCharacterSkill::CharacterSkillBase;
using QavCharacterSkill::SkillNamePack;
using QavCharacterSkill::StatusEffectBase;

// "SKILL_ID_MIGAWARI_LV3"; of an id without a name, its number.
std::string SkillIdName(QavIkuseiEnums::SkillId id);

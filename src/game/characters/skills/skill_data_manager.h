// The tables of skills and of status effects. Lists come in the order of the sheet.
#pragma once

#include "content/sheets/data_convert_base.h"
#include "content/sheets/keyed_rows.h"
#include "game/characters/skills/qav_character_skill.h"

class SkillDataManager : public DataConvertBase<SkillDataManager> {
public:
    using Skills = std::vector<const CharacterSkillBase*>;

    bool useLog = false;  // logs the rows as they are read

    const CharacterSkillBase& GetSkillBySkillId(QavIkuseiEnums::SkillId id) const;  // an error for an unknown id
    const CharacterSkillBase* FindSkill(QavIkuseiEnums::SkillId id) const { return skills.Find(id); }
    std::vector<QavIkuseiEnums::SkillId> GetActiveSkillIDList() const;  // of all skills, the passive ones too
    Skills GetSkillGroupByGroupId(int group) const;                     // the levels of one skill
    std::vector<const StatusEffectBase*> GetStatusEffectByType(QavIkuseiEnums::StatusEffectKind kind) const;

    // Without `allSkill`, only what the player may learn. The second cuts the same rows into pages of ten.
    Skills GetSingleSkillListByType(QavIkuseiEnums::SkillInclination kind, bool allSkill) const;
    std::vector<Skills> GetSingleSkillPackByType(QavIkuseiEnums::SkillInclination kind, bool allSkill) const;

    // The sheet's words.
    static QavIkuseiEnums::SkillInclination GetKindByString(std::string_view word);
    static QavIkuseiEnums::SkillAttribute GetSkillAttributeByString(std::string_view word);
    static QavIkuseiEnums::SkillAIAttribute GetAIAttributeByString(std::string_view word);
    static QavIkuseiEnums::SkillSituation GetSituatuationByString(std::string_view word);
    static QavIkuseiEnums::SkillTarget GetSkillTargetByString(std::string_view word);
    static QavIkuseiEnums::StatusEffectKind GetStatusEffectKindByString(std::string_view word);

    void DataProcess(const std::vector<SheetTable>& tables) override;

private:
    void ReadSkills(const SheetTable& table);
    void ReadStatusEffects(const SheetTable& table);

    KeyedRows<QavIkuseiEnums::SkillId, CharacterSkillBase> skills;
    KeyedRows<int, StatusEffectBase> statusEffects;
};

/*
 * Reads the two sheets into keyed tables and answers searches over them. ReadSkills carries one
 * record down the lines: BeginSkill fills in what the levels share, MasterSkill may replace some
 * of it at the top level, and ReadLevel sets what differs from line to line. ReadStatusEffects
 * works the same way without a step for the top level. The searches hand out pointers to the rows,
 * so lists must be fetched anew after DataProcess has run again.
 */
#include "game/characters/skills/skill_data_manager.h"

#include "content/sheets/sheet_reading.h"
#include "engine/services/log.h"

using namespace QavIkuseiEnums;

DESCRIBE(SkillDataManager) {
    SkillDataManager::DescribeBase(c);
    c.Field("useLog", &SkillDataManager::useLog);
}

namespace {

constexpr int TopLevel = 10;
constexpr size_t PageSize = 10;

// The line of level 1 says what holds for all levels.
void BeginSkill(CharacterSkillBase& skill, const SheetRow& row) {
    // ReadSkills starts the record at 0, so the first skill becomes group 1. The number follows
    // the order of the sheet, and a skill inserted higher up shifts the groups below it; ids are
    // what can be stored, not groups.
    ++skill.GroupId;
    skill.m_SystemType = SkillDataManager::GetKindByString(row.At(1));
    skill.m_skillName = row.Text(2);
    skill.m_skillDescription = row.Text(3);
    skill.m_Attribute = SkillDataManager::GetSkillAttributeByString(row.At(4));
    skill.m_Situation = SkillDataManager::GetSituatuationByString(row.At(5));
    skill.m_SkillTarget = SkillDataManager::GetSkillTargetByString(row.At(6));
    skill.m_effectDescription = row.Text(8);
    skill.m_AIAttribute = SkillDataManager::GetAIAttributeByString(row.At(15));
    skill.m_PlayerEnable = row.Int(16);
    skill.Operation = row.Text(17);
    skill.Effect_Name = row.Text(18);
    skill.Se_Name = row.Text(19);
    skill.m_BehaviorType = NumberedCell<SkillBehaviorType>(row, 20);
}

// The top level may reach further and look different.
void MasterSkill(CharacterSkillBase& skill, const SheetRow& row) {
    const auto takeIfWritten = [&](size_t cell, std::string& text) {
        // An empty cell keeps the text carried down from level 1. BeginSkill sets each of these
        // fields anew, so the top level's text does not pass on to the next skill.
        if (!row.At(cell).empty()) text = row.Text(cell);
    };
    takeIfWritten(3, skill.m_skillDescription);
    takeIfWritten(8, skill.m_effectDescription);
    takeIfWritten(18, skill.Effect_Name);
    takeIfWritten(19, skill.Se_Name);
    if (row.Has(6)) skill.m_SkillTarget = SkillDataManager::GetSkillTargetByString(row.At(6));
}

void ReadLevel(CharacterSkillBase& skill, const SheetRow& row) {
    skill.m_ID = row.Int(0);
    // The id cell serves as both number and enum value. A number without an enumerator is kept as
    // it is, and SkillIdName writes it in digits.
    skill.m_SkillID = static_cast<SkillId>(skill.m_ID);
    skill.m_Value_1 = row.Float(9, 0);
    skill.m_Value_2 = row.Float(10, -1);
    // A dash anywhere in the cell means no cost, so a negative number gives 0 as well.
    skill.m_MpCost = row.At(11).find('-') == std::string_view::npos ? row.Int(11) : 0;
    skill.m_FragmentRed = row.Int(12, 0);
    skill.m_FragmentBlue = row.Int(13, 0);
    skill.m_FragmentGreen = row.At(14).empty() ? 0 : row.Int(14);
}

void BeginStatusEffect(StatusEffectBase& effect, const SheetRow& row) {
    effect.m_SkillID = SkillDataManager::GetStatusEffectKindByString(row.At(1));
    effect.m_skillName = row.Text(1);
    effect.m_skillDescription = row.Text(2);
    effect.m_effectDescription = row.Text(5);
    effect.m_StatusTypeId = row.Int(7, -1);
    effect.Operation = row.Text(8);
}

}  // namespace

const CharacterSkillBase& SkillDataManager::GetSkillBySkillId(SkillId id) const {
    const CharacterSkillBase* skill = skills.Find(id);
    if (!skill) throw std::out_of_range(fmt::format("no skill {}", static_cast<int>(id)));
    return *skill;
}

std::vector<SkillId> SkillDataManager::GetActiveSkillIDList() const {
    std::vector<SkillId> ids;
    for (const CharacterSkillBase& skill : skills) ids.push_back(skill.m_SkillID);
    return ids;
}

SkillDataManager::Skills SkillDataManager::GetSkillGroupByGroupId(int group) const {
    return skills.Where([group](const CharacterSkillBase& skill) { return skill.GroupId == group; });
}

std::vector<const StatusEffectBase*> SkillDataManager::GetStatusEffectByType(StatusEffectKind kind) const {
    return statusEffects.Where([kind](const StatusEffectBase& effect) { return effect.m_SkillID == kind; });
}

SkillDataManager::Skills SkillDataManager::GetSingleSkillListByType(SkillInclination kind, bool allSkill) const {
    return skills.Where([&](const CharacterSkillBase& skill) {
        return skill.m_SystemType == kind && (allSkill || skill.m_PlayerEnable != 0);
    });
}

std::vector<SkillDataManager::Skills> SkillDataManager::GetSingleSkillPackByType(SkillInclination kind,
                                                                                 bool allSkill) const {
    std::vector<Skills> pages;
    for (const CharacterSkillBase* skill : GetSingleSkillListByType(kind, allSkill)) {
        // A page is opened only when a skill needs it: 23 skills make pages of 10, 10 and 3, and
        // no skills make no page at all.
        if (pages.empty() || pages.back().size() == PageSize) pages.emplace_back();
        pages.back().push_back(skill);
    }
    return pages;
}

void SkillDataManager::DataProcess(const std::vector<SheetTable>& tables) {
    ReadTables(tables, {[this](const SheetTable& table) { ReadSkills(table); },
                        [this](const SheetTable& table) { ReadStatusEffects(table); }});
}

// In both tables a line changes the record of the line above.
void SkillDataManager::ReadSkills(const SheetTable& table) {
    skills = {};
    CharacterSkillBase skill;
    // These starting values last only until the first line of level 1, where BeginSkill replaces
    // them.
    skill.m_SystemType = SkillInclination::SKILL_INCLINATION_NONE;
    skill.m_SkillTarget = SkillTarget::SKILL_TARGET_SELF;
    skill.GroupId = 0;
    for (const SheetRow& row : table.Rows(1)) {
        // Levels after the first may leave the kind empty, so a line is skipped only when its
        // level is missing too.
        if (!row.Has(1) && !row.Has(7)) continue;
        skill.m_Level = row.Int(7);
        if (skill.m_Level == 1) BeginSkill(skill, row);
        if (skill.m_Level == TopLevel) MasterSkill(skill, row);
        ReadLevel(skill, row);
        if (useLog) skill.ShowData();
        skills.Add(skill.m_SkillID, skill, row);
    }
}

void SkillDataManager::ReadStatusEffects(const SheetTable& table) {
    statusEffects = {};
    StatusEffectBase effect;
    effect.m_StatusTypeId = -1;
    for (const SheetRow& row : table.Rows(1)) {
        if (!row.Has(1) && !row.Has(4)) continue;
        effect.m_Level = row.Int(4, 0);
        if (effect.m_Level == 1) BeginStatusEffect(effect, row);
        effect.m_ID = row.Int(0);
        effect.m_Value_1 = row.Float(3, -1);
        effect.m_Value_2 = row.At(6).empty() ? -1 : row.Float(6);
        if (useLog) effect.ShowData();
        // Keyed by the id of the line, because m_SkillID holds the kind here, which the levels of
        // one effect share.
        statusEffects.Add(effect.m_ID, effect, row);
    }
}

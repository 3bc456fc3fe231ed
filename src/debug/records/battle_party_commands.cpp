// The debug pages that change the member who is picked on the party page, and those that bring in ready-made ones.
#include "content/sheets/game_main_parameter.h"
#include "core/debug_command.h"
#include "debug/menu/conditions.h"
#include "debug/menu/debug_menu.h"
#include "debug/menu/script_command.h"
#include "debug/records/battle_data_commands.h"
#include "game/battle/party/qav_battle_party_member_select_modal.h"
#include "game/battle/party/qav_battle_party_page.h"
#include "game/battle/tables/battle_character_data_manager.h"
#include "game/characters/skills/skill_data_manager.h"
#include "game/training/record/qav_user_data.h"
#include "ui/texts/phrase.h"

namespace {

using Choices = std::vector<DebugMenu::Choice>;
using Stats = CharacterBaseProperty;
using QavIkuseiEnums::SkillId;
constexpr auto Page = DebugMenu::PageChoice;
// Skill ids come in runs of ten, one id for each level. A run starts at an id ending in 1, so 21
// is level 1 and 30 is level 10. The filter in ScBattleStatusSkillPanel and the loop in
// ScBattleShowSeriesSkillLv both depend on this.
constexpr int SkillLevels = 10;

bool HasPartyPage() { return Able(QavBattlePartyPage::Instance, "the party's page is not open"); }

// The page and its member are looked up when a choice is pressed, not when the debug page was
// built, so the change reaches whoever is picked by then. Without a page or a member nothing is
// changed or saved.
void ChangeFocusedMember(const std::function<void(CharacterIkuseiData&)>& change) {
    if (!HasPartyPage()) return;
    const auto page = QavBattlePartyPage::Instance;
    const auto member = page->CurrentCharacter();
    if (!Able(member, "no member is picked")) return;
    change(*member);
    member->DoSave(false);
    page->RefreshPartyPage();
}

// The stats go in first, because the reset of the current HP has to find the new ones in place.
void GiveStats(CharacterIkuseiData& member, const Stats& stats) {
    Log::Info(stats.ToJSON());
    member.Property.Set(stats);
    member.ResetCurrentHp();
}

// ---- level and stats

void ScBattleLevelUp(int upLv) {
    ChangeFocusedMember([upLv](CharacterIkuseiData& member) {
        const int level = member.Property.BaseProperty.m_Lv + upLv;
        // The whole set is replaced by what StatsOfLevel gives for the level reached. Only the top
        // is capped: if the maximum were 50, a member at 45 who gets +10 would end at 50.
        GiveStats(member, StatsOfLevel(member, std::min(level, GameMainParameter::Instance.CharacterMaxLevel)));
    });
}

void ScBattleStatusLevelUpPanel() {
    if (!HasPartyPage()) return;
    Choices choices;
    for (const int levels : {1, 5, 10, 30})
        choices.push_back({fmt::format("レベル+{}", levels), [levels] { ScBattleLevelUp(levels); }});
    DebugMenu::OpenTestPage(std::move(choices));
}

struct Adjustable {
    const char* label;
    int Stats::*stat;
    // A row that names no limit gets StatLimit, so a stat bounded by the member's own CP has to
    // say std::nullopt outright.
    std::optional<int> limit = Stats::StatLimit;  // none: the member's own most CP
};

constexpr Adjustable Adjustables[] = {
    {"発言力", &Stats::m_hp, 9999},
    {"集中力初期値", &Stats::m_cp, std::nullopt},
    {"集中力回復量", &Stats::m_cpRecover, 999},
    {"腕力", &Stats::m_str},
    {"体力", &Stats::m_vit},
    {"知力", &Stats::m_int},
    {"忍耐", &Stats::m_end},
    {"素早さ", &Stats::m_agi},
    {"幸運", &Stats::m_lck},
};

void Raise(const Adjustable& property, int amount) {
    // Capturing by reference is enough here, since ChangeFocusedMember runs the change before it
    // returns.
    ChangeFocusedMember([&](CharacterIkuseiData& member) {
        Stats stats = member.Property.BaseProperty;
        // The sum is held between 0 and the limit: an m_cpRecover of 980 raised by 30 would be
        // 1010 and becomes 999. GetMaxCp is read from the copy before the stat changes.
        stats.*property.stat = std::clamp(stats.*property.stat + amount, 0, property.limit.value_or(stats.GetMaxCp()));
        GiveStats(member, stats);
    });
}

void ScBattleStatusUp(const Adjustable& property) {
    Choices choices;
    for (const int amount : {1, 10, 30, 100})
        choices.push_back({fmt::format("{}+{}", property.label, amount), [=] { Raise(property, amount); }});
    DebugMenu::OpenTestPage(std::move(choices));
}

void ScBattleStatusAdjustPanel() {
    if (!HasPartyPage()) return;
    Choices choices;
    // The capture copies the row into the choice, which runs long after this loop is over.
    for (const Adjustable& property : Adjustables)
        choices.push_back({property.label, [=] { ScBattleStatusUp(property); }});
    DebugMenu::OpenTestPage(std::move(choices));
}

// ---- skills

const CharacterSkillBase& Skill(int id) {
    return SkillDataManager::Instance->GetSkillBySkillId(static_cast<SkillId>(id));
}

std::string NameOfSkill(int id) { return Phrase(LanguageDataGroup::SkillName, Skill(id).m_skillName); }

// 0 takes all skills away.
void ScBattleLearnSkill(int skillID) {
    ChangeFocusedMember([skillID](CharacterIkuseiData& member) {
        // 0 has to be caught before Skill is asked for it, because here it stands for no skill at
        // all.
        if (skillID == 0) return member.LearnedSkills.ReplaceAll({});
        member.LearnedSkills.SetNewLeranedSkills({Skill(skillID).GetNamePack()});
    });
}

void ScBattleShowSeriesSkillLv(int skillLv1ID) {
    Choices choices;
    for (int level = 1; level <= SkillLevels; ++level) {
        // Level 1 is the given id itself: from 21, level 3 is 21 + 3 - 1 = 23. All ten ids are
        // looked up for their names while the page is built, so a series is expected to be
        // complete.
        const int id = skillLv1ID + level - 1;
        choices.push_back({fmt::format("{}Lv{}", NameOfSkill(id), level), [id] { ScBattleLearnSkill(id); }});
    }
    DebugMenu::OpenTestPage(std::move(choices));
}

void ScBattleStatusSkillPanel() {
    Choices choices{{"全部スキル消す", [] { ScBattleLearnSkill(0); }}};
    for (const SkillId skill : SkillDataManager::Instance->GetActiveSkillIDList()) {
        const int id = static_cast<int>(skill);
        // Only the first level of a series passes: 21 leaves 1 and is kept, 22 leaves 2 and is
        // dropped. The first level also decides with m_PlayerEnable whether the whole series is
        // offered.
        if (id % SkillLevels != 1 || Skill(id).m_PlayerEnable != 1) continue;
        choices.push_back({NameOfSkill(id), [id] { ScBattleShowSeriesSkillLv(id); }});
    }
    DebugMenu::OpenTestPage(std::move(choices));
}

void ScBattleStatus() {
    DebugMenu::OpenTestPage({Page("レベルアップ", "ScBattleStatusLevelUpPanel"),
                             Page("ステータス", "ScBattleStatusAdjustPanel"),
                             Page("スキル", "ScBattleStatusSkillPanel")});
}

// ---- ready-made members

void BringIn(const DebugPartyMemberData& record) {
    CharacterIkuseiData member;
    // Character and rarity have to be set before StatsOfLevel is asked, since it works from the
    // member.
    member.SetIkuseiCharacter(record.CharacterID, record.Rare);
    Stats stats = StatsOfLevel(member, record.Lv);
    // The record's seven values replace those of the level and are not added to them. What the
    // record does not carry, such as m_cp and m_cpRecover, stays as StatsOfLevel gave it.
    stats.m_hp = record.BonusHp;
    stats.m_str = record.BonusStr;
    stats.m_vit = record.BonusVit;
    stats.m_int = record.BonusInt;
    stats.m_end = record.BonusEnd;
    stats.m_agi = record.BonusAgi;
    stats.m_lck = record.BonusLck;
    member.Property.Set(stats);
    for (const int id : record.Skills) {
        // A 0 in the record is an empty place and teaches nothing.
        if (id != 0) member.LearnedSkills.LeranedSkills.push_back(Skill(id).GetNamePack());
    }
    StoreAsFinished(member);

    // The member is stored by now, so the refreshed list and screens can show it. Either screen
    // may be closed, which lets the readymade script run without them.
    BattleRecords().UpdatePartyMemberData();
    if (const auto page = QavBattlePartyPage::Instance) page->RefreshPartyPage();
    if (const auto selection = QavBattlePartyMemberSelectModal::Instance) selection->SetUpOriMemberMessage();
}

void ScBattlePartyMemberDataMenu(const std::string& name) {
    Choices choices;
    for (const auto& record : BattleCharacterDataManager::Instance->GetAllDebugPartyMemberData()) {
        if (record.Name == name) choices.push_back({record.DebugPanelText(), [record] { BringIn(record); }});
    }
    DebugMenu::OpenTestPage(std::move(choices));
}

void ScBattlePartyMemberData() {
    Choices choices;
    for (const auto& record : BattleCharacterDataManager::Instance->GetAllDebugPartyMemberData()) {
        // The labels gathered so far tell which names are already listed, so records named A, B, A
        // give the choices A and B. This works only while the label is the bare name.
        if (std::ranges::count(choices, record.Name, &DebugMenu::Choice::Label) > 0) continue;
        choices.push_back({record.Name, [name = record.Name] { ScBattlePartyMemberDataMenu(name); }});
    }
    DebugMenu::OpenTestPage(std::move(choices));
}

// ScBattleStatus refers to its three pages by these names, so a name has to change in both places.
// ScBattlePartyMemberDataMenu needs a name as argument and is reached only through
// ScBattlePartyMemberData.
const DebugCommand pages[] = {
    {"ScBattleStatus", ScBattleStatus},
    {"ScBattleStatusLevelUpPanel", ScBattleStatusLevelUpPanel},
    {"ScBattleStatusAdjustPanel", ScBattleStatusAdjustPanel},
    {"ScBattleStatusSkillPanel", ScBattleStatusSkillPanel},
    {"ScBattlePartyMemberData", ScBattlePartyMemberData},
};

// "readymade": all of them have finished.
const ScriptCommand readyMade("readymade", HasContent, [] {
    for (const auto& record : BattleCharacterDataManager::Instance->GetAllDebugPartyMemberData()) BringIn(record);
});

}  // namespace

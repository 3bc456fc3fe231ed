/*
 * Lists the active skills of the acting member and hands the chosen one to OnChosen. Open shows
 * the panel, fills a pooled entry for each skill and explains the first. Entries find their list
 * through their parents, so they must sit below a BattleSkillList. A press on an entry ends either
 * in OnChosen or in the reason for its refusal, shown in place of the description.
 */
#include "game/battle/screen/battle_skill_list.h"

#include "audio/audio_system.h"
#include "content/cache/pool_behaviour.h"
#include "core/game_setting.h"
#include "engine/draw/text.h"
#include "engine/ui/button.h"
#include "game/battle/rules/commands.h"
#include "game/battle/screen/sliding_panel.h"
#include "game/characters/combat/combat_log.h"
#include "input/pad_links.h"

DESCRIBE(BattleCharacterSkillInfo) {
    using Entry = BattleCharacterSkillInfo;
    c.Base<Component>();
    c.Field("Name", &Entry::Name);
    c.Field("Lv", &Entry::Lv);
    c.Field("MpCost", &Entry::MpCost);
    c.Field("Self", &Entry::Self);
    c.Field("DetialBtn", &Entry::DetialBtn);
    c.Field("OnSelectMark", &Entry::OnSelectMark);
    c.Field("Refusal", &Entry::Refusal);
    c.Field("CostColor", &Entry::CostColor);
    c.Field("TooDearColor", &Entry::TooDearColor);
    c.Operation("UseSkill", &Entry::UseSkill);
    c.Operation("ShowSkillDescription", &Entry::ShowSkillDescription);
    c.Operation("OnSelect", &Entry::OnSelect);
    c.Operation("OnHover", &Entry::OnHover);
}

DESCRIBE(BattleSkillList) {
    c.Base<Component>();
    c.Field("SkillsContainer", &BattleSkillList::SkillsContainer);
    c.Field("SkillSlotObj", &BattleSkillList::SkillSlotObj);
    c.Field("SkillDescriptionContainer", &BattleSkillList::SkillDescriptionContainer);
    c.Field("SkillDescription", &BattleSkillList::SkillDescription);
}

// ---- an entry

void BattleCharacterSkillInfo::SetData(const CharacterSkillBase& skill, const BattleMessage& action) {
    // Only the address is kept, so the skill must outlive the entry's use. Explain and UseSkill
    // read it later.
    Data = &skill;
    const int cost = CostFor(action.Actor(), skill);
    // Worked out once, when the list opens. Empty means usable; otherwise it is the key of a
    // phrase in OutGameAll.
    refusal = RefusalOf(action, skill);
    Name->SetText(SkillName(skill.m_skillName));
    Lv->SetText(fmt::format("Lv {}", skill.m_Level));
    MpCost->SetText(std::to_string(cost));
    // The colour depends on the cost alone, so a skill refused for another reason can still show
    // the normal colour.
    MpCost->Color = action.Fighter().CanPay(cost) ? CostColor : TooDearColor;
    Refusal->SetActive(!refusal.empty());
    OnSelectMark->SetActive(false);
    // A pooled entry may still carry links to its earlier neighbours. They are cleared here,
    // before Open joins the new columns; clearing them afterwards would undo those.
    Self->UpLink = Self->DownLink = DetialBtn->UpLink = DetialBtn->DownLink = nullptr;
    if (GameSetting::IsTouchMode()) Self->Navigation = DetialBtn->Navigation = Selectable::Navigations::None;
}

void BattleCharacterSkillInfo::UseSkill() {
    const auto list = GetObject().GetInParents<BattleSkillList>();
    // The entry stays active while the panel slides out, but IsOpen is false by then, so a late
    // press chooses nothing.
    if (!list->IsOpen()) return;
    refusal.empty() ? AudioSystem::BattleDecideSe() : AudioSystem::J7_ErrorSe();
    if (refusal.empty()) return list->OnChosen(*Data);
    // Explain moves the mark here and writes the skill's own description, then Describe replaces
    // that text with the reason. In the opposite order the reason would be lost.
    list->Explain(*this);
    list->Describe(Phrase(LanguageDataGroup::OutGameAll, refusal));
}

void BattleCharacterSkillInfo::ShowSkillDescription() {
    AudioSystem::BattleDecideSe();
    OnSelect();
}

void BattleCharacterSkillInfo::OnSelect() { GetObject().GetInParents<BattleSkillList>()->Explain(*this); }

// The gamepad's cursor stays explained while the mouse passes by.
void BattleCharacterSkillInfo::OnHover() {
    if (GameSetting::IsTouchMode()) OnSelect();
}

// ---- the list

Ref<Button> BattleSkillList::Open(const BattleMessage& action) {
    // Must come before Explain below, which does nothing while the list is closed.
    SkillsContainer->Show();
    // Gives back the entries of the last opening before new ones are taken, and the list of
    // references is emptied along with them so that Explain touches only current entries.
    SkillSlotObj->ReleaseAll();
    currentActiveSkillInfo.clear();
    PadLinks::Controls entries, details;
    for (const CharacterSkillBase* skill : ActiveSkillsOf(action.Actor())) {
        const auto entry = SkillSlotObj->LoadOrCreate().Get<BattleCharacterSkillInfo>();
        entry->SetData(*skill, action);
        currentActiveSkillInfo.push_back(entry);
        entries.push_back(entry->Self);
        details.push_back(entry->DetialBtn);
    }
    // Without active skills the panel stays open and empty, and the caller gets no button to
    // select.
    if (entries.empty()) return nullptr;
    // Skill buttons and detail buttons form two separate columns. Touch has no use for them, as
    // SetData has switched navigation off there.
    if (!GameSetting::IsTouchMode()) {
        PadLinks::Column(entries);
        PadLinks::Column(details);
    }
    Explain(*currentActiveSkillInfo.front());
    return currentActiveSkillInfo.front()->Self;
}

void BattleSkillList::Close() {
    SkillsContainer->Hide();
    // The description has its own object, which goes at once instead of waiting for the panel's
    // slide.
    Describe("");
}

bool BattleSkillList::IsOpen() const { return SkillsContainer->IsShown(); }

void BattleSkillList::Explain(const BattleCharacterSkillInfo& entry) {
    if (!IsOpen()) return;
    // Entries are compared by address, so two entries with the same skill are still told apart and
    // one mark at most is lit.
    for (const auto& other : currentActiveSkillInfo) other->OnSelectMark->SetActive(other.Get() == &entry);
    const CharacterSkillBase& skill = *entry.Data;
    Describe(skill.WithValues(Phrase(LanguageDataGroup::SkillInfo, skill.m_skillDescription)));
}

void BattleSkillList::Describe(const std::string& words) {
    SkillDescription->SetText(words);
    SkillDescriptionContainer->SetActive(!words.empty());
}

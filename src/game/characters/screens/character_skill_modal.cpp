/*
 * Lets the player plan new skill levels and then learn them all at once. Each opening starts a new
 * plan, which Raise and Lower change, and Refresh draws rows, cost and description from it. The
 * trainee gets the levels only when Learn carries the plan out. Pad, tabs and rows share
 * selectedGroup and lastTabIndex. Questions to the player are routines started with Begin, and the
 * handlers for input return early while IsBusy holds.
 */
#include "game/characters/screens/character_skill_modal.h"

#include <fmt/ranges.h>

#include <algorithm>
#include <array>

#include "audio/audio_system.h"
#include "content/cache/pool_behaviour.h"
#include "core/game_setting.h"
#include "engine/animation/tween.h"
#include "engine/ui/scroll_view.h"
#include "game/characters/screens/character_pictures.h"
#include "game/characters/screens/fragment_counts.h"
#include "game/characters/screens/replace_skill_modal.h"
#include "game/characters/screens/ui_skill_list_info.h"
#include "game/characters/skills/skill_data_manager.h"
#include "game/training/record/qav_user_data.h"
#include "game/training/record/run_state.h"
#include "input/pad_links.h"
#include "ui/dialogs/notices.h"
#include "ui/motion/ui_playable.h"
#include "ui/texts/phrase.h"

DESCRIBE(CharacterSkillModal) {
    using Skills = CharacterSkillModal;
    c.Base<CharacterModal>();
    c.Field("AllTabs", &Skills::AllTabs);
    c.Field("AllFrontTabs", &Skills::AllFrontTabs);
    c.Field("TopBanner", &Skills::TopBanner);
    c.Field("OnTopBannerColor", &Skills::OnTopBannerColor);
    c.Field("SkillPoolObject", &Skills::SkillPoolObject);
    c.Field("ListScrollRect", &Skills::ListScrollRect);
    c.Field("NoSkills", &Skills::NoSkills);
    c.Field("HowToPlan", &Skills::HowToPlan);
    c.Field("Fragments", &Skills::Fragments);
    c.Field("Portrait", &Skills::Portrait);
    c.Field("SkillTitle", &Skills::SkillTitle);
    c.Field("SkillDescriptionText", &Skills::SkillDescriptionText);
    c.Field("SkillValueText", &Skills::SkillValueText);
    c.Field("LearnSkillBtn", &Skills::LearnSkillBtn);
    c.Field("FreeToLearn", &Skills::FreeToLearn);
    c.Operation("LearnSkill", &Skills::LearnSkill);
    c.Operation("DoBack", &Skills::DoBack);
}

namespace {

using enum YesNoSzieType;

// The tabs before it, 0 to 3, each show one kind of skill; this one shows what the trainee has
// learned.
constexpr int LearnedTab = 4;
constexpr float SelectDelay = 0.15f;

std::vector<int> GroupsOnTab(int tab) {
    std::vector<int> groups;
    if (tab == LearnedTab) {
        for (const SkillNamePack& skill : Trainee().LearnedSkills.LeranedSkills) groups.push_back(skill.GroupId);
        return groups;
    }
    // Tab 0 stands for the kind with the value 1, so the order of the tabs must follow the enum.
    const auto kind = static_cast<QavIkuseiEnums::SkillInclination>(tab + 1);
    for (const auto& levels : SkillDataManager::Instance->GetSingleSkillPackByType(kind, false)) {
        // A pack holds the levels of one group, so any of them would tell the group. The first is
        // taken, which needs a pack that is not empty.
        groups.push_back(levels.front()->GroupId);
    }
    return groups;
}

std::string NameOf(const QavCharacterSkill::SkillFacts& skill) {
    return Phrase(LanguageDataGroup::SkillName, skill.m_skillName);
}

YesNoDialogueOption WindowOf(YesNoSzieType size, bool onlyYes = false) {
    return {.UseBackGround = true, .OnlyYes = onlyYes, .UesSizeMockup = size};
}

YesNoSzieType SizeForList(const std::vector<SkillNamePack>& skills) {
    return skills.size() > 3 ? X1000_Y650 : X1000_Y500;
}

std::string ConfirmationOf(const std::vector<SkillNamePack>& skills) {
    std::string message;
    for (const SkillNamePack& skill : skills) message += NameOf(skill) + "\n";
    return message + Phrase("level_up");
}

// What carrying out the plan will bring.
std::string ResultOf(const SkillPlan& plan) {
    std::vector<std::string> lines;
    for (const SkillNamePack& skill : plan.NewSkills()) {
        const bool isMastered = skill.m_Level == SkillPlan::TopLevel;
        lines.push_back(Phrase(isMastered ? "lv_max_msg" : "lv_up_msg", {{"skill", NameOf(skill)}}));
    }
    return fmt::format("{}", fmt::join(lines, "\n"));
}

YesNoSzieType SizeForResult(const std::vector<SkillNamePack>& skills) {
    // When no skill reaches the top level, the size of the confirmation will do. Otherwise the
    // window is wider, and its height grows at three skills and again at five.
    if (std::ranges::count(skills, SkillPlan::TopLevel, &SkillNamePack::m_Level) == 0) return SizeForList(skills);
    return skills.size() > 4 ? X1200_Y800 : skills.size() > 2 ? X1200_Y500 : X1200_Y360;
}

YesNoSzieType SizeForLeaving() {
    switch (CommonTextManager::CurrentUseLanguage) {
        case LanguageKey::JP: return X1000_Y360;
        case LanguageKey::ZH: return X1000_Y500;
        default: return X1200_Y500;
    }
}

// Recovery, protection and raised stats are counted in percent. The rest multiplies a blow.
std::string ValueOf(const CharacterSkillBase& skill) {
    const auto has = [&](const char* effect) { return skill.Operation.find(effect) != std::string::npos; };
    const auto percent = [](float value) {
        return Phrase(LanguageDataGroup::OutGameAll, "battle_screen_percent", {{"percent", fmt::to_string(value)}});
    };
    // These values are stored as fractions, so 0.15 becomes 15; rounding removes what the float
    // leaves over. The effects listed below already hold percent and are shown as they are.
    if (has("_Up")) return percent(std::round(skill.m_Value_1 * 100));
    const std::array inPercent{"Set_HpRecover", "Set_Revive", "Set_DamageDecrease", "Set_BadStateGardRate"};
    // The factor is rounded to two places: 1.256 becomes 126 / 100 and is shown as ×1.26.
    return std::ranges::any_of(inPercent, has) ? percent(skill.m_Value_1)
                                               : fmt::format("×{}", std::round(skill.Power() * 100) / 100);
}

// A high level may cost more than a fight begins with.
std::string DescriptionOf(const CharacterSkillBase& skill) {
    const std::string description = skill.WithValues(Phrase(LanguageDataGroup::SkillInfo, skill.m_skillDescription));
    const int atStart = Trainee().GetFullProperty(true).m_cp;
    if (skill.m_MpCost <= atStart) return description;
    return description + "\n" + Phrase(LanguageDataGroup::Status, "skill_must_wait", {{"cp", atStart}});
}

// What the planned levels, or else the next one, make of the skill's first number. Empty when it has none, and the
// number alone when nothing changes it any more.
std::string ValueChange(const SkillPlan& plan, int group) {
    const int learned = plan.LearnedLevel(group);
    const CharacterSkillBase* from = SkillPlan::LevelOf(group, learned);
    const int next = std::min(learned + 1, SkillPlan::TopLevel);
    // With level 2 learned and nothing planned this is level 3, and with level 4 planned it is
    // level 4. At the top level next stays at the top, so from and to are the same and the number
    // stands alone.
    const CharacterSkillBase* to = SkillPlan::LevelOf(group, std::max(plan.PlannedLevel(group), next));
    if (!to || to->m_Value_1 == 0) return "";
    const std::string value = ValueOf(*to);
    if (!from || from->m_Value_1 == to->m_Value_1)
        return Phrase(LanguageDataGroup::Status, "skill_power", {{"value", value}});
    return Phrase(LanguageDataGroup::Status, "skill_power_change", {{"from", ValueOf(*from)}, {"to", value}});
}

}  // namespace

void CharacterSkillModal::OnActivateWidget(ModalOptionPtr) {
    ModalResult = false;
    // Has to come before UpdateTabData, whose Refresh reads the plan. It also discards what was
    // planned and not learned at an earlier opening.
    plan.emplace(QAVUserData::Instance->IkuseiData);
    CharacterPictures::ShowPortrait(*Portrait, Trainee().CharacterInfo, Trainee().CharacterInfo.CardRarity);
    for (int tab = 0; tab < std::ssize(AllTabs); tab++)
        AllTabs[tab]->OnClick.Add(this, [this, tab] { ChangeTab(tab); });
    // Called directly, because ChangeTab does nothing when the tab is already the last one shown.
    UpdateTabData(0);
    BindPad();
}

void CharacterSkillModal::BindPad() {
    const int tabs = static_cast<int>(AllTabs.size());
    SGPC->RS_ButtonAction = {this, [this, tabs] { ChangeTab((lastTabIndex + 1) % tabs); }};
    // Adding the number of tabs keeps the left side from going below zero: with five tabs, 0 leads
    // to (0 + 5 - 1) % 5 = 4.
    SGPC->LS_ButtonAction = {this, [this, tabs] { ChangeTab((lastTabIndex + tabs - 1) % tabs); }};
    SGPC->Enter_ButtonDownAction = SGPC->Left_ButtonDownAction = {this, [this] { LearnSkill(); }};
    SGPC->Cancel_ButtonDownAction = {this, [this] { DoBack(); }};
    SGPC->Axis_ButtonAction = {this, [this](Vector2 axis) {
                                   // Axis values from -0.5 to 0.5 do nothing, so a slight tilt
                                   // changes no plan. The selected group is read at the time of
                                   // the input, not when this is bound.
                                   if (axis.x > 0.5f) Raise(selectedGroup);
                                   if (axis.x < -0.5f) Lower(selectedGroup);
                               }};
}

// ---- The list

void CharacterSkillModal::ChangeTab(int index) {
    if (IsBusy() || index == lastTabIndex) return;
    AudioSystem::Common_TabMenuSwithcSe();
    UpdateTabData(index);
}

// Builds the list anew, also for the tab that is already open, as Learn needs it. The selection
// moves to the first group, or to NoGroup when the list is empty.
void CharacterSkillModal::UpdateTabData(int index) {
    lastTabIndex = index;
    for (int tab = 0; tab < std::ssize(AllFrontTabs); tab++) AllFrontTabs[tab]->SetActive(tab == index);
    // Needs a colour for each tab; at throws when one is lacking.
    TopBanner->Color = OnTopBannerColor.at(index);

    const std::vector<int> groups = GroupsOnTab(index);
    selectedGroup = groups.empty() ? NoGroup : groups.front();
    SGPC->ClearSelectButton();
    SkillPoolObject->ReleaseAll();
    // These refer to the objects just given back to the pool, so they must go before the new rows
    // are added.
    rows.clear();
    PadLinks::Controls buttons;
    for (const int group : groups) {
        const Object& row = SkillPoolObject->LoadOrCreate();
        const Ref<Button> button = row.Get<Button>();
        // A row from the pool may still have the links of its last use, which could lead to
        // buttons no longer in this list.
        button->UpLink = button->DownLink = nullptr;
        buttons.push_back(button);
        rows.push_back(row.Get<UiSkillListInfo>());
        rows.back()->Init(this, group);
        if (group == selectedGroup) SGPC->BindDefaultButtonAndAutoSelect(button, SelectDelay, true);
    }
    PadLinks::Column(buttons);
    NoSkills->SetActive(groups.empty());
    ListScrollRect->Velocity = {0, 0};
    ListScrollRect->SetVerticalPosition(1);
    ListScrollRect->Get<UIPlayable>()->Play("fl_in");
    // Comes last, since it needs both the new rows and the new selection.
    Refresh();
}

// Has to follow each change of plan, selection or rows, as the row marks, the cost, the buttons
// and the description are all brought up to date here.
void CharacterSkillModal::Refresh() {
    for (const auto& row : rows) row->Show(*plan, row->GroupId() == selectedGroup);
    Fragments->Show(plan->Cost());
    LearnSkillBtn->Interactable = !plan->IsEmpty();
    // The hint appears only while there is something to plan and nothing has been planned.
    HowToPlan->SetActive(plan->IsEmpty() && !rows.empty());
    ShowDescription();
}

void CharacterSkillModal::ShowDescription() {
    // Asks for level 1 at least, so a group whose planned level is 0 still has a text. When no
    // level is found, title and description are emptied.
    const CharacterSkillBase* skill = SkillPlan::LevelOf(selectedGroup, std::max(plan->PlannedLevel(selectedGroup), 1));
    SkillTitle->SetText(skill ? NameOf(*skill) : "");
    SkillDescriptionText->SetText(skill ? DescriptionOf(*skill) : "");
    SkillValueText->SetText(ValueChange(*plan, selectedGroup));
}

void CharacterSkillModal::SetSelected(int group) {
    // Returns without a Refresh when the group is already selected, so callers that have changed
    // the plan must refresh themselves.
    if (IsBusy() || group == selectedGroup) return;
    AudioSystem::Common_SelectSe();
    selectedGroup = group;
    Refresh();
    // A fade from the previous choice may still be running and would work against the new one.
    Tween::KillAll(SkillDescriptionText);
    SkillDescriptionText->Color.a = 0;
    Tween::Alpha(SkillDescriptionText, 1, 0.4f).Delay(0.1f);
    if (!GameSetting::IsTouchMode()) ScrollToSelected();
}

void CharacterSkillModal::ScrollToSelected() {
    // The selected group must have a row in this list; otherwise the index passed on would be the
    // number of rows, one past the last.
    const auto place = std::ranges::find(rows, selectedGroup, [](const auto& row) { return row->GroupId(); });
    ListScrollRect->ShowRow(place - rows.begin(), rows.size());
}

// ---- Planning

void CharacterSkillModal::Raise(int group) {
    if (IsBusy() || group == NoGroup) return;
    SetSelected(group);
    // While the plan holds too many skills nothing more is added to it, and the player is taken
    // straight to the question below.
    if (!plan->IsOverLimit()) {
        const SkillPlan::Raising result = plan->Raise(group, FreeToLearn);
        if (result != SkillPlan::Raising::Done) return Begin(Refuse(result));
        AudioSystem::Common_SelectSe();
        Refresh();
    }
    // A raise that brings one skill too many is planned and shown first. AskToReplace then settles
    // it: the answer no takes it out again, and yes lets the player choose which skill to give up.
    if (plan->IsOverLimit()) Begin(AskToReplace());
}

void CharacterSkillModal::Lower(int group) {
    // When the plan has nothing to lower for this group, there is neither a sound nor a change of
    // selection.
    if (IsBusy() || !plan->Lower(group)) return;
    AudioSystem::Common_SelectSe();
    SetSelected(group);
    // Needed even after SetSelected, which skips its own Refresh when the row was already
    // selected.
    Refresh();
}

Routine CharacterSkillModal::Refuse(SkillPlan::Raising why) {
    if (why == SkillPlan::Raising::AtTop) {
        co_await Question(Phrase("already_lv_max"), WindowOf(X800_Y360, true));
        co_return;
    }
    AudioSystem::J7_ErrorSe();
    co_await Question(Phrase("below_kakera"), WindowOf(X1000_Y360, true));
}

Routine CharacterSkillModal::AskToReplace() {
    if (co_await Question(Phrase("already_slot_max"), WindowOf(X1200_Y500)) != true) {
        // Any answer but yes takes the selected group out of the plan.
        plan->Drop(selectedGroup);
        Refresh();
        co_return;
    }
    const auto givenUp = co_await ChooseSkillToGiveUp(plan->AllSkills());
    // Leaving the choice open keeps the plan over its limit. Nothing is learned in that state,
    // because LearnSkill and Raise both lead back to this question.
    if (givenUp.value_or(NoGroup) == NoGroup) co_return;
    plan->GiveUp(*givenUp);
    Refresh();
}

// ---- Learning and leaving

void CharacterSkillModal::LearnSkill() {
    if (IsBusy()) return;
    AudioSystem::Common_DecideSe();
    // The plan is checked here as well as in the button's Interactable, because the pad calls this
    // directly. A plan over its limit has to be settled before it can be learned.
    if (!plan->IsEmpty()) Begin(plan->IsOverLimit() ? AskToReplace() : Learn());
}

Routine CharacterSkillModal::Learn() {
    const std::vector<SkillNamePack> skills = plan->NewSkills();
    if (co_await Question(ConfirmationOf(skills), WindowOf(SizeForList(skills))) != true) co_return;
    // Composed while the plan is still to be carried out; the window below shows it once that is
    // done.
    const std::string result = ResultOf(*plan);
    plan->Learn();
    // Saves only in a run that is between turns.
    if (RunState::Current && RunState::Current->IsBetweenTurns()) Trainee().DoSave(true);
    AudioSystem::PlaySe("J7_SE_164");
    // Comes before the message, so that the screen behind it already shows the new levels.
    Refresh();
    co_await Question(result, WindowOf(SizeForResult(skills), true));
    if (lastTabIndex == LearnedTab) UpdateTabData(LearnedTab);  // it may have more rows now
    SGPC->ResetAllCanDo();
}

void CharacterSkillModal::DoBack() {
    if (IsBusy()) return;
    AudioSystem::J7_CancelSe();
    // With nothing planned there is nothing to lose, so the screen closes without a question.
    // Otherwise the player has to agree, since the next opening starts a new plan.
    if (plan->IsEmpty()) return PlayClose();
    Begin(AskToLeave());
}

Routine CharacterSkillModal::AskToLeave() {
    if (co_await Question(Phrase("level_up_error"), WindowOf(SizeForLeaving())) != true) co_return;
    PlayClose();
}

/*
 * Shows the selected party and lets the player change its members, their order and their
 * equipment. focusingCharacterIndex names the place being looked at, and it can point past the
 * last member, which means a vacant place. Changes go straight into the battle records, and
 * RefreshPartyPage then saves them and redraws the page from them. Opened for a story battle, the
 * page takes its title from the foe, hides the back button and closes only after the player agrees
 * to fight.
 */
#include "game/battle/party/qav_battle_party_page.h"

#include "audio/audio_system.h"
#include "core/game_setting.h"
#include "engine/input/input.h"
#include "engine/ui/event_system.h"
#include "game/battle/party/bag_modals.h"
#include "game/battle/party/item_views.h"
#include "game/battle/party/member_views.h"
#include "game/battle/party/qav_battle_party_member_select_modal.h"
#include "game/training/record/qav_user_data.h"
#include "ui/dialogs/notices.h"
#include "ui/motion/ui_playable.h"
#include "ui/pages/browser.h"
#include "ui/pages/simple_guide_controller.h"
#include "ui/texts/phrase.h"

using PartyPage = QavBattlePartyPage;

DESCRIBE(QavBattlePartyPageMemberInfo) {
    c.Base<Component>();
    c.Field("Face", &QavBattlePartyPageMemberInfo::Face);
    c.Field("MemberName", &QavBattlePartyPageMemberInfo::MemberName);
    c.Field("MemberLv", &QavBattlePartyPageMemberInfo::MemberLv);
    c.Field("Vacant", &QavBattlePartyPageMemberInfo::Vacant);
}

DESCRIBE(MemberLine) {
    c.Base<Component>();
    c.Field("Icon", &MemberLine::Icon);
    c.Field("Label", &MemberLine::Label);
    c.Field("Value", &MemberLine::Value);
}

// Handlers are registered by name here, so a new click or select handler needs its own line before
// it can be found by that name.
DESCRIBE(QavBattlePartyPage) {
    c.Base<BattleMenuScreen>();
    c.Field("Title", &PartyPage::Title);
    c.Field("Fight", &PartyPage::Fight);
    c.Field("BackButton", &PartyPage::BackButton);
    c.Field("Party", &PartyPage::Party);
    c.Field("MemberSlots", &PartyPage::MemberSlots);
    c.Field("MemberCommands", &PartyPage::MemberCommands);
    c.Field("characterInfo", &PartyPage::characterInfo);
    c.Field("Belongings", &PartyPage::Belongings);
    c.Field("SkillBtns", &PartyPage::SkillBtns);
    c.Field("Equipment", &PartyPage::Equipment);
    c.Field("BestEquipmentBtn", &PartyPage::BestEquipmentBtn);
    c.Field("ReleaseAllEquipmentBtn", &PartyPage::ReleaseAllEquipmentBtn);
    c.Field("skillDialog", &PartyPage::skillDialog);
    c.Field("SkillDescription", &PartyPage::SkillDescription);
    c.Field("NoneMemberMsg", &PartyPage::NoneMemberMsg);
    c.Operation("OnMemberClick", &PartyPage::OnMemberClick);
    c.Operation("OnMemberSelect", &PartyPage::OnMemberSelect);
    c.Operation("OnChangePartyBtnClick", &PartyPage::OnChangePartyBtnClick);
    c.Operation("OnChangeMemberBtnClick", &PartyPage::OnChangeMemberBtnClick);
    c.Operation("OnChangeMemberSortClick", &PartyPage::OnChangeMemberSortClick);
    c.Operation("OnRemoveMemberClick", &PartyPage::OnRemoveMemberClick);
    c.Operation("OnSkillClick", &PartyPage::OnSkillClick);
    c.Operation("OnSkillSelect", &PartyPage::OnSkillSelect);
    c.Operation("OnSkillDeSelect", &PartyPage::OnSkillDeSelect);
    c.Operation("OnHavingItemBtnClick", &PartyPage::OnHavingItemBtnClick);
    c.Operation("OnEquipmentClick", &PartyPage::OnEquipmentClick);
    c.Operation("OnBestEquipmentBtnClick", &PartyPage::OnBestEquipmentBtnClick);
    c.Operation("OnReleaseAllEquipmentBtnClick", &PartyPage::OnReleaseAllEquipmentBtnClick);
    c.Operation("GoToQavBattleMenu", &PartyPage::GoToQavBattleMenu);
}

namespace {

constexpr auto OutGame = LanguageDataGroup::OutGameAll;

// Returns a reference, so swapping members through it changes the records themselves.
CharacterBattleData::Party& SelectedParty() { return BattleRecords().GetLastSelectParty(); }

// Places beyond the last member give nullptr, which the page treats as vacant throughout.
CharacterBattleData::Member MemberAt(size_t slot) {
    return slot < SelectedParty().size() ? SelectedParty()[slot] : nullptr;
}

// To move the member and to leave them out.
void OfferMemberHints(bool offered) {
    for (const char* key : {"base_start_button", "base_select_button"}) SimpleGuideController::OfferHint(key, offered);
}

std::string AdviceForEmptyPlace() {
    // Three cases: others are in the party and just this place is free, the party is empty though
    // somebody is trained, or nobody is trained yet.
    if (!SelectedParty().empty()) return Phrase(OutGame, "tower_place_free");
    return Phrase(OutGame, CharacterSaves::Finished().empty() ? "tower_nobody_trained" : "tower_party_empty");
}

// Counts only touches that have just begun, so a finger that stays down doesn't count again.
bool IsScreenPressed() { return std::ranges::count(Input::Touches(), Touch::Phase::Began, &Touch::State) > 0; }

// Hidden lines are left out, so the gamepad can't land on them. The last button is always added,
// so the result is never empty; LinkBelongings relies on that.
PadLinks::Controls ShownButtons(const std::vector<Ref<MemberLine>>& lines, const Ref<Button>& last) {
    PadLinks::Controls buttons;
    for (const auto& line : lines) {
        if (line->GetObject().ActiveSelf()) buttons.push_back(line->Get<Button>());
    }
    buttons.push_back(last);
    return buttons;
}

}  // namespace

// A null member makes the place vacant: no face, empty texts and the vacant sign.
void QavBattlePartyPageMemberInfo::ReSetInfo(const CharacterIkuseiData* member, bool isOnPick) {
    Face->Show(member ? &member->CharacterInfo : nullptr);
    MemberName->SetText(member ? NameOf(member->CharacterInfo) : "");
    MemberLv->SetText(member ? Phrase("name_plate_lv", {{"level", member->GetFullProperty(false).m_Lv}}) : "");
    Vacant->SetActive(!member);
    const char* look = isOnPick ? "fl_wait_on" : "fl_wait";
    // Every refresh comes through here, so a look that is already playing is left to run instead
    // of starting over.
    if (!Get<UIPlayable>()->IsCurrent(look)) Get<UIPlayable>()->Play(look);
}

// ---- coming and going

Routine FormPartyAgainst(std::string foe) {
    // The page reads the records as soon as it opens, so they are loaded first.
    BattleRecords().LoadAllData();
    // Not awaited: the background stays open beneath the page until AskForBattle closes it.
    Browser::ShowModal("QavBattleBackgroundModal");
    const auto left = co_await Browser::ShowModalUntilGone("QavBattlePartyPage?tutorialBattle=true", std::move(foe));
    if (!left) Browser::CloseModal("QavBattleBackgroundModal");  // the page could not be shown
}

void PartyPage::OnActivateWidget(ModalOptionPtr option) {
    Instance = this;
    tutorialBattle = option->GetBoolParam("tutorialBattle");
    AudioSystem::SwitchBgm("J7_BGM_074", true);
    PadLinks::Controls slots;
    for (const auto& slot : MemberSlots) slots.push_back(slot->Get<Button>());
    Title->SetText(Phrase(OutGame, "tower_party"));
    if (tutorialBattle) {
        // The pointer form of any_cast gives null instead of throwing, so without a foe's name the
        // usual title stays.
        const auto* foe = std::any_cast<std::string>(&option->Param);
        if (foe) Title->SetText(Phrase(OutGame, "story_foe", {{"foe", *foe}}));
        BackButton->GetObject().SetActive(false);
        Fight->GetObject().SetActive(true);
        // Added before the column is linked, so the gamepad can reach the fight button from the
        // places.
        slots.push_back(Fight);
    }
    PadLinks::Column(slots, PadLinks::Ends::Joined);
    // Comes before the selection, so the places already show their members when one of them is
    // selected.
    RefreshPartyPage();
    SelectFocusedSlot();
    BindPad();
    Browser::FadeIn(1);
}

// The pad calls the same handlers as the buttons on screen, except for cancel, which may first
// step back to the places.
void PartyPage::BindPad() {
    SGPC->Up_ButtonDownAction = {this, [this] { OnChangeMemberBtnClick(); }};
    SGPC->Left_ButtonDownAction = {this, [this] { OnHavingItemBtnClick(); }};
    SGPC->LS_ButtonAction = {this, [this] { OnChangePartyBtnClick(-1); }};
    SGPC->RS_ButtonAction = {this, [this] { OnChangePartyBtnClick(1); }};
    SGPC->Option_Start_ButtonDownUpAction = {this, [this] { OnChangeMemberSortClick(1); }};
    SGPC->Option_Back_ButtonDownUpAction = {this, [this] { OnRemoveMemberClick(); }};
    SGPC->Cancel_ButtonDownAction = {this, [this] { Cancel(); }};
}

// From the member's skills and equipment the gamepad first goes back to the places.
void PartyPage::Cancel() {
    const auto selected = EventSystem::Instance->Selected();
    // Leaves the page with touch, with nothing selected, or with the selection outside the
    // belongings; otherwise only the selection moves.
    if (GameSetting::IsTouchMode() || !selected || !selected->IsBelow(*Belongings)) return GoToQavBattleMenu();
    AudioSystem::J7_CancelSe();
    SelectFocusedSlot();
}

void PartyPage::GoToQavBattleMenu() {
    if (IsBusy()) return;
    // A story battle can't be fought without anyone, so an empty party keeps the page open with an
    // error sound.
    if (tutorialBattle && SelectedParty().empty()) return AudioSystem::J7_ErrorSe();
    AudioSystem::J7_CancelSe();
    // The page isn't left yet here; AskForBattle closes it only after a yes.
    if (tutorialBattle) return Begin(AskForBattle());
    ModalResult = true;
    Leave();
}

Routine PartyPage::AskForBattle() {
    const YesNoDialogueOption look{.UesSizeMockup = YesNoSzieType::X1000_Y360};
    // No answer counts like a no, and the player stays on the page with the party as it is.
    if (co_await Question(Phrase(OutGame, "story_battle"), look) != true) co_return;
    Close();
    Browser::CloseModal("QavBattleBackgroundModal");
}

// ---- what is shown

void PartyPage::OnDestroy() { OfferMemberHints(true); }

// Read afresh at each call, so after a swap or a removal it gives whoever stands at the focused
// place now.
CharacterBattleData::Member PartyPage::CurrentCharacter() const {
    return MemberAt(static_cast<size_t>(focusingCharacterIndex));
}

// To be called after each change to the party or the focused place: it saves, then redraws places,
// commands, panel and belongings from the records.
void PartyPage::RefreshPartyPage() {
    BattleRecords().SavePartyData();  // at once: the window may be closed here
    Party->ShowTeam();
    for (size_t slot = 0; slot < MemberSlots.size(); ++slot)
        MemberSlots[slot]->ReSetInfo(MemberAt(slot).get(), static_cast<int>(slot) == focusingCharacterIndex);

    const auto member = CurrentCharacter();
    for (const auto& command : MemberCommands) command->Interactable = member != nullptr;
    OfferMemberHints(member != nullptr);
    // The description belongs to a skill of the member shown before, so it mustn't stay open.
    skillDialog->SetActive(false);
    characterInfo->SetPanel(member.get());
    characterInfo->GetObject().SetActive(member != nullptr);
    NoneMemberMsg->GetObject().Parent()->SetActive(!member);
    // Everything below needs a member, so a vacant place ends with the advice.
    if (!member) return NoneMemberMsg->SetText(AdviceForEmptyPlace());
    SetSkill(*member);
    SetEquipment(*member);
    // Has to come after SetSkill, since the links depend on which skill buttons are active.
    LinkBelongings();
}

// Buttons without a skill are hidden, and skills beyond the number of buttons aren't shown.
void PartyPage::SetSkill(const CharacterIkuseiData& member) {
    const auto& skills = member.LearnedSkills.LeranedSkills;
    for (size_t i = 0; i < SkillBtns.size(); ++i) {
        SkillBtns[i]->GetObject().SetActive(i < skills.size());
        if (i >= skills.size()) continue;
        // The last digit of the id is the level, and 0 stands for 10: id 123 shows "Lv 3", id 120
        // shows "Lv 10".
        const int level = skills[i].m_ID % 10;
        SkillBtns[i]->Label->SetText(Phrase(LanguageDataGroup::SkillName, skills[i].m_skillName));
        SkillBtns[i]->Value->SetText(fmt::format("Lv {}", level == 0 ? 10 : level));
    }
}

void PartyPage::SetEquipment(const CharacterIkuseiData& member) {
    const auto worn = member.EquipmentInfo.Slots();
    for (size_t i = 0; i < Equipment.size(); ++i) {
        // The lines on screen follow the order of Slots(), and at() throws if there are more lines
        // than slots.
        const auto& item = *worn.at(i);
        Equipment[i]->Icon->OverrideSprite = item.IsEmpty() ? nullptr : BagPictures::Of(item.languageKey);
        Equipment[i]->Label->SetText(item.IsEmpty() ? Phrase(LanguageDataGroup::Status, "no_equip")
                                                    : ItemNameOf(item.languageKey));
    }
}

// Builds two columns, skills above the best button and equipment above the release button, then
// joins them sideways. It has to run for each member, since the number of skills differs.
void PartyPage::LinkBelongings() {
    const auto left = ShownButtons(SkillBtns, BestEquipmentBtn);
    const auto right = ShownButtons(Equipment, ReleaseAllEquipmentBtn);
    // Without skills this button stands alone in its column, and a link up to a former member's
    // skill, now hidden, mustn't remain.
    BestEquipmentBtn->UpLink = nullptr;
    PadLinks::Column(left);
    PadLinks::Column(right);
    for (size_t i = 0; i < right.size(); ++i) {
        // The columns can differ in length, so surplus rows on the right lead to the last button
        // on the left. With 2 skills the left has 3 entries, so rows 0, 1 and 2 go straight across
        // and row 3 leads to entry 2.
        right[i]->LeftLink = left[std::min(i, left.size() - 1)];
        if (i < left.size()) left[i]->RightLink = right[i];
    }
    // Comes last, because the loop has linked the best button to whatever stands at its own height
    // on the right.
    PadLinks::SideBySide(BestEquipmentBtn, ReleaseAllEquipmentBtn);
}

// ---- members

void PartyPage::SelectMember(int slot) {
    // The exchange stores the new place and returns the old one. Selecting the same place again
    // does nothing, so there is no sound, save or redraw.
    if (std::exchange(focusingCharacterIndex, slot) == slot) return;
    AudioSystem::Common_SelectSe();
    RefreshPartyPage();
}

// The index has to be within MemberSlots, vacant places included; at() throws otherwise.
void PartyPage::SelectFocusedSlot() {
    Select(MemberSlots.at(static_cast<size_t>(focusingCharacterIndex))->Get<Button>());
}

// With touch the place changes on the click instead, so a selection made by code doesn't move it.
void PartyPage::OnMemberSelect(int slot) {
    if (!GameSetting::IsTouchMode()) SelectMember(slot);
}

void PartyPage::OnMemberClick(int slot) {
    SelectMember(slot);
    // A click on a vacant place goes straight to choosing somebody for it.
    if (!CurrentCharacter()) return OnChangeMemberBtnClick();
    // SetSkill has switched these buttons for the current member, so an active first one means
    // there is at least one skill.
    const bool hasSkills = SkillBtns.front()->GetObject().ActiveSelf();
    Select((hasSkills ? SkillBtns : Equipment).front()->Get<Button>());
}

void PartyPage::OnChangePartyBtnClick(int movePage) {
    // focusingCharacterIndex isn't reset here, so the refresh shows the same place in the other
    // party before the first one is selected.
    Party->ChangeTeam(movePage);
    RefreshPartyPage();
    Select(MemberSlots.front()->Get<Button>());
}

void PartyPage::OnChangeMemberBtnClick() { Begin(ChangeMember()); }

Routine PartyPage::ChangeMember() {
    AudioSystem::J7_DecideSe();
    // Puts the selection back on the place being changed, since this can also be called from among
    // the belongings.
    SelectFocusedSlot();
    co_await Visit("QavBattlePartyMemberSelectModal", QavBattlePartyMembetSelectModalOption{focusingCharacterIndex});
    // Once the place is filled in a story battle, the selection moves on to the fight button;
    // after a cancel on a vacant place it doesn't.
    if (tutorialBattle && CurrentCharacter()) Select(Fight);
}

void PartyPage::OnChangeMemberSortClick(int offset) {
    if (!CurrentCharacter()) return;
    const int count = static_cast<int>(SelectedParty().size());
    // Wraps at both ends; adding count keeps a step of -1 from going negative. With 3 members,
    // place 2 moves to (2 + 1 + 3) % 3 = 0, and place 0 with -1 moves to 2.
    const int goal = (focusingCharacterIndex + offset + count) % count;
    std::iter_swap(SelectedParty().begin() + focusingCharacterIndex, SelectedParty().begin() + goal);
    // The focus follows the moved member, and this call also refreshes and saves. With a single
    // member the goal is the same place, so nothing happens.
    SelectMember(goal);
    SelectFocusedSlot();
}

void PartyPage::OnRemoveMemberClick() {
    if (!CurrentCharacter()) return;
    BattleRecords().RemoveMemberFromParty(BattleRecords().lastSelectPartyIndex, CurrentCharacter());
    AudioSystem::Common_CancelSe();
    // The focus stays on its place, which may now be vacant; the refresh then shows the advice
    // instead of the belongings.
    RefreshPartyPage();
    SelectFocusedSlot();
}

// ---- skills

void PartyPage::OnSkillClick(int skillCount) {
    // Touch shows the description on a click, the gamepad on a selection, so each way of playing
    // opens it just once.
    if (GameSetting::IsTouchMode()) ShowSkillDescription(static_cast<size_t>(skillCount));
}

void PartyPage::OnSkillSelect(int skillCount) {
    if (!GameSetting::IsTouchMode()) ShowSkillDescription(static_cast<size_t>(skillCount));
}

void PartyPage::OnSkillDeSelect() { skillDialog->SetActive(false); }

// With touch, any new press hides the description; otherwise it goes when the skill loses the
// selection.
void PartyPage::OnFrame() {
    if (GameSetting::IsTouchMode() && IsScreenPressed()) skillDialog->SetActive(false);
}

void PartyPage::ShowSkillDescription(size_t index) {
    const auto member = CurrentCharacter();
    // Guards against a vacant place and against a button without a skill.
    if (!member || index >= member->LearnedSkills.LeranedSkills.size()) return;
    const SkillNamePack& skill = member->LearnedSkills.LeranedSkills[index];
    AudioSystem::Common_SelectSe();
    SkillDescription->SetText(skill.WithValues(Phrase(LanguageDataGroup::SkillInfo, skill.m_skillDescription)));
    // Counts line breaks only, so the taller box is for texts of three or more written lines;
    // lines wrapped by the box itself aren't noticed.
    const bool isLong = std::ranges::count(SkillDescription->Content, '\n') >= 2;
    skillDialog->SizeDelta.y = isLong ? 245 : 145.2f;
    // Puts the box at the height of the skill's button.
    skillDialog->AnchoredPosition.y = SkillBtns.at(index)->GetObject().AnchoredPosition.y;
    skillDialog->SetActive(true);
}

// ---- equipment

Routine PartyPage::ShowWindow(std::string address, std::any param) {
    // Waits until the window is gone, as the refresh must show, and save, what was changed in it.
    co_await Browser::ShowModalUntilGone(address, std::move(param));
    RefreshPartyPage();
}

void PartyPage::OnHavingItemBtnClick() {
    AudioSystem::J7_DecideSe();
    Begin(ShowWindow("QavBattleItemModal", {}));
}

void PartyPage::OnEquipmentClick(int index) {
    if (!CurrentCharacter()) return;
    AudioSystem::Common_WindowOpenSe();
    // Tells the window both whose equipment it is and which line was clicked.
    Begin(ShowWindow("QavBattleEquipmentModal", QavBattlePartyEquipmentModalOption{focusingCharacterIndex, index}));
}

void PartyPage::OnBestEquipmentBtnClick() {
    if (const auto member = CurrentCharacter())
        Outfitting::SetBestEquipment(*member, SelectedParty(), BattleRecords().EquipmentBag);
    AudioSystem::Common_DecideSe();
    BestEquipmentBtn->Get<UIPlayable>()->Play("fl_ok");
    // SetBestEquipment changes the member only in memory; this call saves the result and shows it.
    RefreshPartyPage();
}

void PartyPage::OnReleaseAllEquipmentBtnClick() {
    if (const auto member = CurrentCharacter()) member->EquipmentInfo.ReleaseAllEquipment();
    AudioSystem::Common_DecideSe();
    ReleaseAllEquipmentBtn->Get<UIPlayable>()->Play("fl_ok");
    // Saves the emptied slots at once and redraws the lines with their "no_equip" text.
    RefreshPartyPage();
}

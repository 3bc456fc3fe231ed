/*
 * Offers the finished characters for one place in the selected party. A tab gathers the characters
 * that have at least one finished save, and each row fills a card per rarity. The card under the
 * cursor is kept in focused, while SwitchGoalCharacter holds the loaded choice that Back writes
 * into the party. Leaving by the back button clears that choice first, so the party stays as it
 * was. With touch a card needs two taps, otherwise one click decides.
 */
#include "game/battle/party/qav_battle_party_member_select_modal.h"

#include "audio/audio_system.h"
#include "core/game_setting.h"
#include "game/battle/party/member_views.h"
#include "game/battle/party/tab_strip.h"
#include "game/characters/screens/character_pictures.h"
#include "game/characters/screens/inclination_tag.h"
#include "game/characters/stats/character_data_manager.h"
#include "game/gacha/machines/qav_gacha_show_drawn_card_modal.h"
#include "game/training/record/finished_character.h"
#include "game/training/record/qav_user_data.h"
#include "input/pointer_controls.h"
#include "ui/pages/browser.h"

using Selection = QavBattlePartyMemberSelectModal;

DESCRIBE(MemberCard) {
    c.Base<Component>();
    c.Field("CenterIcon", &MemberCard::CenterIcon);
    c.Field("CenterLock", &MemberCard::CenterLock);
    c.Field("MemberMark", &MemberCard::MemberMark);
    c.Field("Cursor", &MemberCard::Cursor);
    c.Operation("ClickEvent", &MemberCard::ClickEvent);
    c.Operation("SelectThisCharacter", &MemberCard::SelectThisCharacter);
    c.Operation("UpdateLongTapEvent", &MemberCard::UpdateLongTapEvent);
}

DESCRIBE(QavBattlePartyMemberSelectInfo) {
    c.Base<ListRow>();
    c.Field("CharacterName", &QavBattlePartyMemberSelectInfo::CharacterName);
    c.Field("Type", &QavBattlePartyMemberSelectInfo::Type);
    c.Field("characterPack", &QavBattlePartyMemberSelectInfo::characterPack);
}

DESCRIBE(QavBattlePartyMemberSelectModal) {
    c.Base<BattleMenuScreen>();
    c.Field("Tabs", &Selection::Tabs);
    c.Field("List", &Selection::List);
    c.Field("NoneMemberMsg", &Selection::NoneMemberMsg);
    c.Field("StatusPanel", &Selection::StatusPanel);
    c.Field("LongTap", &Selection::LongTap);
    c.Operation("RenderTab", &Selection::RenderTab);
    c.Operation("OnDecideMemberBtnClick", &Selection::OnDecideMemberBtnClick);
    c.Operation("OnBackBtnClick", &Selection::OnBackBtnClick);
    c.Operation("OnRemoveMemberClick", &Selection::OnRemoveMemberClick);
    c.Operation("OnShowWakuwakuEffectBtnClick", &Selection::OnShowWakuwakuEffectBtnClick);
}

namespace {

constexpr int AlwaysLast = 17;  // among the people of that town

// Compares whole save names, so another rarity of the same character doesn't count as a member.
bool IsInParty(const SaveName& card) {
    return std::ranges::any_of(BattleRecords().GetLastSelectParty(),
                               [&](const auto& member) { return member->GetSaveName() == card; });
}

}  // namespace

// ---- cards and rows

void MemberCard::Show(const CharacterList& character, QavIkuseiEnums::CardRarity rarity, bool isTrained) {
    // Also tells the card which save it stands for; clicks, cursor and party mark all go by this
    // value.
    Card = {character.m_ID, rarity};
    Get<Button>()->Interactable = isTrained;
    CenterIcon->Sprite = isTrained ? CharacterPictures::GetCharacterByRareAndId(rarity, character.SpriteId) : nullptr;
    // A trained card can lack a picture too, so the icon depends on the sprite and not on
    // isTrained.
    CenterIcon->SetSwitchedOn(CenterIcon->Sprite != nullptr);
    CenterLock->SetActive(!isTrained);
    MemberMark->SetActive(IsInParty(Card));
}

// A card finds its screen and its row by walking up its parents, so it has to sit below both
// whenever its events fire.
Selection& MemberCard::Screen() const { return *GetObject().GetInParents<Selection>(); }
int MemberCard::RowIndex() const { return GetObject().GetInParents<ListRow>()->Index; }

void MemberCard::ClickEvent() { Screen().OnCardClick(*this); }
void MemberCard::SelectThisCharacter() { Screen().OnCardSelect(*this); }
void MemberCard::UpdateLongTapEvent() { Screen().OnCardPress(this); }

// Keeps the order of characterPack, which is by rarity.
std::vector<Ref<Button>> QavBattlePartyMemberSelectInfo::Buttons() const {
    std::vector<Ref<Button>> buttons;
    for (const auto& card : characterPack) buttons.push_back(card->Get<Button>());
    return buttons;
}

// ---- the list

void Selection::OnActivateWidget(ModalOptionPtr option) {
    Instance = this;
    ModalResult = -1;
    // Throws std::bad_any_cast if the parameter has another type, so whoever opens the modal must
    // pass exactly this option.
    const auto slot = std::any_cast<QavBattlePartyMembetSelectModalOption>(option->Param);
    CharacterIndex = static_cast<size_t>(slot.CharacterIndex);
    // Set before RenderTab, which already fills the panel.
    StatusPanel->IsBrief = true;
    RenderTab(0);
    BindPad();
    LongTap->OpenDetectSelecteObject();
    Browser::FadeIn(1);
}

// The shoulder buttons go through RenderTab like a click on a tab, so they drop the pending choice
// too.
void Selection::BindPad() {
    SGPC->LS_ButtonAction = {this, [this] { RenderTab(Tabs->Beside(-1)); }};
    SGPC->RS_ButtonAction = {this, [this] { RenderTab(Tabs->Beside(1)); }};
    SGPC->Cancel_ButtonDownAction = {this, [this] { OnBackBtnClick(); }};
    SGPC->Left_ButtonDownAction = {this, [this] { ShowCharacterInfo(); }};
    SGPC->Up_ButtonDownAction = {this, [this] { OnShowWakuwakuEffectBtnClick(); }};
}

void Selection::RenderTab(int tab) {
    if (IsBusy()) return;
    // A choice made in one tab must not outlive it, or Back would put someone into the party who
    // is no longer marked in the list.
    SwitchGoalCharacter = nullptr;
    focused.reset();
    if (Tabs->Show(tab)) {
        SetUpTabData(tab + 1);
        const Ref<Button> first = List->ScrollTo(0);
        Select(first);
        // With touch the first card is chosen at once, so a single further tap on it decides.
        if (first && GameSetting::IsTouchMode()) return SwitchTeamMember(*first->Get<MemberCard>());
    }
    // Reached without touch, with an empty tab, or when the strip refuses the tab. Nothing is
    // marked then, and the panel goes back to whoever has the place now.
    List->Pick(RowList::None);
    List->Refill();
    SetUpOriMemberMessage();
}

// FillRow reads both trained and characters, so they must be complete before the list is shown.
// The saves are fetched again with each new tab.
void Selection::SetUpTabData(int title) {
    trained = CharacterSaves::Finished();
    characters = CharacterDataManager::Instance->GetCharacterListByTitle(title);
    // One finished save of any rarity is enough to keep a character; the missing rarities show as
    // locked cards.
    std::erase_if(characters, [this](auto* one) { return std::ranges::count(trained, one->m_ID, &SaveName::id) == 0; });
    const auto last = std::ranges::find(characters, AlwaysLast, &CharacterList::m_ID);
    // Moves one character to the end and keeps the order of the others: 16, 17, 18, 19 becomes 16,
    // 18, 19, 17. Without that id in the tab nothing moves.
    if (last != characters.end()) std::rotate(last, last + 1, characters.end());

    SGPC->ClearSelectButton();
    List->Show<QavBattlePartyMemberSelectInfo>(this, characters.size(), [this](auto& row) { FillRow(row); });
    NoneMemberMsg->SetActive(characters.empty());
}

void Selection::FillRow(QavBattlePartyMemberSelectInfo& row) const {
    const CharacterList& character = *characters.at(static_cast<size_t>(row.Index));
    row.CharacterName->SetText(NameOf(character));
    row.Type->Show(character.InclinationType);
    for (const auto rarity : AllRarities) {
        // The rarity's number is the position in the pack; at() throws if a row has too few cards.
        MemberCard& card = *row.characterPack.at(static_cast<size_t>(rarity));
        card.Show(character, rarity, std::ranges::count(trained, SaveName{character.m_ID, rarity}) > 0);
        // Has to follow Show, which sets card.Card. An empty focused equals no card, so all
        // cursors go out.
        card.Cursor->SetActive(card.Card == focused);
    }
}

// ---- choosing

void Selection::SetUpOriMemberMessage() {
    const CharacterBattleData::Party& party = BattleRecords().GetLastSelectParty();
    if (SwitchGoalCharacter) return StatusPanel->SetPanel(SwitchGoalCharacter.get());
    // Places past the end of the party are vacant, and the panel is then given nullptr.
    const bool isTaken = CharacterIndex < party.size();
    StatusPanel->SetPanel(isTaken ? LoadFinishedCharacter(party[CharacterIndex]->GetSaveName()).get() : nullptr);
}

// The cursors are drawn by FillRow, so the list must be refilled for the mark to move.
void Selection::Focus(const MemberCard& card) {
    focused = card.Card;
    List->Pick(card.RowIndex());
    List->Refill();
}

// If the save can't be loaded the choice becomes null while the card keeps the focus, so callers
// have to check SwitchGoalCharacter.
void Selection::SwitchTeamMember(const MemberCard& card) {
    Focus(card);
    SwitchGoalCharacter = LoadFinishedCharacter(card.Card);
    StatusPanel->SetPanel(SwitchGoalCharacter.get());
}

// Only previews: the card gets focus and panel, but SwitchGoalCharacter isn't touched, so moving
// over cards and then leaving changes nothing. A card that already has the focus is skipped, which
// saves a reload and a second sound.
void Selection::OnCardSelect(const MemberCard& card) {
    if (GameSetting::IsTouchMode() || card.Card == focused) return;
    AudioSystem::Common_SelectSe();
    Focus(card);
    StatusPanel->SetPanel(LoadFinishedCharacter(card.Card).get());
}

// With touch, the first tap chooses and the second decides.
void Selection::OnCardClick(const MemberCard& card) {
    if (IsBusy()) return;
    // Must be worked out before SwitchTeamMember, which puts the focus on this very card;
    // afterwards the first tap would already look like the second.
    const bool decides = !GameSetting::IsTouchMode() || card.Card == focused;
    SwitchTeamMember(card);
    if (!SwitchGoalCharacter) return AudioSystem::Common_ErrorSe();  // its save is damaged
    decides ? OnDecideMemberBtnClick() : AudioSystem::Common_SelectSe();
}

// Back does the writing. With no pending choice this just closes the modal.
void Selection::OnDecideMemberBtnClick() {
    if (IsBusy()) return;
    AudioSystem::Common_DecideSe();
    Back();
}

void Selection::OnBackBtnClick() {
    if (IsBusy()) return;
    AudioSystem::J7_CancelSe();
    // Back replaces the member whenever a choice is pending, so clearing it is what makes this a
    // cancel.
    SwitchGoalCharacter = nullptr;
    Back();
}

// The one place where a choice reaches the party; it goes to the party last selected, at the place
// the modal was opened for.
void Selection::Back() {
    CharacterBattleData& records = BattleRecords();
    if (SwitchGoalCharacter)
        records.ChangeMemberToParty(records.lastSelectPartyIndex, SwitchGoalCharacter, CharacterIndex);
    Leave();
}

void Selection::OnRemoveMemberClick() {
    CharacterBattleData& records = BattleRecords();
    if (IsBusy()) return;
    // A vacant place has nobody to remove.
    if (CharacterIndex >= records.GetLastSelectParty().size()) return AudioSystem::Common_ErrorSe();
    AudioSystem::Common_CancelSe();
    records.RemoveMemberFromParty(records.lastSelectPartyIndex, records.GetLastSelectParty()[CharacterIndex]);
    // Leaves without Back, which could put a pending choice into the place just cleared.
    Leave();
}

// ---- a closer look

void Selection::ShowCharacterInfo() {
    if (!focused) return AudioSystem::Common_ErrorSe();
    // Loads the character afresh for the panel only and leaves the pending choice alone. If
    // loading fails, the panel gets nullptr and the error sound plays.
    const auto member = LoadFinishedCharacter(*focused);
    member ? AudioSystem::J7_DecideSe() : AudioSystem::J7_ErrorSe();
    StatusPanel->SetPanel(member.get());
}

void Selection::OnShowWakuwakuEffectBtnClick() {
    focused ? Begin(ShowCharacterWakuwakuEffect(focused->id)) : AudioSystem::Common_ErrorSe();
}

// Takes the id by value, so the routine doesn't depend on focused, which can change while the
// window is open.
Routine Selection::ShowCharacterWakuwakuEffect(int characterId) {
    AudioSystem::Common_WindowOpenSe();
    co_await Browser::ShowModalUntilGone(fmt::format("IkuseiWakuwakuEffectModal?Id={0}", characterId));
    AudioSystem::Common_MenuCloseSe();
}

void Selection::OnCardPress(Ref<MemberCard> card) {
    // Long presses are for touch only, and locked cards, whose button is off, don't react.
    if (!GameSetting::IsTouchMode() || !card->Get<Button>()->Interactable) return;
    LongTap->UpdateLongTapEvent(this, [this, card] {
        // Runs later than the press, so everything is checked again: the card may be gone, another
        // one may have been touched last, or the screen may have become busy.
        if (!card || LongTap->lastSelect != &card->GetObject() || IsBusy()) return;
        Begin(ShowCard(card->Card));
    });
}

// Takes the save name by value, since a refill can give the card another one while the routine
// waits.
Routine Selection::ShowCard(SaveName card) {
    // Stops a list that is still gliding from the finger.
    List->Get<ScrollView>()->Velocity = Vector2(0);
    // The rarity's number is carried over as it is, so CardRarity and RewardType must number the
    // rarities alike.
    const QavVending::Reward shown{
        .isCard = true, .Rarity = static_cast<RewardType>(card.rarity), .RewardID = card.id, .isUnlock = true};
    co_await ShowDrawnCard("ShowWakuBtn=true", shown);
}

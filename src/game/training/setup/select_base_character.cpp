/*
 * Runs the choice of an apprentice's card: tabs for the towns, a row for each character, a slot
 * for each rarity. ShowView builds a tab and puts the cursor on a slot, and SetOnSelect is the one
 * place that moves the cursor and tells the SelectCharacter page about it. Clicks, long taps and
 * pad buttons end in routines that lead to the presents, a card, the frame effects or back to the
 * menu. These hold an Away while they run, so that they don't overlap. The cursor is null while a
 * tab has no rows.
 */
#include "game/training/setup/select_base_character.h"

#include "audio/audio_system.h"
#include "content/cache/pool_behaviour.h"
#include "core/util/for_now.h"
#include "core/util/undo.h"
#include "engine/animation/tween.h"
#include "engine/draw/canvas_group.h"
#include "engine/draw/text.h"
#include "engine/objects/time.h"
#include "engine/ui/scroll_view.h"
#include "game/characters/stats/character_data_manager.h"
#include "game/gacha/collection/gacha_card_and_present_manager.h"
#include "game/gacha/machines/qav_gacha_show_drawn_card_modal.h"
#include "game/training/record/qav_user_data.h"
#include "game/training/setup/select_character.h"
#include "game/training/setup/talent_develop_confirm.h"
#include "input/pad_links.h"
#include "input/pointer_controls.h"
#include "input/simple_game_pad_catcher.h"
#include "ui/motion/simple_platform_sub_ui_controller.h"
#include "ui/pages/browser.h"
#include "ui/pages/replace_page.h"
#include "ui/pages/simple_guide_controller.h"
#include "ui/widgets/simple_list_item_selecter.h"

DESCRIBE(SelectBaseCharacter) {
    c.Base<Modal>();
    c.Field("TabButtons", &SelectBaseCharacter::TabButtons);
    c.Field("TabSelected", &SelectBaseCharacter::TabSelected);
    c.Field("TabCounts", &SelectBaseCharacter::TabCounts);
    c.Field("CharacterButton", &SelectBaseCharacter::CharacterButton);
    c.Field("CharactersScrollRect", &SelectBaseCharacter::CharactersScrollRect);
    c.Field("CharacterListMainFrame", &SelectBaseCharacter::CharacterListMainFrame);
    c.Field("BackButton", &SelectBaseCharacter::BackButton);
    c.Field("ShowWakuEffectBtn", &SelectBaseCharacter::ShowWakuEffectBtn);
    c.Field("DecideButton", &SelectBaseCharacter::DecideButton);
    c.Field("TouchButtons", &SelectBaseCharacter::TouchButtons);
    c.Field("CanvasGroup", &SelectBaseCharacter::CanvasGroup);
    c.Field("LongTap", &SelectBaseCharacter::LongTap);
    c.Field("SGPC", &SelectBaseCharacter::SGPC);
    c.Field("SPSC", &SelectBaseCharacter::SPSC);
    c.Operation("ShowView", &SelectBaseCharacter::ShowView);
    c.Operation("OnBackBtnClick", &SelectBaseCharacter::OnBackBtnClick);
    c.Operation("OnDecideCharacterBtnClick", &SelectBaseCharacter::OnDecideCharacterBtnClick);
    c.Operation("OnShowWakuwakuEffectBtnClick", &SelectBaseCharacter::OnShowWakuwakuEffectBtnClick);
}

namespace {

using namespace QavIkuseiEnums;

constexpr int lastOneAwake = 18;  // in the bug world nobody else can sail
constexpr float touchListHeight = 680;
constexpr float belowTouchButtons = -484;

bool MaySail(int id, CardRarity rarity) {
    // The player's collection doesn't count there: only this one character with the N card passes.
    if (InBugWorld()) return id == lastOneAwake && rarity == CardRarity::IKUSEI_CARD_RARITY_N;
    return Collection().CheckHaveOwnedCardByRarityAndCharaId(rarity, id);
}

std::vector<const CharacterList*> ApprenticesOf(ProductTag town) {
    auto people = CharacterDataManager::Instance->GetCharacterListByTitle(static_cast<int>(town));
    // The first one goes to the end: A, B, C becomes B, C, A. The list is tested first, since an
    // empty one has no position after its beginning.
    if (town == ProductTag::J5 && !people.empty()) std::ranges::rotate(people, people.begin() + 1);
    return people;
}

}  // namespace

// While it lives the selection takes no input. When it is still open afterwards, it has its hints again.
class SelectBaseCharacter::Away {
public:
    explicit Away(SelectBaseCharacter& screen) : screen(&screen), pad(screen.SGPC) {
        // The waiting routine holds Interactable too, through its ForNow. It has to end before the
        // next line, so that it can't meddle with the value set there.
        screen.awaitingPortrait.Stop();
        screen.CanvasGroup->Interactable = false;
    }
    // A copy would give the input back a second time, and too early.
    Away(const Away&) = delete;
    ~Away() {
        Undo([this] {
            // The routine may have closed the screen, as the way to the presents does. Then
            // neither its input nor its hints are brought back.
            if (!screen || screen->IsClose) return pad.Keep();
            screen->CanvasGroup->Interactable = true;
            ShowGuide();
        });
    }

private:
    // A Ref and not a plain reference, because the screen can be gone when the routine ends.
    Ref<SelectBaseCharacter> screen;
    // Members are destroyed after the destructor's body, so the screen is usable again before the
    // lock goes.
    PadLock pad;
};

void SelectBaseCharacter::OnActivateWidget(ModalOptionPtr option) {
    Instance = this;
    FitToTouch();
    // A tab out of range goes to the nearest one: of four tabs, 9 becomes 3. There must be at
    // least one tab, or the limits would be the wrong way round.
    ShowView(std::clamp(option->GetIntParam("LastSelectTab"), 0, static_cast<int>(TabButtons.size()) - 1));
    LongTap->OpenDetectSelecteObject();
    AudioSystem::SwitchBgm("J7_BGM_067", true);
    BindPad();
    // Comes last, when the tab and its cursor are already set up behind the closed input.
    awaitingPortrait = StartRoutine(WaitForPortrait());
}

// Nobody shall choose whom they haven't seen yet.
Routine SelectBaseCharacter::WaitForPortrait() {
    const auto page = SelectCharacter::Instance;
    // An id of -1 stands for nobody, so no portrait is on its way.
    if (page->lastPickInfo.m_id == -1) co_return;
    const ForNow unusable(CanvasGroup, CanvasGroup->Interactable, false);
    // A picture that never appears must not keep the screen closed, so the wait has a limit.
    const double patience = Time::Now() + 3;
    co_await Until([=] { return page->CharacterMainImageCanvasGroup->Alpha > 0 || Time::Now() > patience; });
}

void SelectBaseCharacter::FitToTouch() {
    const bool touch = GameSetting::IsTouchMode();
    TouchButtons->SetActive(touch);
    // The message belongs to the page and outlives this screen, so DoClose has to hide it again.
    SelectCharacter::Instance->LongTapMessage->SetActive(touch);
    if (!touch) return;
    CharacterListMainFrame->SizeDelta.y = touchListHeight;
    SelectCharacter::Instance->Hints->AnchoredPosition.y = belowTouchButtons;
    for (const auto& tab : TabButtons) tab->Navigation = Selectable::Navigations::None;
}

void SelectBaseCharacter::BindPad() {
    const int tabs = static_cast<int>(TabButtons.size());
    SGPC->Cancel_ButtonDownAction = {this, [this] { StartRoutine(OnBackBtnClick()); }};
    // The cursor is read when the button is pressed, not when it is bound.
    SGPC->Left_ButtonDownAction = {this, [this] { StartRoutine(ShowCard(cursor)); }};
    SGPC->Up_ButtonDownAction = {this, [this] { StartRoutine(ShowFrameEffects()); }};
    // Adding the number of tabs keeps the remainder from being negative: of four tabs, 0 goes to
    // (0 + 4 - 1) % 4 = 3.
    SGPC->LS_ButtonAction = {this, [this, tabs] { ShowView((shownTab + tabs - 1) % tabs); }};
    SGPC->RS_ButtonAction = {this, [this, tabs] { ShowView((shownTab + 1) % tabs); }};
}

void SelectBaseCharacter::ShowGuide() { SimpleGuideController::ShowGudieByPageOrModalChange("SelectBaseCharacter"); }

void SelectBaseCharacter::SetUnvisiable() {
    CanvasGroup->Alpha = 0;
    CanvasGroup->Interactable = false;
}

void SelectBaseCharacter::DoClose() {
    // The page may already be gone when this screen closes.
    if (SelectCharacter::Instance) SelectCharacter::Instance->LongTapMessage->SetActive(false);
    Close();
}

// ---- tabs

void SelectBaseCharacter::ShowView(int tab) {
    if (tab == shownTab) return;
    // The new tab is stored at once, since LinkSlots reads shownTab further down. The old value -1
    // means that the screen is just opening, which makes no sound.
    if (std::exchange(shownTab, tab) != -1) AudioSystem::Common_TabMenuSwithcSe();
    for (size_t i = 0; i < TabSelected.size(); ++i) TabSelected[i]->SetActive(static_cast<int>(i) == tab);
    CountWhoMaySail();
    // The old slot's row is about to be released. With no cursor, SetOnSelect won't try to unmark
    // it, and neither plays a sound nor scrolls.
    cursor = nullptr;
    // Tabs count from 0 and the towns' tags from 1.
    SetUpTabData(static_cast<ProductTag>(tab + 1));
    // A scroll still under way would otherwise pull the new list from its beginning.
    Tween::KillAll(CharactersScrollRect->Content);
    CharactersScrollRect->Velocity = CharactersScrollRect->Content->AnchoredPosition = Vector2(0);

    // The former tab's routine would go on filling old rows and then scroll by the new cursor.
    settling.Stop();
    // The page is told that nobody is selected, and the cursor stays null. This is why the methods
    // bound to pad buttons check it.
    if (AllCharacterButtons.empty()) return SelectCharacter::Instance->SetCharacter(-1, {}, -1);
    SetOnSelect(StartSlot());
    SGPC->BindDefaultButtonAndAutoSelect(cursor->button, PadLock::ReselectTime, true);
    settling = StartRoutine(SettleTab());
}

void SelectBaseCharacter::CountWhoMaySail() {
    const auto maySail = [](const CharacterList* person) {
        // One usable card is enough, and somebody with several still counts once.
        return std::ranges::any_of(AllRarities, [=](CardRarity rarity) { return MaySail(person->m_ID, rarity); });
    };
    for (size_t tab = 0; tab < TabCounts.size(); ++tab) {
        const auto count = std::ranges::count_if(ApprenticesOf(static_cast<ProductTag>(tab + 1)), maySail);
        TabCounts[tab]->SetText(std::to_string(count));
        // The number's parent is hidden along with it when nobody of that town can sail.
        TabCounts[tab]->GetObject().Parent()->SetActive(count > 0);
    }
}

void SelectBaseCharacter::SetUpTabData(ProductTag town) {
    const auto finished = InBugWorld() ? std::vector<SaveName>() : CharacterSaves::Finished();
    // The pad lets go of its button before the rows go back to the pool.
    SGPC->ClearSelectButton();
    CharacterButton->ReleaseAll();
    AllCharacterButtons.clear();
    for (const CharacterList* character : ApprenticesOf(town)) {
        // The index is the number of rows so far, and so the row's position in
        // AllCharacterButtons. RowOf depends on that.
        CharacterPanel::UiCharacterBaseInfo info{static_cast<int>(AllCharacterButtons.size()), character};
        info.HasTrainned = std::ranges::count(finished, character->m_ID, &SaveName::id) > 0;
        for (const auto rarity : AllRarities)
            info.Unlocked[static_cast<size_t>(rarity)] = MaySail(character->m_ID, rarity);
        AllCharacterButtons.push_back(CharacterButton->LoadOrCreate().Get<CharacterPanel>());
        AllCharacterButtons.back()->Show(info);
    }
    LinkSlots();
}

// Above the first row lie the tabs, and at their end the way back.
void SelectBaseCharacter::LinkSlots() {
    PadLinks::Controls top = PadLinks::Of(TabButtons), slots;
    top.push_back(BackButton);
    PadLinks::Row(top, PadLinks::Ends::Joined);
    for (const auto& row : AllCharacterButtons) {
        for (const auto& slot : row->characterPack) {
            // These are the links for the edges of the grid, and they also replace those of a
            // slot's earlier use. Grid has to come afterwards to join the slots among themselves.
            slot->button->UpLink = top.at(static_cast<size_t>(shownTab));
            slot->button->DownLink = nullptr;
            slots.push_back(slot->button);
        }
    }
    PadLinks::Grid(slots, AllRarities.size());
    // Every control of the top row leads down to the first slot, or nowhere when the tab is empty.
    for (const auto& control : top) control->DownLink = slots.empty() ? nullptr : slots.front();
}

// The last pick if it is on this tab, else the first card that can be chosen.
Ref<CharacterPack> SelectBaseCharacter::StartSlot() const {
    const auto& pick = SelectCharacter::Instance->lastPickInfo;
    for (const auto& row : AllCharacterButtons) {
        // The pick is taken even if its card is locked, and its rarity chooses the slot.
        if (row->Data.Character->m_ID == pick.m_id) return row->characterPack.at(static_cast<size_t>(pick.rarity));
    }
    for (const auto& row : AllCharacterButtons) {
        if (const auto slot = row->FirstUnlocked()) return slot;
    }
    // When all are locked the cursor still needs a place. ShowView has made sure that there is a
    // row.
    return AllCharacterButtons.front()->characterPack.front();
}

// The list goes to the cursor once it has been laid out. Pictures come a row a frame, from there outwards.
Routine SelectBaseCharacter::SettleTab() {
    // A copy is sorted, because the order of AllCharacterButtons has to match the rows' indices.
    auto rows = AllCharacterButtons;
    // With the cursor in row 3, that row comes first, then 2 and 4, then 1 and 5. Which of two
    // equally distant rows goes first is left open.
    std::ranges::sort(rows, {}, [this](const auto& row) { return std::abs(row->Data.Index - cursor->Index); });
    for (size_t frame = 0; frame < rows.size(); ++frame) {
        rows[frame]->ShowPictures();
        co_await NextFrame();
        // By now two frames have passed. A list of one row never gets here, and has nowhere to
        // scroll.
        if (frame == 1) RowOf(*cursor).Get<SimpleListItemSelecter>()->SetViewPosition();
    }
}

// ---- the cursor

CharacterPanel& SelectBaseCharacter::RowOf(const CharacterPack& slot) const {
    return *AllCharacterButtons.at(static_cast<size_t>(slot.Index));
}

// Needs a cursor, and changes slot and row together so that the glow can't stay behind in another
// row.
void SelectBaseCharacter::MarkCursor(bool on) {
    cursor->Cursor->SetActive(on);
    RowOf(*cursor).Glow->SetActive(on);
}

void SelectBaseCharacter::SetOnSelect(Ref<CharacterPack> slot) {
    if (slot == cursor) return;
    if (cursor) {
        MarkCursor(false);
        AudioSystem::DefaultCursorSelectSe();
        // With touch the list stays put under the finger. The first selection of a tab doesn't
        // scroll here either, but in SettleTab.
        if (!GameSetting::IsTouchMode()) RowOf(*slot).Get<SimpleListItemSelecter>()->SetViewPosition();
    }
    cursor = slot;
    MarkCursor(true);
    // A locked card can hold the cursor, but the page gets -1 and so shows nobody as chosen.
    SelectCharacter::Instance->SetCharacter(slot->isUnlock ? slot->Character->m_ID : -1, slot->Rare, slot->Index);
    ShowWakuEffectBtn->Interactable = DecideButton->Interactable = slot->isUnlock;
}

// With touch, the first tap selects and the second decides.
void SelectBaseCharacter::OnSlotClick(Ref<CharacterPack> slot) {
    // Refused before anything else, so the tap on a locked card doesn't move the cursor.
    if (!slot->isUnlock) return AudioSystem::J7_ErrorSe();
    if (GameSetting::IsTouchMode() && slot != cursor) return SetOnSelect(slot);
    StartRoutine(ShowSelectPresentPage(slot));
}

// It means the card under the cursor, or else the first that can be chosen.
void SelectBaseCharacter::OnRowClick(const CharacterPanel& row) {
    // If the N slot is locked and under the cursor, a click beside the slots means the row's first
    // unlocked card. A cursor in another row doesn't count.
    const auto slot = cursor->isUnlock && &RowOf(*cursor) == &row ? cursor : row.FirstUnlocked();
    slot ? OnSlotClick(slot) : AudioSystem::J7_ErrorSe();
}

void SelectBaseCharacter::OnSlotPress(Ref<CharacterPack> slot) {
    if (!GameSetting::IsTouchMode()) return;
    // The action runs later, so it asks again whether the slot still exists and is still the one
    // being touched.
    LongTap->UpdateLongTapEvent(this, [this, slot] {
        const bool isHeld = slot && LongTap->lastSelect == &slot->GetObject();
        // Another routine may have closed the input in the meantime.
        if (isHeld && CanvasGroup->Interactable) StartRoutine(ShowCard(slot));
    });
}

// ---- what leads away

Routine SelectBaseCharacter::OnDecideCharacterBtnClick() {
    if (!cursor || !cursor->isUnlock) co_return AudioSystem::J7_ErrorSe();
    DecideButton->Get<UIPlayable>()->Play("fl_ok");
    co_await ShowSelectPresentPage(cursor);
}

Routine SelectBaseCharacter::ShowSelectPresentPage(Ref<CharacterPack> slot) {
    const Away away(*this);
    const auto page = SelectCharacter::Instance;
    AudioSystem::Common_DecideSe();
    // Changes nothing if the slot already has the cursor, as after a second tap.
    SetOnSelect(slot);
    if (InBugWorld()) {
        page->StartTrainee();
        // No presents are offered here. With no slots at all, Spend returns without booking
        // anything.
        co_await AskToSetSail(PresentSlots(0));
        co_return;
    }
    // SelectBaseCard hands this back as LastSelectTab when the player returns.
    page->lastPickInfo.lastTitle = shownTab;
    co_await SPSC->TopLevel("Main")->Played("fl_out");
    // Away sees the closed screen when the routine ends, and leaves it alone.
    DoClose();
    Browser::ShowModal(fmt::format("SelectBaseCard?rare={0}", static_cast<int>(slot->Rare)));
}

Routine SelectBaseCharacter::ShowCard(Ref<CharacterPack> slot) {
    // The pad button passes the cursor as it is, which is null on an empty tab.
    if (!slot) co_return;
    if (!slot->isUnlock) co_return AudioSystem::Common_ErrorSe();
    const Away away(*this);
    SetOnSelect(slot);  // a long tap may be on another: who was looked at is the one to choose
    // The list could still be gliding from a swipe, and would carry the card out of sight.
    CharactersScrollRect->Velocity = Vector2(0);
    const QavVending::Reward card{.isCard = true,
                                  .Rarity = static_cast<RewardType>(slot->Rare),
                                  .RewardID = slot->Character->m_ID,
                                  .isUnlock = true};
    co_await ShowDrawnCard("ShowWakuBtn=true", card);
}

Routine SelectBaseCharacter::OnShowWakuwakuEffectBtnClick() {
    ShowWakuEffectBtn->Get<UIPlayable>()->Play("fl_ok");
    // Not a coroutine itself: the button's animation starts at once, and the caller gets the other
    // routine to run.
    return ShowFrameEffects();
}

Routine SelectBaseCharacter::ShowFrameEffects() {
    // One unlocked card in the row is enough, even with the cursor on a locked one, since the
    // effects belong to the character and not to a card.
    if (!cursor || !RowOf(*cursor).FirstUnlocked()) co_return;
    const Away away(*this);
    AudioSystem::Common_WindowOpenSe();
    // Waiting for the modal's end keeps Away alive, and with it the input closed, for as long as
    // the modal is open.
    co_await Browser::ShowModalUntilGone(fmt::format("IkuseiWakuwakuEffectModal?Id={0}", cursor->Character->m_ID));
    AudioSystem::Common_MenuCloseSe();
}

Routine SelectBaseCharacter::OnBackBtnClick() {
    const Away away(*this);
    AudioSystem::Common_CancelSe();
    // The page's own parts leave at the same time. Only this screen's animation is waited for.
    SelectCharacter::Instance->SPSC->AllTopLevelPlayOut();
    co_await SPSC->TopLevel("Main")->Played("fl_out");
    DoClose();
    ReplacePage("QavMenu");
}

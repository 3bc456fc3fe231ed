/*
 * Lets the player pick presents for the run and then asks whether to start it. Every present gets
 * a button with its count. The picks live in PresentSlots alone, and after each change ShowSlots
 * brings the counts, the pictures on the SelectCharacter page and the description into line with
 * them. The focus is separate from the picks: it only decides which present is described.
 * SelectCharacter's instance has to exist before this screen is activated.
 */
#include "game/training/setup/select_base_card.h"

#include "audio/audio_system.h"
#include "content/cache/pool_behaviour.h"
#include "core/util/text.h"
#include "engine/draw/image.h"
#include "engine/draw/text.h"
#include "game/gacha/collection/gacha_card_and_present_manager.h"
#include "game/training/items/ikusei_card_data_manager.h"
#include "game/training/setup/select_character.h"
#include "game/training/setup/talent_develop_confirm.h"
#include "input/hands_off.h"
#include "input/pad_links.h"
#include "ui/motion/simple_platform_sub_ui_controller.h"
#include "ui/pages/browser.h"
#include "ui/pages/simple_guide_controller.h"
#include "ui/texts/language_swapers.h"
#include "ui/texts/phrase.h"

using PresentButton = SelectBaseCardPresentSelectButton;

DESCRIBE(PresentButton) {
    c.Base<Component>();
    c.Field("button", &PresentButton::button);
    c.Field("PresentImg", &PresentButton::PresentImg);
    c.Field("NumImg", &PresentButton::NumImg);
    c.Field("SelectImg", &PresentButton::SelectImg);
    c.Field("LockImg", &PresentButton::LockImg);
    c.Field("TakenImg", &PresentButton::TakenImg);
}

DESCRIBE(SelectBaseCard) {
    c.Base<Modal>();
    c.Field("SlotMax", &SelectBaseCard::SlotMax);
    c.Field("MaxColumn", &SelectBaseCard::MaxColumn);
    c.Field("PresentObjBase", &SelectBaseCard::PresentObjBase);
    c.Field("DescriptionCanvasGroup", &SelectBaseCard::DescriptionCanvasGroup);
    c.Field("Advice", &SelectBaseCard::Advice);
    c.Field("PresentPicture", &SelectBaseCard::PresentPicture);
    c.Field("PresentName", &SelectBaseCard::PresentName);
    c.Field("PresentDescription", &SelectBaseCard::PresentDescription);
    c.Field("PresentId", &SelectBaseCard::PresentId);
    c.Field("PresentCount", &SelectBaseCard::PresentCount);
    c.Field("StartTrainingBtn", &SelectBaseCard::StartTrainingBtn);
    c.Field("CanvasGroup", &SelectBaseCard::CanvasGroup);
    c.Field("SGPC", &SelectBaseCard::SGPC);
    c.Field("SPSC", &SelectBaseCard::SPSC);
    c.Operation("OnSelect", &SelectBaseCard::OnSelect);
    c.Operation("OnFocus", &SelectBaseCard::OnFocus);
    c.Operation("OnStartFocus", &SelectBaseCard::OnStartFocus);
    c.Operation("ShowConfirmModal", &SelectBaseCard::ShowConfirmModal);
    c.Operation("Back", &SelectBaseCard::Back);
}

namespace {

std::shared_ptr<Sprite> PictureOf(int present) {
    const auto& pictures = IkuseiCardDataManager::Instance->PresentCache;
    // An id that has no picture in the cache gives null, where at alone would throw.
    return pictures.contains(present) ? pictures.at(present) : nullptr;
}

}  // namespace

void PresentButton::Initialize(const IkuseiCardList::PresentList& present) {
    GetObject().Name = fmt::format("{}:{}", present.m_ItemName, present.m_ID);
    PresentId = present.m_ID;
    PresentImg->Sprite = PictureOf(PresentId);
    PresentName = Phrase(LanguageDataGroup::IkuseiPresent, present.Languagekey);
    Description = Phrase(LanguageDataGroup::IkuseiPresent, "info_" + present.Languagekey);
    // In this language the text is broken by its box alone, not by the breaks written into it.
    if (CommonTextManager::CurrentUseLanguage == LanguageKey::US) Description = Replace(Description, "\n", " ");
    // Looks the stock up by PresentId, so the id has to be set by now.
    ShowCount(false);
}

void PresentButton::ShowCount(bool isTaken) {
    const int owned = Collection().GetOwnedPresentCountByID(PresentId);
    // The taken one counts as 1: of three owned, two are shown while one is in a slot. The stock
    // itself is still three.
    PresentCount = owned - isTaken;
    NumImg->SetText(std::to_string(PresentCount));
    // The lock goes by the stock and not by the count shown. A player's only one, once taken,
    // shows 0 but no lock.
    LockImg->SetActive(owned == 0);
    TakenImg->SetActive(isTaken);
}

void SelectBaseCard::OnActivateWidget(ModalOptionPtr option) {
    Instance = this;
    SelectCharacter::Instance->SetPageTitle(QavIkuseiEnums::SelectCharacterType::SelectPresent);
    // SlotMax is a described field, so the slots get their real number here and not at
    // construction.
    slots = PresentSlots(static_cast<size_t>(SlotMax));
    // The buttons come first, since the navigation links them and the check for an empty stock
    // reads their counts.
    CreateButtons();
    SetNavigation();
    Focus(nullptr);
    // This is also true when the table has no presents at all.
    const bool ownsNone = std::ranges::none_of(presents, [](auto& present) { return present->PresentCount > 0; });
    if (ownsNone) Advice->Get<SimpleLanguageSwaper>()->Key = "setup_no_presents";
    // A finger selects nothing, so this shows it the way on.
    if (GameSetting::IsTouchMode())
        StartTrainingBtn->TargetGraphic->Get<Image>()->Sprite = StartTrainingBtn->HighlightedSprite;
    SGPC->BindDefaultButtonAndAutoSelect(StartTrainingBtn, 0.2f, true);
    SGPC->Cancel_ButtonDownAction = {this, [this] { Cancel(); }};
    // A shortcut to the same question that ShowConfirmModal asks as a bound operation.
    SGPC->Left_ButtonDownAction = {this, [this] { StartRoutine(ShowConfirmModal()); }};
}

void SelectBaseCard::CreateButtons() {
    for (const auto* present : IkuseiCardDataManager::Instance->GetPresentList()) {
        presents.push_back(PresentObjBase->LoadOrCreate().Get<PresentButton>());
        presents.back()->Initialize(*present);
    }
}

void SelectBaseCard::SetNavigation() {
    // Without presents there is no first or last button to link to.
    if (presents.empty()) return;
    PadLinks::Controls buttons;
    for (const auto& present : presents) buttons.push_back(present->button);
    const auto columns = static_cast<size_t>(MaxColumn), count = buttons.size();
    PadLinks::Grid(buttons, columns);
    for (size_t i = count - std::min(count, columns); i < count; ++i) {
        buttons[i]->DownLink = i / columns == count / columns ? StartTrainingBtn : presents.back()->button;
    }
    // The way up leads to the first present until one has been focused. After that OnStartFocus
    // points it back to where the player came from.
    StartTrainingBtn->UpLink = buttons.front();
}

// ---- looking

void SelectBaseCard::OnFocus(Ref<PresentButton> present) {
    // A repeated event for the same present stays silent and changes nothing.
    if (present == focused) return;
    if (!GameSetting::IsTouchMode()) AudioSystem::DefaultCursorSelectSe();
    Focus(present);
}

void SelectBaseCard::OnStartFocus() {
    // This must come before the focus is cleared, or the way back would be lost.
    if (focused) StartTrainingBtn->UpLink = focused->button;
    OnFocus(nullptr);
}

void SelectBaseCard::Focus(Ref<PresentButton> present) {
    focused = present;
    // With null no button matches, so all the marks go off.
    for (const auto& other : presents) other->SelectImg->SetActive(other == present);
    SetupPresentInfo();
}

void SelectBaseCard::SetupPresentInfo() {
    // The description is only made transparent, and the advice appears in its place. The old texts
    // may therefore stay in it until the next focus.
    DescriptionCanvasGroup->Alpha = focused ? 1 : 0;
    Advice->SetActive(!focused);
    if (!focused) return;
    PresentPicture->Sprite = focused->PresentImg->Sprite;
    PresentName->SetText(focused->PresentName);
    PresentDescription->SetText(focused->Description);
    // Ids count from 0 and the shown numbers from 1, so id 0 is "No. 1".
    PresentId->SetText(fmt::format("No. {}", focused->PresentId + 1));
    PresentCount->SetText(fmt::format("× {}", focused->PresentCount));
}

// ---- taking

void SelectBaseCard::OnSelect(Ref<PresentButton> present) {
    // Asked before the count, because a player's only one has a count of 0 while it is taken. The
    // other way round it could not be given back.
    if (slots.Holds(present->PresentId)) {
        slots.GiveBack(present->PresentId);
    } else if (present->PresentCount > 0) {
        AudioSystem::Common_DecideSe();
        // With full slots this pushes out the first present, which is why ShowSlots goes through
        // all the buttons and not just this one.
        slots.Add(present->PresentId);
    } else {
        AudioSystem::Common_ErrorSe();
    }
    Focus(present);
    ShowSlots();
}

void SelectBaseCard::ShowSlots() {
    for (const auto& present : presents) present->ShowCount(slots.Holds(present->PresentId));
    SelectCharacter::Sprites pictures;
    // One picture for each slot, in slot order. An empty slot keeps its place with what PictureOf
    // gives for it.
    for (const int id : slots.Ids()) pictures.push_back(PictureOf(id));
    SelectCharacter::Instance->SetPresent(pictures);
    // The description copies the focused button's count, so it is renewed after the counts.
    SetupPresentInfo();
}

void SelectBaseCard::Cancel() {
    // Each press takes back one present, the last slot first. Only when none is left does the
    // press lead out of the screen.
    if (slots.PopPresent()) {
        AudioSystem::J7_CancelSe();
        ShowSlots();
    } else {
        StartRoutine(Back());
    }
}

// ---- leaving

Routine SelectBaseCard::Back() {
    AudioSystem::J7_CancelSe();
    // It lives to the end of the routine, so no input arrives during the animation.
    const HandsOff leaving(SGPC, CanvasGroup);
    // Emptying the slots is enough to give everything back, as the stock is not reduced before
    // Spend.
    slots = PresentSlots(slots.Ids().size());
    ShowSlots();
    co_await SPSC->TopLevel("Main")->Played("fl_out");
    Close();
    const auto page = SelectCharacter::Instance;
    page->SetPageTitle(QavIkuseiEnums::SelectCharacterType::SelectCharacter);
    // The selection opens on the tab it was left on, which it stored in lastPickInfo before this
    // screen came.
    Browser::ShowModal(fmt::format("SelectBaseCharacter?LastSelectTab={0}", page->lastPickInfo.lastTitle));
}

// After a yes the confirmation closes this screen.
Routine SelectBaseCard::ShowConfirmModal() {
    AudioSystem::J7_DecideSe();
    const PadLock pad(SGPC);
    // Both guards last until the question has been answered, so the presents can't change while it
    // refers to the slots.
    const ForNow untouchable(CanvasGroup, CanvasGroup->Interactable, false);
    StartTrainingBtn->Get<UIPlayable>()->Play("fl_ok");
    SelectCharacter::Instance->StartTrainee();
    co_await AskToSetSail(slots);
    SimpleGuideController::ShowGudieByPageOrModalChange("SelectBaseCard");
}

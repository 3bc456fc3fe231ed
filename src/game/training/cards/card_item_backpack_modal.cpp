/*
 * Runs the bag's window from opening to closing. OnActivateWidget takes its own list of the cards
 * and makes one button for each, so a single index serves cardList, buttons and the modal's
 * result. SelectCard keeps that index in lastSelectId, and OnUseCard plays or throws away the card
 * it points to. Two conditions steer the rest: OnThrowCard decides which cards qualify and bars
 * leaving, and touch mode decides whether the use panel stays or comes and goes.
 */
#include "game/training/cards/card_item_backpack_modal.h"

#include <algorithm>

#include "audio/audio_system.h"
#include "content/cache/pool_behaviour.h"
#include "core/game_setting.h"
#include "engine/draw/canvas_group.h"
#include "engine/draw/image.h"
#include "engine/draw/text.h"
#include "engine/objects/world.h"
#include "engine/ui/scroll_view.h"
#include "game/board/moving/on_board.h"
#include "game/board/run/talent_plan_game.h"
#include "game/training/cards/card_choice.h"
#include "game/training/cards/card_face.h"
#include "game/training/record/qav_user_data.h"
#include "input/pad_links.h"
#include "input/simple_game_pad_catcher.h"
#include "ui/motion/simple_platform_sub_ui_controller.h"
#include "ui/texts/phrase.h"

DESCRIBE(CardItemBackpackModal) {
    using Self = CardItemBackpackModal;
    c.Base<Modal>();
    c.Field("CardItemObj", &Self::CardItemObj);
    c.Field("List", &Self::List);
    c.Field("TitleText", &Self::TitleText);
    c.Field("currentCardCountText", &Self::currentCardCountText);
    c.Field("maxCardCountText", &Self::maxCardCountText);
    c.Field("Description", &Self::Description);
    c.Field("UseLabel", &Self::UseLabel);
    c.Field("SelectedFace", &Self::SelectedFace);
    c.Field("FullScreenCloseButton", &Self::FullScreenCloseButton);
    c.Field("BackButton", &Self::BackButton);
    c.Field("DoUseCardButton", &Self::DoUseCardButton);
    c.Field("DescriptionContainter", &Self::DescriptionContainter);
    c.Field("UseCardContainter", &Self::UseCardContainter);
    c.Field("UseCardContainerTouchModeSize", &Self::UseCardContainerTouchModeSize);
    c.Field("OnSelectSprite", &Self::OnSelectSprite);
    c.Field("UnSelectSprite", &Self::UnSelectSprite);
    c.Field("OverfullColor", &Self::OverfullColor);
    c.Field("SGPC", &Self::SGPC);
    c.Field("SPSC", &Self::SPSC);
    c.Field("CanvasGroup", &Self::CanvasGroup);
    c.Operation("OnUseCard", &Self::OnUseCard);
    c.Operation("Leave", &Self::Leave);
    c.Operation("KeepInView", &Self::KeepInView);
    c.Operation("OnUseBtnSelect", &Self::OnUseBtnSelect);
    c.Operation("OnUseBtnDeSelect", &Self::OnUseBtnDeSelect);
    c.Operation("OnUseBtnPointerEnter", &Self::OnUseBtnPointerEnter);
    c.Operation("OnUseBtnPointerExit", &Self::OnUseBtnPointerExit);
    c.Operation("DoClose", &Self::DoClose);
}

namespace {

constexpr float paleRow = 0.55f;

void PlayLook(const Button& button, const std::string& state) { button.Get<UIPlayable>()->Play(state); }

}  // namespace

// ---- opening

void CardItemBackpackModal::OnActivateWidget(ModalOptionPtr option) {
    ModalResult = -1;
    // Mode and card list have to be in place before the first AddRow, since CanChoose reads the
    // mode and, when throwing away, the whole list.
    OnThrowCard = option->GetBoolParam("RplaceCard");
    cardList = Trainee().CardBag.GetCardBag();
    for (const auto& card : cardList) AddRow(*card);
    LinkRows();
    ShowCounts();
    SetUpMode();
    SetUpUsePanel();
    AudioSystem::Common_WindowOpenSe();
}

void CardItemBackpackModal::AddRow(const IkuseiCardList::SimpleCard& card) {
    Object& row = CardItemObj->LoadOrCreate();
    row.Get<CardFace>()->Show(card);
    row.Get<::CanvasGroup>()->Alpha = CanChoose(card) ? 1 : paleRow;
    // The index is read before the button is added, so the first row gets 0. A pale row can be
    // clicked as well: its description is still worth reading.
    row.Get<Button>()->OnClick.Add(this, [this, index = static_cast<int>(buttons.size())] { SelectCard(index); });
    buttons.push_back(row.Get<Button>());
}

void CardItemBackpackModal::LinkRows() {
    // An empty bag has no front button to give the focus to.
    if (buttons.empty()) return;
    PadLinks::Column(PadLinks::Of(buttons));
    for (const Ref<Button>& button : buttons) button->RightLink = DoUseCardButton;
    if (buttons.size() == 1 || OnThrowCard || GameSetting::IsTouchMode()) {
        DoUseCardButton->Navigation = Selectable::Navigations::None;
    }
    SGPC->BindDefaultButtonAndAutoSelect(buttons.front(), 0.5f);
}

void CardItemBackpackModal::ShowCounts() {
    const int room = RunState::PlayerMaxCardStacks();
    currentCardCountText->SetText(std::to_string(cardList.size()));
    // With room for 5, a sixth card colours the count; a fifth doesn't.
    if (std::ssize(cardList) > room) currentCardCountText->Color = OverfullColor;
    maxCardCountText->SetText(std::to_string(room));
}

void CardItemBackpackModal::SetUpMode() {
    TitleText->SetText(Phrase(OnThrowCard ? "msg_delete_card" : "card_shoji"));
    UseLabel->SetText(Phrase(OnThrowCard ? "msg_yn_delcard_yes" : "msg_yn_usecard_yes"));
    FullScreenCloseButton->Interactable = !OnThrowCard;
    BackButton->GetObject().SetActive(!OnThrowCard && GameSetting::IsTouchMode());
    // Bound even when a card must be thrown away: Cancel can still step out of a selection then,
    // and Leave itself refuses to go.
    SGPC->Cancel_ButtonDownAction = {this, [this] { Cancel(); }};
}

void CardItemBackpackModal::SetUpUsePanel() {
    const bool byTouch = GameSetting::IsTouchMode();
    DescriptionContainter->SetActive(byTouch);
    Description->SetText("");
    ShowUsePanel(byTouch);
    // With a pad the panel stays hidden until SelectCard shows it. With touch it is visible from
    // the start, so its button is disabled until a suitable card is picked.
    if (!byTouch) return;
    UseCardContainter->SizeDelta = UseCardContainerTouchModeSize;
    EnableUseButton(false);
}

// ---- picking a card

bool CardItemBackpackModal::CanChoose(const IkuseiCardList::SimpleCard& card) const {
    return OnThrowCard ? CanThrowAway(card, cardList) : CanPlay(card);
}

void CardItemBackpackModal::SelectCard(int index) {
    // The old row is unmarked before the new one is marked, so picking the same row twice leaves
    // it marked. At -1 there is no old row.
    if (lastSelectId >= 0) MarkRow(lastSelectId, false);
    lastSelectId = index;
    MarkRow(index, true);

    const IkuseiCardList::SimpleCard& card = *cardList[index];
    DescriptionContainter->SetActive(true);
    SelectedFace->GetObject().SetActive(true);
    SelectedFace->Show(card);
    SelectedFace->Get<UIPlayable>()->Play("fl_in");
    Description->SetText(Phrase(LanguageDataGroup::IkuseiCard, card.m_ItemDescription));

    const bool choosable = CanChoose(card);
    // The error sound is for the pad only. With touch, picking an unsuitable card counts as
    // reading it, and the disabled button tells the rest.
    choosable || GameSetting::IsTouchMode() ? AudioSystem::Common_DecideSe() : AudioSystem::Common_ErrorSe();
    if (GameSetting::IsTouchMode()) return EnableUseButton(choosable);
    ShowUsePanel(choosable);
    // The focus moves on to the button only when it can be used; otherwise it stays in the list.
    if (choosable) SGPC->BindDefaultButtonAndAutoSelect(DoUseCardButton);
}

void CardItemBackpackModal::MarkRow(int index, bool selected) {
    const Button& row = *buttons[index];
    row.TargetGraphic->Get<Image>()->Sprite = selected ? OnSelectSprite : UnSelectSprite;
    if (GameSetting::IsTouchMode()) PlayLook(row, selected ? "fl_wait_on" : "fl_wait");
}

void CardItemBackpackModal::KeepInView(Ref<Object> row) {
    if (GameSetting::IsTouchMode() || buttons.size() < 2) return;
    // The row's place is looked up by its button, whose order in buttons is that of the list.
    List->ShowRow(std::ranges::find(buttons, row->Get<Button>()) - buttons.begin(), buttons.size());
    AudioSystem::Common_SelectSe();
}

void CardItemBackpackModal::EnableUseButton(bool enable) {
    // exchange returns the previous state, so the look is played only on a real change and isn't
    // restarted by each pick.
    if (std::exchange(DoUseCardButton->Interactable, enable) == enable) return;
    PlayLook(*DoUseCardButton, enable ? "fl_wait" : "fl_disable");
}

void CardItemBackpackModal::ShowUsePanel(bool show) {
    UseCardContainter->SetActive(show);
    DoUseCardButton->GetObject().SetActive(show);
}

void CardItemBackpackModal::LightUseButton(bool lit, bool byPointer) {
    // With touch only the pointer counts, and only while hovering is in use; with a pad only the
    // selection does. Events of the other sort are ignored.
    const bool shows = GameSetting::IsTouchMode() ? byPointer && GameSetting::IsUsingHover : !byPointer;
    if (shows && DoUseCardButton->Interactable) PlayLook(*DoUseCardButton, lit ? "fl_wait_on" : "fl_wait");
}

// Needs a picked row, as lastSelectId is used as an index. Cancel ensures that: with a pad the
// button is active only after SelectCard has shown it.
void CardItemBackpackModal::CloseCurrentSelectCard() {
    AudioSystem::J7_CancelSe();
    ShowUsePanel(false);
    DescriptionContainter->SetActive(false);
    MarkRow(lastSelectId, false);
    SGPC->BindDefaultButtonAndAutoSelect(buttons[lastSelectId], 0.1f);
}

// With touch there is no open selection to step out of.
void CardItemBackpackModal::Cancel() {
    // An unsuitable card shows its description but no button, so Cancel then leaves the bag at
    // once.
    const bool isSelectionOpen = !GameSetting::IsTouchMode() && DoUseCardButton->GetObject().ActiveSelf();
    isSelectionOpen ? CloseCurrentSelectCard() : Leave();
}

// ---- leaving

void CardItemBackpackModal::Leave() {
    // StopInput clears Interactable, so here and in OnUseCard it also tells that closing has
    // begun, and a second press does nothing.
    if (OnThrowCard || !CanvasGroup->Interactable) return;
    AudioSystem::J7_CancelSe();
    PlayClose();
}

void CardItemBackpackModal::OnUseCard() {
    if (lastSelectId < 0 || !CanvasGroup->Interactable) return;
    StopInput();
    ModalResult = lastSelectId;
    // Asked before the camera is sent back to the character, as that can change the answer.
    const bool cameraJumps = !OnThrowCard && GameMaster().IsCameraFarFromPawn();
    // The bag closes in any case: only then does the card act.
    Guarded(*this, [&] {
        if (OnThrowCard) {
            AudioSystem::Common_DecideSe();
            // cardList is the window's own list, so taking the card out of the bag doesn't shift
            // the indices here.
            Trainee().CardBag.RemoveCard(cardList[lastSelectId]);
        } else {
            TalentPlanGame::Instance->CameraBackToCharacter(false);
            Trainee().CardBag.PlayCard(cardList[lastSelectId]);
        }
    });

    if (!cameraJumps) return PlayClose();
    // When the camera has far to go, the window vanishes at once and closes without its way out;
    // otherwise PlayClose plays it.
    CanvasGroup->Alpha = 0;
    CanvasGroup->BlocksRaycasts = false;
    DoClose();
}

void CardItemBackpackModal::StopInput() {
    SGPC->LockGamePadInputAndClearSelect(true);
    FullScreenCloseButton->Interactable = CanvasGroup->Interactable = false;
}

void CardItemBackpackModal::PlayClose() {
    StopInput();
    // With a controller, DoClose is left to the end of the way out; without one, nothing would
    // call it, so it is called here.
    SPSC ? SPSC->AllTopLevelPlayOut() : DoClose();
}

Routine CardItemBackpackModal::delayDoAction(std::function<void()> action, float seconds) {
    co_await Seconds(seconds);
    action();
}

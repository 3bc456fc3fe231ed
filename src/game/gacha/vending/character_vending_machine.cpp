/*
 * Runs the two linked panels of the card cabinet. Choosing a person on the left makes
 * SetupMachineCardList refill the cards and frames on the right at once, but their pictures are
 * loaded only after the choice has rested for delayTime, when OnFrame calls SetSlantedUi.
 * CurrSelectCharaSpriteId ties the halves together: it tells which button to light and keeps a
 * repeated selection from refilling the shelves. The reward items send their clicks and selections
 * back here, where touch and gamepad take different paths.
 */
#include "game/gacha/vending/character_vending_machine.h"

#include "audio/audio_system.h"
#include "content/cache/pool_behaviour.h"
#include "core/game_setting.h"
#include "engine/draw/canvas_group.h"
#include "engine/draw/image.h"
#include "engine/draw/text.h"
#include "engine/objects/type.h"
#include "game/characters/screens/character_pictures.h"
#include "game/characters/stats/character_data_manager.h"
#include "game/gacha/collection/gacha_card_and_present_manager.h"
#include "game/gacha/vending/qav_vending_machine_modal.h"
#include "game/gacha/vending/vending_machine_system.h"
#include "input/pad_links.h"
#include "input/simple_game_pad_catcher.h"
#include "ui/texts/phrase.h"

using CharacterButton = QavVendingMachineCharacterSelectButton;
using Machine = QavVendingMachineCharacterVendingMachine;

DESCRIBE(QavVendingMachineCharacterSelectButton) {
    c.Base<Component>();
    c.Field("charaImg", &CharacterButton::charaImg);
    c.Field("BgImg", &CharacterButton::BgImg);
    c.Field("BgSprites", &CharacterButton::BgSprites);
    c.Operation("OnSelect", &CharacterButton::OnSelect);
    c.Operation("OnClick", &CharacterButton::OnClick);
}
DESCRIBE(QavVendingMachineCharacterVendingMachine) {
    c.Base<Component>();
    c.Field("LeftCanvasGroup", &Machine::LeftCanvasGroup);
    c.Field("RightCanvasGroup", &Machine::RightCanvasGroup);
    c.Field("CharaBaseBtn", &Machine::CharaBaseBtn);
    c.Field("CharaNameText", &Machine::CharaNameText);
    c.Field("OwnedText", &Machine::OwnedText);
    c.Field("TopThreeCard", &Machine::TopThreeCard);
    c.Field("WakuCardBaseBtn", &Machine::WakuCardBaseBtn);
    c.Field("WrWakuCard", &Machine::WrWakuCard);
    c.Field("LeftPanelMaxColumn", &Machine::LeftPanelMaxColumn);
    c.Field("RightPanelMaxColumn", &Machine::RightPanelMaxColumn);
    c.Field("UptoWhichTopThreeButtonList", &Machine::UptoWhichTopThreeButtonList);
    c.Field("delayTime", &Machine::delayTime);
}

namespace {

constexpr auto RefreshTimer = "changeCharacterSlantedUi";
constexpr float SelectSeconds = 0.1f;

// A group that is off ignores input but need not vanish: with alphaWhenOff at 0.5 the left panel
// stays readable while the right one is in use.
void CanvasGroupEnable(CanvasGroup& group, bool enable, float alphaWhenOff = 0) {
    group.Alpha = enable ? 1 : alphaWhenOff;
    group.Interactable = group.BlocksRaycasts = enable;
}

// Pooled buttons still have the links of their last use.
PadLinks::Controls LinkGrid(const auto& parts, int columns) {
    PadLinks::Controls buttons;
    for (const auto& part : parts) buttons.push_back(part->template Get<Button>());
    // A separate pass before the grid is built, so that clearing one button can't wipe a link just
    // made from its neighbour.
    for (const auto& button : buttons)
        button->UpLink = button->DownLink = button->LeftLink = button->RightLink = nullptr;
    PadLinks::Grid(buttons, columns, PadLinks::Ends::Open);
    return buttons;
}

}  // namespace

// ---- the people

void CharacterButton::Initialize(const CharacterList& character) {
    GetObject().Name = character.Name + ':' + character.SpriteId;
    SpriteId = character.SpriteId;
    CharaName = Phrase(LanguageDataGroup::CharacterName, character.Name);
    charaImg->Sprite = CharacterPictures::GetDotFaceTextureById(SpriteId);
    // A pooled button may still be lit from its last use; SetupMachineCardList lights the right
    // one afterwards.
    Focus(false);
}

void CharacterButton::Focus(bool focus) { BgImg->Sprite = BgSprites.at(focus ? 1 : 0); }
void CharacterButton::OnSelect() { Cabinet().CharacterVendingMachine->OnCharaBtnSelect(*this); }
void CharacterButton::OnClick() { Cabinet().CharacterVendingMachine->OnCharaBtnClick(); }

void Machine::VisibleVendingMachine(bool visible) {
    CanvasGroupEnable(*LeftCanvasGroup, visible);
    CanvasGroupEnable(*RightCanvasGroup, visible);
}

void Machine::SetupCharacterList(int tag) {
    Cabinet().SGPC->ClearSelectButton();
    CharaBaseBtn->ReleaseAll();
    charaButtons.clear();
    auto characters = CharacterDataManager::Instance->GetCharacterListByTitle(tag);
    // With nobody to show, both panels are hidden and the shelves keep their former contents. A
    // later list with people in it does not show the panels again by itself; that takes
    // VisibleVendingMachine(true).
    if (characters.empty()) return VisibleVendingMachine(false);
    // Moves the first person to the end, so A, B, C becomes B, C, A and B is the one shown first.
    // The empty list has already returned, so begin() + 1 is valid; a single person stays in
    // place.
    if (tag == static_cast<int>(QavIkuseiEnums::ProductTag::J5))
        std::ranges::rotate(characters, characters.begin() + 1);

    for (const CharacterList* character : characters) {
        charaButtons.push_back(CharaBaseBtn->LoadOrCreate().Get<CharacterButton>());
        charaButtons.back()->Initialize(*character);
    }
    LinkGrid(charaButtons, LeftPanelMaxColumn);
    // Must come before the selection below, which looks for the button of CurrSelectCharaSpriteId.
    // As the id then already matches, OnCharaBtnSelect doesn't fill the shelves a second time.
    SetupMachineCardList(characters.front()->SpriteId);
    SelectShownCharacter();
}

void Machine::SelectShownCharacter() {
    // The selection made here is not the player's, so OnCharaBtnSelect swallows one sound for it.
    skipPlaySelectingSeOnce_dotChara = true;
    for (const auto& button : charaButtons) {
        if (button->SpriteId != CurrSelectCharaSpriteId) continue;
        Cabinet().SGPC->BindDefaultButtonAndAutoSelect(button->Get<Button>(), SelectSeconds, true);
    }
}

void Machine::OnCharaBtnSelect(const CharacterButton& button) {
    // The exchange stands first so that the flag is used up in touch mode too, even though the
    // sound plays there regardless.
    const bool isSilent = std::exchange(skipPlaySelectingSeOnce_dotChara, false) && !GameSetting::IsTouchMode();
    if (!isSilent) AudioSystem::Common_SelectSe();
    if (button.SpriteId != CurrSelectCharaSpriteId) SetupMachineCardList(button.SpriteId);
}

void Machine::OnCharaBtnClick() {
    // On touch, selecting a person is enough, since both panels can be used without stepping from
    // one to the other.
    if (GameSetting::IsTouchMode() || Cabinet().IsBusy()) return;
    AudioSystem::Common_DecideSe();
    EnterRightPanel();
    SelectFirstCard();
}

void Machine::EnterRightPanel() {
    CanvasGroupEnable(*LeftCanvasGroup, false, 0.5f);
    Cabinet().SetPanel(QavVendingMachineModal::Panel::RightPanel);
}

void Machine::BackToLeftPanel() {
    AudioSystem::Common_CancelSe();
    // The left group has to accept input again before one of its buttons is selected.
    CanvasGroupEnable(*LeftCanvasGroup, true);
    Cabinet().SGPC->ClearSelectButton();
    Cabinet().SetPanel(QavVendingMachineModal::Panel::LeftPanel);
    SelectShownCharacter();
}

void Machine::SelectFirstCard() {
    // Set before the selection, because MaskBtnOnSelect uses the flag up when the first card
    // receives it.
    SkipRewardSeOnce();
    Cabinet().SGPC->ClearSelectButton();
    Cabinet().SGPC->BindDefaultButtonAndAutoSelect(TopThreeCard.front()->BuyBtn, SelectSeconds, true);
}

// ---- what one of them offers

void Machine::SetupMachineCardList(std::string spriteId) {
    CurrSelectCharaSpriteId = spriteId;
    for (const auto& button : charaButtons) {
        button->Focus(button->SpriteId == spriteId);
        if (button->SpriteId == spriteId) CharaNameText->SetText(button->CharaName);
    }
    // Has to happen before the items are initialized: Offer drops their place on the display, and
    // without it VisableCursor can no longer switch the old cursor off. On touch nothing else
    // would do it, as MaskBtnOnDeselect ignores that mode.
    if (GameSetting::IsTouchMode()) MoveCursor(nullptr);

    const int id = CharacterDataManager::Instance->GetCharacterBySpriteId(spriteId).m_ID;
    for (size_t i = 0; i < TopThreeCard.size(); ++i) {
        const auto rarity = static_cast<RewardType>(i + 1);  // N is not offered
        TopThreeCard[i]->Initialize(spriteId, rarity);
    }
    OfferFrames(spriteId, id);

    // Cards first, then frames. ShowWhatIsOwned goes through this list, so it has to be rebuilt
    // before that call.
    auto& all = Cabinet().VendingMachineSystem->AllRewardBtn;
    all.assign(TopThreeCard.begin(), TopThreeCard.end());
    all.insert(all.end(), WakuCards.begin(), WakuCards.end());
    ShowWhatIsOwned();
    ResetSlantedUi();
}

void Machine::OfferFrames(const std::string& spriteId, int characterId) {
    constexpr int Frames = GachaCardAndPresentManager::Frames;
    // The frame buttons and their links are made once and then reused for each person; only their
    // contents change. The special button goes in last, which makes the last place the one for the
    // rare frame.
    if (WakuCards.empty()) {
        for (int i = 1; i < Frames; ++i) {
            WakuCards.push_back(WakuCardBaseBtn->LoadOrCreate().Get<QavVendingMachineWakuCardBase>());
        }
        WakuCards.push_back(WrWakuCard);
        BindRightPanelBtnNavigation();
    }

    // The rare frame takes the last place and the others close the gap. With nine frames and
    // number 4 rare, 1 to 3 keep their places, 4 goes to place 9, and 5 to 9 move to places 4 to
    // 8. Without a rare frame, each stands at its own number.
    const int rare = Collection().RareFrameOf(characterId).value_or(Frames);
    int plainFrames = 0;
    for (int frame = 1; frame <= Frames; ++frame) {
        const int place = frame == rare ? Frames : ++plainFrames;
        WakuCards.at(place - 1)->Initialize(spriteId, frame, place);
    }
}

void Machine::BindRightPanelBtnNavigation() {
    const auto cards = LinkGrid(TopThreeCard, static_cast<int>(TopThreeCard.size()));
    const auto frames = LinkGrid(WakuCards, RightPanelMaxColumn);
    const int lastColumn = RightPanelMaxColumn - 1;
    // Nine frames in five columns leave the second row one short, so the last column has nothing
    // beneath it; this joins its top frame to the last frame.
    PadLinks::OneAbove(frames.at(lastColumn), frames.back());

    // With five columns the three cards lead down to columns 0, 2 and 4.
    const int columnsBelow[] = {0, RightPanelMaxColumn / 2, lastColumn};
    for (size_t card = 0; card < std::size(columnsBelow); ++card) {
        cards.at(card)->DownLink = frames.at(columnsBelow[card]);
        // Each card claims the columns from its start to the right edge, and the next card
        // overwrites its share. Starts of 0, 2 and 4 would send columns 0 and 1 to the first card,
        // 2 and 3 to the second, and 4 to the third. The starts must therefore rise from card to
        // card.
        for (int column = UptoWhichTopThreeButtonList.at(card); column <= lastColumn; ++column) {
            frames.at(column)->UpLink = cards[card];
        }
    }
}

void Machine::ShowWhatIsOwned() {
    const auto& all = Cabinet().VendingMachineSystem->AllRewardBtn;
    for (const Offered& item : all) {
        // Catches up with items that became owned after they were offered. It only ever turns
        // locked into unlocked.
        if (!item->IsUnlock && item->Item.IsOwned()) item->Buy();
    }
    const auto owned = std::ranges::count_if(all, [](const Offered& item) { return item->IsUnlock; });
    OwnedText->SetText(fmt::format("{} / {}", owned, all.size()));
}

// ---- the display

void Machine::ResetSlantedUi() {
    SlantedUiCatcher& display = *Cabinet().SlantedUiCatcher;
    display.HidePictures();
    for (size_t i = 0; i < WakuCards.size(); ++i) {
        display.WakuCardUiItems.at(i)->SetFrameBackground(WakuCards[i]->GetUiData());
    }
    // Each change of person sets the timer anew, so running quickly through the list loads
    // pictures only for the one where the focus stops.
    isSetSlantedUi = false;
    timer_.SetTimerWithSeconds(RefreshTimer, delayTime);
}

void Machine::OnFrame() {
    if (isSetSlantedUi || !timer_.IsEndTime(RefreshTimer)) return;
    // Set first, so the pictures are loaded once for each reset and not on every frame.
    isSetSlantedUi = true;
    SetSlantedUi();
}

void Machine::SetSlantedUi() {
    SlantedUiCatcher& display = *Cabinet().SlantedUiCatcher;
    display.InitCharacter();
    for (size_t i = 0; i < TopThreeCard.size(); ++i) TopThreeCard[i]->ShowOn(display.TopThreeUiItems.at(i));
    for (size_t i = 0; i < WakuCards.size(); ++i) WakuCards[i]->ShowOn(display.WakuCardUiItems.at(i));
    Cabinet().VendingMachineSystem->CheckSelectingList();
    // A cursor moved during the delay had no place on the display yet, so it is drawn now.
    if (underCursor) underCursor->VisableCursor(true);

    // Only what is on screen stays in memory, however many people are looked at.
    CharacterPictures::ForgetThumbnails();
    CharacterPictures::ForgetFrameThumbnails();
}

void Machine::MoveCursor(const Offered& item) {
    // Old off before new on, so moving to the same item leaves it lit. Null just removes the
    // cursor.
    if (underCursor) underCursor->VisableCursor(false);
    underCursor = item;
    if (underCursor) underCursor->VisableCursor(true);
}

void Machine::MaskBtnOnClick(const Offered& item) {
    if (Cabinet().IsBusy()) return;
    // A touch has no selection before it, so the tap itself moves the cursor, though not onto
    // something already owned.
    if (GameSetting::IsTouchMode() && !item->IsUnlock) MoveCursor(item);
    Cabinet().VendingMachineSystem->BuyItem(item);
}

void Machine::MaskBtnOnSelect(const Offered& item) {
    if (GameSetting::IsTouchMode()) return;
    if (!std::exchange(skipPlaySelectingSeOnce_reward, false)) AudioSystem::Common_SelectSe();
    EnterRightPanel();  // a mouse comes here without asking
    MoveCursor(item);
    Cabinet().ShowRewardImage(item);
}

void Machine::MaskBtnOnDeselect(const Offered& item) {
    // The next item may be selected before this one is deselected; the comparison keeps a late
    // event from removing the new cursor.
    if (!GameSetting::IsTouchMode() && item == underCursor) MoveCursor(nullptr);
}

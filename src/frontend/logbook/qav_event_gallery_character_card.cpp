/*
 * Shows a character's face, name and count of seen events, and turns input into a selection. In
 * touch mode a tap goes through CheckDoubleClick to the menu, which remembers the card and calls
 * SetSelecting on it; a tap on the remembered card opens it. Otherwise focus introduces the
 * character and a click opens the card directly. SetData has to come first, since the handlers use
 * the menu it stores.
 */
#include "frontend/logbook/qav_event_gallery_character_card.h"

#include "audio/audio_system.h"
#include "core/game_setting.h"
#include "engine/draw/text.h"
#include "frontend/logbook/logbook_pages.h"
#include "frontend/logbook/qav_event_gallery_menu.h"
#include "game/characters/screens/character_pictures.h"
#include "ui/motion/ui_playable.h"
#include "ui/texts/phrase.h"

DESCRIBE(QavEventGalleryCharacterCard) {
    using Card = QavEventGalleryCharacterCard;
    c.Base<Component>();
    c.Field("Face", &Card::Face);
    c.Field("WrittenBar", &Card::WrittenBar);
    c.Field("SelectingBG", &Card::SelectingBG);
    c.Field("NameText", &Card::NameText);
    c.Field("ReleaseRateText", &Card::ReleaseRateText);
    c.Field("ArrowImg", &Card::ArrowImg);
    c.Field("ReleaseRateMsg", &Card::ReleaseRateMsg);
    c.Field("ReleaseRateMsgDialogRectTransform", &Card::ReleaseRateMsgDialogRectTransform);
    c.Field("uiPlayable_", &Card::uiPlayable_);
    c.Operation("CardClick", &Card::CardClick);
}

namespace {

// Beside the gamepad's cursor, a resting mouse would show a second one.
bool FollowsPointer() { return GameSetting::IsUsingHover && GameSetting::IsTouchMode(); }

}  // namespace

void QavEventGalleryCharacterCard::SetData(Ref<QavEventGalleryMenu> menu, const CharacterList& character) {
    eventGalleryMenu = menu;
    characterData = &character;
    GetObject().Name = "Card" + ThreeDigits(character.SpriteId);
    Face->Sprite = CharacterPictures::GetDotFaceTextureById(character.SpriteId);
    NameText->SetText(Phrase(LanguageDataGroup::CharacterNameShort, character.Name));
    const auto written = Logbook::Written::Of(character.SpriteId);
    WrittenBar->FillAmount = written.Share();
    ReleaseRateText->SetText(
        fmt::format("{} {}/{}", Phrase(LanguageDataGroup::OutGameAll, "gallery_rate"), written.seen, written.all));
    SelectingBG->SetSwitchedOn(false);
    SettingOriData();
}

void QavEventGalleryCharacterCard::SettingOriData() { oriReleaseRateMsgPosData = ReleaseRateMsg->AnchoredPosition; }

// The bubble is authored below the card; this mirrors it.
void QavEventGalleryCharacterCard::SettingReleaseRatePositionAtTop() {
    ReleaseRateMsgDialogRectTransform->Rotation = Vector3(0);
    ReleaseRateMsg->AnchoredPosition.y *= -1;
    ReleaseRateText->GetObject().AnchoredPosition.y *= -1;
    // Saved again because SetSelecting(false) puts the bubble back to the saved position; with the
    // old one it would return below the card.
    SettingOriData();
}

// While it shows, the bubble belongs to the page, so that later cards don't cover it.
void QavEventGalleryCharacterCard::SetSelecting(bool isSelecting) {
    SelectingBG->SetSwitchedOn(isSelecting);
    ReleaseRateMsg->SetActive(isSelecting);
    if (isSelecting) {
        ReleaseRateMsg->SetParent(&eventGalleryMenu->GetObject(), true);
    } else {
        ReleaseRateMsg->SetParent(&GetObject());
        // The anchored position depends on the parent, so the saved one is restored only after the
        // bubble is back under its card.
        ReleaseRateMsg->AnchoredPosition = oriReleaseRateMsgPosData;
        PlayNormal();
    }
    ReleaseRateMsg->Scale = Vector3(1);
}

void QavEventGalleryCharacterCard::CardClick() {
    // Once a card has been decided on, or the page is being left, further clicks are dropped.
    if (eventGalleryMenu->IsDecideChara) return;
    GameSetting::IsTouchMode() ? CheckDoubleClick() : eventGalleryMenu->Open(this);
}

void QavEventGalleryCharacterCard::CheckDoubleClick() {
    // Asked before TakesAnotherCard, so that a quick second tap on the same card opens it without
    // waiting. The pause only holds back taps on other cards.
    if (eventGalleryMenu->SameAsCurrentSelectingCharacterCard(this)) return eventGalleryMenu->Open(this);
    if (!eventGalleryMenu->TakesAnotherCard()) return;
    AudioSystem::Common_SelectSe();
    PlaySelect();
    eventGalleryMenu->SettingCurrentSelectingCharacterCard(this);
}

// The menu waits for this promise before it turns the page. The arrow is hidden here directly,
// since PlayLook does nothing once "fl_ok" is current.
Promise<> QavEventGalleryCharacterCard::PlayDecide() {
    ArrowImg->SetActive(false);
    return uiPlayable_->Played("fl_ok");
}

// The end of "fl_ok" turns the page: nothing may interrupt it.
void QavEventGalleryCharacterCard::PlayLook(const std::string& state, bool showsArrow) {
    if (uiPlayable_->IsCurrent("fl_ok")) return;
    uiPlayable_->Play(state);
    ArrowImg->SetActive(showsArrow);
}

void QavEventGalleryCharacterCard::OnSelect() {
    // In touch mode the look follows the menu's remembered card, so a change of focus must not
    // alter it.
    if (GameSetting::IsTouchMode()) return;
    AudioSystem::Common_SelectSe();
    PlaySelect();
    eventGalleryMenu->Introduce(characterData);
}

void QavEventGalleryCharacterCard::OnDeselect() {
    if (!GameSetting::IsTouchMode()) PlayNormal();
}

void QavEventGalleryCharacterCard::OnPointerEnter(const Pointer&) {
    if (FollowsPointer()) PlaySelect();
}

void QavEventGalleryCharacterCard::OnPointerExit(const Pointer&) {
    if (FollowsPointer()) PlayNormal();
}

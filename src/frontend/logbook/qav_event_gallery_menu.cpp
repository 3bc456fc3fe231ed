/*
 * Builds the index of one town and leads from it to a character's events or back to the menu.
 * Opening the page, clicking a tab and the LS and RS actions all end in ShowData, which drops the
 * selection, refills the pool and links the new cards for the gamepad. The cards report back
 * through Introduce, SettingCurrentSelectingCharacterCard and Open. IsDecideChara marks that a
 * choice is being carried out, and keeps a second one from starting.
 */
#include "frontend/logbook/qav_event_gallery_menu.h"

#include <algorithm>

#include "audio/audio_system.h"
#include "content/cache/pool_behaviour.h"
#include "content/cache/resource_cache.h"
#include "core/game_setting.h"
#include "core/util/util.h"
#include "engine/draw/canvas_group.h"
#include "engine/draw/text.h"
#include "engine/objects/time.h"
#include "engine/ui/event_trigger.h"
#include "engine/ui/layout.h"
#include "frontend/logbook/logbook_pages.h"
#include "frontend/logbook/qav_event_gallery_character_card.h"
#include "game/characters/screens/character_pictures.h"
#include "game/characters/stats/character_data_manager.h"
#include "game/training/events/event_gallery_manager.h"
#include "input/hands_off.h"
#include "input/pad_links.h"
#include "ui/motion/ui_playable.h"
#include "ui/pages/browser.h"
#include "ui/pages/replace_page.h"
#include "ui/pages/simple_guide_controller.h"
#include "ui/texts/phrase.h"

DESCRIBE(QavEventGalleryMenu) {
    using Menu = QavEventGalleryMenu;
    c.Base<Page>();
    c.Field("cardPool", &Menu::cardPool);
    c.Field("viewWindow", &Menu::viewWindow);
    c.Field("SGPC", &Menu::SGPC);
    c.Field("CanvasGroup", &Menu::CanvasGroup);
    c.Field("DecideBtn", &Menu::DecideBtn);
    c.Field("Person", &Menu::Person);
    c.Field("Nobody", &Menu::Nobody);
    c.Field("Portrait", &Menu::Portrait);
    c.Field("PersonName", &Menu::PersonName);
    c.Field("PersonWritten", &Menu::PersonWritten);
    c.Operation("OnTabClick", &Menu::OnTabClick);
    c.Operation("OnDecideBtnclick", &Menu::OnDecideBtnclick);
    c.Operation("GoToQavMenu", &Menu::GoToQavMenu);
}

namespace {

constexpr int towns = 4;
constexpr int standsLast = 17;  // a character's id
constexpr double secondsBetweenCards = 0.3;

}  // namespace

void QavEventGalleryMenu::OnActivatePage(PageOptionPtr option) {
    AudioSystem::SwitchBgm("J7_BGM_066", true);
    DecideBtn->GetObject().SetActive(GameSetting::IsTouchMode());
    focusCharacterID = option->GetStringParam("FocusCharacterID");
    // Without a focused character the page opens at J5, otherwise at the town that character
    // belongs to.
    RenderTagData(focusCharacterID.empty() ? "J5" : focusCharacterID);
    SGPC->Cancel_ButtonDownAction = {this, [this] { GoToQavMenu(); }};
    SGPC->LS_ButtonAction = {this, [this] { TurnToTown(GetNextProductTag(-1)); }};
    SGPC->RS_ButtonAction = {this, [this] { TurnToTown(GetNextProductTag(1)); }};
    ResourceCache::ReleaseAllBustup();
}

// ---- towns

QavEventGalleryMenu::ProductTag QavEventGalleryMenu::TranferToProductTag(const std::string& productTag) {
    // The text is tried as a tag first; whatever names no tag is looked up as a sprite id.
    if (const auto tag = EnumValue<ProductTag>(productTag)) return *tag;
    return CharacterDataManager::Instance->GetCharacterBySpriteId(productTag).Tag;
}

QavEventGalleryMenu::ProductTag QavEventGalleryMenu::GetNextProductTag(int offset) const {
    // Tags count from 1, so the sum is done from 0 and shifted back. From 4 an offset of 1 gives 8
    // % 4 + 1 = 1, and from 1 an offset of -1 gives 3 % 4 + 1 = 4. Adding towns keeps the
    // remainder from going negative.
    return static_cast<ProductTag>((static_cast<int>(nowTag) - 1 + offset + towns) % towns + 1);
}

void QavEventGalleryMenu::RenderTagData(const std::string& productTag) {
    ShowData(TranferToProductTag(productTag), focusCharacterID);
}

void QavEventGalleryMenu::OnTabClick(const std::string& productTag) { TurnToTown(TranferToProductTag(productTag)); }

void QavEventGalleryMenu::TurnToTown(ProductTag tag) {
    AudioSystem::Common_TabMenuSwithcSe();
    ShowData(tag, "");
}

void QavEventGalleryMenu::ShowData(ProductTag tag, const std::string& focusSpriteID) {
    // Must precede DestroyAll: a selected card's bubble hangs on the page, and only deselecting
    // gives it back to the card. It also keeps the menu from remembering a card of the old town.
    SettingCurrentSelectingCharacterCard(nullptr);
    cardPool->DestroyAll();
    nowTag = tag;
    viewWindow.SelectTab(static_cast<int>(tag));
    auto people = CharacterDataManager::Instance->GetCharacterListByTitle(static_cast<int>(tag));
    const auto last = std::ranges::find(people, standsLast, &CharacterList::m_ID);
    // Moves this one character to the end and keeps the others in order: 16, 17, 18, 19 becomes
    // 16, 18, 19, 17. In a town without that id nothing moves.
    if (last != people.end()) std::rotate(last, last + 1, people.end());
    CreateCharacterCards(people, focusSpriteID);
}

void QavEventGalleryMenu::CreateCharacterCards(const std::vector<const CharacterList*>& characterList,
                                               const std::string& focusSpriteID) {
    const size_t columns = cardPool->GetObject().Parent()->Get<GridLayout>()->Columns;
    const size_t lastRow = characterList.size() / columns;  // which may be empty
    PadLinks::Controls buttons;
    for (const CharacterList* character : characterList) {
        const auto card = cardPool->LoadOrCreate().Get<Card>();
        const auto button = card->Get<Button>();
        card->SetData(this, *character);
        // buttons.size() is still the index of this card, as its button is added below. With 12
        // people in 5 columns lastRow is 2, so the cards from index 10 on get their bubble above.
        // With 7 people lastRow is 1 and no card is changed.
        if (lastRow >= 2 && buttons.size() / columns == lastRow) card->SettingReleaseRatePositionAtTop();
        if (character->SpriteId == focusCharacterID) {
            SGPC->BindDefaultButtonAndAutoSelect(button, 0.1f);
        } else if (buttons.empty() && focusSpriteID.empty()) {
            SGPC->BindDefaultButtonAndAutoSelect(button, 0.5f);
        }
        buttons.push_back(button);
    }
    // Linked after the loop, when the list holds the whole town.
    PadLinks::Grid(buttons, columns);
}

// ---- people

void QavEventGalleryMenu::Introduce(const CharacterList* character) {
    Person->SetActive(character != nullptr);
    Nobody->SetActive(character == nullptr);
    if (!character) return;
    CharacterPictures::ShowPortrait(*Portrait, *character, QavIkuseiEnums::CardRarity::IKUSEI_CARD_RARITY_N);
    PersonName->SetText(Phrase(LanguageDataGroup::CharacterName, character->Name));
    PersonWritten->SetText(Phrase(LanguageDataGroup::OutGameAll, "gallery_written",
                                  {{"percent", Logbook::Written::Of(character->SpriteId).Percent()}}));
}

void QavEventGalleryMenu::SettingCurrentSelectingCharacterCard(Ref<Card> cardData) {
    const Ref<Card> before = std::exchange(currentSelectingCharacterCard_, cardData);
    // Tapping the selected card again must not deselect it, hence the comparison. The new card is
    // already stored by the time the old one is told.
    if (before && before != cardData) before->SetSelecting(false);
    DecideBtn->Interactable = static_cast<bool>(cardData);
    Introduce(cardData ? cardData->characterData : nullptr);
    if (!cardData) return;
    cardData->SetSelecting(true);
    // Each selection starts the pause anew; TakesAnotherCard compares against this time.
    nextTapAt = Time::Now() + secondsBetweenCards;
}

bool QavEventGalleryMenu::SameAsCurrentSelectingCharacterCard(Ref<Card> cardData) const {
    return cardData == currentSelectingCharacterCard_;
}

bool QavEventGalleryMenu::TakesAnotherCard() const {
    // With nothing selected the pause doesn't count, so the first tap after a change of town is
    // taken at once.
    return !currentSelectingCharacterCard_ || Time::Now() >= nextTapAt;
}

void QavEventGalleryMenu::BindSelectEvent(Object& target) {
    Util::GetComponentSafe<EventTrigger>(target)->Add(EventTrigger::Kind::Select, this, [this] {
        if (!SGPC->IsOnLockInput && !SimpleGamePadCatcher::LOCK_GAMEPAD_INPUT) AudioSystem::DefaultCursorSelectSe();
    });
}

// ---- leaving

void QavEventGalleryMenu::OnDecideBtnclick() {
    if (!currentSelectingCharacterCard_ || IsDecideChara) return;
    DecideBtn->Get<UIPlayable>()->Play("fl_ok");
    Open(currentSelectingCharacterCard_);
}

void QavEventGalleryMenu::Open(Ref<Card> card) {
    if (!IsDecideChara) StartRoutine(TurnToPagesOf(card));
}

// The next page ends it. Until one comes, the player may choose again.
Routine QavEventGalleryMenu::TurnToPagesOf(Ref<Card> card) {
    // Both guards are locals of the routine and so last through its two waits: the card's
    // animation and the turn of the page.
    const ForNow deciding(this, IsDecideChara, true);
    const HandsOff leaving(SGPC, CanvasGroup);
    AudioSystem::Common_DecideSe();
    co_await card->PlayDecide();
    // Has to be done before the page turns, because the next page reads its character and events
    // from this manager when it is activated.
    EventGalleryManager::Instance().Search(*card->characterData);
    co_await Logbook::TurnTo("QavEventGalleryView", card->characterData->SpriteId);
}

void QavEventGalleryMenu::GoToQavMenu() {
    // Tests and sets the flag in one step, so a second press, or one while a card is being opened,
    // does nothing. This method never clears it again.
    if (std::exchange(IsDecideChara, true)) return;
    CanvasGroup->BlocksRaycasts = false;
    SGPC->LockGamePadInputAndClearSelect(true);
    AudioSystem::J7_CancelSe();
    SimpleGuideController::SkipShowGuideOnce();
    ReplacePage("QavMenu");
}

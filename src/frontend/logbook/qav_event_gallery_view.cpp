/*
 * Lists the events of the character last searched for, shows the picked one among its neighbours
 * and plays it again. EventGalleryManager holds the data: Search has to run first, then
 * SearchingDataSetting reads the result and rebuilds the rows. A new pick goes through
 * GalleryObjectPicked, which keeps rows, previews, title and button in step. While a story plays,
 * isPlaying keeps the pick fixed, and ViewEvent brings the page back afterwards.
 */
#include "frontend/logbook/qav_event_gallery_view.h"

#include <algorithm>

#include "audio/audio_system.h"
#include "content/cache/pool_behaviour.h"
#include "engine/animation/tween.h"
#include "engine/draw/canvas_group.h"
#include "engine/draw/image.h"
#include "engine/draw/text.h"
#include "engine/ui/scroll_view.h"
#include "frontend/logbook/gallery_thumb_nail.h"
#include "frontend/logbook/logbook_pages.h"
#include "game/board/effects/bug_world_effect_manager.h"
#include "game/characters/screens/character_pictures.h"
#include "game/characters/stats/character_data_manager.h"
#include "game/training/routines/qav_event_drama_view.h"
#include "input/hands_off.h"
#include "input/pad_links.h"
#include "ui/motion/simple_platform_sub_ui_controller.h"
#include "ui/pages/browser.h"
#include "ui/pages/curtains.h"
#include "ui/pages/simple_guide_controller.h"
#include "ui/texts/phrase.h"

DESCRIBE(QavEventGalleryViewDataObject) {
    using Row = QavEventGalleryViewDataObject;
    c.Base<Component>();
    c.Field("dataMessage", &Row::dataMessage);
    c.Field("backgroundImg", &Row::backgroundImg);
    c.Field("UnseenBackground", &Row::UnseenBackground);
    c.Operation("OnClick", &Row::OnClick);
}

DESCRIBE(QavEventGalleryView) {
    using View = QavEventGalleryView;
    c.Base<Page>();
    c.Field("dataObjectPool", &View::dataObjectPool);
    c.Field("searchName", &View::searchName);
    c.Field("EventName", &View::EventName);
    c.Field("Face", &View::Face);
    c.Field("EventGalleryThumbNails", &View::EventGalleryThumbNails);
    c.Field("ViewButton", &View::ViewButton);
    c.Field("CharacterListScrollRect", &View::CharacterListScrollRect);
    c.Field("SGPC", &View::SGPC);
    c.Field("SPSC", &View::SPSC);
    c.Field("Canvas", &View::Canvas);
    c.Operation("SearchNextCharacter", &View::SearchNextCharacter);
    c.Operation("OnPlayEventBtnClick", &View::OnPlayEventBtnClick);
    c.Operation("GoToQavEventGalleryMenu", &View::GoToQavEventGalleryMenu);
}

namespace {

using Drama = QavEventDramaView;

// While it lives, the story that plays is one that may be left at any line.
struct ReadingAgain {
    ReadingAgain() { Drama::IsEventGallery = true; }
    ReadingAgain(const ReadingAgain&) = delete;
    // Runs however the scope is left. It also takes back the permission that ShowEventGuide gives,
    // so that the next story doesn't begin with it.
    ~ReadingAgain() { Drama::IsEventGallery = Drama::IsBackActionEnable = false; }
};

// The fader usually lies with the curtains, which are the story's; for this fade it must cover the page.
void FadeInFromBlack() {
    // The order matters: the fader is moved over the page and made fully black before it starts to
    // clear, or the page would show for a moment.
    Browser::SetFaderParent(&Browser::Instance->GetObject());
    Browser::Instance->Fader->SetFader(Color::Black(), 1);
    Browser::FadeIn(0.5f).Then(nullptr, [] {
        // The curtains may be gone by the time the fade ends, so they are looked up only then.
        if (CurtainView::HasInstance()) Browser::SetFaderParent(&CurtainView::Instance->GetObject());
    });
}

}  // namespace

// ---- a row

void QavEventGalleryViewDataObject::SetData(const CharacterEventGalleryData& data) {
    thisObjData = data;
    dataMessage->SetText(data.GalleryShowUpString);
    if (!data.CanView) backgroundImg->Sprite = UnseenBackground;
    UnPick();
}

void QavEventGalleryViewDataObject::Pick() { Get<UIPlayable>()->Play("fl_wait_on"); }
void QavEventGalleryViewDataObject::UnPick() { Get<UIPlayable>()->Play("fl_wait"); }

void QavEventGalleryViewDataObject::OnClick() {
    // In touch mode a click picks the row; otherwise OnSelect does it when the focus arrives. Each
    // ignores the other's mode, so one action doesn't pick twice.
    if (!GameSetting::IsTouchMode()) return;
    AudioSystem::Common_SelectSe();
    SelectThis();
}

void QavEventGalleryViewDataObject::OnSelect() {
    if (!GameSetting::IsTouchMode()) SelectThis();
}

void QavEventGalleryViewDataObject::SelectThis() {
    // ViewEvent and Replay read PickedObj after their waits, so it must not change while a story
    // plays. Picking the same row again would only replay the preview's motion.
    if (eventGalleryView->isPlaying || eventGalleryView->PickedObj.Get() == this) return;
    eventGalleryView->GalleryObjectPicked(this);
}

// ---- the page

void QavEventGalleryView::OnActivatePage(PageOptionPtr) {
    SearchingDataSetting();
    SGPC->Enter_ButtonDownAction = {this, [this] { OnPlayEventBtnClick(); }};
    SGPC->Cancel_ButtonDownAction = {this, [this] { GoToQavEventGalleryMenu(); }};
    SGPC->LS_ButtonAction = {this, [this] { SearchNextCharacter(-1); }};
    SGPC->RS_ButtonAction = {this, [this] { SearchNextCharacter(1); }};
}

void QavEventGalleryView::SearchingDataSetting() {
    const EventGalleryManager& search = EventGalleryManager::Instance();
    focusCharacterSpriteId = search.searchCharacterSpriteId;
    Drama::SetMainCharacter(focusCharacterSpriteId);
    searchName->SetText(search.searchCharacterName);
    Face->Sprite = CharacterPictures::GetDotFaceTextureById(focusCharacterSpriteId);
    SetUpDataList();
}

void QavEventGalleryView::SetUpDataList() {
    dataObjectPool->DestroyAll();
    EventGalleryDataList.clear();
    // Cleared along with the rows, so that GalleryObjectPicked below doesn't call UnPick on a row
    // of the previous list.
    PickedObj = nullptr;
    ResourceCache::ReleaseAllBustup();
    PadLinks::Controls buttons;
    for (const CharacterEventGalleryData& data : EventGalleryManager::Instance().SearchedData) {
        const auto row = dataObjectPool->LoadOrCreate().Get<Row>();
        // Set before the row can be selected, since SelectThis uses it unchecked.
        row->eventGalleryView = this;
        row->SetData(data);
        EventGalleryDataList.push_back(row);
        buttons.push_back(row->Get<Button>());
    }
    PadLinks::Column(buttons);
    const Ref<Row> first = buttons.empty() ? nullptr : EventGalleryDataList.front();
    if (first) SGPC->BindDefaultButtonAndAutoSelect(first->Get<Button>(), 0.1f);
    // Also called with null when there are no events: that blanks the panels, disables the button
    // and shows the text for an unseen event.
    GalleryObjectPicked(first);
}

// Gives -1 for null or for a row that isn't listed; the callers count on that.
int QavEventGalleryView::PlaceOf(Ref<Row> row) const {
    const auto found = std::ranges::find(EventGalleryDataList, row);
    return found == EventGalleryDataList.end() ? -1 : static_cast<int>(found - EventGalleryDataList.begin());
}

void QavEventGalleryView::GalleryObjectPicked(Ref<Row> pickObj) {
    const Ref<Row> before = std::exchange(PickedObj, pickObj);
    if (before) before->UnPick();
    if (pickObj) pickObj->Pick();
    if (const auto preview = SPSC->TopLevel("Preview")) {
        // No row counts as -1, so the first pick, from -1 to 0, plays "fl_down", while going from
        // row 3 to row 2 plays "fl_up".
        preview->Play(PlaceOf(before) < PlaceOf(pickObj) ? "fl_down" : "fl_up");
    }
    SetAllGalleryView(PlaceOf(pickObj));
    ViewButton->Interactable = pickObj && pickObj->thisObjData.CanView;
    // Interactable was set just above and is true only if there is a row, so pickObj can be used
    // here without another check.
    EventName->SetText(ViewButton->Interactable ? pickObj->thisObjData.GalleryShowUpString
                                                : Phrase(LanguageDataGroup::OutGameAll, "gallery_unseen"));
}

void QavEventGalleryView::SetAllGalleryView(int picked) {
    const CharacterEventGalleryData blank{.IsEmpty = true};
    // The first panel shows the event before the picked one. With three panels and row 0 picked,
    // the places are -1, 0 and 1, so the first stays blank; at the last row it is the third that
    // does.
    int place = picked - 1;
    for (const auto& panel : EventGalleryThumbNails) {
        const bool isListed = place >= 0 && place < std::ssize(EventGalleryDataList);
        panel->SetGallery(isListed ? EventGalleryDataList[place]->thisObjData : blank, focusCharacterSpriteId);
        ++place;
    }
}

void QavEventGalleryView::SearchNextCharacter(int offset) {
    AudioSystem::Common_TabMenuSwithcSe();
    const CharacterDataManager& characters = *CharacterDataManager::Instance;
    const CharacterList& shown = characters.GetCharacterBySpriteId(focusCharacterSpriteId);
    const auto town = characters.GetCharacterListByTitle(static_cast<int>(shown.Tag));
    // Compares addresses, not ids: the town's list points to the same table entries that the
    // lookup by sprite id returns.
    const auto place = std::ranges::find(town, &shown) - town.begin();
    // Wraps round within the town: in a town of six, -1 from place 0 gives (0 - 1 + 6) % 6 = 5.
    // Search comes before SearchingDataSetting, which reads its result.
    EventGalleryManager::Instance().Search(*town[(place + offset + std::ssize(town)) % std::ssize(town)]);
    SearchingDataSetting();
    // A scroll still under way would carry on into the new list and work against the move to the
    // top.
    CharacterListScrollRect->Velocity = Vector2(0);
    if (PickedObj) Tween::Y(CharacterListScrollRect->Content, 0, 0.3f);
}

void QavEventGalleryView::GoToQavEventGalleryMenu() {
    AudioSystem::J7_CancelSe();
    SGPC->LockGamePadInputAndClearSelect(true);
    Canvas->BlocksRaycasts = false;
    SPSC->AllTopLevelPlayOut();
    // Hands over the character shown now, who may not be the one the page was opened with, so that
    // the index opens at the right town.
    Logbook::TurnTo("QavEventGalleryMenu", focusCharacterSpriteId);
}

// ---- reading again

void QavEventGalleryView::OnPlayEventBtnClick() {
    // The gamepad's action comes here without passing through ViewButton, so its Interactable
    // alone would not stop an unseen event.
    if (!PickedObj || !PickedObj->thisObjData.CanView) return AudioSystem::J7_ErrorSe();
    if (isPlaying) return;
    AudioSystem::Common_DecideSe();
    StartRoutine(ViewEvent());
}

// However the story ends, the page is the player's again.
Routine QavEventGalleryView::ViewEvent() {
    {
        // The inner block ends the guards and the reading flags before ComeBackFromEvent runs.
        const ForNow playing(this, isPlaying, true);
        const HandsOff away(SGPC, Canvas);
        if (!GameSetting::IsTouchMode()) {
            // At the end of "fl_ok" the row returns to its picked look, as it is still the picked
            // one.
            PickedObj->Get<UIPlayable>()->Play("fl_ok", this, [this] { PickedObj->Pick(); });
        }
        co_await SPSC->TopLevel("Preview")->Played("fl_ok");
        const ReadingAgain reading;
        // Runs beside the story, not before it, so that its delays don't hold the story up.
        RoutineHandle guide = StartRoutine(ShowEventGuide());
        co_await StartRoutine(Replay());
        // Stopped while reading still lives. Otherwise, after a story shorter than a second and a
        // half, the guide would set IsBackActionEnable when it had already been cleared.
        guide.Stop();
    }
    ComeBackFromEvent();
}

Routine QavEventGalleryView::Replay() {
    co_await Drama::PlayEventRequest(PickedObj->thisObjData.scriptNumber, false, false, false, false, false);
    // The state is tested anew after each wait, so a story with several battles is carried past
    // every one of them.
    while (Drama::IsActive && Drama::IsPaused) {  // a battle in a story is not fought again
        Drama::Resume();
        co_await Drama::LeaveEvent();
    }
}

// Not at once: the press that began the story must not end it.
Routine QavEventGalleryView::ShowEventGuide() {
    co_await Seconds(1);
    SimpleGuideController::ShowGudieByPageOrModalChange("Event");
    co_await Seconds(0.5f);
    // Leaving becomes possible 1.5 seconds after the start, half a second after the guide has
    // appeared.
    Drama::IsBackActionEnable = true;
}

void QavEventGalleryView::ComeBackFromEvent() {
    FadeInFromBlack();
    SimpleGuideController::ShowGudieByPageOrModalChange("QavEventGalleryView");
    // Effects the story has left running would otherwise go on over the logbook; the manager need
    // not exist.
    if (BugWorldEffectManager::Instance) BugWorldEffectManager::Instance->StopAllEffect();
}

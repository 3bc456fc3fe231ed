// One person's pages of the logbook: their events, previews of the picked one and its neighbours, and the way to read
// a seen one again. Whose they are says the gallery's search.
#pragma once

#include "engine/ui/pointer.h"
#include "game/training/events/event_gallery_manager.h"
#include "ui/pages/page.h"

class Button;
class CanvasGroup;
class GalleryThumbNail;
class Image;
class PoolBehaviour;
class QavEventGalleryView;
class ScrollView;
class SimpleGamePadCatcher;
class SimplePlatformSubUiController;
class Text;

// A row of the list.
class QavEventGalleryViewDataObject : public Component, public ISelection {
public:
    Ref<Text> dataMessage;
    Ref<Image> backgroundImg;
    std::shared_ptr<class Sprite> UnseenBackground;

    Ref<QavEventGalleryView> eventGalleryView;
    CharacterEventGalleryData thisObjData;

    void SetData(const CharacterEventGalleryData& data);
    void Pick();
    void UnPick();
    void OnClick();
    void OnSelect() override;

private:
    void SelectThis();
};

class QavEventGalleryView : public Page {
public:
    using Row = QavEventGalleryViewDataObject;

    Ref<PoolBehaviour> dataObjectPool;
    Ref<Text> searchName, EventName;
    Ref<Image> Face;
    std::vector<Ref<GalleryThumbNail>> EventGalleryThumbNails;  // the event before, the picked one, the one after
    Ref<Button> ViewButton;
    Ref<ScrollView> CharacterListScrollRect;
    Ref<SimpleGamePadCatcher> SGPC;
    Ref<SimplePlatformSubUiController> SPSC;
    Ref<CanvasGroup> Canvas;

    Ref<Row> PickedObj;      // none for somebody without events
    bool isPlaying = false;  // an event is being read again

    void OnActivatePage(PageOptionPtr option) override;

    void GalleryObjectPicked(Ref<Row> pickObj);
    void SearchNextCharacter(int offset);
    void OnPlayEventBtnClick();
    void GoToQavEventGalleryMenu();

private:
    void SearchingDataSetting();
    void SetUpDataList();
    int PlaceOf(Ref<Row> row) const;  // -1 for none
    void SetAllGalleryView(int picked);

    Routine ViewEvent();
    Routine Replay();
    Routine ShowEventGuide();
    void ComeBackFromEvent();

    std::vector<Ref<Row>> EventGalleryDataList;
    std::string focusCharacterSpriteId;
};

// One person in the logbook's index. With touch the first tap selects the card and the second opens it.
#pragma once

#include "engine/objects/component.h"
#include "engine/objects/math.h"
#include "engine/objects/promise.h"
#include "engine/ui/pointer.h"
#include "game/characters/stats/character_list.h"

class Image;
class QavEventGalleryMenu;
class Text;
class UIPlayable;

class QavEventGalleryCharacterCard : public Component, public ISelection, public IHover {
public:
    Ref<Image> Face, WrittenBar, SelectingBG;
    Ref<Text> NameText, ReleaseRateText;
    Ref<Object> ArrowImg;
    Ref<Object> ReleaseRateMsg;                     // the bubble that counts the seen events
    Ref<Object> ReleaseRateMsgDialogRectTransform;  // its frame, which points at the card
    Ref<UIPlayable> uiPlayable_;

    const CharacterList* characterData = nullptr;

    void SetData(Ref<QavEventGalleryMenu> menu, const CharacterList& character);
    void SettingReleaseRatePositionAtTop();
    void SetSelecting(bool isSelecting);
    void CardClick();
    Promise<> PlayDecide();

    void OnSelect() override;
    void OnDeselect() override;
    void OnPointerEnter(const Pointer& pointer) override;
    void OnPointerExit(const Pointer& pointer) override;

private:
    void SettingOriData();
    void CheckDoubleClick();
    void PlaySelect() { PlayLook("fl_wait_on", true); }
    void PlayNormal() { PlayLook("fl_wait", false); }
    void PlayLook(const std::string& state, bool showsArrow);

    Ref<QavEventGalleryMenu> eventGalleryMenu;
    Vector2 oriReleaseRateMsgPosData{0};
};

/*
 * Scrolls a list to its selected item. OnSelect() raises the event and then glides there, while
 * SetScrollToCurrentPosition() jumps. Both take the place from Target(), which works it out anew
 * from the item, the view and the list; in touch mode both leave the list alone.
 */
#include "ui/widgets/simple_list_item_selecter.h"

#include <algorithm>
#include <cmath>

#include "audio/audio_system.h"
#include "core/game_setting.h"
#include "engine/animation/tween.h"
#include "engine/objects/optional.h"
#include "ui/motion/simple_platform_sub_ui_controller.h"

DESCRIBE(SimpleListItemSelecter) {
    c.Base<Component>();
    c.Field("Self", &SimpleListItemSelecter::Self);
    c.Field("Viewport", &SimpleListItemSelecter::Viewport);
    c.Field("Container", &SimpleListItemSelecter::Container);
    Optional(c, "Scrollbar", &SimpleListItemSelecter::Scrollbar);
    c.Field("AutoAncherYOffset", &SimpleListItemSelecter::AutoAncherYOffset);
    c.Field("AutoPlaySelectSe", &SimpleListItemSelecter::AutoPlaySelectSe);
    c.Field("SelectEvent", &SimpleListItemSelecter::SelectEvent);
    Optional(c, "SPSC", &SimpleListItemSelecter::SPSC);
    c.Field("SPSCGroupKey", &SimpleListItemSelecter::SPSCGroupKey);
    c.Field("listItemAutoStart", &SimpleListItemSelecter::listItemAutoStart);
    c.Operation("OnSelect", &SimpleListItemSelecter::OnSelect);
    c.Operation("SetScrollToCurrentPosition", &SimpleListItemSelecter::SetScrollToCurrentPosition);
}

void SimpleListItemSelecter::OnStart() {
    if (SPSC && !SPSCGroupKey.empty()) SPSC->AddUiLowLevelUI(SPSCGroupKey, Get<UIPlayable>(), listItemAutoStart);
}

void SimpleListItemSelecter::OnSelect() {
    if (GameSetting::IsTouchMode()) return;
    if (AutoPlaySelectSe) AudioSystem::DefaultCursorSelectSe();
    // Listeners come first, so a layout that they change counts in Target().
    SelectEvent.Raise();
    SetViewPosition();
}

float SimpleListItemSelecter::Target() const {
    const float y = Self->AnchoredPosition.y, height = Self->LocalRect().height;
    const float view = Viewport->LocalRect().height, list = Container->LocalRect().height;
    const float before = view * AutoAncherYOffset;  // of the view, above the item
    if (std::abs(y) <= before) return 0;
    // With a view of 600 and an offset of 0.5, an item 100 high at -700 gives |300 - 700 + 100| =
    // 300. At -900 it would be 500, but a list of 1000 can move only 400.
    return std::min(std::abs(before + y + height), list > view ? list - view : view);
}

void SimpleListItemSelecter::SetViewPosition() {
    // A scrollbar larger than 0.97 has next to nothing to scroll, so the list stays; without a
    // scrollbar it moves each time.
    if (!Scrollbar || Scrollbar->Size() <= 0.97f) Tween::Y(Container, Target(), 0.3f);
}

void SimpleListItemSelecter::SetScrollToCurrentPosition() {
    if (!GameSetting::IsTouchMode()) Container->AnchoredPosition.y = Target();
}

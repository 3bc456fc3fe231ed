/*
 * Sets a screen up for touch or for gamepads when it wakes: one group of controls goes on and the
 * other off, and the event triggers, highlight looks and item height follow the same choice. The
 * mode is read once, in OnWake, and nothing here reacts when it changes later.
 */
#include "ui/unused/simple_ui_component_controller.h"

#include "core/game_setting.h"
#include "engine/draw/image.h"
#include "engine/ui/button.h"
#include "engine/ui/event_trigger.h"
#include "engine/ui/layout.h"

DESCRIBE(SimpleUIComponentController::UiComponent) {
    using Group = SimpleUIComponentController::UiComponent;
    c.Field("UiObj", &Group::UiObj);
    c.Field("ButtonClickEvents", &Group::ButtonClickEvents);
    c.Field("UIPlayables", &Group::UIPlayables);
    c.Field("Buttons", &Group::Buttons);
    c.Field("Images", &Group::Images);
    c.Field("ListItemHeight", &Group::ListItemHeight);
}
DESCRIBE(SimpleUIComponentController) {
    c.Base<Component>();
    c.Field("ConsoleGroup", &SimpleUIComponentController::ConsoleGroup);
    c.Field("MobileGroup", &SimpleUIComponentController::MobileGroup);
    c.Field("EventTriggers", &SimpleUIComponentController::EventTriggers);
    c.Field("HighlightAnimate", &SimpleUIComponentController::HighlightAnimate);
    c.Field("GridLayoutElement", &SimpleUIComponentController::GridLayoutElement);
    c.Field("ListItemTargtet", &SimpleUIComponentController::ListItemTargtet);
}

namespace {

void SetActive(const SimpleUIComponentController::UiComponent& group, bool active) {
    const auto switchAll = [active](const auto& components) {
        for (const auto& component : components) component->SetSwitchedOn(active);
    };
    // Objects are switched as a whole, the other lists one component at a time, so a control's
    // object can stay while its button or image goes.
    for (const auto& object : group.UiObj) object->SetActive(active);
    switchAll(group.Images);
    if (!active) {
        // This goes one way: switching a group on brings no listeners back.
        for (const auto& button : group.ButtonClickEvents) button->OnClick.RemoveAll();
    }
    switchAll(group.Buttons);
    switchAll(group.UIPlayables);
}

}  // namespace

void SimpleUIComponentController::OnWake() {
    const bool touch = GameSetting::IsTouchMode();
    SetActive(ConsoleGroup, !touch);
    // Set last, so whatever is listed in both groups ends up as MobileGroup wants it.
    SetActive(MobileGroup, touch);
    for (const auto& trigger : EventTriggers) trigger->SetSwitchedOn(!touch);
    for (const auto& button : HighlightAnimate) {
        // The highlighted state still exists with touch; its trigger, tint and sprite are made
        // those of the normal one.
        button->HighlightedTrigger = touch ? "Normal" : "Highlighted";
        if (!touch) continue;
        button->HighlightedColor = button->NormalColor;
        if (const auto image = button->Get<Image>()) button->HighlightedSprite = image->Shown();
    }

    const int height = (touch ? MobileGroup : ConsoleGroup).ListItemHeight;
    if (height == 0) return;
    if (GridLayoutElement) {
        // Only the height changes: with 96 each cell is 96 high and as wide as before.
        GridLayoutElement->CellSize.y = static_cast<float>(height);
    } else if (ListItemTargtet) {
        ListItemTargtet->SizeDelta.y = static_cast<float>(height);
    }
}

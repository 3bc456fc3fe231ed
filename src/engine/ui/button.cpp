/*
 * Makes one event, OnClick, of a left click and of a confirm.
 */
#include "engine/ui/button.h"

DESCRIBE(Button) {
    c.Base<Selectable>();
    c.Field("OnClick", &Button::OnClick);
}

void Button::OnPointerClick(const Pointer& pointer) {
    if (pointer.IsLeft()) OnClick.Raise();
}

void Button::OnConfirm() { OnClick.Raise(); }

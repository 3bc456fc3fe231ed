/*
 * Flips a two-state control on a left click or a confirm and keeps its check mark in step. Clicks
 * and setters end in Set, which also switches off the rest of the group, so their events come
 * before its own.
 */
#include "engine/ui/toggle.h"

#include "engine/objects/optional.h"
#include "engine/ui/toggle_group.h"

DESCRIBE(Toggle) {
    c.Base<Selectable>();
    c.Field("IsOn", &Toggle::on);
    c.Field("CheckMark", &Toggle::CheckMark);
    Optional(c, "Group", &Toggle::Group);
    c.Field("OnValueChanged", &Toggle::OnValueChanged);
    c.Operation("SetOn", &Toggle::SetOn);
}

void Toggle::SetOn(bool value) { Set(value, true); }
void Toggle::SetOnSilently(bool value) { Set(value, false); }

void Toggle::Set(bool value, bool raise) {
    if (on == value) return;
    on = value;
    if (CheckMark) CheckMark->SetSwitchedOn(on);
    if (on && Group) {
        for (const auto& other : Group->Toggles()) {
            // Called with false, the others skip this block, so the recursion ends one level down.
            if (other != this) other->Set(false, raise);
        }
    }
    if (raise) OnValueChanged.Raise(on);
}

void Toggle::OnPointerClick(const Pointer& pointer) {
    if (pointer.IsLeft()) OnConfirm();
}

void Toggle::OnConfirm() {
    if (!on || !Group || Group->AllowSwitchOff) SetOn(!on);
}

void Toggle::OnEnable() {
    Selectable::OnEnable();
    if (CheckMark) CheckMark->SetSwitchedOn(on);
}

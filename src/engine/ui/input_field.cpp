/*
 * Lets the player edit a line of text in place. A click or confirm stores the present value and
 * creates the caret, whose existence is the editing state. While it exists, OnFrame applies what
 * was typed and moves it; End removes it, settles the value and reports a change.
 */
#include "engine/ui/input_field.h"

#include "engine/input/input.h"
#include "engine/objects/time.h"

DESCRIBE(InputField) {
    c.Base<Selectable>();
    c.Field("Value", &InputField::value);
    c.Field("Label", &InputField::Label);
    c.Field("OnEndEdit", &InputField::OnEndEdit);
}

void InputField::OnEnable() {
    Selectable::OnEnable();
    if (!Label) return;
    Label->Tags = false;
    Label->Content = value;
}

void InputField::OnDisable() {
    // An edit cut short by disabling is taken back, so it raises no OnEndEdit.
    End(false);
    Selectable::OnDisable();
}

void InputField::SetValue(std::string text) {
    value = std::move(text);
    if (Label) Label->Content = value;
}

void InputField::OnPointerClick(const Pointer& pointer) {
    if (pointer.IsLeft()) OnConfirm();
}

void InputField::OnConfirm() {
    if (IsEditing() || !Label) return;
    before = value;
    Object& bar = *Object::Create("Caret", &Label->GetObject());
    bar.IsRect = true;
    bar.Pivot = Vector2(0);
    caret = bar.Add<Image>();
    caret->Color = Label->Color;
    caret->RaycastTarget = false;
    Input::SetTyping(true);
}

void InputField::End(bool keep) {
    if (!IsEditing()) return;
    // The caret is emptied before anything else, so a listener of OnEndEdit already finds the edit
    // over, and a nested End returns at once.
    Destroy(&std::exchange(caret, nullptr)->GetObject());
    Input::SetTyping(false);
    SetValue(keep ? value : before);
    if (value != before) OnEndEdit.Raise(value);
}

void InputField::OnDeselect() { End(true); }

void InputField::OnFrame() {
    if (!IsEditing()) return;
    for (const char typed : Input::TypedText()) {
        // Whatever was typed after it in the same frame is dropped.
        if (typed == '\n') return End(true);
        if (typed == '\x1b') return End(false);
        if (typed != '\b') {
            value += typed;
            continue;
        }
        while (!value.empty() && (value.back() & 0xC0) == 0x80) value.pop_back();  // the rest of a longer character
        // For é, the bytes C3 A9, the loop has taken A9 and this takes C3.
        if (!value.empty()) value.pop_back();
    }
    if (Input::MouseDown() && !IsPressed()) return End(true);
    Label->Content = value;

    // The label must have its new content by now, since the caret's place is asked of it.
    const Rect place = Label->Caret(value.size());
    caret->GetObject().SetLocalPosition({place.x, place.y, 0});
    caret->GetObject().SizeDelta = {3, place.height};
    caret->SetSwitchedOn(std::fmod(Time::Unscaled(), 1.0) < 0.5);
}

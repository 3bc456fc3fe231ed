/*
 * Keeps a number within limits and shows it as horizontal anchors, and turns a press or a drag
 * back into such a number. Pointer input is mapped by Follow to a place on the track and joins the
 * other setters in Set, which rounds, clamps, stores, redraws and only then raises the event.
 */
#include "engine/ui/slider.h"

#include <algorithm>
#include <cmath>

#include "engine/draw/canvas.h"
#include "engine/objects/optional.h"

DESCRIBE(Slider) {
    c.Base<Selectable>();
    c.Field("MinValue", &Slider::MinValue);
    c.Field("MaxValue", &Slider::MaxValue);
    c.Field("WholeNumbers", &Slider::WholeNumbers);
    c.Field("Value", &Slider::value, &Slider::SetValue);
    Optional(c, "Fill", &Slider::Fill);
    Optional(c, "Handle", &Slider::Handle);
    c.Field("OnValueChanged", &Slider::OnValueChanged);
    c.Operation("SetValue", &Slider::SetValue);
}

void Slider::OnEnable() {
    Selectable::OnEnable();
    Show();
}

void Slider::Set(float next, bool raise) {
    if (WholeNumbers) next = std::nearbyint(next);
    // The upper bound is never below MinValue, since std::clamp is undefined when its bounds are
    // crossed.
    next = std::clamp(next, MinValue, std::max(MinValue, MaxValue));
    if (value == next) return;
    value = next;
    Show();
    if (raise) OnValueChanged.Raise(value);
}

void Slider::Show() {
    // With limits 0 and 10 a value of 4 gives 0.4; equal or crossed limits give 0 instead of a
    // division by zero.
    const float part = MaxValue > MinValue ? Clamp01((value - MinValue) / (MaxValue - MinValue)) : 0;
    if (Fill) Fill->AnchorMin.x = 0, Fill->AnchorMax.x = part;
    if (Handle) Handle->AnchorMin.x = Handle->AnchorMax.x = part;
}

void Slider::OnPointerDown(const Pointer& pointer) {
    Selectable::OnPointerDown(pointer);
    Follow(pointer);
}

void Slider::OnDrag(const Pointer& pointer) { Follow(pointer); }

void Slider::Follow(const Pointer& pointer) {
    if (!pointer.IsLeft() || !IsInteractable()) return;
    const Object& track = Handle && Handle->Parent() ? *Handle->Parent() : GetObject();
    const auto point = Canvas::ScreenToLocal(track, pointer.Position);
    const Rect rect = track.LocalRect();
    if (point && rect.width > 0) SetValue(Lerp(MinValue, MaxValue, Clamp01((point->x - rect.x) / rect.width)));
}

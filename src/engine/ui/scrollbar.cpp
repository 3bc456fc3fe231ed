/*
 * Keeps a value and a size from 0 to 1 and shows them as the vertical anchors of a handle within
 * its track. A press finds where the handle was gripped, and drags turn the pointer's place on the
 * track back into a value. Changes of the value go through Set, which raises the event if asked.
 */
#include "engine/ui/scrollbar.h"

#include "engine/draw/canvas.h"

DESCRIBE(Scrollbar) {
    c.Base<Selectable>();
    c.Field("Value", &Scrollbar::value, &Scrollbar::SetValue);
    c.Field("Size", &Scrollbar::size, &Scrollbar::SetSize);
    c.Field("Handle", &Scrollbar::Handle);
    c.Field("OnValueChanged", &Scrollbar::OnValueChanged);
    c.Operation("SetValue", &Scrollbar::SetValue);
}

void Scrollbar::OnEnable() {
    Selectable::OnEnable();
    Show();
}

void Scrollbar::Set(float next, bool raise) {
    next = Clamp01(next);
    if (value == next) return;
    value = next;
    // The handle is moved before the event, so listeners find value and handle in agreement.
    Show();
    if (raise) OnValueChanged.Raise(value);
}

void Scrollbar::SetSize(float next) {
    size = Clamp01(next);
    Show();
}

void Scrollbar::Show() {
    if (!Handle) return;
    // At value 0.5 and size 0.4 the handle reaches from 0.3 to 0.7.
    Handle->AnchorMin.y = value * (1 - size);
    Handle->AnchorMax.y = Handle->AnchorMin.y + size;
}

// Where the pointer is on the track, from 0 at the lower end to 1.
std::optional<float> Scrollbar::OnTrack(const Pointer& pointer) const {
    if (!Handle || !Handle->Parent() || !pointer.IsLeft() || !IsInteractable()) return std::nullopt;
    const Object& track = *Handle->Parent();
    const auto point = Canvas::ScreenToLocal(track, pointer.Position);
    const Rect rect = track.LocalRect();
    if (!point || rect.height <= 0) return std::nullopt;
    return (point->y - rect.y) / rect.height;
}

void Scrollbar::OnPointerDown(const Pointer& pointer) {
    Selectable::OnPointerDown(pointer);
    const auto at = OnTrack(pointer);
    if (!at) return;
    grip = *at - Handle->AnchorMin.y;
    if (grip >= 0 && grip <= size) return;
    grip = size / 2;  // beside the handle: it comes to the pointer
    OnDrag(pointer);
}

void Scrollbar::OnDrag(const Pointer& pointer) {
    // The reverse of Show: a pointer at 0.5 with grip 0.2 and size 0.4 gives 0.3 / 0.6 = 0.5. A
    // handle that fills the track cannot move, and would divide by zero.
    if (const auto at = OnTrack(pointer); at && size < 1) SetValue((*at - grip) / (1 - size));
}

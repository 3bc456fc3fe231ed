/*
 * Reads touches in three separate ways. One component watches a TouchArea and finds taps and drags
 * by comparing frames, one follows a single pointer through its own events, and one measures how
 * far a press has been dragged. The last two convert pixels to local space themselves.
 */
#include "input/unused/touch_readers.h"

#include "core/util/app_util.h"
#include "engine/input/input.h"
#include "engine/objects/time.h"

DESCRIBE(TouchAreaHandler) {
    c.Base<Component>();
    c.Field("TouchArea", &TouchAreaHandler::TouchArea);
    c.Field("LongTapDulation", &TouchAreaHandler::LongTapDulation);
    c.Order(Step::Frame, -80);
}

DESCRIBE(TouchAreaSingle) {
    c.Base<Component>();
    c.Order(Step::Frame, -90);
}

DESCRIBE(DragableButton) { c.Base<Component>(); }

// ---- TouchAreaHandler

void TouchAreaHandler::OnWake() {
    // The leading :: is needed because the member of the same name hides the type.
    if (!TouchArea) TouchArea = Get<::TouchArea>();
}

void TouchAreaHandler::OnFrame() {
    const bool pushing = Pushing();
    Pushed = pushing && !wasPushing;
    // Must come before the next two steps, which clear dragging and hasLongTapped on the frame of
    // the release; otherwise the end of a drag would count as a tap.
    Taped = !pushing && wasPushing && !dragging && !hasLongTapped && !Input::IsLetGo();
    // Stays set until the release, even if the pointer returns to its start.
    dragging = pushing && (dragging || TouchArea->DragDelta != Vector2(0));
    hasLongTapped = pushing && (hasLongTapped || IsLongTapping());
    wasPushing = pushing;
    PrevPosition = pushing ? TouchArea->PrevPosition : Vector2(0);
}

// ---- TouchAreaSingle

void TouchAreaSingle::OnPointerDown(const Pointer& pointer) {
    if (Pushed()) return;
    pointerId = pointer.Id;
    pushStartAt = Time::Now();
    CurrentPosition = StartPosition = AppUtil::ScreenToLocalPosition(pointer.Position, GetObject());
    EndPosition = Vector2(0);
}

void TouchAreaSingle::OnDrag(const Pointer& pointer) {
    if (pointerId == pointer.Id) CurrentPosition = AppUtil::ScreenToLocalPosition(pointer.Position, GetObject());
}

void TouchAreaSingle::OnPointerUp(const Pointer& pointer) {
    if (pointerId != pointer.Id) return;
    pointerId = NoPointer;
    // StartPosition is left as it is, so the whole stroke can still be measured after the release.
    EndPosition = AppUtil::ScreenToLocalPosition(pointer.Position, GetObject());
}

// A release that never came must not leave the area pressed.
void TouchAreaSingle::OnFrame() {
    if (Input::Touches().empty()) pointerId = NoPointer;
}

void TouchAreaSingle::OnDisable() {
    pointerId = NoPointer;
    StartPosition = CurrentPosition = EndPosition = Vector2(0);
}

double TouchAreaSingle::PushDuration() const { return Time::Now() - pushStartAt; }

Vector2 TouchAreaSingle::CursorPositon() const {
    return AppUtil::ScreenToLocalPosition(Input::MousePosition(), GetObject());
}

// ---- DragableButton

void DragableButton::OnPointerDown(const Pointer& pointer) {
    if (!pointer.IsLeft()) return;
    pushed = true;
    startPosition = AppUtil::ScreenToLocalPosition(pointer.Position, GetObject());
    DragDelta = Vector2(0);
}

void DragableButton::OnDrag(const Pointer& pointer) {
    // Measured from the press, not from the last event: (10, 10) to (25, 10) gives (15, 0).
    DragDelta = AppUtil::ScreenToLocalPosition(pointer.Position, GetObject()) - startPosition;
}

void DragableButton::OnFrame() {
    if (Input::Touches().empty()) pushed = false;
}

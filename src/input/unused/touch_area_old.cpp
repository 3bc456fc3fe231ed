/*
 * Follows a first pointer for pushes and flicks and, with MultiTapEnabled, a second one for
 * pinching. Presses and releases that pass the SingleTap test go to the sibling area before they
 * are handled here. The frame step drops a push when no touch is left that could hold it.
 */
#include "input/unused/touch_area_old.h"

#include "engine/input/input.h"
#include "engine/objects/time.h"

DESCRIBE(TouchAreaOld) {
    c.Base<TouchTrail>();
    c.Field("MultiTapEnabled", &TouchAreaOld::MultiTapEnabled);
    c.Field("SingleTap", &TouchAreaOld::SingleTap);
    c.Field("NowJoyStickVisible", &TouchAreaOld::NowJoyStickVisible);
    c.Field("SiblingTouchArea", &TouchAreaOld::SiblingTouchArea);
    c.Order(Step::Frame, -90);
}

void TouchAreaOld::Init() {
    TouchTrail::Init();
    // Kept for Continue; a second reset before that call would store false.
    wasPushed = std::exchange(Pushed, false);
    pinchBase = Vector2(0);
    PinchRate = 0;
    TouchCount = 0;
}

void TouchAreaOld::OnPointerDown(const Pointer& pointer) {
    if (SingleTap && Pushed) return;
    if (SiblingTouchArea) SiblingTouchArea->OnPointerDown(pointer);
    ++TouchCount;
    const Vector2 place = InArea(pointer.Position);
    if (IsFirst(pointer)) {
        Pushed = true;
        pushStartAt = Time::Now();
        CurrentPosition = PrevPosition = StartPosition = place;
        EndPosition = DragDelta = Vector2(0);
    } else if (IsSecond(pointer)) {
        pinchBase = CurrentPosition - place;
    }
}

void TouchAreaOld::OnPointerUp(const Pointer& pointer) {
    if (SingleTap && Input::Touches().size() > 1) return;  // the one that ends is still told
    if (SiblingTouchArea) SiblingTouchArea->OnPointerUp(pointer);
    --TouchCount;
    if (MultiTapEnabled && !pointer.IsLeft()) return;
    Pushed = false;
    EndPosition = InArea(pointer.Position);
    FlickDelta = EndPosition - StartPosition;
    StartPosition = DragDelta = Vector2(0);
}

void TouchAreaOld::OnDrag(const Pointer& pointer) {
    const Vector2 place = InArea(pointer.Position);
    if (IsFirst(pointer)) {
        PrevPosition = CurrentPosition;
        CurrentPosition = place;
        DragDelta = CurrentPosition - StartPosition;
    } else if (IsSecond(pointer) && pinchBase != Vector2(0)) {
        // A base of (60, 80) is 100 long, so fingers 150 apart give 1.5. The test for a zero base
        // prevents a division by zero.
        PinchRate = glm::length(CurrentPosition - place) / glm::length(pinchBase);
    }
}

void TouchAreaOld::OnFrame() {
    const size_t fingers = Input::Touches().size();
    // With the joystick visible, a single remaining touch is taken as the joystick's and not as a
    // push.
    if (fingers == 0 || (fingers == 1 && NowJoyStickVisible)) Pushed = false;
}

void TouchAreaOld::InheritPush(float duration) {
    if (duration == 0 || Pushed) return;
    Pushed = true;
    // Dated back so that PushDuration includes the earlier part: 0.3 at time 50 gives a start of
    // 49.7.
    pushStartAt = Time::Now() - duration;
}

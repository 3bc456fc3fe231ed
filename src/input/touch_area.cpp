/*
 * Follows a single pointer over a rectangle and turns its events into states for each frame.
 * Pointer events store places in local space and set Pushing; the frame step then compares Pushing
 * with wasPushing to raise Pushed, Released and Taped. Tap and flick both measure time from
 * pushStartAt, which a release leaves untouched.
 */
#include "input/touch_area.h"

#include <cmath>

#include "core/debug_log.h"
#include "core/util/app_util.h"
#include "engine/input/application.h"
#include "engine/input/input.h"
#include "engine/objects/time.h"

DESCRIBE(TouchTrail) {
    c.Base<Component>();
    c.Field("FlickThresholdSecond", &TouchTrail::FlickThresholdSecond);
    c.Field("FlickThresholdLength", &TouchTrail::FlickThresholdLength);
}

DESCRIBE(TouchArea) {
    c.Base<TouchTrail>();
    c.Field("LongTapDulation", &TouchArea::LongTapDulation);
    c.Static("LogEnabled", &TouchArea::LogEnabled);
    c.Order(Step::Frame, -90);  // the game manager has read what the pointer did
}

// ---- TouchTrail

void TouchTrail::OnWake() {
    onPause = Application::OnPause.Add(this, [this](bool pause) {
        // Init is virtual, so a pause also clears Pushing and PushFrame of a TouchArea.
        if (pause) Init();
    });
}

void TouchTrail::OnDestroy() { Application::OnPause.Remove(onPause); }

void TouchTrail::Init() {
    StartPosition = PrevPosition = CurrentPosition = EndPosition = DragDelta = FlickDelta = Vector2(0);
}

double TouchTrail::PushDuration() const { return Time::Now() - pushStartAt; }

bool TouchTrail::IsFlick() const {
    const double duration = PushDuration();
    // The time runs on after the release, so a flick soon stops being one: pressed at 10.00 and
    // released 30 units away at 10.08, it holds until 10.20.
    return duration > 0 && duration <= FlickThresholdSecond && glm::length(FlickDelta) >= FlickThresholdLength;
}

Vector2 TouchTrail::InArea(Vector2 pixel) const { return AppUtil::ScreenToLocalPosition(pixel, GetObject()); }

Vector2 TouchTrail::CursorPositon() const { return InArea(Input::MousePosition()); }

Vector2 TouchTrail::CurrentNativeCursorPositon() const { return AppUtil::UiToNativePosition(CursorPositon()); }

// ---- TouchArea

void TouchArea::OnDisable() {
    Init();
    pointerId.reset();  // its release won't come here any more
}

void TouchArea::Init() {
    TouchTrail::Init();
    Pushing = false;
    PushFrame = 0;
}

void TouchArea::OnPointerDown(const Pointer& pointer) {
    Log(fmt::format("OnPointerDown:{}", pointer.Id));
    // A second finger is dropped while the first one holds the area.
    if (pointerId && pointerId != pointer.Id) return;
    pointerId = pointer.Id;
    Log(fmt::format("OnPointerDown:{} = {}", *pointerId, pointer.Id));
    Pushing = true;
    // A start of 0 makes a late press as old as the game time itself, normally too old for a tap
    // or flick.
    pushStartAt = pointer.IsLate ? 0 : Time::Now();
    CurrentPosition = PrevPosition = StartPosition = InArea(pointer.Position);
    EndPosition = DragDelta = Vector2(0);
    Dragging = Dragged = false;
}

void TouchArea::OnPointerUp(const Pointer& pointer) {
    Log(fmt::format("OnPointerUp:{}", pointer.Id));
    if (pointerId != pointer.Id) return;
    Pushing = Dragging = false;
    PushFrame = 0;
    EndPosition = InArea(pointer.Position);
    // Must come before StartPosition is cleared. That zero also ends IsSlideLeft and IsSlideRight,
    // which take x = 0 as no press.
    FlickDelta = EndPosition - StartPosition;
    StartPosition = DragDelta = Vector2(0);
    pointerId.reset();
}

void TouchArea::OnDrag(const Pointer& pointer) {
    if (pointerId != pointer.Id) return;
    // Tests the distance from before this event: distances of 2, 5 and 6 start the drag at the
    // third.
    if (glm::length(DragDelta) > 3) Dragging = Dragged = true;
    PrevPosition = CurrentPosition;
    CurrentPosition = InArea(pointer.Position);
    DragDelta = CurrentPosition - StartPosition;
}

void TouchArea::OnDragEnd(const Pointer& pointer) {
    if (pointerId == pointer.Id) Dragging = false;
}

void TouchArea::OnFrame() {
    Pushed = Pushing && !wasPushing;
    Released = !Pushing && wasPushing;
    Taped = Released && PushDuration() <= LongTapDulation && !Dragging && !Input::IsLetGo();
    if (Taped) Log("Taped");
    if (Released) Dragging = false;
    if (Pushing) ++PushFrame;
    wasPushing = Pushing;
    PrevPosition = CurrentPosition;
    CurrentPosition = CursorPositon();
}

Vector2 TouchArea::CursorPositon() const {
    return Input::Touches().empty() ? TouchTrail::CursorPositon() : CurrentPosition;
}

Vector2 TouchArea::RawPositon() const { return Input::Touches().empty() ? Input::MousePosition() : CurrentPosition; }

float TouchArea::ArcDegree() const {
    // With x first the angle runs clockwise from up: (10, 0) gives 90, (-10, 0) gives -90 and so
    // 270.
    const float fromUp = glm::degrees(std::atan2(CurrentPosition.x, CurrentPosition.y));
    return fromUp < 0 ? fromUp + 360 : fromUp;
}

void TouchArea::Log(const std::string& text) const {
    const auto parent = GetObject().Parent();
    if (LogEnabled) DebugLog::PutPassing("{}, {}", parent ? parent->Name : "", text);
}

#include "input/touch_area.h"

#include <cmath>

#include "core/debug_log.h"
#include "core/util/app_util.h"
#include "engine/input/application.h"
#include "engine/input/input.h"
#include "engine/objects/time.h"

DESCRIBE(TouchArea) {
    c.Base<Component>();
    c.Field("LongTapDulation", &TouchArea::LongTapDulation);
    c.Field("FlickThresholdSecond", &TouchArea::FlickThresholdSecond);
    c.Field("FlickThresholdLength", &TouchArea::FlickThresholdLength);
    c.Static("LogEnabled", &TouchArea::LogEnabled);
    c.Order(Step::Frame, -90);  // the game manager has read what the pointer did
}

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

// ---- TouchArea

void TouchArea::OnWake() {
    onPause = Application::OnPause.Add(this, [this](bool pause) {
        if (pause) Init();
    });
}

void TouchArea::OnDestroy() { Application::OnPause.Remove(onPause); }

void TouchArea::OnDisable() {
    Init();
    pointerId.reset();  // its release won't come here any more
}

void TouchArea::Init() {
    Pushing = false;
    PushFrame = 0;
    StartPosition = PrevPosition = CurrentPosition = EndPosition = DragDelta = FlickDelta = Vector2(0);
}

void TouchArea::OnPointerDown(const Pointer& pointer) {
    Log(fmt::format("OnPointerDown:{}", pointer.Id));
    if (pointerId && pointerId != pointer.Id) return;
    pointerId = pointer.Id;
    Log(fmt::format("OnPointerDown:{} = {}", *pointerId, pointer.Id));
    Pushing = true;
    pushStartAt = Time::Now();
    CurrentPosition = PrevPosition = StartPosition = AppUtil::ScreenToLocalPosition(pointer.Position, GetObject());
    EndPosition = DragDelta = Vector2(0);
    Dragging = Dragged = false;
}

void TouchArea::OnPointerUp(const Pointer& pointer) {
    Log(fmt::format("OnPointerUp:{}", pointer.Id));
    if (pointerId != pointer.Id) return;
    Pushing = Dragging = false;
    PushFrame = 0;
    EndPosition = AppUtil::ScreenToLocalPosition(pointer.Position, GetObject());
    FlickDelta = EndPosition - StartPosition;
    StartPosition = DragDelta = Vector2(0);
    pointerId.reset();
}

void TouchArea::OnDrag(const Pointer& pointer) {
    if (pointerId != pointer.Id) return;
    if (glm::length(DragDelta) > 3) Dragging = Dragged = true;
    PrevPosition = CurrentPosition;
    CurrentPosition = AppUtil::ScreenToLocalPosition(pointer.Position, GetObject());
    DragDelta = CurrentPosition - StartPosition;
}

void TouchArea::OnDragEnd(const Pointer& pointer) {
    if (pointerId == pointer.Id) Dragging = false;
}

void TouchArea::OnFrame() {
    Pushed = Pushing && !wasPushing;
    Released = !Pushing && wasPushing;
    Taped = Released && PushDuration() <= LongTapDulation && !Dragging;
    if (Taped) Log("Taped");
    if (Released) Dragging = false;
    if (Pushing) ++PushFrame;
    wasPushing = Pushing;
    PrevPosition = CurrentPosition;
    CurrentPosition = CursorPositon();
}

double TouchArea::PushDuration() const { return Time::Now() - pushStartAt; }

bool TouchArea::Flicked() const {
    const double duration = PushDuration();
    return !Pushing && duration > 0 && duration <= FlickThresholdSecond &&
           glm::length(FlickDelta) >= FlickThresholdLength;
}

Vector2 TouchArea::CursorPositon() const {
    return Input::Touches().empty() ? AppUtil::ScreenToLocalPosition(Input::MousePosition(), GetObject())
                                    : CurrentPosition;
}

Vector2 TouchArea::RawPositon() const { return Input::Touches().empty() ? Input::MousePosition() : CurrentPosition; }

Vector2 TouchArea::CurrentNativeCursorPositon() const { return AppUtil::UiToNativePosition(CursorPositon()); }

float TouchArea::ArcDegree() const {
    const float fromUp = glm::degrees(std::atan2(CurrentPosition.x, CurrentPosition.y));
    return fromUp < 0 ? fromUp + 360 : fromUp;
}

void TouchArea::Log(const std::string& text) const {
    const auto parent = GetObject().Parent();
    if (LogEnabled) DebugLog::PutPassing("{}, {}", parent ? parent->Name : "", text);
}

// ---- TouchAreaHandler

void TouchAreaHandler::OnWake() {
    if (!TouchArea) TouchArea = Get<::TouchArea>();
}

void TouchAreaHandler::OnFrame() {
    const bool pushing = Pushing();
    Pushed = pushing && !wasPushing;
    Taped = !pushing && wasPushing && !dragging && !hasLongTapped;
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

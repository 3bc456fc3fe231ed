/*
 * Turns pointer events and mouse state into a floating joystick's axis and a long tap on one
 * control. The joystick starts a delayed routine on press, follows drags once its frame is shown,
 * and returns to rest on release or when disabled. The long tap polls the mouse each frame: it
 * remembers the control under the pointer, times how long the press stays on it, and calls the one
 * bound handler at most once per press.
 */
#include "input/pointer_controls.h"

#include "content/sheets/game_main_parameter.h"
#include "core/util/app_util.h"
#include "engine/input/input.h"
#include "engine/objects/optional.h"
#include "engine/objects/time.h"
#include "engine/services/log.h"
#include "input/input_components.h"

DESCRIBE(FloatingJoystick) {
    c.Base<Component>();
    Optional(c, "background", &FloatingJoystick::background);
    Optional(c, "frame_", &FloatingJoystick::frame_);
    Optional(c, "stick_", &FloatingJoystick::stick_);
    c.Field("HandleRange", &FloatingJoystick::HandleRange);
}

DESCRIBE(QavLongTap) {
    c.Base<Component>();
    c.Field("LongTouchTime", &QavLongTap::LongTouchTime);
}

bool IsSwipe(const Pointer& pointer) {
    return glm::distance(pointer.Position, pointer.PressPosition) > GameMainParameter::Instance.MoveClickDistance;
}

// ---- FloatingJoystick

void FloatingJoystick::OnStart() {
    background->SetActive(false);
    frame_->SetActive(false);
}

void FloatingJoystick::OnPointerDown(const Pointer& pointer) {
    Hold = true;
    // An earlier routine must not bring the stick up at the old place after a new press.
    appearing.Stop();
    appearing = StartRoutine(Appear(pointer.Position));
}

// A tap is over before.
Routine FloatingJoystick::Appear(Vector2 pixel) {
    co_await Seconds(0.125);
    frame_->SetActive(true);
    background->SetLocalPosition(Vector3(AppUtil::ScreenToLocalPosition(pixel, *background->Parent()), 0));
}

void FloatingJoystick::Release() {
    Hold = false;
    appearing.Stop();
    Axis = Vector2(0);
    // OnDisable also leads here, so the frame is checked before use.
    if (frame_) frame_->SetActive(false);
}

void FloatingJoystick::OnDrag(const Pointer& pointer) {
    // Until the frame is up, dragging leaves the axis at zero.
    if (!frame_->ActiveSelf()) return;
    const Rect reach = background->LocalRect();
    // The offset from the middle is measured in half sizes of the background. If that is 200 wide,
    // a finger 50 to the right gives 0.5. At 150 it gives 1.5, which the next step shortens to 1
    // without changing the direction.
    const Vector2 way =
        (AppUtil::ScreenToLocalPosition(pointer.Position, *background) - reach.Center()) / (reach.Size() / 2.0f);
    Axis = way / std::max(1.0f, glm::length(way));
}

void FloatingJoystick::OnFrame() {
    stick_->AnchoredPosition = Axis * (frame_->LocalRect().Size() / 2.0f) * HandleRange;
}

// ---- QavLongTap

void QavLongTap::OpenDetectSelecteObject() {
    Log::Info("Open Long Tap Detect");
    lastSelect = nullptr;
    isDetecting = true;
}

void QavLongTap::UpdateLongTapEvent(Owner owner, std::function<void()> onLongTap) {
    LongTapedEventHandle = {std::move(owner), std::move(onLongTap)};
}

void QavLongTap::LongTapedEventHandleTrigger() const {
    const auto handle = LongTapedEventHandle;  // it may set another one while it runs
    if (handle) handle();
}

// The swipe mark is cleared before Watch looks at a new press. Once isFirst is set, Watch rests
// until the release clears it.
void QavLongTap::OnFrame() {
    if (Input::MouseDown()) isSwipe = false;
    if (Input::MouseHeld() && !isFirst) Watch();
    if (!Input::MouseUp()) return;
    lastSelect = nullptr;
    isFirst = false;
    selectStartTime = -1;
}

void QavLongTap::Watch() {
    const Pointer* pointer = CustomStandaloneInputModule::GetPointData();
    if (!pointer) return;
    // A swipe stays one even if the finger returns to where it started.
    isSwipe |= IsSwipe(*pointer);
    if (lastSelect && pointer->Over != lastSelect) {
        Log::Info("Long Touch Interupt");
        isFirst = true;
        selectStartTime = -1;
        lastSelect = nullptr;
        return;
    }
    // The first frame of a press only notes the control; timing starts in a later frame that finds
    // the press still on it.
    if (lastSelect && pointer->Pressed == lastSelect) {
        if (selectStartTime < 0) selectStartTime = Time::Now();
        if (Time::Now() - selectStartTime > LongTouchTime) {
            // Set before the handler runs, and also for a swipe, so that this press isn't timed
            // again.
            isFirst = true;
            if (!isSwipe && LongTapedEventHandle) {
                Log::Info("LongTouch");
                LongTapedEventHandleTrigger();
            }
        }
    }
    if (isDetecting) lastSelect = pointer->Over;
}

// Two ways to hold something on the screen: a stick, and a control until it answers.
#pragma once

#include "engine/objects/event.h"
#include "engine/ui/pointer.h"

bool IsSwipe(const Pointer& pointer);  // it has gone too far from where it was pressed to be a click

// A joystick that comes up after a short hold, with its middle where the finger lies.
class FloatingJoystick : public Component, public IPress, public IDrag {
public:
    Ref<Object> background;  // how far the stick goes: half its size. Not seen
    Ref<Object> frame_;      // seen while the stick is held
    Ref<Object> stick_;
    float HandleRange = 1;

    bool Hold = false;
    Vector2 Axis{0};  // -1 to 1

    void OnStart() override;
    void OnFrame() override;
    void OnDisable() override { Release(); }
    void OnPointerDown(const Pointer& pointer) override;
    void OnPointerUp(const Pointer& pointer) override { Release(); }
    void OnDrag(const Pointer& pointer) override;

private:
    Routine Appear(Vector2 pixel);
    void Release();

    RoutineHandle appearing;
};

// Tells when the player keeps a finger on one control. Screens ask for it while they need it.
class QavLongTap : public Component {
public:
    static inline Ref<QavLongTap> Instance;  // of the newest screen

    float LongTouchTime = 2;  // seconds
    Ref<Object> lastSelect;   // the control that is held

    void OpenDetectSelecteObject();
    void CloseDetectSelecteObject() { isDetecting = false; }
    void UpdateLongTapEvent(Owner owner, std::function<void()> onLongTap);  // in place of any other
    void ClearEvent() { LongTapedEventHandle = {}; }
    void LongTapedEventHandleTrigger() const;  // as if a control had been held

    void OnStart() override { Instance = this; }
    void OnFrame() override;

private:
    void Watch();

    OwnedFunction<void()> LongTapedEventHandle;
    double selectStartTime = -1;
    bool isFirst = false;  // this press has been answered, or was interrupted
    bool isSwipe = false;
    bool isDetecting = false;
};

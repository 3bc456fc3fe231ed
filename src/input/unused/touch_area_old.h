// The touch area of the picture viewer: two fingers on it pinch.
#pragma once

#include "input/touch_area.h"

class TouchAreaOld : public TouchTrail {
public:
    bool MultiTapEnabled = false;     // else every pointer counts as the first
    bool SingleTap = false;           // a press counts only when no other is under way
    bool NowJoyStickVisible = false;  // the first finger is the joystick's
    Ref<TouchArea> SiblingTouchArea;  // gets the same presses and releases

    bool Pushed = false;
    int TouchCount = 0;
    float PinchRate = 0;  // how much farther apart the fingers are than at first

    bool IsFlicked() const { return !Pushed && IsFlick(); }
    bool IsFlickedLeft() const { return IsFlicked() && FlickDelta.x < 0; }
    bool IsFlickedRight() const { return IsFlicked() && FlickDelta.x > 0; }

    void InheritPush(float duration);  // goes on with a press that began elsewhere
    void OverwriteStartPosition() { StartPosition = CurrentPosition; }
    void Continue() { Pushed = wasPushed; }  // with the press that a reset interrupted
    void Disable() { GetObject().SetActive(false); }
    void Enable() { GetObject().SetActive(true); }

    void Init() override;

    void OnDisable() override { Init(); }
    void OnFrame() override;
    void OnPointerDown(const Pointer& pointer) override;
    void OnPointerUp(const Pointer& pointer) override;
    void OnDrag(const Pointer& pointer) override;

private:
    bool IsFirst(const Pointer& pointer) const { return !MultiTapEnabled || pointer.Id == -1 || pointer.Id == 0; }
    static bool IsSecond(const Pointer& pointer) { return pointer.Id == -2 || pointer.Id == 1; }

    Vector2 pinchBase{0};  // between the fingers, when the second came
    bool wasPushed = false;
};

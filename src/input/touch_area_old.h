// The touch area of the picture viewer: two fingers on it pinch.
#pragma once

#include "input/touch_area.h"

class TouchAreaOld : public Component, public IPress, public IDrag {
public:
    bool MultiTapEnabled = false;     // else every pointer counts as the first
    bool SingleTap = false;           // a press counts only when no other is under way
    bool NowJoyStickVisible = false;  // the first finger is the joystick's
    Ref<TouchArea> SiblingTouchArea;  // gets the same presses and releases
    float FlickThresholdSecond = 0.2f, FlickThresholdLength = 20;

    Vector2 StartPosition{0}, PrevPosition{0}, CurrentPosition{0}, EndPosition{0};
    Vector2 DragDelta{0}, FlickDelta{0};
    bool Pushed = false;
    int TouchCount = 0;
    float PinchRate = 0;  // how much farther apart the fingers are than at first

    double PushDuration() const;
    bool IsSlideLeft() const { return StartPosition.x != 0 && StartPosition.x > CurrentPosition.x; }
    bool IsSlideRight() const { return StartPosition.x != 0 && StartPosition.x < CurrentPosition.x; }
    bool IsFlicked() const;
    bool IsFlickedLeft() const { return IsFlicked() && FlickDelta.x < 0; }
    bool IsFlickedRight() const { return IsFlicked() && FlickDelta.x > 0; }
    void ClearFlickInfo() { FlickDelta = Vector2(0); }
    Vector2 CursorPositon() const;
    Vector2 CurrentNativeCursorPositon() const;

    void InheritPush(float duration);  // goes on with a press that began elsewhere
    void OverwriteStartPosition() { StartPosition = CurrentPosition; }
    void Continue() { Pushed = wasPushed; }  // with the press that a reset interrupted
    void Disable() { GetObject().SetActive(false); }
    void Enable() { GetObject().SetActive(true); }

    void OnWake() override;
    void OnDisable() override { Reset(); }
    void OnDestroy() override;
    void OnFrame() override;
    void OnPointerDown(const Pointer& pointer) override;
    void OnPointerUp(const Pointer& pointer) override;
    void OnDrag(const Pointer& pointer) override;

private:
    bool IsFirst(const Pointer& pointer) const { return !MultiTapEnabled || pointer.Id == -1 || pointer.Id == 0; }
    static bool IsSecond(const Pointer& pointer) { return pointer.Id == -2 || pointer.Id == 1; }
    void Reset();

    Vector2 pinchBase{0};  // between the fingers, when the second came
    double pushStartAt = 0;
    bool wasPushed = false;
    ListenerId onPause = 0;
};

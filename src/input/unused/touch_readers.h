#pragma once

#include "input/touch_area.h"

// Finer taps of an area: a press that neither moved nor lasted.
class TouchAreaHandler : public Component {
public:
    Ref<::TouchArea> TouchArea;  // else that of the same object
    float LongTapDulation = 0.2f;

    bool Taped = false, Pushed = false;  // for one frame
    Vector2 PrevPosition{0};

    bool Pushing() const { return TouchArea->Pushing; }
    bool IsLongTapping() const { return Pushing() && TouchArea->PushDuration() > LongTapDulation; }
    bool IsDraged() const { return Pushing() && IsFar(); }

    void OnWake() override;
    void OnFrame() override;

private:
    bool IsFar() const { return glm::length(TouchArea->DragDelta) >= TouchArea->FlickThresholdLength; }

    bool wasPushing = false, dragging = false, hasLongTapped = false;
};

// Follows one pointer and nothing else.
class TouchAreaSingle : public Component, public IPress, public IDrag {
public:
    static constexpr int NoPointer = -99;

    Vector2 StartPosition{0}, CurrentPosition{0}, EndPosition{0};

    bool Pushed() const { return pointerId != NoPointer; }
    double PushDuration() const;
    Vector2 CursorPositon() const;

    void OnDisable() override;
    void OnFrame() override;
    void OnPointerDown(const Pointer& pointer) override;
    void OnPointerUp(const Pointer& pointer) override;
    void OnDrag(const Pointer& pointer) override;

private:
    int pointerId = NoPointer;
    double pushStartAt = 0;
};

// A control that can be pulled.
class DragableButton : public Component, public IPress, public IDrag {
public:
    Vector2 DragDelta{0};  // since the press

    bool Pushed() const { return pushed; }

    void OnDisable() override { pushed = false; }
    void OnFrame() override;
    void OnPointerDown(const Pointer& pointer) override;
    void OnPointerUp(const Pointer& pointer) override { pushed = false; }
    void OnDrag(const Pointer& pointer) override;

private:
    bool pushed = false;
    Vector2 startPosition{0};
};

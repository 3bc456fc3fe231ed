// Unseen rectangles that take the pointer and tell, frame by frame, what it does on them. All places are in the
// rectangle's own space.
#pragma once

#include <optional>
#include <string>

#include "engine/objects/event.h"
#include "engine/ui/pointer.h"

// Where the pointer has gone since a press, and in all of it.
class TouchTrail : public Component, public IPress, public IDrag {
public:
    float FlickThresholdSecond = 0.2f, FlickThresholdLength = 20;

    Vector2 StartPosition{0}, PrevPosition{0}, CurrentPosition{0}, EndPosition{0};
    Vector2 DragDelta{0};   // since the press
    Vector2 FlickDelta{0};  // of the whole last press

    double PushDuration() const;
    bool IsSlideLeft() const { return StartPosition.x != 0 && StartPosition.x > CurrentPosition.x; }
    bool IsSlideRight() const { return StartPosition.x != 0 && StartPosition.x < CurrentPosition.x; }
    void ClearFlickInfo() { FlickDelta = Vector2(0); }

    virtual Vector2 CursorPositon() const;       // also where the mouse is without a press
    Vector2 CurrentNativeCursorPositon() const;  // on the story library's canvas

    virtual void Init();  // as if nothing were pressed

    void OnWake() override;
    void OnDestroy() override;

protected:
    Vector2 InArea(Vector2 pixel) const;
    bool IsFlick() const;  // it was short and went far enough

    double pushStartAt = 0;

private:
    ListenerId onPause = 0;
};

class TouchArea : public TouchTrail {
public:
    static inline bool LogEnabled = false;

    float LongTapDulation = 0.2f;  // seconds; a tap is shorter

    bool Pushing = false;
    float PushFrame = 0;                                   // frames of this press
    bool Pushed = false, Released = false, Taped = false;  // for one frame
    bool Dragging = false, Dragged = false;                // Dragged: at some time since the last press began

    Vector2 Velocity() const { return CurrentPosition - PrevPosition; }
    bool LongTaped() const { return wasPushing && PushDuration() > LongTapDulation; }

    // A short stroke that has just ended.
    bool Flicked() const { return !Pushing && IsFlick(); }
    bool IsFlickedLeft() const { return Flicked() && FlickDelta.x < -60 && IsFlickLevel(); }
    bool IsFlickedRight() const { return Flicked() && FlickDelta.x > 60 && IsFlickLevel(); }
    bool IsFlickedUp() const { return Flicked() && FlickDelta.y > 60 && IsFlickSteep(); }
    bool IsFlickedDown() const { return Flicked() && FlickDelta.y < -60 && IsFlickSteep(); }

    Vector2 CursorPositon() const override;
    Vector2 RawPositon() const;  // the mouse then in pixels of the screen
    float ArcDegree() const;     // where the pointer lies from the middle: 0 up, 90 right

    void Init() override;

    void OnDisable() override;
    void OnFrame() override;
    void OnPointerDown(const Pointer& pointer) override;
    void OnPointerUp(const Pointer& pointer) override;
    void OnDrag(const Pointer& pointer) override;
    void OnDragEnd(const Pointer& pointer) override;

private:
    bool IsFlickLevel() const { return std::abs(FlickDelta.x) > std::abs(FlickDelta.y); }
    bool IsFlickSteep() const { return std::abs(FlickDelta.x) < std::abs(FlickDelta.y); }
    void Log(const std::string& text) const;

    std::optional<int> pointerId;  // others are not heard meanwhile
    bool wasPushing = false;
};

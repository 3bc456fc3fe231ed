// Lets the player look over the map with an exploring camera: one finger drags its target, letting go flings it on, and
// two fingers or the wheel take it nearer or farther. The run's master calls the live one every frame.
#pragma once

#include <optional>

#include "core/util/timer.h"
#include "engine/animation/curve.h"
#include "engine/objects/object.h"

class Camera;
class CameraScroll;
class VirtualCamera;

enum class TraceType { ShoulderFollow, FramingFollow, HardLock, OrbitalFollow, PathDolly, OffsetFollow };

class VantryMovingController : public Component {
public:
    Ref<VirtualCamera> Host;
    Ref<Object> MapCenterPoint;
    TraceType CameraTraceType = TraceType::OffsetFollow;  // the kind of body that it expects of its host
    Ref<CameraScroll> cameraScroll;
    Ref<Camera> ViewCamera;  // none: the main one
    bool moveable = true;
    bool allowLocalUpdate = false;   // it calls itself every frame
    Curve ScrollDumpCurve;           // the strength of a fling, by the seconds since it began
    Curve ScrollDumpMagnitudeCurve;  // its share of the full duration, by the length of the drag
    float ScrollDumpPower = 1;

    bool FollowMode = false;  // the pawn walks, and the player has no say

    void DoUpdate();
    void ForceRetakeLastButtonPosition() { isforceRetakeLastButtonPosition = true; }
    void ClearMoveData();

    // Where the camera stands, from its target. A host with another kind of body, or a locked one, has no such offset.
    bool IsCanGetTraceOffsetPosition() const;
    Vector3 GetTraceOffsetPosition() const;
    void SetTraceOffsetPosition(Vector3 offset);
    void AddTraceOffsetPosition(Vector3 by, bool allowY);  // within the board's limits
    void SetRotationOffset(Vector3 offset);
    void AddFollowPosition(Vector3 by);

    // Nothing calls this.
    void SetFov(float value);
    std::optional<float> orgFov;  // the first that was set

    void OnWake() override;
    void OnFrame() override;

private:
    Vector2 GetScreenInputPositin() const;

    bool TwoTouchEvent();
    void Pinch(float distance);
    void ForgetInterruptedDrag();
    void OneTouchEvent();
    void RestartDrag();
    bool Drag();
    void Release();
    void SmoothDumpStop();

    // the drag
    bool isforceRetakeLastButtonPosition = false;
    std::uint64_t lastDragFrame = 0;
    Vector2 touchStart{0};  // from where the pointer is watched for rest
    float lastDistance = 0;
    double DragingStartTime = 0;  // when it last moved
    float ScrollDumpDuration = 1;
    double ScrollDumpStartTime = 0, ScrollDumpEndTime = -1;

    // the pinch
    std::optional<float> lastTouchDistance;  // none without two fingers
    bool onTouchCoolDown = false;            // a pinch has just ended
    Timer timer_;
};

/*
 * Lets the player steer an explore camera: a pinch or the wheel changes the height of Host's
 * offset, and a drag moves the target that Host follows, gliding on after release. DoUpdate takes
 * these in a fixed order, two fingers before the wheel and one finger last, and does nothing while
 * the board is covered. CameraScroll holds the drag itself and its last move; this class decides
 * when a drag starts, rests, is forgotten or ends. OnFrame runs DoUpdate only if allowLocalUpdate
 * is set.
 */
#include "game/board/cameras/vantry_moving_controller.h"

#include <algorithm>

#include "content/sheets/game_main_parameter.h"
#include "engine/draw/camera.h"
#include "engine/input/input.h"
#include "engine/objects/type.h"
#include "engine/space/virtual_camera.h"
#include "game/board/cameras/camera_scroll.h"
#include "game/board/run/qav_game_master.h"

DESCRIBE(VantryMovingController) {
    using Controller = VantryMovingController;
    c.Base<Component>();
    c.Field("Host", &Controller::Host);
    c.Field("MapCenterPoint", &Controller::MapCenterPoint);
    c.Field("CameraTraceType", &Controller::CameraTraceType);
    c.Field("cameraScroll", &Controller::cameraScroll);
    c.Field("ViewCamera", &Controller::ViewCamera);
    c.Field("moveable", &Controller::moveable);
    c.Field("allowLocalUpdate", &Controller::allowLocalUpdate);
    c.Field("ScrollDumpCurve", &Controller::ScrollDumpCurve);
    c.Field("ScrollDumpMagnitudeCurve", &Controller::ScrollDumpMagnitudeCurve);
    c.Field("ScrollDumpPower", &Controller::ScrollDumpPower);
}

namespace {

constexpr const char* coolDownTimer = "twoFingerReleaseCoolDown";
constexpr float coolDownSeconds = 0.1f;
constexpr float heightOfNotch = 2;  // of the mouse's wheel

// In the order of TraceType.
constexpr CameraBody::Kinds bodies[] = {CameraBody::Kinds::Shoulder,  CameraBody::Kinds::Framing,
                                        CameraBody::Kinds::HardLock,  CameraBody::Kinds::Orbital,
                                        CameraBody::Kinds::PathDolly, CameraBody::Kinds::Offset};

const GameMainParameter& Parameters() { return GameMainParameter::Instance; }

bool IsBoardCovered() {
    const auto master = QAVGameMaster::Instance;
    return master &&
           (master->Is(Act::isShowingTutorial) || master->Is(Act::isAtStartingAnimation) || master->AnyPopView());
}

bool IsShopOpen() { return QAVGameMaster::Instance && QAVGameMaster::Instance->IsIkuseEquipmentShopModalExist(); }

void ReportMoving(bool isMoving) {
    if (QAVGameMaster::Instance) QAVGameMaster::Instance->isCameraMoving = isMoving;
}

}  // namespace

void VantryMovingController::OnWake() {
    if (!ViewCamera) ViewCamera = Camera::Main();
    timer_.SetTimerWithSeconds(coolDownTimer, coolDownSeconds);
    if (!Host) SetSwitchedOn(false);
}

void VantryMovingController::OnFrame() {
    if (allowLocalUpdate) DoUpdate();
}

void VantryMovingController::DoUpdate() {
    if (FollowMode || !moveable || IsBoardCovered()) return;
    // The pinch is asked first, so zooming with two fingers still works with the shop open, while
    // the wheel and dragging do not.
    if (TwoTouchEvent() || IsShopOpen()) return;
    // A wheel value of 1 lowers the camera by 2, within the zoom limits.
    if (Input::Wheel() != 0) AddTraceOffsetPosition({0, -Input::Wheel() * heightOfNotch, 0}, true);
    ForgetInterruptedDrag();
    OneTouchEvent();
    if (Input::Touches().empty()) onTouchCoolDown = false;
}

// ---- offsets

bool VantryMovingController::IsCanGetTraceOffsetPosition() const {
    // The offset is used only if the body is of the kind that the trace type stands for. Otherwise
    // reading gives zero and writing does nothing.
    return Host && CameraTraceType != TraceType::HardLock &&
           Host->Body.Kind == bodies[static_cast<size_t>(CameraTraceType) % std::size(bodies)];
}

Vector3 VantryMovingController::GetTraceOffsetPosition() const {
    return IsCanGetTraceOffsetPosition() ? Host->Body.Offset : Vector3(0);
}

void VantryMovingController::SetTraceOffsetPosition(Vector3 offset) {
    if (IsCanGetTraceOffsetPosition()) Host->Body.Offset = offset;
}

void VantryMovingController::AddTraceOffsetPosition(Vector3 by, bool allowY) {
    Vector3 offset = ScrollLimits::Around(*MapCenterPoint).Moved(GetTraceOffsetPosition(), by);
    // Moved leaves y alone, so the height is added here. Unlike x and z, it stops at its limit
    // instead of dropping the step: with a maximum of 20, a rise of 3 from 19 ends at 20.
    if (allowY) offset.y = std::min(std::max(offset.y + by.y, Parameters().CameraZoomMin), Parameters().CameraZoomMax);
    SetTraceOffsetPosition(offset);
}

void VantryMovingController::SetRotationOffset(Vector3 offset) {
    if (Host) Host->Aim.Offset = offset;
}

void VantryMovingController::AddFollowPosition(Vector3 by) {
    const auto target = Host->Follow;
    // The target is moved and not the camera, which comes along by following it.
    if (target) target->SetWorldPosition(ScrollLimits::OfShownMap(*MapCenterPoint).Moved(target->WorldPosition(), by));
}

void VantryMovingController::SetFov(float value) {
    if (!orgFov) orgFov = value;
    Host->FieldOfView = value;
}

// ---- two fingers

bool VantryMovingController::TwoTouchEvent() {
    const auto& touches = Input::Touches();
    const bool isPinch = touches.size() == 2;
    // Written in every frame that gets this far, so the flag falls back to false; a drag that
    // moves sets it again later in the same frame.
    ReportMoving(isPinch);
    if (isPinch) {
        // The exchange is true only in the first frame after a pinch. From then on a finger that
        // stays down must wait, or lifting the other one would make the map jump.
        Pinch(glm::distance(touches[0].Position, touches[1].Position));
    } else if (std::exchange(lastTouchDistance, std::nullopt)) {
        timer_.SetTimerWithSeconds(coolDownTimer, coolDownSeconds);
        onTouchCoolDown = true;
    }
    return isPinch;
}

// Spreading the fingers lowers the camera. It moves only in frames in which they do.
void VantryMovingController::Pinch(float distance) {
    // In the first frame of a pinch there is no earlier distance, so the present one stands in and
    // nothing moves.
    const float before = std::exchange(lastTouchDistance, distance).value_or(distance);
    if (distance == before) return;
    // The step depends on the frame's time and not on how far the fingers moved; their distance
    // only gives the direction.
    const float step = Parameters().CameraZoomPreFrameChangeValue * Time::Delta() * Parameters().CameraZoomChangeSpeed;
    AddTraceOffsetPosition({0, distance > before ? -step : step, 0}, true);
}

// ---- one finger

Vector2 VantryMovingController::GetScreenInputPositin() const { return PointerInViewport(*ViewCamera); }

// After a window or a walk the pointer is somewhere else, and the map must not jump after it.
void VantryMovingController::ForgetInterruptedDrag() {
    // A drag seen in frame 100 goes on in frame 101. If the next call comes in frame 150, frames
    // were left out and the drag is dropped. Pinches and an open shop return before this point and
    // so count as gaps too.
    if (std::exchange(lastDragFrame, Time::Frame()) + 1 >= Time::Frame()) return;
    // Without a saved pointer, one that is still held starts a new drag from where it is now. The
    // reset clears the last move, so no old glide carries on.
    cameraScroll->OnButtonUp();
    cameraScroll->reset();
}

void VantryMovingController::OneTouchEvent() {
    if (onTouchCoolDown && Input::Touches().size() == 1) {
        // Returning here also holds back any glide until the 0.1 seconds are over.
        if (!timer_.IsEndTime(coolDownTimer)) return;
        onTouchCoolDown = false;
        RestartDrag();
    }
    if (Input::MouseDown()) {
        RestartDrag();
    } else if (Input::MouseHeld()) {
        if (std::exchange(isforceRetakeLastButtonPosition, false)) return RestartDrag();
        if (cameraScroll->IsLastScreenPosIllegal()) {
            RestartDrag();
        } else if (!Drag()) {
            // A pointer at rest skips the glide below for this frame.
            return;
        }
    } else if (Input::MouseUp()) {
        Release();
    }
    SmoothDumpStop();
}

void VantryMovingController::RestartDrag() {
    // Clears the last move, so a glide that is still running adds nothing in the frame of a new
    // press.
    cameraScroll->reset();
    touchStart = GetScreenInputPositin();
    cameraScroll->OnButtonDown();
    ScrollDumpDuration = Parameters().GameCameraScrollDumpDuration;
}

void VantryMovingController::ClearMoveData() {
    touchStart = GetScreenInputPositin();
    DragingStartTime = Time::Now();
}

// False when the pointer has come to rest.
bool VantryMovingController::Drag() {
    cameraScroll->OnButton();
    const float distance = glm::distance(touchStart, GetScreenInputPositin());
    const double rested = Time::Now() - DragingStartTime;
    // Movement is noticed by a change in the distance from touchStart; each change starts the wait
    // for rest anew.
    if (distance != lastDistance) {
        ReportMoving(true);
        DragingStartTime = Time::Now();
    } else if (rested > Parameters().GameCameraScrollDumpWaitTime) {
        ClearMoveData();
        return false;
    } else if (rested > Parameters().GameCameraScrollDumpWaitTime / 2) {
        touchStart = GetScreenInputPositin();
    }
    lastDistance = distance;
    return true;
}

void VantryMovingController::Release() {
    cameraScroll->OnButtonUp();
    // A longer last move gives a longer glide through the curve, which is read from 0 to 1. If the
    // duration is 1 second and the curve gives 0.5, the glide ends half a second after the
    // release.
    const float length = Clamp01(glm::length(cameraScroll->GetLastMoveDirection()));
    ScrollDumpStartTime = Time::Now();
    ScrollDumpEndTime = Time::Now() + ScrollDumpDuration * ScrollDumpMagnitudeCurve.At(length);
    ReportMoving(false);
}

void VantryMovingController::SmoothDumpStop() {
    if (Time::Now() > ScrollDumpEndTime) return;
    const float strength = ScrollDumpCurve.At(static_cast<float>(Time::Now() - ScrollDumpStartTime) + Time::Delta());
    // The last move is repeated in each frame at the strength the curve gives. AddFollowPosition
    // drops what would leave the shown map, so the glide cannot carry the target out.
    AddFollowPosition(cameraScroll->GetLastMoveDirection() * CameraScroll::DeltaScale * strength * ScrollDumpPower);
}

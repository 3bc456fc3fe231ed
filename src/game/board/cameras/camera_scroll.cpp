#include "game/board/cameras/camera_scroll.h"

#include "content/sheets/game_main_parameter.h"
#include "engine/draw/camera.h"
#include "engine/input/input.h"
#include "engine/objects/type.h"
#include "game/board/run/qav_game_master.h"

DESCRIBE(CameraScroll) {
    c.Base<Component>();
    c.Field("Camera", &CameraScroll::Camera);
    c.Field("Center", &CameraScroll::Center);
    c.Field("obj", &CameraScroll::obj);
    c.Field("Turn", &CameraScroll::Turn);
}

namespace {

const GameMainParameter& Parameters() { return GameMainParameter::Instance; }

Vector3 Range() {
    return glm::abs(Vector3(Parameters().CameraMoveHorizontalLimit, 0, Parameters().CameraMoveVerticalLimit));
}

}  // namespace

Vector2 PointerInViewport(const Camera& camera) {
    const Rect pixels = camera.PixelRect();
    return (Input::MousePosition() - Vector2(pixels.x, pixels.y)) / pixels.Size();
}

Vector3 MovedWithinLimits(Vector3 place, Vector3 by, const Object& center) {
    for (const int axis : {0, 2}) {
        if (std::abs(place[axis] + by[axis] - center.WorldPosition()[axis]) <= Range()[axis]) place[axis] += by[axis];
    }
    return place;
}

void CameraScroll::OnWake() {
    if (!Camera) Camera = ::Camera::Main();
}

Vector3 CameraScroll::OnTheBoard(Vector2 move) const {
    const Vector3 direction = Parameters().GameCameraScrollDirection;
    return FromEuler({0, Turn, 0}) * Vector3(move.x * direction.x, 0, move.y * direction.z);
}

void CameraScroll::OnButtonDown() {
    startPosition = obj->WorldPosition();
    lastScreenPos = PointerInViewport(*Camera);
}

void CameraScroll::OnButton() {
    if (QAVGameMaster::Instance && QAVGameMaster::Instance->AnyPopView()) return;
    const Vector2 pointer = PointerInViewport(*Camera);
    if (!lastScreenPos || SamePlace(Vector3(pointer, 0), Vector3(*lastScreenPos, 0))) return;
    Delta1 = OnTheBoard(*lastScreenPos - pointer);
    const Vector3 place = startPosition + Delta1 * DeltaScale * Parameters().GameCameraScrollSpeed;
    const Vector3 center = Center->WorldPosition();
    const Vector3 limited = glm::clamp(place, center - Range(), center + Range());
    obj->SetWorldPosition({limited.x, place.y, limited.z});
}

void CameraScroll::OnButton(float axisX, float axisY) {
    Delta1 = OnTheBoard({axisX, axisY});
    const Vector3 step = Delta1 * DeltaScale * Parameters().GameCameraGamePadScrollSpeed;
    obj->SetWorldPosition(MovedWithinLimits(obj->WorldPosition(), step, *Center));
    lastScreenPos = PointerInViewport(*Camera);
}

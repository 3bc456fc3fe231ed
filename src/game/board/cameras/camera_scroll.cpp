/*
 * Moves obj over the board, by a pointer drag or by steps of a stick, and keeps it within a
 * rectangle on x and z. A drag is worked out afresh in each call from the position and pointer
 * that OnButtonDown saved, while a stick step adds to where obj is now. Both pass through
 * OnTheBoard and leave their last move in Delta1, which callers read to let the map glide on.
 */
#include "game/board/cameras/camera_scroll.h"

#include "content/sheets/game_main_parameter.h"
#include "engine/draw/camera.h"
#include "engine/input/input.h"
#include "engine/objects/type.h"
#include "game/board/islands/map_data_loader.h"
#include "game/board/islands/masu_selecter.h"
#include "game/board/run/qav_game_master.h"

DESCRIBE(CameraScroll) {
    c.Base<Component>();
    c.Field("Camera", &CameraScroll::Camera);
    c.Field("Center", &CameraScroll::Center);
    c.Field("obj", &CameraScroll::obj);
    c.Field("Turn", &CameraScroll::Turn);
}

namespace {

constexpr float roomMargin = 1.5f;  // in squares

const GameMainParameter& Parameters() { return GameMainParameter::Instance; }

}  // namespace

Vector2 PointerInViewport(const Camera& camera) {
    const Rect pixels = camera.PixelRect();
    return (Input::MousePosition() - Vector2(pixels.x, pixels.y)) / pixels.Size();
}

ScrollLimits ScrollLimits::Around(const Object& center) {
    const Vector3 range(Parameters().CameraMoveHorizontalLimit, 0, Parameters().CameraMoveVerticalLimit);
    // The absolute values keep low at or below high even if a limit is negative, as std::clamp in
    // Nearest requires.
    return {center.WorldPosition() - glm::abs(range), center.WorldPosition() + glm::abs(range)};
}

ScrollLimits ScrollLimits::OfShownMap(const Object& center) {
    const auto loader = MapDataLoader::Instance;
    if (!loader || loader->CurrentMapName == MapName::MainMap) return Around(center);
    const auto squares = loader->masuSelecter->GetMasusByDungeon();
    // The rectangle below starts from the first square, so there must be one.
    if (squares.empty()) return Around(center);

    ScrollLimits room{squares.front()->pos, squares.front()->pos};
    for (const auto& square : squares) room = {glm::min(room.low, square->pos), glm::max(room.high, square->pos)};
    return {room.low - roomMargin, room.high + roomMargin};
}

Vector3 ScrollLimits::Nearest(Vector3 place) const {
    return {std::clamp(place.x, low.x, high.x), place.y, std::clamp(place.z, low.z, high.z)};
}

Vector3 ScrollLimits::Moved(Vector3 place, Vector3 by) const {
    // Each axis is tested by itself, so a move that is stopped on one side still slides along it.
    // With high.x at 10, a step of (2, 0, 1) from x 9 leaves x at 9 and still adds 1 to z.
    for (const int axis : {0, 2}) {
        const float end = place[axis] + by[axis];
        if (end >= low[axis] && end <= high[axis]) place[axis] = end;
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
    // The beginning minus the present: a pointer that went from 0.5 to 0.6 on x gives -0.1, before
    // GameCameraScrollDirection scales it.
    Delta1 = OnTheBoard(*lastScreenPos - pointer);
    const Vector3 place = startPosition + Delta1 * DeltaScale * Parameters().GameCameraScrollSpeed;
    // A drag stops at the edge through Nearest, whereas the stick's step goes through Moved, which
    // drops the part that would cross it.
    obj->SetWorldPosition(ScrollLimits::OfShownMap(*Center).Nearest(place));
}

void CameraScroll::OnButton(float axisX, float axisY) {
    Delta1 = OnTheBoard({axisX, axisY});
    const Vector3 step = Delta1 * DeltaScale * Parameters().GameCameraGamePadScrollSpeed;
    obj->SetWorldPosition(ScrollLimits::OfShownMap(*Center).Moved(obj->WorldPosition(), step));
    lastScreenPos = PointerInViewport(*Camera);
}

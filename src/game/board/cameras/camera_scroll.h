// Turns a drag or a stick into a move of the cameras' target over the board, within a rectangle around its centre.
#pragma once

#include <optional>

#include "engine/objects/object.h"

class Camera;

// Where the pointer is in a camera's picture, from 0 to 1.
Vector2 PointerInViewport(const Camera& camera);

// A rectangle on the board, along x and z.
struct ScrollLimits {
    Vector3 low, high;

    static ScrollLimits Around(const Object& center);  // as wide as the game's parameters say
    // The same on the islands. In a building it ends a little beyond the squares.
    static ScrollLimits OfShownMap(const Object& center);

    Vector3 Nearest(Vector3 place) const;
    Vector3 Moved(Vector3 place, Vector3 by) const;  // a part of the move that would end outside is dropped
};

class CameraScroll : public Component {
public:
    static constexpr float DeltaScale = 0.33f;  // of every move

    Ref<::Camera> Camera;  // none: the main one
    Ref<Object> Center;
    Ref<Object> obj;  // what is moved
    float Turn = 0;   // degrees by which the cameras look askew over the board; moves are turned alike

    // A drag is measured from its beginning, so the way back ends where it began.
    void OnButtonDown();
    void OnButton();
    void OnButtonUp() { lastScreenPos.reset(); }
    bool IsLastScreenPosIllegal() const { return !lastScreenPos; }  // no drag is under way

    void OnButton(float axisX, float axisY);  // a step of the stick

    void reset() { Delta1 = Vector3(0); }
    Vector3 GetLastMoveDirection() const { return Delta1; }

    void OnWake() override;

private:
    Vector3 OnTheBoard(Vector2 move) const;

    Vector3 startPosition{0};
    std::optional<Vector2> lastScreenPos;  // the pointer when the drag began
    Vector3 Delta1{0};
};

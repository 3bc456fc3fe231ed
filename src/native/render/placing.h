// Placing things in space, and turning them towards a point.
#pragma once

#include "engine/objects/object.h"

// Where forward and up leave no way to tell, nothing is turned.
inline Quaternion LookRotation(Vector3 forward, Vector3 up = {0, 1, 0}) {
    const Vector3 along = glm::normalize(forward), side = glm::cross(glm::normalize(up), along);
    return glm::dot(side, side) > 1e-10f ? glm::quatLookAtLH(along, glm::normalize(up)) : Quaternion(1, 0, 0, 0);
}

// Where the matrix says, below the parent. The scale stays.
inline void StandAt(Object& object, const Matrix& place) {
    object.Position = place[3];
    object.Rotation = ToEuler(LookRotation(place[2], place[1]));
}

// The object's z points there.
inline void LookAt(Object& object, Vector3 point) {
    object.SetWorldRotation(LookRotation(point - object.WorldPosition()));
}

// The same, but it stays upright.
inline void TurnTowards(Object& object, Vector3 point) { LookAt(object, {point.x, object.WorldPosition().y, point.z}); }

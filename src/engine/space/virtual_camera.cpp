/*
 * Moves and turns a virtual camera's object after its targets, and chooses the live one among the
 * enabled cameras. In Advance, Frame takes in the followed target's place, Goal makes of it the
 * place where the body belongs, Share says how far the position goes there in this step, and Turn
 * aims from that goal at the LookAt target. The position, the framed point and the angles are kept
 * between frames, and the number of the last frame tells whether they may be continued or must be
 * set at once.
 */
#include "engine/space/virtual_camera.h"

#define GLM_ENABLE_EXPERIMENTAL
#include <cmath>
#include <glm/gtx/closest_point.hpp>

#include "engine/objects/optional.h"
#include "engine/objects/time.h"
#include "engine/objects/type.h"

DESCRIBE(CameraBody) {
    c.Field("Kind", &CameraBody::Kind);
    c.Field("Offset", &CameraBody::Offset);
    c.Field("Damping", &CameraBody::Damping);
    c.Field("DeadZone", &CameraBody::DeadZone);
    c.Field("Heading", &CameraBody::Heading);
    c.Field("Path", &CameraBody::Path);
}

DESCRIBE(CameraAim) {
    c.Field("Offset", &CameraAim::Offset);
    c.Field("HorizontalDamping", &CameraAim::HorizontalDamping);
    c.Field("VerticalDamping", &CameraAim::VerticalDamping);
}

DESCRIBE(VirtualCamera) {
    c.Base<Component>();
    Optional(c, "Follow", &VirtualCamera::Follow);
    Optional(c, "LookAt", &VirtualCamera::LookAt);
    c.Field("Body", &VirtualCamera::Body);
    c.Field("Aim", &VirtualCamera::Aim);
    c.Field("FieldOfView", &VirtualCamera::FieldOfView);
    c.Field("Priority", &VirtualCamera::Priority);
}

namespace {

constexpr float closeEnough = 0.001f;  // a camera that crept on for ever would make edges crawl

// The share of what is left that is made up in that time; without a time, all of it.
float Share(float damping, std::optional<float> seconds) {
    // A damping of 2 and a step of 1 give 1 - 0.01^0.5 = 0.9. What is left is multiplied from step
    // to step, so towards a resting goal the frame rate makes no difference.
    return damping > 0 && seconds ? 1 - std::pow(0.01f, *seconds / damping) : 1;
}

Vector3 NearestOn(const std::vector<Vector3>& path, Vector3 point) {
    // An empty path gives the point itself, a path of one point that point.
    Vector3 nearest = path.empty() ? point : path.front();
    for (size_t i = 1; i < path.size(); ++i) {
        const Vector3 candidate = glm::closestPointOnLine(point, path[i - 1], path[i]);
        if (glm::distance(candidate, point) < glm::distance(nearest, point)) nearest = candidate;
    }
    return nearest;
}

}  // namespace

// The list keeps the order of enabling, on which Live relies for equal priorities.
void VirtualCamera::OnEnable() { enabled.push_back(this); }
void VirtualCamera::OnDisable() { std::erase(enabled, this); }

Ref<VirtualCamera> VirtualCamera::Live() {
    VirtualCamera* live = nullptr;
    for (VirtualCamera* camera : enabled) {
        // With >= the later one wins a tie: of the priorities 5, 7 and 7 it takes the third.
        if (!live || camera->Priority >= live->Priority) live = camera;
    }
    return live;
}

CameraPose VirtualCamera::Pose() const {
    return {GetObject().WorldPosition(), GetObject().WorldRotation(), FieldOfView};
}

void VirtualCamera::Advance(float seconds) {
    if (lastFrame == Time::Frame()) return;
    // True in the first call and after a gap: last frame 10, now 12. Then step is empty, each
    // Share is 1, and old positions and angles have no effect.
    const bool jumps = !lastFrame || *lastFrame + 1 != Time::Frame();
    const auto step = jumps ? std::nullopt : std::optional(seconds);
    // Without Follow no frame is remembered, so each call jumps and the turn is made at once.
    lastFrame = Follow ? std::optional(Time::Frame()) : std::nullopt;

    Vector3 goal = GetObject().WorldPosition();
    if (Follow) {
        goal = Goal(Frame(Follow->WorldPosition(), jumps));
        // Starts from the position kept here, not from the object's, so a move of the object by
        // others is overwritten.
        position = glm::mix(position, goal, Share(Body.Kind == CameraBody::Kinds::HardLock ? 0 : Body.Damping, step));
        if (glm::distance(position, goal) < closeEnough) position = goal;
        GetObject().SetWorldPosition(position);
    }
    // Without Follow the goal is still the object's own place.
    if (LookAt) Turn(LookAt->WorldPosition() + Aim.Offset - goal, step);
}

// The target as the body takes it.
Vector3 VirtualCamera::Frame(Vector3 target, bool jumps) {
    const float zone = Body.Kind == CameraBody::Kinds::Framing && !jumps ? Body.DeadZone : 0;
    // Works on each axis alone. With a zone of 2 and framed at 0, a target at 5 pulls it to 3 and
    // one at 1 leaves it. A zone of 0 gives the target itself.
    return framed = glm::clamp(framed, target - zone, target + zone);
}

Vector3 VirtualCamera::Goal(Vector3 target) const {
    using enum CameraBody::Kinds;
    switch (Body.Kind) {
        case Shoulder: return target + Follow->WorldRotation() * Body.Offset;
        case HardLock: return target;
        case Orbital: return target + FromEuler({0, Body.Heading, 0}) * Body.Offset;
        case PathDolly: return NearestOn(Body.Path, target) + Body.Offset;
        case Framing:
        case Offset: break;
    }
    return target + Body.Offset;
}

void VirtualCamera::Turn(Vector3 direction, std::optional<float> seconds) {
    // Without a direction there are no angles to reach; the rotation stays.
    if (SamePlace(direction, Vector3(0))) return;
    // Up is a negative x angle; a y angle of 0 looks along z, 90 along x.
    const Vector2 goal = glm::degrees(
        Vector2(std::atan2(-direction.y, std::hypot(direction.x, direction.z)), std::atan2(direction.x, direction.z)));
    angles.x += (goal.x - angles.x) * Share(Aim.VerticalDamping, seconds);
    // Takes the short way round: from 170 to -170 the difference of -340 becomes 20.
    angles.y += std::remainder(goal.y - angles.y, 360.0f) * Share(Aim.HorizontalDamping, seconds);
    GetObject().SetWorldRotation(FromEuler(Vector3(angles, 0)));
}

/*
 * Finds the nearest enabled collider that a ray enters. Raycast takes the ray into each object's
 * own space and asks the shape's Entry there, so the shapes need not know how their object is
 * placed, turned or scaled. Colliders join a shared list when they are enabled and leave it when
 * disabled.
 */
#include "engine/space/collider.h"

#define GLM_ENABLE_EXPERIMENTAL
#include <algorithm>
#include <glm/gtx/intersect.hpp>

#include "engine/objects/type.h"

DESCRIBE(Collider) { c.Base<Component>(); }

DESCRIBE(BoxCollider) {
    c.Base<Collider>();
    c.Field("Center", &BoxCollider::Center);
    c.Field("Size", &BoxCollider::Size);
}

DESCRIBE(CapsuleCollider) {
    c.Base<Collider>();
    c.Field("Center", &CapsuleCollider::Center);
    c.Field("Radius", &CapsuleCollider::Radius);
    c.Field("Height", &CapsuleCollider::Height);
}

DESCRIBE(MeshCollider) {
    c.Base<Collider>();
    c.Field("Mesh", &MeshCollider::Mesh);
}

namespace {

void KeepNearer(std::optional<float>& nearest, std::optional<float> other) {
    if (other && (!nearest || *other < *nearest)) nearest = other;
}

// Into a ball around the origin or, when neither vector has a height, into an endless upright tube.
std::optional<float> RoundEntry(Vector3 from, Vector3 along, float radius) {
    const float step = glm::length(along);
    float distance = 0;
    if (step == 0 || glm::length(from) < radius) return std::nullopt;
    if (!glm::intersectRaySphere(from, along / step, Vector3(0), radius * radius, distance)) return std::nullopt;
    // The ball is met with a direction of length 1, then the distance is turned into multiples of
    // `along`: 4 units with an `along` of length 2 make 2.
    return distance / step;
}

}  // namespace

void Collider::OnEnable() { enabled.push_back(this); }
void Collider::OnDisable() { std::erase(enabled, this); }

Bounds Collider::WorldBounds() const { return LocalBounds().Placed(GetObject().LocalToWorld()); }

std::optional<float> BoxCollider::Entry(Vector3 from, Vector3 along) const {
    const auto [low, high] = LocalBounds();
    // The line is inside the box between its last entry and its first exit over the three axes.
    // From x = -3 with a step of 2, a box from -1 to 1 is entered at 1 and left at 2.
    float enters = -EndlessRay, leaves = EndlessRay;
    for (int axis = 0; axis < 3; ++axis) {
        // A line level with these two sides never crosses them, and dividing by its zero would
        // give no usable number.
        if (along[axis] == 0) {
            if (from[axis] < low[axis] || from[axis] > high[axis]) return std::nullopt;
            continue;
        }
        const float one = (low[axis] - from[axis]) / along[axis], other = (high[axis] - from[axis]) / along[axis];
        enters = std::max(enters, std::min(one, other));
        leaves = std::min(leaves, std::max(one, other));
    }
    // A negative entry means that the ray starts inside the box or has it behind.
    if (enters < 0 || enters > leaves) return std::nullopt;
    return enters;
}

Bounds CapsuleCollider::LocalBounds() const {
    const Vector3 reach(Radius, HalfAxis() + Radius, Radius);
    return {Center - reach, Center + reach};
}

std::optional<float> CapsuleCollider::Entry(Vector3 from, Vector3 along) const {
    from -= Center;
    const Vector3 top(0, HalfAxis(), 0), level(1, 0, 1);
    // The clamp finds the nearest point on the axis between the two ball centres.
    if (glm::distance(from, glm::clamp(from, -top, top)) < Radius) return std::nullopt;
    std::optional<float> nearest = RoundEntry(from * level, along * level, Radius);
    // The tube is endless, so a hit above or below the straight part doesn't count. The balls
    // close the ends.
    if (nearest && std::abs(from.y + along.y * *nearest) > top.y) nearest.reset();
    KeepNearer(nearest, RoundEntry(from - top, along, Radius));
    KeepNearer(nearest, RoundEntry(from + top, along, Radius));
    return nearest;
}

std::optional<float> MeshCollider::Entry(Vector3 from, Vector3 along) const {
    std::optional<float> nearest;
    if (!Mesh) return nearest;
    for (const MeshPart& part : Mesh->Parts) {
        const auto corner = [&](size_t i) { return Mesh->Positions[static_cast<size_t>(part.Indices[i])]; };
        for (size_t i = 0; !part.Lines && i + 2 < part.Indices.size(); i += 3) {
            Vector2 where;
            float steps = 0;
            const bool meets =
                glm::intersectRayTriangle(from, along, corner(i), corner(i + 1), corner(i + 2), where, steps);
            // Drops triangles that lie behind the start.
            if (meets && steps >= 0) KeepNearer(nearest, steps);
        }
    }
    return nearest;
}

std::optional<RayHit> Raycast(const Ray& ray, float length, std::uint32_t layers) {
    std::optional<RayHit> nearest;
    if (ray.direction == Vector3(0)) return nearest;
    // Equal distances are decided by Id, so the answer doesn't hang on the order in which
    // colliders were enabled.
    const auto order = [](const RayHit& hit) { return std::pair(hit.distance, hit.collider->Id()); };
    const Vector3 direction = glm::normalize(ray.direction);
    for (Collider* collider : Collider::Enabled()) {
        const Object& object = collider->GetObject();
        if (!(layers >> object.Layer & 1)) continue;
        const Matrix place = object.LocalToWorld();
        if (glm::determinant(place) == 0) continue;  // scaled to nothing
        const Matrix toLocal = glm::inverse(place);
        // The 1 lets the object's position act on the point, the 0 keeps it off the direction.
        // That is not normalized again: in an object scaled by 2 it has length 0.5, and counting
        // such steps still gives the distance in the world.
        const auto distance = collider->Entry(toLocal * Vector4(ray.origin, 1), toLocal * Vector4(direction, 0));
        if (!distance || *distance > length) continue;
        const RayHit hit{collider, *distance, ray.origin + direction * *distance};
        if (!nearest || order(hit) < order(*nearest)) nearest = hit;
    }
    return nearest;
}

/*
 * Lets proxies drag the parts they stand for, and lets a finger hit a mesh through its gaps.
 * SetupLinkObject ties a proxy to its part, and OnFrame then moves the part whenever DragsPart
 * agrees. ConvexMeshCollider asks the exact collider first and falls back on the outline of the
 * corners.
 */
#include "native/render/models/model_info.h"

#include <algorithm>
#include <numbers>

#include "engine/objects/type.h"
#include "engine/services/log.h"

DESCRIBE(ModelInfo) { c.Base<Component>(); }
DESCRIBE(ModelAnimeController) {
    c.Base<Component>();
    c.Operation("DisableAnimation", &ModelAnimeController::DisableAnimation);
}
DESCRIBE(ConvexMeshCollider) { c.Base<MeshCollider>(); }

// The number is capped before the addition, which could otherwise overflow. Model 7 gives 107, and
// the greatest numbers all end at the greatest int.
int SelectNoOfThing(int modelNo) {
    return std::min(modelNo, std::numeric_limits<int>::max() - ObservationInfo::FirstThing) +
           ObservationInfo::FirstThing;
}

void ModelInfo::SetupLinkObject(Object& part, int type) {
    LinkObject = &part;
    LinkObjOriginPos = part.Position - GetObject().Position;
    ModelType = type;
    Log::Info("Setup:{}->{}", part.Name, type);
}

bool ModelInfo::DragsPart() const {
    constexpr int dragging = 2;
    return IsReaction && LinkObject && ModelType == dragging;
}

void ModelInfo::OnFrame() {
    constexpr float partUnits = 100;  // in one of the proxy's
    if (ParticleObject) ParticleObject->SetActive(IsConcentration);
    // The part's place is worked out afresh from the kept offset, so nothing adds up over the
    // frames. A proxy that moves by 0.02 moves its part by 2.
    if (DragsPart()) LinkObject->Position = LinkObjOriginPos + partUnits * GetObject().Position;
}

// Seen along the line, the corners must lie all round it: no half turn is free of them. Where the line passes between
// the triangles, the nearest corner says how far it is.
std::optional<float> ConvexMeshCollider::Entry(Vector3 from, Vector3 along) const {
    if (const auto exact = MeshCollider::Entry(from, along); exact || !Mesh || Mesh->Positions.empty()) return exact;
    // The axis must not be parallel to the line, or the cross product would vanish. For a line
    // along y this takes x.
    const Vector3 aside = std::abs(along.x) < std::abs(along.y) ? Vector3(1, 0, 0) : Vector3(0, 1, 0);
    const Vector3 right = glm::normalize(glm::cross(along, aside)), up = glm::normalize(glm::cross(along, right));
    std::vector<float> angles;
    float nearest = EndlessRay;
    for (const Vector3& corner : Mesh->Positions) {
        angles.push_back(std::atan2(glm::dot(corner - from, up), glm::dot(corner - from, right)));
        // A line without direction gives NaN, which sort cannot put in order.
        if (std::isnan(angles.back())) return std::nullopt;
        // Measured in lengths of the line's direction. One corner behind the start makes this
        // negative, and then there is no hit.
        nearest = std::min(nearest, glm::dot(corner - from, along) / glm::dot(along, along));
    }
    constexpr float halfTurn = std::numbers::pi_v<float>;
    std::ranges::sort(angles);
    // The first angle comes again a full turn later, so that the gap across the ends counts too.
    // Angles 0, 1 and 2 leave a last gap of about 4.28, more than half a turn: a miss.
    angles.push_back(angles.front() + 2 * halfTurn);
    const auto gap = std::ranges::adjacent_find(angles, [](float a, float b) { return b - a >= halfTurn; });
    return gap == angles.end() && nearest >= 0 ? std::optional(nearest) : std::nullopt;
}

/*
 * Shows one observation in one of four layouts and, for a marker, keeps a thread drawn to its
 * button. SetParam chooses the layout and stores the button; OnFrame then reads that button's
 * place anew in each frame, so the thread follows when the button moves. Without a button OnFrame
 * does nothing.
 */
#include "native/render/views/observation_info_param.h"

#include "engine/objects/optional.h"
#include "engine/objects/type.h"

DESCRIBE(ObservationInfoParam) {
    c.Base<Component>();
    c.Field("Anim", &ObservationInfoParam::Anim);
    c.Field("DirectionSet", &ObservationInfoParam::DirectionSet);
    Optional(c, "LineObj", &ObservationInfoParam::LineObj);
    Optional(c, "MarkerObj", &ObservationInfoParam::MarkerObj);
}

namespace {

// By kind, then by kind again, then the one for all.
constexpr const char* animTable[] = {
    "ObservationRightUpOpen",   "ObservationRightDownOpen", "ObservationLeftDownOpen",
    "ObservationLeftUpOpen",    "ObservationRightUpClose",  "ObservationRightDownClose",
    "ObservationLeftDownClose", "ObservationLeftUpClose",   "ObservationIdle",
};

}  // namespace

void ObservationInfoParam::SetParam(const ObservationInfo& info, Kind kind, const Ref<Object>& icon) {
    Info = info;
    IconObj = icon;
    LayoutKind = kind;
    // The kind indexes both DirectionSet and the first four clips, so their order must match the
    // enum. `at` throws if the set has no such entry.
    const auto chosen = DirectionSet.at(static_cast<size_t>(kind));
    for (const auto& direction : DirectionSet) direction->SetActive(direction == chosen);
    chosen->Find("Object")->SetActive(info.type == ObservationInfo::Thing);
    chosen->Find("Chara")->SetActive(info.type == ObservationInfo::Character);
    Anim->Play(animTable[static_cast<size_t>(kind)]);
}

Routine ObservationInfoParam::playIdleAnim() {
    co_await Until([this] { return !Anim->IsPlaying(); });
    Anim->Play(animTable[std::size(animTable) - 1]);
}

// The thread ends at the near edge of the button.
void ObservationInfoParam::OnFrame() {
    constexpr float halfButton = 60, overlap = 14, thickness = 32;
    if (!LineObj || !IconObj || !MarkerObj) return;
    MarkerObj->SetWorldPosition(IconObj->WorldPosition());
    // Read back locally, the place is measured from the parent of MarkerObj. A knot at (90, 40)
    // moves in to (30, 40): the thread turns by about 53 degrees and is 50 + 14 = 64 long.
    Vector2 end = MarkerObj->LocalPosition();
    end.x += end.x > 0 ? -halfButton : halfButton;
    MarkerObj->SetLocalPosition({end, 0});
    LineObj->Rotation = {0, 0, glm::degrees(std::atan2(end.y, end.x))};
    LineObj->SizeDelta = {glm::length(end) + overlap, thickness};
}

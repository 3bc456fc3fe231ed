/*
 * Puts pooled markers on the squares on offer, highlights one of them and hands them all back.
 * Marking a square fills `allHints`, and the arrows, the markers' visibility and the pawn's
 * transparency all follow that list until removal empties it. A separate routine stocks the pool
 * beforehand, spread over time.
 */
#include "game/board/moving/square_markers.h"

#include <algorithm>

#include "content/cache/pool_behaviour.h"
#include "engine/draw/mesh_renderer.h"
#include "game/board/cameras/off_screen_arrow_marker.h"
#include "game/board/moving/on_board.h"
#include "game/board/moving/qav_player.h"
#include "game/board/squares/masu.h"

namespace {

constexpr int markersInStock = 150;
constexpr float pinHeight = 0.15f, pinHeightOverPeople = 1.2f;
constexpr float clearPawn = 0.6f, fadeTime = 0.2f;

Object& PinHolderOf(const Object& marker) { return *marker.PeekChildren().front(); }

// The pawn's figure covers two squares behind its own.
bool IsCoveredByPawn(const Ref<Object>& marker) {
    // With the pawn at z 5 and a marker at z 3.5 in the same column, `behind.z` is 1.5 and the
    // marker is covered. On the pawn's own square it is 0, so that marker does not count.
    const Vector3 behind = ThePawn().GetPosition() - marker->WorldPosition();
    return behind.z > 0.5f && behind.z < 2.5f && std::abs(behind.x) < 0.5f;
}

void Paint(const Ref<Object>& marker, const std::shared_ptr<Texture>& picture) {
    if (!marker) return;
    PinHolderOf(*marker).PeekChildren().front()->Get<MeshRenderer>()->OwnMaterial().Set("_MainTex", picture);
}

}  // namespace

Routine FillPool(Ref<PoolBehaviour> pool) {
    std::vector<Ref<Object>> markers;
    // All markers are held until the stock is complete, since one released early could be handed
    // out again instead of a new one being made. With 150 waits of 0.005 seconds this takes at
    // least 0.75 seconds.
    while (std::ssize(markers) < markersInStock) {
        markers.emplace_back(&pool->LoadOrCreate())->SetActive(false);
        co_await Seconds(0.005f);
    }
    for (const Ref<Object>& marker : markers) {
        if (marker) pool->Release(*marker);
    }
}

void SquareMarkers::Mark(Masu& square) {
    square.HintMark = &MoveableHintObject->LoadOrCreate();
    square.HintMark->SetWorldPosition(square.GetPosition());
    PinHolderOf(*square.HintMark).Position.y = square.NPCdata ? pinHeightOverPeople : pinHeight;
    allHints.push_back(square.HintMark);
}

void SquareMarkers::MarkAsChosen(const Ref<Masu>& square) {
    const Ref<Object> marker = square ? square->HintMark : nullptr;
    if (marker == chosenHint) return;
    // The old marker gets its plain picture back before the new one is painted. Either may be
    // null, at the first choice or when the choice is cleared, and `Paint` skips it.
    Paint(std::exchange(chosenHint, marker), unSelectMarkSprite);
    Paint(marker, onSelectMarkSprite);
}

void SquareMarkers::EnableShowDirections(bool enable) {
    if (allHints.empty()) return;
    if (const auto arrows = OffScreenArrowMarker::Instance) {
        enable ? arrows->ShowArrowMarker(allHints) : arrows->CloearAllArrowMarker();
    }
    for (const Ref<Object>& marker : allHints) marker->SetActive(enable);
    ThePawn().FadeTo(enable && std::ranges::any_of(allHints, IsCoveredByPawn) ? clearPawn : 1, fadeTime);
}

void SquareMarkers::RemoveAllHint() {
    if (allHints.empty()) return;
    if (const auto arrows = OffScreenArrowMarker::Instance) arrows->CloearAllArrowMarker();
    ThePawn().FadeTo(1, fadeTime);
    // This must come before the release, or the chosen marker would go back to the pool with the
    // highlighted picture.
    MarkAsChosen(nullptr);
    for (const Ref<Object>& marker : std::exchange(allHints, {})) {
        if (!marker) continue;
        PinHolderOf(*marker).Position.y = pinHeight;
        MoveableHintObject->Release(*marker);
    }
}

void SquareMarkers::ShowArrows(bool show) {
    if (const auto arrows = OffScreenArrowMarker::Instance) arrows->ShowEnable(show);
}

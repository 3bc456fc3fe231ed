/*
 * Shows the way to target squares that are off the screen or under a panel. ShowArrowMarker takes
 * the targets and, unless four fixed directions are used, an image from the pool for each. Once a
 * camera is bound, OnLateStep gathers the panels' rectangles and then places the arrows or lights
 * the directions, until CloearAllArrowMarker gives the images back. The alpha of canvasGroup is
 * handled separately, so arrows are still placed while the group is transparent.
 */
#include "game/board/cameras/off_screen_arrow_marker.h"

#include <algorithm>

#include "content/cache/pool_behaviour.h"
#include "engine/draw/canvas.h"
#include "engine/draw/canvas_group.h"
#include "engine/draw/image.h"
#include "engine/draw/screen.h"
#include "engine/objects/optional.h"
#include "game/board/moving/throw_dice_modal.h"
#include "game/board/run/qav_game_master.h"
#include "game/board/run/talent_plan_game.h"
#include "ui/pages/simple_guide_controller.h"

DESCRIBE(OffScreenArrowMarker) {
    using Marker = OffScreenArrowMarker;
    c.Base<Component>();
    c.Field("UiArrowPoolObject", &Marker::UiArrowPoolObject);
    c.Field("ArrowDistanceToEdge", &Marker::ArrowDistanceToEdge);
    c.Field("canvasGroup", &Marker::canvasGroup);
    c.Field("onlyShowFourDirection", &Marker::onlyShowFourDirection);
    Optional(c, "UpDirection", &Marker::UpDirection);
    Optional(c, "DownDirection", &Marker::DownDirection);
    Optional(c, "LeftDirection", &Marker::LeftDirection);
    Optional(c, "RightDirection", &Marker::RightDirection);
    c.Field("CenterMark", &Marker::CenterMark);
}

namespace {

// From a place on it or close to it, straight towards the middle of the screen.
Vector2 OutOf(const Rect& covered, float margin, Vector2 place, Vector2 middle) {
    const Rect kept{covered.x - margin, covered.y - margin, covered.width + 2 * margin, covered.height + 2 * margin};
    if (!kept.Contains(place)) return place;
    const Vector2 way = middle - place;
    // Each quotient is the share of the way at which that side is reached, and the smaller one
    // leaves the panel first. For a panel from 0 to 100 both ways, a margin of 10 and a middle at
    // (960, 540), a place at (60, 60) reaches x 110 after 50/900 and y 110 after 50/480, so it
    // ends at about (110, 87).
    const float toSide = ((way.x >= 0 ? kept.XMax() : kept.x) - place.x) / way.x;
    const float toTop = ((way.y >= 0 ? kept.YMax() : kept.y) - place.y) / way.y;
    return place + way * std::min(toSide, toTop);
}

Rect OnScreen(const Object& object) {
    const Rect rect = object.LocalRect();
    const Vector2 low = Canvas::LocalToScreen(object, {rect.x, rect.y});
    // Converting both corners, not the size, brings the canvas's scale into the width and height.
    const Vector2 size = Canvas::LocalToScreen(object, {rect.XMax(), rect.YMax()}) - low;
    return {low.x, low.y, size.x, size.y};
}

// The character's box, the strip of a gamepad's buttons, the line that asks for a square, and the steps left: inwards.
std::vector<Rect> Panels() {
    std::vector<Rect> panels;
    const auto add = [&](const Object& panel) {
        if (panel.IsActive()) panels.push_back(OnScreen(panel));
    };
    if (const auto page = TalentPlanGame::Instance) {
        // The box has to be active and its group visible as well; a faded group covers nothing.
        if (page->StatusUICanvasGroup->Alpha > 0) add(*page->characterInfo->GetObject().Find("Box"));
        add(*page->SquarePrompt);
    }
    const auto strip = SimpleGuideController::Instance;
    if (strip && SimpleGuideController::isShowGuide) add(strip->GuideBackground->GetObject());
    if (const auto die = ThrowDiceModal::Instance) {
        add(*die->SpExploreMapContainer);
        add(*die->ConsoleExploreMapContainer);
        for (const auto& number : {die->DiceNumberText_En, die->DiceNumberText_Other})
            add(*number->GetObject().Parent());
    }
    return panels;
}

}  // namespace

std::optional<EdgeArrow> ArrowTowards(Vector3 point, Vector2 screen, float margin, const std::vector<Rect>& covered) {
    const bool isOnScreen = point.x >= 0 && point.x <= screen.x && point.y >= 0 && point.y <= screen.y;
    const auto hides = [&](const Rect& panel) { return panel.Contains(point); };
    if (isOnScreen && std::ranges::none_of(covered, hides)) return std::nullopt;
    const Vector2 half = screen / 2.0f;
    // A point behind the camera is projected mirrored through the middle, so its direction is
    // turned round.
    Vector2 way = glm::normalize(Vector2(point) - half) * (point.z < 0 ? -1.0f : 1.0f);
    // Up gives 0, left 90 and right -90, which the return below turns into 270.
    const float angle = glm::degrees(std::atan2(-way.x, way.y));
    // Keeps the divisors below from being zero. It comes after the angle, which is therefore still
    // that of the true direction.
    if (way.x == 0) way.x = 0.01f;
    if (way.y == 0) way.y = 0.01f;
    // The nearer border wins. On 1920 by 1080 the direction (0.8, 0.6) meets the side after 1200
    // and the top after 900, so the border point is (1680, 1080); a margin of 45 then brings it
    // down to (1680, 1035).
    const Vector2 border = half + way * std::min(half.x / std::abs(way.x), half.y / std::abs(way.y));
    Vector2 place = isOnScreen ? Vector2(point) : glm::clamp(border, Vector2(margin), screen - margin);
    for (const Rect& panel : covered) place = OutOf(panel, margin, place, half);
    return EdgeArrow{place, angle < 0 ? angle + 360 : angle};
}

void OffScreenArrowMarker::BindRenderCamera(const Ref<Camera>& camera) { mainCamera = camera; }

void OffScreenArrowMarker::ShowArrowMarker(std::vector<Ref<Object>> targets) {
    // The old images go back to the pool first. The new targets came by value, so clearing the
    // list cannot touch them.
    CloearAllArrowMarker();
    IkuseiMasuHintArrows = std::move(targets);
    // PlaceArrows uses one index for both lists, so there must not be more images than targets.
    // With four directions none are taken.
    while (!onlyShowFourDirection && UiArrows.size() < IkuseiMasuHintArrows.size()) {
        UiArrows.push_back(UiArrowPoolObject->LoadOrCreate().Get<Image>());
        UiArrows.back()->SetSwitchedOn(false);  // until it has its place
    }
    ShowEnable(true);
    AllowShowAllArrowMarker = true;
}

void OffScreenArrowMarker::CloearAllArrowMarker() {
    AllowShowAllArrowMarker = false;
    IkuseiMasuHintArrows.clear();
    for (const auto& arrow : std::exchange(UiArrows, {})) UiArrowPoolObject->Release(arrow->GetObject());
    ShowEnable(false);
}

void OffScreenArrowMarker::ShowEnable(bool isEnable) {
    const auto master = QAVGameMaster::Instance;
    // Without a game master the pawn counts as standing still.
    canvasGroup->Alpha = isEnable && !(master && master->Is(Act::isCharacterMoveing)) ? 1 : 0;
}

void OffScreenArrowMarker::SetShowEnableWithCache(bool isEnable) {
    if (const auto master = QAVGameMaster::Instance)
        canvasGroup->Alpha = isEnable && master->canMoveAmount >= 1 ? 1 : 0;
}

void OffScreenArrowMarker::SetMoveCenterMarkEnable(bool isEnable, bool forceClose) {
    // While the mark is forced on, a request to hide it is ignored unless forceClose is given.
    if (CenterMark && (!forceCenterMarkOn || isEnable || forceClose)) CenterMark->SetSwitchedOn(isEnable);
}

void OffScreenArrowMarker::OnLateStep() {
    if (!AllowShowAllArrowMarker || !mainCamera) return;
    // Must come before either way of drawing, as ArrowTo reads this list.
    panels = Panels();
    onlyShowFourDirection ? LightDirections() : PlaceArrows();
}

std::optional<EdgeArrow> OffScreenArrowMarker::ArrowTo(const Ref<Object>& target) const {
    if (!target) return std::nullopt;
    return ArrowTowards(mainCamera->WorldToScreen(target->WorldPosition()), Screen::Size(), ArrowDistanceToEdge,
                        panels);
}

// Squares in one direction share an arrow.
void OffScreenArrowMarker::PlaceArrows() const {
    std::vector<Vector2> taken;
    for (size_t i = 0; i < UiArrows.size(); ++i) {
        const auto arrow = ArrowTo(IkuseiMasuHintArrows[i]);
        // The earlier target in the list keeps its arrow. At the default distance of 45, a second
        // arrow 30 pixels away is switched off, and it is not entered in taken, so it hides no
        // others.
        const bool isShown = arrow && std::ranges::none_of(taken, [&](Vector2 place) {
                                 return glm::distance(place, arrow->place) < ArrowDistanceToEdge;
                             });
        UiArrows[i]->SetSwitchedOn(isShown);
        if (!isShown) continue;
        taken.push_back(arrow->place);
        Object& object = UiArrows[i]->GetObject();
        object.Rotation.z = arrow->angle;
        object.SetWorldPosition(Vector3(Canvas::Of(object)->FromScreen(arrow->place), 0));
    }
}

void OffScreenArrowMarker::LightDirections() const {
    const auto anyBetween = [&](float low, float high) {
        return std::ranges::any_of(IkuseiMasuHintArrows, [&](const Ref<Object>& target) {
            const auto arrow = ArrowTo(target);
            return arrow && arrow->angle > low && arrow->angle < high;
        });
    };
    // Up lies on both sides of 0 degrees and so needs two ranges: 20 and 330 both light it. Up and
    // down cover 120 degrees each, left and right 60.
    UpDirection->SetSwitchedOn(anyBetween(0, 60) || anyBetween(300, 360));
    LeftDirection->SetSwitchedOn(anyBetween(60, 120));
    DownDirection->SetSwitchedOn(anyBetween(120, 240));
    RightDirection->SetSwitchedOn(anyBetween(240, 300));
}

#include "game/board/cameras/off_screen_arrow_marker.h"

#include <algorithm>

#include "content/cache/pool_behaviour.h"
#include "engine/draw/canvas.h"
#include "engine/draw/canvas_group.h"
#include "engine/draw/image.h"
#include "engine/draw/screen.h"
#include "game/board/run/qav_game_master.h"

DESCRIBE(OffScreenArrowMarker) {
    using Marker = OffScreenArrowMarker;
    c.Base<Component>();
    c.Field("UiArrowPoolObject", &Marker::UiArrowPoolObject);
    c.Field("ArrowDistanceToEdge", &Marker::ArrowDistanceToEdge);
    c.Field("canvasGroup", &Marker::canvasGroup);
    c.Field("onlyShowFourDirection", &Marker::onlyShowFourDirection);
    c.Field("UpDirection", &Marker::UpDirection);
    c.Field("DownDirection", &Marker::DownDirection);
    c.Field("LeftDirection", &Marker::LeftDirection);
    c.Field("RightDirection", &Marker::RightDirection);
    c.Field("CenterMark", &Marker::CenterMark);
}

std::optional<EdgeArrow> ArrowTowards(Vector3 point, Vector2 screen, float margin) {
    if (point.x >= 0 && point.x <= screen.x && point.y >= 0 && point.y <= screen.y) return std::nullopt;
    const Vector2 half = screen / 2.0f;
    Vector2 way = glm::normalize(Vector2(point) - half) * (point.z < 0 ? -1.0f : 1.0f);
    const float angle = glm::degrees(std::atan2(-way.x, way.y));
    if (way.x == 0) way.x = 0.01f;
    if (way.y == 0) way.y = 0.01f;
    const Vector2 border = half + way * std::min(half.x / std::abs(way.x), half.y / std::abs(way.y));
    return EdgeArrow{glm::clamp(border, Vector2(margin), screen - margin), angle < 0 ? angle + 360 : angle};
}

void OffScreenArrowMarker::BindRenderCamera(const Ref<Camera>& camera) { mainCamera = camera; }

void OffScreenArrowMarker::ShowArrowMarker(std::vector<Ref<Object>> targets) {
    CloearAllArrowMarker();
    IkuseiMasuHintArrows = std::move(targets);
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
    canvasGroup->Alpha = isEnable && !(master && master->Is(Act::isCharacterMoveing)) ? 1 : 0;
}

void OffScreenArrowMarker::SetShowEnableWithCache(bool isEnable) {
    if (const auto master = QAVGameMaster::Instance)
        canvasGroup->Alpha = isEnable && master->canMoveAmount >= 1 ? 1 : 0;
}

void OffScreenArrowMarker::SetMoveCenterMarkEnable(bool isEnable, bool forceClose) {
    if (CenterMark && (!forceCenterMarkOn || isEnable || forceClose)) CenterMark->SetSwitchedOn(isEnable);
}

void OffScreenArrowMarker::OnLateStep() {
    if (!AllowShowAllArrowMarker || !mainCamera) return;
    onlyShowFourDirection ? LightDirections() : PlaceArrows();
}

std::optional<EdgeArrow> OffScreenArrowMarker::ArrowTo(const Ref<Object>& target) const {
    if (!target) return std::nullopt;
    return ArrowTowards(mainCamera->WorldToScreen(target->WorldPosition()), Screen::Size(), ArrowDistanceToEdge);
}

void OffScreenArrowMarker::PlaceArrows() const {
    for (size_t i = 0; i < UiArrows.size(); ++i) {
        const auto arrow = ArrowTo(IkuseiMasuHintArrows[i]);
        UiArrows[i]->SetSwitchedOn(arrow.has_value());
        if (!arrow) continue;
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
    UpDirection->SetSwitchedOn(anyBetween(0, 60) || anyBetween(300, 360));
    LeftDirection->SetSwitchedOn(anyBetween(60, 120));
    DownDirection->SetSwitchedOn(anyBetween(120, 240));
    RightDirection->SetSwitchedOn(anyBetween(240, 300));
}

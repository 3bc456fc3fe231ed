#include "ui/pages/window_components.h"

#include "content/cache/resource_cache.h"
#include "core/cam_scaler.h"
#include "engine/input/input.h"
#include "engine/objects/time.h"
#include "engine/objects/type.h"

DESCRIBE(AppCanvasScalerRect) {
    c.Base<Component>();
    c.Field("ResolutionType", &AppCanvasScalerRect::resolutionType);
}
DESCRIBE(WindowTemplate) { c.Base<Component>(); }
DESCRIBE(WindowsExtension) {
    c.Base<Component>();
    c.Field("AutoHideMouseCursor", &WindowsExtension::AutoHideMouseCursor);
    c.Field("MouseCursorTime", &WindowsExtension::MouseCursorTime);
}

void AppCanvasScalerRect::ForceResize() {
    if (!CamScaler::CurrentScreenInfo) return;
    const auto& screen = *CamScaler::CurrentScreenInfo;
    const auto size = [&]() -> Vector2 {
        switch (resolutionType) {
            case ResolutionType::PtbRect: return {screen.UiPtbWidth, screen.UiPtbHeight};
            case ResolutionType::FullscreenRect: return {screen.UiViewWidth, screen.UiViewHeight};
            case ResolutionType::TrueFullscreenRect: return {screen.UiFullWidth, screen.UiFullHeight};
            case ResolutionType::NotchLeftRect: return {screen.UiNotchSize, 0};  // a desktop stands landscape-left
            case ResolutionType::NotchRightRect: return {0, 0};
            case ResolutionType::RoundBezelNotchRect: return {screen.UiRoundBezelNotchSize, 0};
        }
        return {0, 0};
    };
    GetObject().SizeDelta = size();
}

void WindowTemplate::OnWake() {
    for (const auto& child : GetObject().Children()) {
        if (!ResourceCache::RegisterPreloaded(*child)) return;
    }
}

void WindowsExtension::OnFrame() {
    if (!AutoHideMouseCursor) return;
    const Vector2 position = Input::MousePosition();
    const bool moved = glm::distance(position, lastPosition) > 10;
    lastPosition = position;
    if (!Input::IsCursorVisible()) {
        if (!moved) return;
        Input::SetCursorVisible(true);
        timeLeft = MouseCursorTime;
    } else if (!moved && (timeLeft -= Time::Delta()) < 0) {
        Input::SetCursorVisible(false);
    }
}

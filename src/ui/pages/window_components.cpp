/*
 * Fits rectangles to areas of the screen, passes an object's children to the asset cache, frames
 * the pressed control and hides an idle mouse cursor. These parts do not depend on each other. For
 * the frame, presses, releases and clicks all go through OnPressed, which notes the control and
 * lets UpdateHighlight move, fill or hide the one shared frame. OnLateStep only takes over the
 * event system's selection.
 */
#include "ui/pages/window_components.h"

#include "content/cache/resource_cache.h"
#include "core/cam_scaler.h"
#include "engine/animation/animator.h"
#include "engine/draw/image.h"
#include "engine/input/input.h"
#include "engine/objects/time.h"
#include "engine/objects/type.h"
#include "engine/ui/event_system.h"
#include "engine/ui/selectable.h"

DESCRIBE(AppCanvasScalerRect) {
    c.Base<Component>();
    c.Field("ResolutionType", &AppCanvasScalerRect::resolutionType);
}
DESCRIBE(WindowTemplate) { c.Base<Component>(); }
DESCRIBE(AppUiManager) {
    c.Base<Component>();
    c.Field("highlightImageObj_", &AppUiManager::highlightImageObj_);
    c.Static("TouchEnabled", &AppUiManager::TouchEnabled);
    c.Operation("OnSubmit", &AppUiManager::OnSubmit);
    c.Operation("OnPressed", &AppUiManager::OnPressed);
    c.Operation("OnUnpressed", &AppUiManager::OnUnpressed);
}
DESCRIBE(WindowsExtension) {
    c.Base<Component>();
    c.Field("AutoHideMouseCursor", &WindowsExtension::AutoHideMouseCursor);
    c.Field("MouseCursorTime", &WindowsExtension::MouseCursorTime);
}

void AppCanvasScalerRect::ForceResize() {
    // There may be no measured screen yet on waking; OnFrame calls this again, so the size follows
    // later.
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

namespace {

Ref<Image> PictureOf(const Object& control) {
    // A selectable's target graphic decides alone: if it has no image the result is null, even
    // where the control itself has one.
    const auto selectable = control.Get<Selectable>();
    return selectable && selectable->TargetGraphic ? selectable->TargetGraphic->Get<Image>() : control.Get<Image>();
}

}  // namespace

void AppUiManager::OnWake() {
    if (TouchEnabled) highlightImageObj_->SetActive(false);
}

void AppUiManager::OnSubmit(Ref<Object> target) {
    if (!TouchEnabled || !target) return;
    OnPressed(target);
    highlightImageObj_->Get<Animator>()->SetTrigger("Clicked");
    // Set only after OnPressed, whose UpdateHighlight would otherwise return at once and leave the
    // frame where it was. For the next 0.4 seconds a press changes selected but not the frame.
    restsUntil = Time::Real() + 0.4;
}

void AppUiManager::OnPressed(Ref<Object> target) {
    if (!TouchEnabled) return;
    selected = target;
    UpdateHighlight();
}

void AppUiManager::OnUnpressed(Ref<Object> target) {
    // If another control has been selected since, its frame must survive the release of the
    // earlier one.
    if (target == selected) OnPressed(nullptr);
}

void AppUiManager::OnLateStep() {
    if (TouchEnabled && EventSystem::Instance) selected = EventSystem::Instance->Selected();
}

void AppUiManager::UpdateHighlight() {
    if (Time::Real() < restsUntil) return;
    Object& highlight = *highlightImageObj_;
    if (!selected) {
        // Forgetting the control lets the next press on the same one show the frame again; the
        // comparison below would stop it otherwise.
        highlighted = nullptr;
        highlight.SetActive(false);
        return;
    }
    const auto picture = PictureOf(*selected);
    if (selected == highlighted || !picture) return;
    highlighted = selected;
    highlight.Get<Image>()->Sprite = picture->Sprite;
    highlight.Get<Image>()->Type = picture->Type;
    const Rect place = selected->LocalRect();
    highlight.SizeDelta = place.Size();
    // The 1 makes the center a point, so the control's position counts and not only its rotation
    // and scale.
    highlight.SetWorldPosition(selected->LocalToWorld() * Vector4(place.Center(), 0, 1));
    highlight.SetActive(true);
    highlight.Get<Animator>()->SetTrigger("Selected");
}

void WindowsExtension::OnFrame() {
    if (!AutoHideMouseCursor) return;
    const Vector2 position = Input::MousePosition();
    // Measured from one frame to the next, and exactly 10 still counts as rest, as from (100, 100)
    // to (106, 108).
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

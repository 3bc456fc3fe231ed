/*
 * Gives a control its look and finds its neighbours for navigation. Pointer callbacks just set
 * flags; UpdateLooks turns these, the selection and the interactable state into one look for each
 * enabled control, and Show expresses it as a tint, a sprite or an animator trigger. Enabling and
 * disabling maintain the shared list of controls, which Neighbour searches when no link is set.
 */
#include "engine/ui/selectable.h"

#include "engine/animation/animator.h"
#include "engine/draw/canvas_group.h"
#include "engine/draw/image.h"
#include "engine/objects/optional.h"
#include "engine/objects/time.h"
#include "engine/objects/type.h"
#include "engine/ui/event_system.h"

DESCRIBE(Selectable) {
    c.Base<Component>();
    c.Field("Interactable", &Selectable::Interactable);
    c.Field("Transition", &Selectable::Transition);
    Optional(c, "TargetGraphic", &Selectable::TargetGraphic);
    c.Field("NormalColor", &Selectable::NormalColor);
    c.Field("HighlightedColor", &Selectable::HighlightedColor);
    c.Field("PressedColor", &Selectable::PressedColor);
    c.Field("DisabledColor", &Selectable::DisabledColor);
    c.Field("FadeDuration", &Selectable::FadeDuration);
    c.Field("HighlightedSprite", &Selectable::HighlightedSprite);
    c.Field("PressedSprite", &Selectable::PressedSprite);
    c.Field("DisabledSprite", &Selectable::DisabledSprite);
    c.Field("NormalTrigger", &Selectable::NormalTrigger);
    c.Field("HighlightedTrigger", &Selectable::HighlightedTrigger);
    c.Field("PressedTrigger", &Selectable::PressedTrigger);
    c.Field("DisabledTrigger", &Selectable::DisabledTrigger);
    c.Field("Navigation", &Selectable::Navigation);
    Optional(c, "UpLink", &Selectable::UpLink);
    Optional(c, "DownLink", &Selectable::DownLink);
    Optional(c, "LeftLink", &Selectable::LeftLink);
    Optional(c, "RightLink", &Selectable::RightLink);
    c.Operation("Select", &Selectable::Select);
}

namespace {

std::vector<Selectable*> enabledControls;

Vector2 InWorld(const Object& object, Vector2 point) { return object.LocalToWorld() * Vector4(point, 0, 1); }

}  // namespace

bool Selectable::IsInteractable() const { return Interactable && CanvasGroup::Of(GetObject()).interactable; }

void Selectable::Select() {
    if (EventSystem::Instance) EventSystem::Instance->Select(&GetObject());
}

bool Selectable::IsSelected() const {
    return EventSystem::Instance && EventSystem::Instance->Selected() == &GetObject();
}

// After a tap, what has a look of its own for the press springs back; what is lit by it is a choice and stays lit.
bool Selectable::ShowsSelection() const {
    return IsSelected() && (PressedSprite == HighlightedSprite || !EventSystem::Instance->IsSelectedByPress());
}

void Selectable::OnPointerEnter(const Pointer&) { hovered = true; }
void Selectable::OnPointerExit(const Pointer&) { hovered = false; }
// A press with another button leaves an earlier one standing, whereas any release ends it.
void Selectable::OnPointerDown(const Pointer& pointer) { pressed = pressed || pointer.IsLeft(); }
void Selectable::OnPointerUp(const Pointer&) { pressed = false; }

void Selectable::OnEnable() {
    enabledControls.push_back(this);
    Show(LookNow(), true);
    // The first UpdateLooks after enabling also skips the fade, so a state that is set in between
    // appears at once.
    fresh = true;
}

void Selectable::OnDisable() {
    std::erase(enabledControls, this);
    if (EventSystem::Instance) EventSystem::Instance->Forget(GetObject());
    hovered = pressed = false;
    // The normal look is put back while the control goes, so its graphic does not stay lit or
    // pressed.
    Show(Look::Normal, true);
    // With no look recorded, the next OnEnable counts as a change and applies its sprite or
    // trigger even if the look is the normal one.
    look = Look::None;
}

// ---- navigation

Ref<Selectable> Selectable::Neighbour(Vector2 direction) const {
    if (Navigation == Navigations::None) return nullptr;
    // Sideways wins over up and down in a slanted direction.
    const Ref<Selectable>& link = direction.x > 0   ? RightLink
                                  : direction.x < 0 ? LeftLink
                                  : direction.y > 0 ? UpLink
                                                    : DownLink;
    // A link that cannot be used ends the search here; no other control is looked for in its
    // place.
    if (link) return link->IsEnabled() && link->IsInteractable() ? link : nullptr;
    if (Navigation == Navigations::Explicit) return nullptr;

    // The best is near, and straight ahead from the middle of this one's edge.
    const Rect rect = GetObject().LocalRect();
    // For a control 100 wide and a direction of 1, 0 this is 50 to the right of its middle.
    const Vector2 start = InWorld(GetObject(), rect.Center() + direction * rect.Size() * 0.5f);
    Selectable* best = nullptr;
    float bestScore = 0;
    for (Selectable* control : enabledControls) {
        if (control == this || control->Navigation == Navigations::None) continue;
        const Vector2 way = InWorld(control->GetObject(), control->GetObject().LocalRect().Center()) - start;
        // This is the cosine of the angle divided by the distance. Straight ahead at 100 scores
        // 100 / 10000 = 0.01; 100 ahead and 100 aside scores 100 / 20000 = 0.005. The lower bound
        // avoids a division by zero for a control right at the start point.
        const float score = glm::dot(direction, way) / std::max(glm::dot(way, way), 1e-6f);
        // The best score starts at 0, so controls behind or exactly sideways drop out, and of
        // equals the one enabled earlier stays. The score is compared first, which spares most of
        // the other checks.
        if (score <= bestScore || !control->IsInteractable() || EventSystem::IsCovered(control->GetObject())) continue;
        best = control;
        bestScore = score;
    }
    return best;
}

// ---- looks

void Selectable::UpdateLooks() {
    for (Selectable* control : enabledControls) control->Show(control->LookNow(), std::exchange(control->fresh, false));
}

Selectable::Look Selectable::LookNow() const {
    // The order is the precedence: disabled hides a press, and a press hides hovering and
    // selection.
    if (!IsInteractable()) return Look::Disabled;
    if (pressed) return Look::Pressed;
    return hovered || ShowsSelection() ? Look::Highlighted : Look::Normal;
}

void Selectable::Show(Look next, bool atOnce) {
    const bool changed = std::exchange(look, next) != next;
    // The arrays below follow the order of Look without its None, so None must not be passed in.
    const auto index = size_t(next) - 1;
    if (Transition == Transitions::ColorTint) {
        const Color colors[] = {NormalColor, HighlightedColor, PressedColor, DisabledColor};
        // A tint goes on even when the look is unchanged, because a fade needs a step in each
        // frame. The other transitions act once a change.
        return FadeTo(colors[index], atOnce);
    }
    if (!changed) return;
    if (Transition == Transitions::SpriteSwap) {
        // The normal look has no sprite here, which takes the override off.
        const std::shared_ptr<Sprite> sprites[] = {nullptr, HighlightedSprite, PressedSprite, DisabledSprite};
        const Ref<Graphic> target = Target();
        if (auto* image = dynamic_cast<Image*>(target.Get())) image->OverrideSprite = sprites[index];
    }
    if (Transition == Transitions::Animation) {
        const auto animator = Get<Animator>();
        if (!animator) return;
        const std::string* triggers[] = {&NormalTrigger, &HighlightedTrigger, &PressedTrigger, &DisabledTrigger};
        // A trigger that the animator has not used yet would otherwise still fire after the look
        // has moved on.
        for (const std::string* trigger : triggers) animator->ResetTrigger(*trigger);
        animator->SetTrigger(*triggers[index]);
    }
}

void Selectable::FadeTo(const Color& color, bool atOnce) {
    if (color == fadeTo && faded >= 1 && !atOnce) return;  // as most are in most frames
    const Ref<Graphic> target = Target();
    // Nothing is recorded without a target, so the fade starts from its beginning once there is
    // one.
    if (!target) return;
    // Starting from the tint now shown lets a fade that is interrupted turn round without a jump.
    if (color != fadeTo) fadeFrom = target->Tint, fadeTo = color, faded = 0;
    // With a duration of 0.1 and frames of 0.02 seconds each step adds 0.2, so the fade takes five
    // frames. A duration of zero jumps to the end instead of dividing by it.
    faded = atOnce || FadeDuration <= 0 ? 1 : std::min(faded + Time::UnscaledDelta() / FadeDuration, 1.0f);
    const auto mix = [&](float Color::*part) { return Lerp(fadeFrom.*part, fadeTo.*part, faded); };
    target->Tint = {mix(&Color::r), mix(&Color::g), mix(&Color::b), mix(&Color::a)};
}

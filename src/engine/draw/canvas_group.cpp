/*
 * Reckons how visible and usable an object is by walking up to its root and then folding in the
 * groups on the way back down, each into the result from above.
 */
#include "engine/draw/canvas_group.h"

#include "engine/objects/object.h"
#include "engine/objects/time.h"
#include "engine/objects/type.h"

DESCRIBE(CanvasGroup) {
    c.Base<Component>();
    c.Field("Alpha", &CanvasGroup::Alpha);
    c.Field("Interactable", &CanvasGroup::Interactable);
    c.Field("BlocksRaycasts", &CanvasGroup::BlocksRaycasts);
    c.Field("IgnoreParentGroups", &CanvasGroup::IgnoreParentGroups);
}

void CanvasGroup::ComeWhole(Object& opened) {
    auto group = opened.Get<CanvasGroup>();
    if (!group) group = opened.Add<CanvasGroup>();
    // Arrive sets this to 0, which ends the wait early.
    group->awaitedUntil = Time::Unscaled() + 1;
}

bool CanvasGroup::IsAwaited() const { return awaitedUntil > 0 && Time::Unscaled() < awaitedUntil; }

CanvasGroup::State CanvasGroup::Under(const State& above) const {
    if (!IsSwitchedOn()) return above;
    // A group of alpha 0.5 inside another of 0.5 gives 0.25, but with this set it starts afresh at
    // 0.5.
    if (IgnoreParentGroups) return {Alpha, Interactable, BlocksRaycasts};
    return {above.alpha * Alpha, above.interactable && Interactable, above.blocksRaycasts && BlocksRaycasts};
}

CanvasGroup::State CanvasGroup::Of(const Object& object) {
    const auto parent = object.Parent();
    const State above = parent ? Of(*parent) : State();
    const auto group = object.Get<CanvasGroup>();
    return group ? group->Under(above) : above;
}

/*
 * Slides a panel while fading it, with both driven by one number from 0 (away) to 1 (in place).
 * Show and Hide set `shown` before they call MoveTo, which reads it to decide whether the panel
 * takes pointer input.
 */
#include "game/battle/screen/sliding_panel.h"

#include "engine/draw/canvas_group.h"
#include "engine/objects/type.h"

DESCRIBE(SlidingPanel) {
    c.Base<Component>();
    c.Field("Away", &SlidingPanel::Away);
}

void SlidingPanel::Show() {
    shown = true;
    Get<CanvasGroup>()->Alpha = 0;
    GetObject().SetActive(true);
    MoveTo(1, 0.18f);
}

void SlidingPanel::Hide() {
    // A second Hide must not restart the movement, and a panel that was never shown has nothing to
    // hide.
    if (!std::exchange(shown, false)) return;
    MoveTo(0, 0.1f).OnEnd(this, [this] { GetObject().SetActive(false); });
}

Tween SlidingPanel::MoveTo(float presence, float seconds) {
    // Remembered once, before the first movement shifts the panel. Taken later, it could be a
    // point halfway out, and the panel would drift.
    if (!place) place = GetObject().AnchoredPosition;
    const Ref<CanvasGroup> group = Get<CanvasGroup>();
    group->BlocksRaycasts = shown;
    movement.Kill();
    // Starts from the current alpha, so a Hide during the entrance continues from there. With
    // Away.x at -80, a part of 0.25 puts the panel 60 to the left of its place.
    movement = Tween::Number(this, group->Alpha, presence, seconds, [this, group](float part) {
        group->Alpha = part;
        GetObject().AnchoredPosition = *place + Away * (1 - part);
    });
    return movement;
}

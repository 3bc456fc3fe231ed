// While it lives, a screen takes no input: its gamepad is locked, and its controls can't be touched.
//
//     const HandsOff busy(SGPC, canvasGroup);
#pragma once

#include "core/util/for_now.h"
#include "engine/draw/canvas_group.h"
#include "input/simple_game_pad_catcher.h"

class [[nodiscard]] HandsOff {
public:
    HandsOff(const Ref<SimpleGamePadCatcher>& catcher, const Ref<CanvasGroup>& controls)
        : pad(catcher),
          usable(controls, controls->Interactable, false),
          touchable(controls, controls->BlocksRaycasts, false) {}

private:
    const PadLock pad;
    const ForNow<bool> usable, touchable;
};

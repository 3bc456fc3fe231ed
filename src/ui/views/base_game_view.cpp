/*
 * Fades what a view shows and takes input only at full alpha. Show and Hide just switch the fade's
 * direction; OnFrame copies its alpha to the canvas group whenever ControlAlpha reports true.
 * OnWake collects the buttons that Show later resets.
 */
#include "ui/views/base_game_view.h"

#include "core/util/promise_ex.h"
#include "engine/animation/animator.h"
#include "engine/draw/canvas_group.h"
#include "engine/ui/button.h"

DESCRIBE(ViewContents) {
    c.Base<Component>();
    c.Field("CanvasGroup", &ViewContents::CanvasGroup);
}

void ViewContents::OnWake() {
    for (const auto& button : GetObject().GetAll<Button>(true, true)) {
        const auto animator = button->Get<Animator>();
        if (animator && animator->Controller && animator->Controller->Name.find("CommonButton") != std::string::npos) {
            commonButtons.push_back(button);
        }
    }
}

void ViewContents::DeActivateUi() {
    fade.enabled = CanvasGroup->BlocksRaycasts = CanvasGroup->Interactable = false;
    fade.alpha = CanvasGroup->Alpha = 0;
}

// No button keeps the look that it had when the view went.
void ViewContents::Show() {
    // Only the change from hidden to shown starts the delay; a repeated call ends here.
    if (std::exchange(fade.enabled, true)) return;
    PromiseEx::Delay(0.35f).Then(this, [this] {
        for (const auto& button : commonButtons) {
            // A button may be gone by the time the delay has passed.
            if (button) button->Get<Animator>()->SetTrigger(button->NormalTrigger);
        }
    });
}

void ViewContents::OnFrame() {
    if (!fade.ControlAlpha()) return;
    CanvasGroup->Alpha = fade.alpha;
    CanvasGroup->BlocksRaycasts = CanvasGroup->Interactable = fade.alpha == 1;
}

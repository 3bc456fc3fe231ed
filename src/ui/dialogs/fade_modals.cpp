/*
 * Drives a canvas group's alpha through one fade chosen by the modal's parameters, then closes the
 * modal with result 1. The start-up notice fades through the browser instead, in when it opens and
 * out before it closes.
 */
#include "ui/dialogs/fade_modals.h"

#include "core/util/util.h"
#include "engine/animation/tween.h"
#include "engine/draw/canvas_group.h"
#include "engine/draw/image.h"
#include "engine/objects/type.h"
#include "ui/pages/browser.h"

DESCRIBE(SimpleFadeModal) {
    c.Base<Modal>();
    c.Field("FadeScreen", &SimpleFadeModal::FadeScreen);
}
DESCRIBE(TitleWarningModal) {
    c.Base<Modal>();
    c.Operation("DoClose", &TitleWarningModal::DoClose);
}

void SimpleFadeModal::OnActivateWidget(ModalOptionPtr option) {
    const int color = option->GetIntParam("SimpleFadeColorType");
    // With a number other than 0 or 1 the screen keeps the colour of its template.
    if (color == 0) FadeScreen->Color = Color::Black();
    if (color == 1) FadeScreen->Color = Color::White();

    const float duration = option->GetFloatParam("Duration", 0.5f);
    const auto group = Util::GetComponentSafe<CanvasGroup>(GetObject());
    // Sets the starting alpha at once and lets the tween do the rest. For example, type 2 with
    // Duration=0.85 jumps to 1 and takes 0.85 seconds to reach 0. The end handler captures only
    // this, because it runs after these locals are gone.
    const auto fade = [&](float from, float to, Ease ease, int passes = 1) {
        group->Alpha = from;
        Tween::Alpha(group, to, duration).Ease(ease).BackAndForth(passes).OnEnd(this, [this] { CloseModal(); });
    };
    group->Alpha = 0;
    switch (option->GetIntParam("SimpleFadeType")) {
        case 0: return fade(0, 1, Ease::InOutBack);
        case 1: return fade(0, 1, Ease::InOutQuart);
        case 2: return fade(1, 0, Ease::InOutQuart);
        case 3: return fade(0, 1, Ease::InOutQuart, 2);  // there and back
    }
}

void SimpleFadeModal::CloseModal() {
    ModalResult = 1;
    Close();
}

void TitleWarningModal::OnActivateWidget(ModalOptionPtr option) {
    Instance = this;
    Browser::FadeIn(0.5f);
}

void TitleWarningModal::DoClose() {
    // Finally rather than Then, so that the notice also closes if the fade fails.
    Browser::FadeOut(0.5f).Finally(this, [this] { Close(); });
}

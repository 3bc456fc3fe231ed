/*
 * Shows one line of text that pulses until its owner calls DoClose, which fades it out and then
 * closes the modal.
 */
#include "ui/dialogs/simple_message_modal.h"

#include "engine/draw/canvas_group.h"
#include "engine/draw/text.h"
#include "engine/objects/type.h"

DESCRIBE(SimpleMessageModal) {
    c.Base<Modal>();
    c.Field("canvasGroup", &SimpleMessageModal::canvasGroup);
    c.Field("textUi", &SimpleMessageModal::textUi);
}

void SimpleMessageModal::OnActivateWidget(ModalOptionPtr option) {
    Instance = this;
    textUi->SetText(option->GetStringParam("Message"));
    textUi->Color.a = 0;
    pulse = Tween::Alpha(textUi, 1, 0.5f).BackAndForth().UnscaledTime();
}

void SimpleMessageModal::DoClose() {
    // Otherwise the pulse and the fade would both drive the text's alpha.
    pulse.Kill();
    Tween::Alpha(textUi, 0, 0.9f).UnscaledTime();
    // Longer than the text's 0.9 seconds, so Close comes after both fades.
    Tween::Alpha(canvasGroup, 0, 1).UnscaledTime().OnEnd(this, [this] { Close(); });
}

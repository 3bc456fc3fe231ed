/*
 * Keeps the number of the tapped button as the list's request and switches the buttons with each
 * frame. OnSelect stores the number first and then hands it to sendRequest, which does nothing
 * unless a subclass overrides it.
 */
#include "ui/views/button_lists.h"

#include "core/util/util.h"
#include "engine/draw/canvas_group.h"
#include "engine/draw/image.h"
#include "engine/ui/button.h"

DESCRIBE(ButtonList) {
    c.Base<Component>();
    c.Field("CanvasGroup", &ButtonList::CanvasGroup);
    c.Operation("OnSelect", &ButtonList::OnSelect);
}
DESCRIBE(FixedButtonListManager) {
    c.Base<ButtonList>();
    c.Field("Buttons", &FixedButtonListManager::Buttons);
}
DESCRIBE(TransparentButtonListManager) {
    c.Base<FixedButtonListManager>();
    c.Static("ShowCollisionBase", &TransparentButtonListManager::ShowCollisionBase);
}

void ButtonList::OnSelect(Ref<Object> button) {
    requestId = Util::GetId(*button);
    sendRequest(requestId);
}

void FixedButtonListManager::UpdateIInteractive(const Msg::UpdateFrame& frame) {
    const bool enabled = Enabled(frame);
    CanvasGroup->BlocksRaycasts = enabled;
    for (const auto& button : Buttons) button->Interactable = enabled;
}

void TransparentButtonListManager::UpdateIInteractive(const Msg::UpdateFrame& frame) {
    // This has to run first, because the loop below reads the Interactable that it sets.
    FixedButtonListManager::UpdateIInteractive(frame);
    for (const auto& button : Buttons) {
        float& alpha = button->Get<Image>()->Color.a;
        if (!button->Interactable) {
            alpha = 0;
        } else if (showCollision_ || ShowCollisionBase) {
            // With neither flag set, an enabled button keeps its alpha, so one that was disabled
            // before stays at 0.
            alpha = 0.5f;
        }
    }
}

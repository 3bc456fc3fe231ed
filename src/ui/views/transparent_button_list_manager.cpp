/*
 * Stores a tapped button's number until the request is cleared, and with each frame lets the list
 * take taps or not. Enabled is asked once per frame, so the canvas group and the buttons agree.
 */
#include "ui/views/transparent_button_list_manager.h"

#include "core/util/util.h"
#include "engine/draw/canvas_group.h"
#include "engine/draw/image.h"
#include "engine/ui/button.h"

DESCRIBE(TransparentButtonListManager) {
    c.Base<Component>();
    c.Field("Buttons", &TransparentButtonListManager::Buttons);
    c.Field("CanvasGroup", &TransparentButtonListManager::CanvasGroup);
    c.Static("ShowCollisionBase", &TransparentButtonListManager::ShowCollisionBase);
    c.Operation("OnSelect", &TransparentButtonListManager::OnSelect);
}

void TransparentButtonListManager::OnSelect(Ref<Object> button) { requestId = Util::GetId(*button); }

void TransparentButtonListManager::UpdateIInteractive(const Msg::UpdateFrame& frame) {
    const bool enabled = Enabled(frame);
    CanvasGroup->BlocksRaycasts = enabled;
    for (const auto& button : Buttons) {
        button->Interactable = enabled;
        float& alpha = button->Get<Image>()->Color.a;
        if (!enabled) alpha = 0;
        // An enabled button without the flag keeps the alpha it has, which is 0 once it has been
        // disabled.
        if (enabled && ShowCollisionBase) alpha = 0.5f;
    }
}

#include "ui/widgets/qav_button.h"

#include "content/sheets/game_main_parameter.h"
#include "engine/services/log.h"
#include "engine/ui/event_system.h"

DESCRIBE(QavButton) { c.Base<Button>(); }

void QavButton::OnPointerDown(const Pointer& pointer) {
    Button::OnPointerDown(pointer);
    isSwipe = false;
}

void QavButton::OnFrame() {
    if (!IsPressed() || isSwipe) return;
    const Pointer* pointer = EventSystem::Instance ? EventSystem::Instance->GetPointer() : nullptr;
    isSwipe = pointer &&
              glm::distance(pointer->Position, pointer->PressPosition) > GameMainParameter::Instance.MoveClickDistance;
}

void QavButton::OnPointerClick(const Pointer& pointer) {
    Log::Info("Qav Button Pointer Click");
    if (IsClick()) Button::OnPointerClick(pointer);
}

// A swipe that came before has nothing to do with the gamepad.
void QavButton::OnConfirm() {
    Log::Info("Qav Button Pointer Submit");
    Button::OnConfirm();
}

/*
 * Watches a press frame by frame and drops its click once the pointer has swiped.
 */
#include "ui/widgets/qav_button.h"

#include "engine/services/log.h"
#include "input/input_components.h"
#include "input/pointer_controls.h"

DESCRIBE(QavButton) { c.Base<Button>(); }

void QavButton::OnPointerDown(const Pointer& pointer) {
    Button::OnPointerDown(pointer);
    isSwipe = false;
}

void QavButton::OnFrame() {
    // A swipe stays noted until the next press begins, because OnPointerClick has yet to read it.
    // Moving back doesn't undo it.
    if (!IsPressed() || isSwipe) return;
    const Pointer* pointer = CustomStandaloneInputModule::GetPointData();
    isSwipe = pointer && IsSwipe(*pointer);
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

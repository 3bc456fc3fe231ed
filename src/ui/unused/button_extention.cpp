/*
 * Turns a remembered press into a single animator trigger on the next frame.
 */
#include "ui/unused/button_extention.h"

DESCRIBE(ButtonExtention) { c.Base<Component>(); }

void ButtonExtention::OnFrame() {
    if (pressed_ && animator_->StateName() != "Pressed") animator_->SetTrigger("Pressed");
    pressed_ = false;
}

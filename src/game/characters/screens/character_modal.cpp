/*
 * Closes the screen in two steps, so that it can slide out before DoClose removes it.
 */
#include "game/characters/screens/character_modal.h"

#include "ui/motion/ui_playable.h"

DESCRIBE(CharacterModal) {
    c.Base<Modal>();
    c.Field("SGPC", &CharacterModal::SGPC);
    c.Field("Window", &CharacterModal::Window);
    c.Operation("PlayClose", &CharacterModal::PlayClose);
    c.Operation("DoClose", &CharacterModal::DoClose);
}

void CharacterModal::PlayClose() {
    // A second call does nothing, so the slide is not started again.
    if (std::exchange(isLeaving, true)) return;
    SGPC->LockGamePadInputAndClearSelect(true);
    Window->Play("fl_out");
}

/*
 * Holds the loading screen, which locks gamepad input while it is up. DoClose merely starts the
 * way out; CloseModal, an operation to be called from outside this code, ends it.
 */
#include "ui/loading_modal.h"

#include "core/missing.h"
#include "engine/type.h"
#include "input/simple_game_pad_catcher.h"
#include "ui/simple_animplayer.h"

DESCRIBE(LoadingModal) {
    c.Base<Modal>();
    c.Field("simpleAnimplayer", &LoadingModal::simpleAnimplayer);
    c.Operation("CloseModal", &LoadingModal::CloseModal);
}
DESCRIBE(GameStartModal) {
    c.Base<Modal>();
    c.Operation("DoClose", &GameStartModal::DoClose);
}
DESCRIBE(QavRestartModal) { c.Base<Modal>(); }

void LoadingModal::OnActivateWidget(ModalOptionPtr option) {
    Instance = this;
    SimpleGamePadCatcher::LOCK_GAMEPAD_INPUT = true;
    Missing("sounds of the loading screen");
}

void LoadingModal::DoClose() { simpleAnimplayer->SetBool("Out", true); }

void LoadingModal::CloseModal() {
    // The lock is shared by all catchers and would outlast this modal if left on.
    SimpleGamePadCatcher::LOCK_GAMEPAD_INPUT = false;
    ModalResult = 1;
    Close();
}

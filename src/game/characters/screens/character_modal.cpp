#include "game/characters/screens/character_modal.h"

#include "ui/motion/ui_playable.h"
#include "ui/pages/simple_guide_controller.h"

DESCRIBE(CharacterModal) {
    c.Base<Modal>();
    c.Field("SGPC", &CharacterModal::SGPC);
    c.Field("Window", &CharacterModal::Window);
    c.Operation("PlayClose", &CharacterModal::PlayClose);
    c.Operation("DoClose", &CharacterModal::DoClose);
}

void CharacterModal::PlayClose() {
    if (std::exchange(isPlayingEnd, true)) return;
    SGPC->LockGamePadInputAndClearSelect(true);
    Window->Play("fl_out");
}

void CharacterModal::Begin(Routine task) {
    if (!IsBusy()) current = StartRoutine(Run(std::move(task)));
}

Routine CharacterModal::Run(Routine task) {
    co_await std::move(task);
    if (!isPlayingEnd && !IsClose) SimpleGuideController::ShowGudieByPageOrModalChange(ScreenName(GetObject()));
}

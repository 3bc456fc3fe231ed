// Base of the tower's screens.
#pragma once

#include "game/characters/screens/character_modal.h"

class CanvasGroup;

class BattleMenuScreen : public CharacterModal {
public:
    Ref<::CanvasGroup> CanvasGroup;
    std::vector<Ref<Object>> TouchOnly;  // buttons for what a gamepad does by its own

    void PlaySelectSe();  // with a gamepad
    void OnWake() override;

protected:
    void Leave();
    void Select(const Ref<Button>& button);  // for the gamepad: now, or when the task is over

    // The screen fades out, lets another one have its place, and comes back when that has gone.
    Routine Visit(std::string address, std::any param = {});
    virtual void OnReturn() {}  // before it is seen again
};

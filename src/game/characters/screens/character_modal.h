// Base of screens that slide in and out and do one thing at a time, as those about the trainee.
#pragma once

#include "input/simple_game_pad_catcher.h"
#include "ui/pages/page.h"

class UIPlayable;

class CharacterModal : public Modal {
public:
    Ref<SimpleGamePadCatcher> SGPC;
    Ref<UIPlayable> Window;  // the end of its "fl_out" calls DoClose

    void PlayClose();
    void DoClose() { Close(); }

protected:
    bool IsBusy() const { return isPlayingEnd || current.IsRunning(); }
    // Unless the screen is busy. Afterwards the strip of hints is its own again.
    void Begin(Routine task);

private:
    Routine Run(Routine task);

    RoutineHandle current;
    bool isPlayingEnd = false;
};

// Base of screens that slide in and out, as those about the trainee.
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
};

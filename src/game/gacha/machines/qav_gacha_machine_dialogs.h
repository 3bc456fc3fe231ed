// The small modals of a capsule machine: the question before a turn, and the way to skip its performance.
#pragma once

#include "engine/draw/canvas_group.h"
#include "engine/draw/text.h"
#include "engine/ui/button.h"
#include "game/gacha/collection/capsule_odds.h"
#include "ui/pages/page.h"

class SimpleGamePadCatcher;

// Shall the machine be turned so many times? The gamepad begins at No when that is proposed.
Promise<bool> AskForTurns(GachaType machine, int turns, bool proposeNo);

// Lets the player skip the performance, until it is closed. The answer is whether they did.
Promise<bool> OfferToSkip();

class QavGachaMachineConfirmationModal : public Modal {
public:
    Ref<Text> Message;
    Ref<Button> YesButton, NoButton;
    Ref<CanvasGroup> canvasGroup;
    Ref<SimpleGamePadCatcher> SGPC;

    void OnActivateWidget(ModalOptionPtr option) override;
    void SettingSGPCAction();  // when it has come in
    void Yes() { Answer(true); }
    void No() { Answer(false); }
    void OnPlaySelectingSE();

private:
    void Answer(bool yes);

    Ref<Button> defaultButton;
    bool skipSeOnceAtFirstIntoModal = true;
};

class QavGachaMachinePerformModal : public Modal {
public:
    Ref<SimpleGamePadCatcher> SGPC;

    void OnActivateWidget(ModalOptionPtr option) override;
    void DoClose();
};

// No template has it: the golden machine shares the screen of the others.
class QavGoldTumbMachine : public Modal {};

// The small modals of a capsule machine: the question before a turn, and the way to skip its performance.
#pragma once

#include "engine/draw/canvas_group.h"
#include "engine/draw/text.h"
#include "engine/ui/button.h"
#include "ui/pages/page.h"

class SimpleGamePadCatcher;

// "?turn=10&defaultBtn=No", with the `GachaType` as an int. Its result is the answer.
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

// Its result says whether the player has skipped.
class QavGachaMachinePerformModal : public Modal {
public:
    Ref<SimpleGamePadCatcher> SGPC;

    void OnActivateWidget(ModalOptionPtr option) override;
    void DoClose();
};

// No template has it: the golden machine shares the screen of the others.
class QavGoldTumbMachine : public Modal {};

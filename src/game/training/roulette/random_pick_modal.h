// The screens of the two roulettes; random_pick_param.h tells what they take and give.
//
// Their templates call StartPick and AllowStopBtnInteractable when they have appeared, and DoClose at the end of
// "fl_out".
#pragma once

#include "ui/pages/page.h"

class Button;
class CanvasGroup;
class RandomPickSystem;
class SimpleGamePadCatcher;
class UIPlayable;

class RouletteModal : public Modal {
public:
    Ref<::RandomPickSystem> RandomPickSystem;
    Ref<Button> StopButton, StopButtonSp;  // for the pad, for touch
    Ref<SimpleGamePadCatcher> SGPC;
    Ref<::UIPlayable> UIPlayable;
    Ref<::CanvasGroup> CanvasGroup;

    void OnActivateWidget(ModalOptionPtr option) override;
    void AllowStopBtnInteractable();
    void OnStop();
    void DoClose() { Close(); }

protected:
    float secondsToLook = 1;  // at the winners

private:
    Routine ShowWinnersAndLeave();

    bool mayStop = false;
};

class RandomPickModal : public RouletteModal {};

class RandomTreasureChestPickModal : public RouletteModal {
public:
    RandomTreasureChestPickModal() { secondsToLook = 1.5f; }
};

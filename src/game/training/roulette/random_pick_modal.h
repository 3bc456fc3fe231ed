// The screens of the two roulettes, for cards and for odd chests.
//
// Their templates call StartPick and AllowStopBtnInteractable when they have appeared, and DoClose at the end of
// "fl_out".
#pragma once

#include "game/training/roulette/random_pick_param.h"
#include "ui/pages/page.h"

class Button;
class CanvasGroup;
class RandomPickSystem;
class SimpleGamePadCatcher;
class UIPlayable;

// The texts of the entries that have won.
Promise<std::vector<std::string>> SpinRoulette(RandomPickParam request);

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
    Routine ShowWinners();
    Routine ShowWinnersAndLeave();

    bool mayStop = false;
};

class RandomPickModal : public RouletteModal {};

class RandomTreasureChestPickModal : public RouletteModal {
public:
    RandomTreasureChestPickModal() { secondsToLook = 1.5f; }
};

// What the main menu's first entry offers: a new run, the one in progress, and the fragment story that is due.
#pragma once

#include "game/training/events/event_kinds.h"
#include "ui/pages/page.h"

class Button;
class CanvasGroup;
class SimpleGamePadCatcher;
class SimplePlatformSubUiController;
class Text;

Promise<bool> OfferVoyage();  // whether the player has left for a new one

class TalentPlanMenuModal : public Modal {
public:
    Ref<Button> defaultButton, ContinueTraining, replayStoryButton;
    Ref<Text> replayStoryButtonText;
    Ref<Text> ContinueNote;  // who is under way
    Ref<SimpleGamePadCatcher> SGPC;
    Ref<CanvasGroup> canvasGroup;
    Ref<SimplePlatformSubUiController> SPSC;

    void OnActivateWidget(ModalOptionPtr option) override;

    // Of several the first counts.
    void NewGame() { Choose(ChooseApprentice()); }
    void Continue() { Choose(SailOn()); }
    void StoryRetry() { Choose(PlayStory()); }
    void Quit() { Choose(Leave()); }
    void PlaySelectSe();

private:
    void OfferContinuing();
    void checkFragmentStory();
    void CheckButtonState();
    void Choose(Routine choice) { Begin(CarryOut(std::move(choice))); }
    Routine CarryOut(Routine choice);
    void OnFree() override { Close(); }  // the main menu can be used again, or whatever has taken its place

    Routine ChooseApprentice();
    Routine SailOn();
    Routine PlayStory();
    Routine Leave();
    Routine PlayFragmentStory(StoryEvent::Titles title);
    Routine FallIntoBugWorld();

    bool hasSelected = false;       // the first selection is silent
    std::optional<StoryEvent::Titles> fragmentStoryEvent;
};

// What the main menu's first entry offers: a new run, the one in progress, and the fragment story that is due.
// Its result tells the menu whether the player has left for a new run.
#pragma once

#include "game/training/events/event_kinds.h"
#include "ui/pages/page.h"

class Button;
class CanvasGroup;
class SimpleGamePadCatcher;
class SimplePlatformSubUiController;
class Text;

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
    Routine NewGame();
    Routine Continue();
    Routine StoryRetry();
    Routine Quit();
    void PlaySelectSe();

private:
    void OfferContinuing();
    void checkFragmentStory();
    void CheckButtonState();
    bool TakeChoice();

    Routine PlayFragmentStory(StoryEvent::Titles title);
    Routine FallIntoBugWorld();

    bool isOnLoadingScene = false;  // an entry has been taken
    bool hasSelected = false;       // the first selection is silent
    std::optional<StoryEvent::Titles> fragmentStoryEvent;
};

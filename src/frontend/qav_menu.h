// The main menu: eight entries, the coins of the machines, and the mascot, who tells of new rewards.
#pragma once

#include "engine/animation/clip_player.h"
#include "engine/draw/canvas_group.h"
#include "engine/draw/image.h"
#include "engine/draw/text.h"
#include "engine/ui/button.h"
#include "game/training/events/event_kinds.h"
#include "ui/pages/page.h"

class SimpleGamePadCatcher;
class SimpleLanguageSwaper;

class QavMenu : public Page {
public:
    static inline Ref<QavMenu> Instance;  // the one opened last; what closes above it gives it the gamepad back

    Ref<CanvasGroup> canvasGroup;  // the whole menu
    Ref<Text> TavenrokShirubaCoin, TavenrokKiniroCoin, FelniaCoin;
    Ref<Button> defaultSelectButton;
    Ref<Button> IkuseiButton, HelpButton, OptionButton, BackButton;  // what is left in the bug world
    std::vector<Ref<Object>> ErrorBoxs;                              // there they lie over the other entries
    std::vector<Ref<Button>> ErrorButtons;                           // the others
    Ref<SimpleGamePadCatcher> SGPC;
    Ref<ClipPlayer> ExclamationMarkImg;  // the sign of a new reward. It jumps, or follows the mascot
    Ref<Image> MirelImg;
    Ref<SimpleLanguageSwaper> Speech;  // what Tavenrok says
    Ref<Button> SpeechBubble;          // leads to the garden while he speaks of it

    void GoToTalentPlanMenu();
    void GoToBattle();
    void GoToShop();
    void GoToOption();
    void GoToEventGallery();
    void GoToMirelFollower();
    void GoToHelp();  // to the credits
    void GoToHandbook();
    Routine ExplainCoins();
    void BackToTitle();

    void PlaySelectSe();  // an entry was selected
    void SetExclamationMarkFollowMascot();
    void SetExclamationMarkJumpingSelf();

    void CheckBugWorldStateAndSetupUi();
    void TakeGamePad();  // after a modal that covered the menu

    void OnActivatePage(PageOptionPtr option) override;
    void OnLateStep() override;

private:
    Routine ActivePageActions();
    Routine ShowBattle();
    Routine ShowOption();
    Routine playTutorialEvent(TutorialEvent::Titles title);
    Routine playTutorialEventThenGoPage(TutorialEvent::Titles title, std::string page);
    void ShowCoins();
    void LeaveForHelp(std::string address);
    void CheckMirelMission();
    void SuggestWhatNext(bool hasReward);
    void SetUsable(bool usable);
    void NoteEntry();
    Ref<Button> EntryLeft() const;  // the gamepad is back where it left the menu

    static inline std::string leftBy;  // the entry's name; empty for the first one
    bool onChanging = false;           // an entry leads away
    bool isFirstIn = true;             // the next selection is the menu's own and silent
    bool markFollows = false;
};

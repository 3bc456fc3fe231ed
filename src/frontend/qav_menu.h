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
    Ref<Object> KeepersBoat;           // lies there since the tale's last page

    void GoToTalentPlanMenu();
    void GoToBattle();
    void GoToShop();
    void GoToOption();
    void GoToEventGallery();
    void GoToMirelFollower();
    void GoToHelp();  // to the credits
    void GoToHandbook();
    void ExplainCoins();
    void BackToTitle();

    void PlaySelectSe();  // an entry was selected
    void SetExclamationMarkFollowMascot();
    void SetExclamationMarkJumpingSelf();

    void CheckBugWorldStateAndSetupUi();
    void Read(const std::string& page);  // of the help

    void OnActivatePage(PageOptionPtr option) override;
    void OnLateStep() override;

private:
    Routine ActivePageActions();
    void ShowCoins();
    void CheckMirelMission();
    void SuggestWhatNext(bool hasReward);
    void Say(const std::string& key);

    void Visit(Routine place) { Begin(StayAt(std::move(place))); }
    void OnFree() override;
    Routine StayAt(Routine place);
    Routine TurnTo(std::string page);
    Routine ShowTraining();
    Routine ShowBattle();
    Routine EnterShop();
    Routine playTutorialEvent(TutorialEvent::Titles title);
    Routine ShowOption();
    Routine ShowHelp(std::string page);
    Routine TellAboutCoins();

    bool isFirstIn = true;    // the next selection is the menu's own and silent
    bool markFollows = false;
};

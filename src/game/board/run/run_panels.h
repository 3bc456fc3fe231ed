// The panels of a run's page and the ways in which they make room: for the die, a rest, a new day, a window.
//
// There are four groups: "Status" is the character's box, "MainMenu" the commands, "Mission" the task and the purse,
// "Days" the counter.
#pragma once

#include "game/board/run/in_game_simple_character_ui.h"
#include "ui/pages/page.h"

class Button;
class CanvasGroup;
class SimpleGamePadCatcher;
class SimplePlatformSubUiController;
class Text;

class RunPanels : public Page {
public:
    Ref<SimpleGamePadCatcher> SGPC;
    Ref<SimplePlatformSubUiController> SPSC;
    Ref<CanvasGroup> operationsCanvasGroup;  // holds the commands
    Ref<CanvasGroup> StatusUICanvasGroup;
    Ref<CanvasGroup> CurrentLocationButton;
    Ref<Object> SquarePrompt;  // asks for a tap on a square
    Ref<Button> DiceButton, CardButton;
    std::vector<Ref<Button>> AllCommandButtons;  // from the top
    Ref<Object> CoinInfoObj, MissionMsgContainer;
    Ref<Text> CoinText, MissionMsgText;
    Ref<InGameSimpleCharacterUi> characterInfo;

    // ---- what is seen
    void AllFadeIn();
    void AllFadeOut();
    void InitDiceMode();  // at once, for a throw that was made before the run was left
    void DiceMode();
    Routine DiceModeAndWait();  // ends when the panels are out of sight
    void SleepMode();
    void OperationMode();
    void DayUpdateMode();
    void StatusFadeIn();
    void DayFadeIn();
    void ShowGuide();
    void ForceSetCurrentLocationButton(bool forceEnable);  // with the prompt, while a card lets the player choose

    // ---- what can be used
    void HideOperations();
    void showCanvasGroup(const Ref<CanvasGroup>& target);
    void LockInputAndHideCanvasGroup(const Ref<CanvasGroup>& target);
    void ResetOperationsUi();                        // the commands can be used, whatever a throw or a card has left
    void CheckCommandButtons(bool checkLastSelect);  // an empty bag's button is greyed, and the pad passes it

    // ---- what is written: in each frame what the record holds
    void OnLateStep() override;
    void UpdateAllUi();
    void UpdateCharacterStatus();
    void SetMissionMessage();

protected:
    std::string guideName = "TalentPlanGame";  // the row of the pad's hints

private:
    void FadeOut(std::initializer_list<const char*> groups);
};

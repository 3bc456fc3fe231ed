// The page of a training run, open from its first evening to its last. Whenever nobody acts on the board (acting.h), it
// offers the player the commands; the die, the walk and the stop belong to others.
//
// Its panels are in run_panels.h, the counter in turn_calendar.h, the way out in run_ending.h.
#pragma once

#include "game/board/run/run_panels.h"

class ShopShortCut;
class TurnCalendar;

class TalentPlanGame : public RunPanels {
public:
    static inline Ref<TalentPlanGame> Instance;

    Ref<TurnCalendar> Calendar;
    Ref<ShopShortCut> Shortcut;
    Ref<Object> ShopShortCutGuide;
    Ref<Button> SkipIslandReleaseAnimationButton;  // a beaten boss's square binds it while the next island opens
    Ref<Object> spGiveUpButton;
    std::vector<Ref<Object>> TouchOnly, PadOnly;

    bool useBugWorldQuickEnd = false;

    // ---- the player's commands
    void GoThrowDice();
    void CharacterCardBag();
    void CharacterSkill();
    void CharacterStatus();
    void SleepAction();
    void EndIkusei();
    void ShowTask();
    void DoBugWorldGiveUp();
    void OnCurrentLocationBtnClick();
    void CameraBackToCharacter(bool doSGPCAction);

    bool TakesCommands() const;

    // ---- the turn
    void UpdateTurnInfo();  // shows that one has been spent
    void UpdateTurnText();
    void UpdateMoveAmount(int currentMoveAmount, bool skipZeroCheck);  // at 0 the die's modal closes, unless skipped
    Routine ShowSleepResult();
    void ShowShopShorCut(const std::string& island);
    void CloseShopShortCut();
    void ChangeCameraToTopDown();

    // Nothing calls these.
    void DoSleepAction();
    void GoToResult();
    void BreakGame();
    static int GetDiceResult();

    void OnActivatePage(PageOptionPtr option) override;
    void OnFrame() override;

private:
    Routine OfferEvenings();
    Routine PageFirstIn();
    Routine ResumeTurn();  // what the player left unfinished
    Routine ResumeThrow();
    Routine DoTurnStart();
    void OfferCommands();
    void ShowWhatHasChanged();
    void resetInclinationEffect();

    void BindPad();
    void OfferGivingUp();
    void Command(Routine command);
    Routine CarryOut(Routine command);
    Routine ThrowDice();
    Routine ShowScreen(std::string address);
    Routine AskToRest();
    Routine AskToLeave();
    Routine AskToGiveUp();
    void OnCancel();
    Routine FlyBackToPawn(bool behindFade);

    RoutineHandle evenings;  // `OfferEvenings`
    bool hasEvenings = false;
};

// The screen of every battle. It is opened with a `std::shared_ptr<BattleData>` and closes with a `BattleResultData`.
// The `BattleSystem` beside it runs the battle; this shows what that says, and passes on what the player presses.
//
// battle_modal.cpp has the opening, the round and the end, battle_input.cpp all that can be pressed.
#pragma once

#include "core/util/timer.h"
#include "game/battle/flow/battle_screen.h"
#include "ui/pages/page.h"

class BattleCharacterSlot;
class BattleCommandGroup;
class BattleLog;
class BattleModalSpeedImgManager;
class BattleSkillList;
class BattleSystem;
class Button;
class CanvasGroup;
class ClipPlayer;
class Image;
class PoolBehaviour;
class SimpleGamePadCatcher;
class SlidingPanel;

class BattleModal : public Modal, public BattleScreen {
public:
    Ref<BattleSystem> stateMachine;
    Ref<SimpleGamePadCatcher> SGPC;
    Ref<CanvasGroup> canvasGroup;

    Ref<Image> BattleBackground;                                 // dims what lies behind, where no picture does
    Ref<Image> BattleScene;                                      // the place
    Ref<Image> BattleBackgroundView;                             // a story's backdrop, in its place
    std::vector<Ref<BattleCharacterSlot>> BattleEnemySlots;      // three, set in the template
    Ref<Object> EnemyFigures;                                    // behind all of their marks
    std::vector<Ref<BattleCharacterSlot>> BattleCharacterSlots;  // one is made for each member
    Ref<PoolBehaviour> CharacterSlotObj;
    Ref<Object> CharacterAOESkillCenterMark;
    Ref<Object> EffectLayer, NumberLayer;
    Ref<ClipPlayer> Streak;  // from who acts to whom it hits

    Ref<BattleLog> BattleLogContainer;
    Ref<BattleCommandGroup> ConsoleCommandGroup, TouchCommandGroup;
    Ref<BattleSkillList> SkillGroup;
    Ref<Object> TargetPrompt;
    Ref<SlidingPanel> SpeedPanel;
    Ref<BattleModalSpeedImgManager> Speed;
    std::vector<std::shared_ptr<Sprite>> jinkiCutingSprites;
    float UpButtonWaitTime = 1;  // after a target, a step back, a switch or giving up: until the next of them counts

    std::string CurtainName() const override;
    // Refuses an incomplete request (`RefuseBattle`); else makes the party's slots and calls `BattleSystem::Begin`.
    void OnActivateWidget(ModalOptionPtr option) override;
    void OnFrame() override;

    // ---- for the controls
    void OnAttackActionClick();
    void OnSkillActionClick();
    void OnSpecialSkillActionClick();
    void OnInclinationSkillClick();
    void OnBackBtnClick();
    void OnGiveUpBtnClick();
    void OnCheckMissionBtnClick();
    void ChangeOptionType(int option);
    void ChangeBattleSpeed(int step);
    void ChooseBattleSpeed(int index);
    void ChangeBattleStrategy(int strategy);  // no control calls it
    void PlaySelectSe();
    void RefusePaleCommand();  // by its sound; what it waits for is explained already

    // ---- for the flow
    bool IsLoadEnd() const override { return isLoadEnd; }
    bool IsDialogOpen() const override;
    bool IsEncounterOpen() const override;
    void ShowWaveBanner(int wave) override;
    bool IsWaveBannerOpen() const override;
    void PlayIn() override;

    void ShowOptionType(BattleOptionType option, bool switched) override;
    void ShowSpeed(int index) override;

    void PrepareCommands(const FighterSlot& member) override;
    void OfferCommands(bool canStepBack) override;
    void ConnandGroupPlayOut() override;
    void CloseSkillList() override;
    void ShowKakuseiChosen(bool chosen) override;
    void ShowTargets(const Slots& candidates) override;
    void HideTargets() override;
    void OnCommandGiven() override;

    void AddBattleMessage(const std::string& text, int iconIndex) override;
    void ClearBattleLogMessage(bool clearHistory) override;
    void ShowBattleLog(bool visible) override;
    void ShowEffect(const std::string& name, const FighterSlot& target) override;
    void ShowAreaEffect(const std::string& name, TargetGroup group) override;
    void PrepareKakuseiCutIn(const CharacterIkuseiData& member, int strength) override;
    Routine ShowKakuseiCutIn(std::shared_ptr<CharacterIkuseiData> member, int strength) override;

    void StopInput() override;
    Routine DoHideBattleModal() override;
    std::shared_ptr<Sprite> JinkiCutIn(int weapon) const override;
    void DOCLOSE(bool fade) override;

private:
    void AddPartySlots(size_t count);
    std::vector<Ref<BattleCharacterSlot>> AllSlots() const;
    Routine Open();
    Routine SpareWorld();
    void Begin();
    Routine OpenOverBoard();
    void UncoverBoard();
    Routine OpenFromMenu();
    Routine LoadPictures();
    Routine CheckBackground(Ref<Image> image, std::string name);
    void ShowStreak(const BattleCharacterSlot& target);
    Routine SpawnEffect(std::string name, Vector2 place);

    void SetUpControls();
    void SetupGamePad();
    void Focus(const Ref<Button>& button);
    bool IsGateOpen() const;
    bool PassGate();
    bool TakeCommand(const Ref<Button>& button);
    void ExplainCommand();
    void OpenSkill();
    void ChooseTarget(BattleCharacterSlot& slot);
    void SwitchOptionType();
    Routine AskToGiveUp();
    Routine CheckMission();

    std::shared_ptr<BattleData> request;
    Ref<BattleCommandGroup> controls;  // the one in use
    Ref<Button> LastInputCommandBtn;
    std::vector<Ref<Button>> offeredAreas;
    Timer timer;
    RoutineHandle opening;
    bool isLoadEnd = false;
    bool selectsSilently = false;  // the next selection is the screen's, not the player's
};

// The screen of every battle. It is opened with a `std::shared_ptr<BattleData>` and closes with a `BattleResultData`.
// The `BattleSystem` beside it runs the battle; this shows what that says, and passes on what the player presses.
#pragma once

#include "game/battle/flow/battle_screen.h"
#include "ui/pages/page.h"

class BattleCharacterSlot;
class BattleSystem;

class BattleModal : public Modal, public BattleScreen {
public:
    Ref<BattleSystem> stateMachine;
    std::vector<Ref<BattleCharacterSlot>> BattleEnemySlots;      // three, set in the template
    std::vector<Ref<BattleCharacterSlot>> BattleCharacterSlots;  // one is made for each member

    std::string CurtainName() const override;
    // Refuses an incomplete request (`RefuseBattle`); else makes the party's slots and calls `BattleSystem::Begin`.
    void OnActivateWidget(ModalOptionPtr option) override;

    bool IsLoadEnd() const override;
    bool IsDialogOpen() const override;
    bool IsEncounterOpen() const override;
    void ShowWaveBanner(int wave) override;
    bool IsWaveBannerOpen() const override;
    void PlayIn(BattleOptionType option) override;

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
    Routine ShowKakuseiCutIn(std::shared_ptr<CharacterIkuseiData> member, int strength) override;

    void StopInput() override;
    Routine DoHideBattleModal() override;
    std::shared_ptr<Sprite> JinkiCutIn(int weapon) const override;
    void DOCLOSE(bool fade) override;
};

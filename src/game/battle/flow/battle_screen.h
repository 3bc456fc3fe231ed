// All that the flow of a battle asks of its screen, which decides nothing. `BattleModal` is the game's; tests fight
// without one that draws.
#pragma once

#include <memory>

#include "engine/objects/routine.h"
#include "game/battle/rules/auto_play.h"

class CharacterIkuseiData;
class Sprite;

class BattleScreen {
public:
    static constexpr int NoIcon = -1;

    virtual ~BattleScreen() = default;

    // ---- the opening, and what holds the battle up
    virtual bool IsLoadEnd() const = 0;     // it has faded in
    virtual bool IsDialogOpen() const = 0;  // a question or the level's missions
    virtual bool IsEncounterOpen() const = 0;
    virtual void ShowWaveBanner(int wave) = 0;  // from 1
    virtual bool IsWaveBannerOpen() const = 0;
    virtual void PlayIn() = 0;  // the switches, unless they are there

    // ---- the switches, when the flow sets them; `switched` in the middle of a battle
    virtual void ShowOptionType(BattleOptionType option, bool switched) = 0;
    virtual void ShowSpeed(int index) = 0;

    // ---- commands
    virtual void PrepareCommands(const FighterSlot& member) = 0;  // labels, locks and pad links, after `CommandsOf`
    virtual void OfferCommands(bool canStepBack) = 0;             // they come in and take input
    virtual void ConnandGroupPlayOut() = 0;                       // they leave, with the back button
    virtual void CloseSkillList() = 0;
    virtual void ShowKakuseiChosen(bool chosen) = 0;
    virtual void ShowTargets(const Slots& candidates) = 0;  // with the back button
    virtual void HideTargets() = 0;
    virtual void OnCommandGiven() = 0;  // the pad, which a click has locked, is free again

    // ---- the round
    virtual void AddBattleMessage(const std::string& text, int iconIndex = NoIcon) = 0;  // an empty one is ignored
    virtual void ClearBattleLogMessage(bool clearHistory) = 0;
    virtual void ShowBattleLog(bool visible) = 0;
    virtual void ShowEffect(const std::string& name, const FighterSlot& target) = 0;
    virtual void ShowAreaEffect(const std::string& name, TargetGroup group) = 0;
    virtual void PrepareKakuseiCutIn(const CharacterIkuseiData& member, int strength) = 0;            // it follows soon
    virtual Routine ShowKakuseiCutIn(std::shared_ptr<CharacterIkuseiData> member, int strength) = 0;  // 0 or 1

    // ---- the end
    virtual void StopInput() = 0;                                      // of pad and touch, for good
    virtual Routine DoHideBattleModal() = 0;                           // it fades, and stays open
    virtual std::shared_ptr<Sprite> JinkiCutIn(int weapon) const = 0;  // 0 to 4
    virtual void DOCLOSE(bool fade) = 0;                               // with the system's `Result`
};

// Plays one action: has its results worked out, then tells them one by one with lines, sounds and effects. Each result
// is shown on the slot of the fighter whom it has really reached.
#pragma once

#include "game/battle/flow/battle_system.h"
#include "game/battle/rules/action_outcome.h"

class ActionShow : public SharedOwner {
public:
    ActionShow(Ref<BattleSystem> battle, BattleMessage action);

    Routine Play();

private:
    void WorkOut();
    std::string OpeningLine() const;
    Routine ShowResults();
    Routine ShowResult();
    void CleanUp();

    Routine ShowKakusei();
    Routine ShowHit();
    Routine ShowNormalHit();
    Routine ShowSkillHit();
    Routine ShowVarietyPart();
    Routine ShowReflection();
    Routine ShowSkillEffect();
    std::string SkillHitLine() const;
    Routine Summon();
    Routine ShowMiss();

    Routine CheckBaria();
    Routine ShowHpCost();
    Routine ShowEffectiveness();
    void RefreshFighters();
    Routine ShowDefeat();
    Routine ShowHelpInVain();
    Routine ShowDrop();
    Routine CheckCharacterAttackerAliveMsg();

    void Say(const std::string& line) const { screen->AddBattleMessage(line); }
    Routine Announce(std::string line);  // and leaves time to read it
    void ShowEffect(const std::string& name, const FighterSlot& slot) const;
    void RefreshActor();

    const SkillCalculate& Numbers() const { return result->CalculateResult; }
    FighterSlot& Target() const { return result->TargetSlot(); }
    FighterSlot& Victim() const { return isMahohansya ? actor : Target(); }

    Ref<BattleSystem> battle;
    Ref<BattleScreen> screen;
    BattleMessage action;
    FighterSlot& actor;
    BattleResults resultList;
    std::optional<KakuseiAwards> awards;
    bool allowShowSkillEffect = true;  // a skill for all shows its sound and effect once

    // Of the result that is being shown.
    BattleSkillCalculateResult* result = nullptr;
    bool isMahohansya = false;
    bool hasUpdatedStatus = false;  // of the actor
};

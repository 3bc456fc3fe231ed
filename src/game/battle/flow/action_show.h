// What there is to see of one action, scene by scene: the opening, each result, the end. To work a scene out changes the
// fight and shows nothing; `PlayAction` shows it, then has the next one worked out. Each result is shown on the slot of
// the fighter whom it has really reached.
#pragma once

#include "game/battle/flow/battle_system.h"
#include "game/battle/rules/action_outcome.h"

class ActionShow {
public:
    ActionShow(BattleSystem& battle, BattleMessage action);

    ShowSteps Open();  // has the action's results worked out
    bool HasResults() const { return !resultList.empty(); }
    ShowSteps TellNextResult();
    ShowSteps Close();

private:
    void WorkOut();
    std::string OpeningLine() const;
    void ShowResult();

    void ShowKakusei();
    void ShowHit();
    void ShowNormalHit();
    void ShowSkillHit();
    void ShowVarietyPart();
    void ShowReflection();
    void ShowSkillEffect();
    std::string SkillHitLine() const;
    void Summon();
    void ShowMiss();

    void CheckBaria();
    void ShowHpCost();
    void ShowEffectiveness();
    void RefreshFighters();
    void ShowDefeat();
    void ShowHelpInVain();
    void ShowDrop();
    void CheckCharacterAttackerAliveMsg();

    static void Add(ShowStep step) { FighterSlot::script->push_back(std::move(step)); }
    static void Say(const std::string& line, int icon = BattleScreen::NoIcon);
    static void Announce(const std::string& line);  // and leaves time to read it
    static void Sound(const std::string& name) { Add({.kind = ShowStep::Sound, .text = name}); }
    static void Pause() { Add({.kind = ShowStep::Pause}); }
    static void ShowEffect(const std::string& name, FighterSlot& slot);
    void RefreshActor();

    const SkillCalculate& Numbers() const { return result.CalculateResult; }
    FighterSlot& Target() const { return result.TargetSlot(); }
    FighterSlot& Victim() const { return result.Landed() && IsReflected(result) ? actor : Target(); }

    BattleSystem& battle;
    BattleMessage action;
    FighterSlot& actor;
    BattleResults resultList;  // still to be told
    std::optional<KakuseiAwards> awards;
    bool allowShowSkillEffect = true;  // a skill for all shows its sound and effect once
    BattleSkillCalculateResult result;  // the one that is being told
};

Routine PlayAction(Ref<BattleSystem> battle, BattleMessage action);

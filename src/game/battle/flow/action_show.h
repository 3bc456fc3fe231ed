// What there is to see of one action, scene by scene: the opening, each result, the end. To work a scene out changes
// the fight and shows nothing; `PlayAction` shows it, then has the next one worked out. Each result is shown on the
// slot of the fighter whom it has really reached.
#pragma once

#include "game/battle/flow/battle_system.h"
#include "game/battle/rules/action_outcome.h"
#include "ui/texts/phrase.h"

class ActionShow {
public:
    ActionShow(BattleSystem& battle, BattleMessage action);

    FighterSlot& Actor() const { return actor; }
    ShowSteps Open();  // has the action's results worked out
    bool HasResults() const { return !resultList.empty(); }
    ShowSteps TellNextResult();
    ShowSteps Close();

private:
    void WorkOut();
    void TellOpening();
    bool CheckIsStopped();  // and tells why
    void TellResult();

    void TellKakusei();
    void TellHit();
    void TellNormalHit();
    void TellSkillHit();
    void TellReflection();
    void TellSkillEffect();
    void TellDispel();
    void TellCure();
    void TellSkillNumbers();
    void TellDamage();
    bool Summon();
    void TellMiss();

    void CheckBaria();
    void TellHpCost();
    void TellEffectiveness();
    void RefreshActor();
    void RefreshFighters();
    void TellDefeat();
    void TellHelpInVain();
    void TellDrop();
    void CheckCharacterAttackerAliveMsg();

    // Each adds to the list of the scene that is being worked out.
    static void Add(ShowStep step);
    static void Pause();
    static void PlaySound(const std::string& name);
    static void Say(const std::string& key, std::initializer_list<Blank> blanks = {}, int icon = BattleScreen::NoIcon);
    static void Say(const BattleLines& lines);
    static void Announce(const std::string& key, std::initializer_list<Blank> blanks = {});  // and lets it be read
    void ShowEffect(const std::string& name, FighterSlot* slot) const;  // without a slot, on the whole side

    const SkillCalculate& Numbers() const { return result.CalculateResult; }
    FighterSlot& Target() const { return result.TargetSlot(); }
    FighterSlot& Victim() const { return result.Landed() && IsReflected(result) ? actor : Target(); }

    BattleSystem& battle;
    BattleMessage action;
    FighterSlot& actor;
    BattleResults resultList;  // still to be told
    std::optional<KakuseiAwards> awards;
    bool allowShowSkillEffect = true;   // a skill for all shows its sound and effect once, and so does a summons
    Slots summoned;                     // those whom it has called
    BattleSkillCalculateResult result;  // the one that is being told
};

Routine PlayAction(Ref<BattleSystem> battle, BattleMessage action);

// A fighter as the rules see it: stats, passives, the effects on it, and what it may do this turn.
//
// Its slot holds the live one. Results carry snapshots, which share the live one's list of effects.
#pragma once

#include <algorithm>
#include <memory>
#include <string>
#include <vector>

#include "game/characters/combat/skill_state.h"
#include "game/characters/skills/qav_character_skill.h"

class FighterSlot;
struct BattleSkillCalculateResult;

using BattleLines = std::vector<std::string>;  // for the player's log

class BattleProperty {
public:
    using Stats = CharacterBaseProperty;

    FighterSlot* BattleSlot = nullptr;
    Stats property;                    // as brought into the battle
    Stats battle_property;             // with the passives; the battle changes this one
    int ikuseiATK = 1, ikuseiDef = 0;  // stand for STR, INT and VIT of a member of the board's party

    std::vector<SkillNamePack> learnedPassiveSkills;
    SkillStates passiveSkills, fullHpOnlyPassiveSkills;
    SkillState passiveSkillCalculate, fullHpOnlyPassiveSkillCalculate;                  // their sums
    std::shared_ptr<SkillStates> currentSkillStates = std::make_shared<SkillStates>();  // in the order of arrival

    bool isOnDamage = false;  // hit since its last turn start
    bool SkipAction = false;
    bool ForceRandomAction = false;
    bool NoSkill = false;
    bool SkillCancle = false;         // it could not pay for its skill
    bool isRevive = false;            // brought back in this turn, too late to act
    bool isKakusei = false;           // its action opens with the awakening
    bool isDead = false;              // its fall has been told
    bool isVarietySkill = false;      // a barrier against one hit is up
    bool VarietySkillActive = false;  // it has been used
    int GotDamageValue = 0;           // of the action that was evaluated last

    // Points for the gauge, which gets them at the turn's end: for acting, being hit and dodging, and the capped total.
    int battleKakuseiAddValue = 0, battleOnDamageKakuseiAddValue = 0, battleOnDodgeKakuseiAddValue = 0;
    int battleTurnKakuseiAddTotalValue = 0;

    // Carried; no rule reads them.
    int maxDamage = 99999;
    std::vector<SkillId> lastTwoUsedSkill;

    BattleProperty(FighterSlot& slot, const Stats& host, const std::vector<SkillNamePack>& learnedSkills);
    BattleProperty(const BattleProperty& other, bool isSetHpToCurrentHp);  // a snapshot: stats and effects, no flags
    std::shared_ptr<BattleProperty> Clone() const;

    Stats& GetBP() { return battle_property; }
    void SetBP(const Stats& stats) { battle_property = stats; }
    int CurrentHp() const { return battle_property.m_currentHp; }
    bool IsAlive() const { return CurrentHp() > 0; }
    bool IsAtFullHp() const { return CurrentHp() == battle_property.m_hp; }
    bool CanPay(int cost) const { return battle_property.m_cp >= cost; }
    bool IsEnemy() const;

    // The stats that a blow or a spell starts from, without the effects.
    int PhysicalAttack() const;
    int MagicAttack() const;
    int PhysicalDefence() const;

    // ---- effects
    SkillStates& Effects() const { return *currentSkillStates; }
    template <class Test>
    bool HasEffect(Test test) const {
        return std::ranges::any_of(Effects(), [&](const auto& effect) { return test(*effect); });
    }
    bool HasStatus(StatusEffectKind kind) const;  // also one that has run out and is still listed
    bool isRAKUTAN() const { return HasStatus(StatusEffectKind::STATUS_EFFECT_KIND_ID_RAKUTAN); }
    bool IsOnMahohansya() const;
    bool IsOnBadStateGard() const;
    int KakuseiLevel() const;
    float KakuseiPower() const;  // on damage, healing and the chance of a bad status
    int HealingOn(const BattleProperty& target, float percent) const;
    BattleProperty* GetMIGAWARI_Character() const;
    Stats GetCurrentSkillEffect_Status() const;
    int WithEffects(int value, int Stats::*stat) const;  // what they make of a value of that stat, at least 0
    SkillState GetCurrentSkillEffect_ForDamageCalculate() const;

    void AddNewSkillState(const std::shared_ptr<SkillState>& newState, bool forceAdd);
    bool RemoveGood();  // walls and boosts go too, but only a good status makes it true
    bool RemoveAllBadState();
    void RemoveStatus(StatusEffectKind kind);
    void UpdateCurrentSkillStates(const BattleProperty& other) { currentSkillStates = other.currentSkillStates; }
    bool CheckVarietySkillActive();  // uses the barrier up

    // Counts for the fighter that the slot holds now. With the limit, a turn's actions earn 20 points at most.
    void AddBattkeKakusei(AddKakuseiStates state, bool useLimit);

    // ---- actions
    BattleSkillCalculateResult NormalAttack(BattleProperty& target);
    BattleSkillCalculateResult UseActiveSkill(const SkillNamePack& skill, BattleProperty& target);
    // Nothing calls it.
    BattleSkillCalculateResult GetDummyActiveSkill(const SkillNamePack& skill, const BattleProperty& target) const;

    // ---- the three moments of a turn (turn_checks.cpp); each gives the lines for the log
    BattleLines DoTurnStartCheck(const std::string& characterName);
    BattleLines GetTurnStartCheckLog(const std::string& characterName) const;  // changes nothing
    // After something has happened to the fighter. `skill` is what did it; none for a normal attack.
    BattleLines CheckIsNeedSkipAction(const std::string& characterName, const CharacterSkillBase* skill);
    BattleLines DoTurnEndCheck(const std::string& characterName);

private:
    void LearnPassives(const std::vector<SkillNamePack>& learnedSkills);
    void ApplyPassives();
    void KeepConfusedByNature();
    template <class Test>
    bool RemoveEffects(Test test);

    void RenewFullHpPassives();
    void DropExpiredEffects();
    bool ShowEffect(const SkillState& effect, const CharacterSkillBase* skill);
    int EarnedKakusei() const;
    void FillKakuseiGauge();
    void SufferPoison(const SkillState& poison, const std::string& characterName, BattleLines& lines);
    BattleLines AgeEffects(const std::string& characterName, int& heal);
};

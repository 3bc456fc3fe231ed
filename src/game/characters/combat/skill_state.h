// One effect on a fighter: a boost, a guard, a status, the awakening; also the sum of several.
#pragma once

#include <memory>
#include <vector>

#include "game/characters/combat/combat_terms.h"
#include "game/characters/stats/character_base_property.h"

class FighterSlot;

struct SkillState {
    SkillId skillId{};  // what made it
    StatusEffectKind statusEffectKind{};
    int EffectTime = 0;  // turn ends left

    // Powers. 0 means that there is none.
    float StrPower = 0;  // of normal attacks
    float CriticalPower = 0;
    float Normal_STRINT_Power = 0;  // of blows, and of every element too
    float Skill_STRINT_Power = 0;
    float ICE_STRINT_Power = 0, THUNDER_STRINT_Power = 0, WIND_STRINT_Power = 0;
    float All_STRINT_Power = 0;  // of every element
    float AccuracyDown = 0;      // carried; no rule reads it

    // Fractions that are kept off the holder.
    float BadStateGardRate = 0;
    float NormalDamageDecrease = 0;
    float CHOBOUGYODamageDecrease = 0;  // of all damage
    float ICE_DamageDecrease = 0, THUNDER_DamageDecrease = 0, WIND_DamageDecrease = 0;

    FighterSlot* MIGAWARI_Character = nullptr;     // takes hostile skills in the holder's place
    CharacterBaseProperty property_for_Calculate;  // the current HP are those that poison takes
    int Excite_Kakusei = 0, Kyomu_Kakusei = 0;     // added to the gauge at each turn end
    QavIkuseiEnums::EffectRemove effectRemove{};

    bool IsWeakAttack = false;  // the hit struck a weakness
    bool BadStateGard = false;  // no bad status lands on the holder
    bool Mahohansya = false;    // magic and bad statuses are thrown back
    bool CallHelp = false;
    bool IsOnKakuseiMode = false;
    int kakuseiMode = 0;  // 0 to 2
    float DrapRate = 0;   // a bonus on drops; nothing reads it

    bool IsBadState() const { return IsBadStatus(statusEffectKind); }
    bool HasTurnsLeft() const { return EffectTime >= 1; }
    float PowerOf(SkillAttribute attribute) const;
    float DecreaseOf(SkillAttribute attribute) const;

    void AddForDamageCalculate(const SkillState& other);
    void AddPassive(const SkillState& other);

private:
    void AddCommon(const SkillState& other);
};

using SkillStates = std::vector<std::shared_ptr<SkillState>>;

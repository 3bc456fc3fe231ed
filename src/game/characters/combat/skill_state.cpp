/*
 * Sums the effects on a fighter and answers, for one attribute, how much power and how much
 * protection such a sum holds. Both ways of adding go through AddCommon and then take the fields
 * that only they need. Turns, status kind and flags stay as they were in the receiver.
 */
#include "game/characters/combat/skill_state.h"

using enum SkillAttribute;

// An element stacks three powers: ICE 0.25, All 0.25 and Normal 0.5 give 1. A physical blow takes
// the normal power alone.
float SkillState::PowerOf(SkillAttribute attribute) const {
    switch (attribute) {
        case SKILL_ATTRIBUTE_PHYSIC: return Normal_STRINT_Power;
        case SKILL_ATTRIBUTE_ICE: return ICE_STRINT_Power + All_STRINT_Power + Normal_STRINT_Power;
        case SKILL_ATTRIBUTE_THUNDER: return THUNDER_STRINT_Power + All_STRINT_Power + Normal_STRINT_Power;
        case SKILL_ATTRIBUTE_WIND: return WIND_STRINT_Power + All_STRINT_Power + Normal_STRINT_Power;
        default: return 0;
    }
}

// CHOBOUGYODamageDecrease is not included; a caller that wants it adds it itself, as
// StrikeWithAllHp does.
float SkillState::DecreaseOf(SkillAttribute attribute) const {
    switch (attribute) {
        case SKILL_ATTRIBUTE_PHYSIC: return NormalDamageDecrease;
        case SKILL_ATTRIBUTE_ICE: return ICE_DamageDecrease;
        case SKILL_ATTRIBUTE_THUNDER: return THUNDER_DamageDecrease;
        case SKILL_ATTRIBUTE_WIND: return WIND_DamageDecrease;
        default: return 0;
    }
}

// The stat changes in property_for_Calculate are not summed here, unlike in AddPassive.
void SkillState::AddForDamageCalculate(const SkillState& other) {
    AddCommon(other);
    CHOBOUGYODamageDecrease += other.CHOBOUGYODamageDecrease;
    Kyomu_Kakusei += other.Kyomu_Kakusei;
}

void SkillState::AddPassive(const SkillState& other) {
    AddCommon(other);
    property_for_Calculate.Add(other.property_for_Calculate, false);
    DrapRate += other.DrapRate;
}

// Fractions are added without a cap, so two guards of 0.75 make 1.5 and the reader has to clamp.
void SkillState::AddCommon(const SkillState& other) {
    StrPower += other.StrPower;
    CriticalPower += other.CriticalPower;
    Normal_STRINT_Power += other.Normal_STRINT_Power;
    Skill_STRINT_Power += other.Skill_STRINT_Power;
    ICE_STRINT_Power += other.ICE_STRINT_Power;
    THUNDER_STRINT_Power += other.THUNDER_STRINT_Power;
    WIND_STRINT_Power += other.WIND_STRINT_Power;
    All_STRINT_Power += other.All_STRINT_Power;
    AccuracyDown += other.AccuracyDown;
    BadStateGardRate += other.BadStateGardRate;
    NormalDamageDecrease += other.NormalDamageDecrease;
    ICE_DamageDecrease += other.ICE_DamageDecrease;
    THUNDER_DamageDecrease += other.THUNDER_DamageDecrease;
    WIND_DamageDecrease += other.WIND_DamageDecrease;
    Excite_Kakusei += other.Excite_Kakusei;
}

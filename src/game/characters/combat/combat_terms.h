// The words that all rules of a battle share.
#pragma once

#include <string_view>

#include "game/characters/stats/qav_ikusei_enums.h"

using QavIkuseiEnums::SkillAIAttribute;
using QavIkuseiEnums::SkillAttribute;
using QavIkuseiEnums::SkillBehaviorType;
using QavIkuseiEnums::SkillId;
using QavIkuseiEnums::SkillTarget;
using QavIkuseiEnums::StatusEffectKind;

enum class TurnSet { PLAYER, ENEMY };           // a side
enum class TargetGroup { ENEMY, ALLIES, ALL };  // as the party sees it, whoever acts
enum class ActionType { ATTACK, SKILL, KAKUSEI, INCLINATIONSKILL, DONOTHING, NONE };  // KAKUSEI: the awakening

// What earns a party member points on the awakening gauge.
enum class AddKakuseiStates {
    NormalAttackSuccessed,
    NormalAttackFail,
    OnNormalAttack,
    DodgeNormalAttack,
    CriticalAttackSuccessed,
    OnCriticalAttack,
    SkillAttackSuccessed,
    SkillAttackFail,
    OnSkillAttack,
    DodgeSkillAttack,
    BadStateAttackSuccessed,
    BadStateAttackFail,
    OnBadStateAttack,
    DodgeBadStateAttack,
    UseHealOrRecorvey,
};

inline constexpr int HalfKakuseiGauge = 50, FullKakuseiGauge = 100;

inline TargetGroup GroupOf(TurnSet side) { return side == TurnSet::PLAYER ? TargetGroup::ALLIES : TargetGroup::ENEMY; }

bool IsBadStatus(StatusEffectKind kind);  // fainting is neither bad nor good
bool IsGoodStatus(StatusEffectKind kind);
std::string_view StatusNameKey(StatusEffectKind kind);  // in the group BattleBadstatus; empty for a kind without a name
std::string_view StatusWord(StatusEffectKind kind);     // as operations write it: "POISON"

// Rules recognise skills by their names.
bool SkillNameHas(SkillId id, std::string_view part);
std::string_view SkillFamily(SkillId id);  // "SODENMAHI" of SKILL_ID_SODENMAHI_ZEN_LV3

// Drops the fraction. What no integer holds becomes the nearest that does.
int Truncate(float value);

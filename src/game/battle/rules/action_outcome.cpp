/*
 * Turns the results of a battle action into points for the awakening gauge and into counts for
 * missions and achievements. A KakuseiAwards serves one action: its constructor notes whether help
 * was needed, and two flags then keep the help and the actor's hit from being paid twice. The
 * Check functions stand apart from it and take one result per call, adding to the battle's record
 * or to the achievements.
 */
#include "game/battle/rules/action_outcome.h"

#include "game/battle/rules/missions.h"
#include "game/battle/tables/mission_data_manager.h"
#include "game/characters/combat/combat_log.h"
#include "game/training/achievements/qav_mirel_data_manager.h"
#include "game/training/record/qav_user_data.h"

using enum AddKakuseiStates;
using enum SkillBehaviorType;

namespace {

// Enemies are turned away here, so callers may pass either side's slot.
void Award(FighterSlot& slot, AddKakuseiStates state, bool useLimit = false) {
    if (!slot.IsEnemy()) slot.Property->AddBattkeKakusei(state, useLimit);
}

bool GivesBadStatus(const BattleSkillCalculateResult& result) {
    return result.CalculateResult.SkillBase.m_Attribute == SkillAttribute::SKILL_ATTRIBUTE_BAD_STATUS;
}

bool IsSpell(const BattleSkillCalculateResult& result) {
    return result.CalculateResult.MagicDamage > 0 || GivesBadStatus(result);
}

bool NeedsCure(const FighterSlot* slot) {
    return slot->IsAlive() && slot->Property->HasEffect([](const SkillState& effect) {
        return effect.IsBadState() || effect.statusEffectKind == StatusEffectKind::STATUS_EFFECT_KIND_ID_KIZETSU;
    });
}

// Healing and revival are judged by the results, a cure by the effects its targets have at the
// time of the call. KakuseiAwards therefore has to be built while those effects are still there,
// or nobody seems to need the cure.
bool IsNeededHelp(const BattleMessage& action, const BattleResults& results) {
    if (action.actionType != ActionType::SKILL) return false;
    if (action.UsesSkill(SKILL_BEHAVIOR_HEAL) || action.UsesSkill(SKILL_BEHAVIOR_REVIVE))
        return std::ranges::any_of(results, &BattleSkillCalculateResult::hasHpHeal);
    return action.UsesSkill(SKILL_BEHAVIOR_RECOVERY) && std::ranges::any_of(action.targets, NeedsCure);
}

void CountUse(const BattleSkillCalculateResult& result, ActionType type, BattleMissionRecord& record) {
    const bool byParty = !result.HostNewProperty->IsEnemy();
    if (byParty && (type == ActionType::SKILL || type == ActionType::INCLINATIONSKILL)) ++record.UsedSkillCount;
    if (byParty && type == ActionType::KAKUSEI) ++record.KakusaiCount;
    // An INCLINATIONSKILL counts as a used skill above, but goes no further.
    if (type != ActionType::SKILL) return;

    if (result.TargetSlot().IsEnemy()) {
        if (result.CalculateResult.skillState->IsWeakAttack) ++record.EnemyWeakenAbilityAttackCount;
        return;
    }
    if (result.CalculateResult.HpRecover > 0) ++record.UsedHealSkillCount;
    if (GivesBadStatus(result)) ++record.GotAbnormalStatusCount;
}

// Covers both ways to lose a member: a party actor who is down after acting on an enemy, and a
// party target. The target must also have taken damage, so that a harmless result on somebody
// already down adds nothing.
bool HasFelledMember(const BattleSkillCalculateResult& result) {
    if (result.TargetSlot().IsEnemy()) return !result.HostNewProperty->IsEnemy() && !result.HostNewProperty->IsAlive();
    return !result.TargetNewProperty->IsAlive() && result.CalculateResult.haveDamage();
}

}  // namespace

bool IsReflected(const BattleSkillCalculateResult& result) {
    return IsSpell(result) && result.TargetNewProperty->IsOnMahohansya();
}

// ---- the gauge

KakuseiAwards::KakuseiAwards(const BattleMessage& action, const BattleResults& results)
    : actor(action.Actor()), OnUseHealOrRecorvey(IsNeededHelp(action, results)) {}

void KakuseiAwards::ForHelp() {
    if (std::exchange(OnUseHealOrRecorvey, false)) Award(actor, UseHealOrRecorvey);
}

void KakuseiAwards::ForHit(const BattleSkillCalculateResult& result, ActionType type) {
    if (type == ActionType::SKILL || type == ActionType::INCLINATIONSKILL) return ForSkillHit(result);
    if (type != ActionType::ATTACK) return;
    // An attack that lands twice pays its actor once, but its target both times.
    ForFirstHit(result.isCriticalDamage ? CriticalAttackSuccessed : NormalAttackSuccessed, false);
    Award(result.TargetSlot(), result.isCriticalDamage ? OnCriticalAttack : OnNormalAttack);
}

void KakuseiAwards::ForSkillHit(const BattleSkillCalculateResult& result) {
    if (IsSpell(result)) {
        ForFirstHit(GivesBadStatus(result) ? BadStateAttackSuccessed : SkillAttackSuccessed, true);
        // When the target reflects the spell, the points for being hit go to the actor instead.
        Award(IsReflected(result) ? actor : result.TargetSlot(),
              GivesBadStatus(result) ? OnBadStateAttack : OnSkillAttack);
    }
    // A party member's spell has set the flag by now and ends here. Other skills pay both sides
    // for their first damaging result only, so a second one gives its target nothing either.
    if (!result.CalculateResult.haveDamage() || std::exchange(HasAddAttackKakuseiValue, true)) return;
    Award(actor, SkillAttackSuccessed, true);
    Award(result.TargetSlot(), OnSkillAttack);
}

void KakuseiAwards::ForFirstHit(AddKakuseiStates success, bool useLimit) {
    // The enemy test comes first, so an enemy's action leaves the flag unset.
    if (!actor.IsEnemy() && !std::exchange(HasAddAttackKakuseiValue, true)) Award(actor, success, useLimit);
}

void KakuseiAwards::ForMiss(const BattleSkillCalculateResult& result, ActionType type) {
    if (type == ActionType::ATTACK) {
        Award(actor, NormalAttackFail);
        Award(result.TargetSlot(), DodgeNormalAttack);
    } else if (type == ActionType::SKILL) {
        Award(actor, GivesBadStatus(result) ? BadStateAttackFail : SkillAttackFail, true);
        Award(result.TargetSlot(), GivesBadStatus(result) ? DodgeBadStateAttack : DodgeSkillAttack);
    }
}

// Doesn't test for the miss itself, so it may be called only for a result that missed.
void ForgetFaintOfMissedBlade(BattleSkillCalculateResult& result) {
    SkillCalculate& blow = result.CalculateResult;
    const std::string_view family = SkillFamily(blow.SkillBase.m_SkillID);
    const bool isBlade = family == "HYOSUIGIRI" || family == "SODENGIRI" || family == "GYAKURYUGIRI";
    if (!isBlade || result.HostNewProperty->IsEnemy()) return;
    // The status is cleared only if the faint was set, which leaves another effect of the skill in
    // place.
    if (std::exchange(blow.WeakAttackKizetsu, false)) blow.skillState->statusEffectKind = {};
}

// ---- records

void CheckBattleMission(const BattleSkillCalculateResult& result, ActionType type, int level,
                        BattleMissionRecord& record) {
    // Level 0, a miss and a level without a row leave the record untouched.
    if (level == 0 || !result.Landed()) return;
    const auto* levelRow = MissionDataManager::Instance->GetBattleNameList(level);
    if (!levelRow) return;

    const int damage = result.CalculateResult.TotalDamage();
    if (result.TargetSlot().IsEnemy()) {
        TraceCombat("プレイヤー作ったダメージ記録");
        record.UpdateHighestDamageValue(damage);
        if (levelRow->hierarchy_Group_Id <= LastTowerGroup) CheckDamageMirelFollower(damage);
    } else {
        TraceCombat("プレイヤ受けったダメージ記録");
        record.GotDamage += damage;
    }
    CountUse(result, type, record);
    if (HasFelledMember(result)) ++record.DeadCount;
}

// Despite the name NoDamage, the record grows by one for each result that has hurt a party member.
void CheckIkuseiMission(const BattleSkillCalculateResult& result) {
    if (result.TargetSlot().IsEnemy() || !result.CalculateResult.haveDamage()) return;
    Trainee().MirelRecorder.AddMirelRecode(MirelType::NoDamage, 1);
}

// The first goal has to be reached, the others passed.
void CheckDamageMirelFollower(int damage) {
    for (int type = MirelType::FirstDamage; type <= MirelType::LastDamage; ++type) {
        // The row is the type's first: type 7 would look up 7001. A type without a row is skipped.
        const MirelData* achievement = QavMirelDataManager::Instance->Find(type * 1000 + 1);
        if (!achievement) continue;
        const bool isFirst = type == MirelType::FirstDamage;
        // Falling short of the first goal ends the whole check. With goals of 100 and 500, a
        // damage of 99 counts for nothing, 500 for the first alone and 501 for both.
        if (isFirst && damage < achievement->GoalProgress) return;
        if (isFirst || damage > achievement->GoalProgress) MirelManager::Instance().AddMirelProgress(type, 1, true);
    }
}

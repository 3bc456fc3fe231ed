// What comes of an action's results beyond their numbers: points for the awakening gauge, and what the battle and the
// achievements count.
#pragma once

#include "game/battle/rules/battle_message.h"
#include "game/battle/tables/battle_mission_record.h"

bool IsReflected(const BattleSkillCalculateResult& result);  // of one that has landed

// Only the party earns them. An action's hits earn its actor points once; each miss does.
class KakuseiAwards {
public:
    KakuseiAwards(const BattleMessage& action, const BattleResults& results);

    void ForHelp();  // a heal, revival or cure that somebody needed; once
    void ForHit(const BattleSkillCalculateResult& result, ActionType type);
    void ForMiss(const BattleSkillCalculateResult& result, ActionType type);

private:
    void ForSkillHit(const BattleSkillCalculateResult& result);
    void ForFirstHit(AddKakuseiStates success, bool useLimit);

    FighterSlot& actor;
    bool OnUseHealOrRecorvey = false;
    bool HasAddAttackKakuseiValue = false;
};

// The three elemental blades make nobody faint when a party member misses with them.
void ForgetFaintOfMissedBlade(BattleSkillCalculateResult& result);

void CheckBattleMission(const BattleSkillCalculateResult& result, ActionType type, int level,
                        BattleMissionRecord& record);
void CheckIkuseiMission(const BattleSkillCalculateResult& result);
void CheckDamageMirelFollower(int damage);

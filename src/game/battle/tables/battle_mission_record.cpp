/*
 * Keeps the damage figures of a battle and finds the counter that belongs to a mission's type
 * number.
 */
#include "game/battle/tables/battle_mission_record.h"

#include <algorithm>

void BattleMissionRecord::UpdateHighestDamageValue(int value) {
    // Hits of 30, 50 and 20 leave a highest value of 50 and a total of 100.
    HighestDamageValue = std::max(HighestDamageValue, value);
    TotalDamageValue += value;
}

int BattleMissionRecord::GetMissionTypeCount(int missionType) const {
    switch (missionType) {
        case 1: return TurnCount;
        case 2: return DeadCount;
        case 3: return GotDamage;
        case 4: return GotAbnormalStatusCount;
        case 5: return UsedHealSkillCount;
        case 6: return UsedSkillCount;
        case 7: return SportTypeCharacterCount;
        case 8: return IntelligenceCharacterCount;
        case 9: return VarietyCharacterCount;
        case 10: return HighestDamageValue;
        case 11:
        // Types 11 and 12 share one counter.
        case 12: return EnemyWeakenAbilityAttackCount;
        case 13: return CharacterInAbnormalStatusCountWhenClear;
        case 14: return KakusaiCount;
        // -1 sets an unknown type apart from a counter that still stands at 0.
        default: return NoCounter;
    }
}

// What one battle counts for the missions of its level and for the arena's score.
#pragma once

struct BattleMissionRecord {
    static constexpr int NoCounter = -1;

    int TurnCount = 0;
    int DeadCount = 0;  // party members that fell
    int GotDamage = 0;
    int KakusaiCount = 0;  // awakenings
    int GotAbnormalStatusCount = 0;
    int UsedHealSkillCount = 0;
    int UsedSkillCount = 0;
    int SportTypeCharacterCount = 0;
    int IntelligenceCharacterCount = 0;
    int VarietyCharacterCount = 0;
    int HighestDamageValue = 0;
    int TotalDamageValue = 0;
    int EnemyWeakenAbilityAttackCount = 0;  // weaknesses hit
    int CharacterInAbnormalStatusCountWhenClear = 0;

    void UpdateHighestDamageValue(int value);  // and the total
    int GetMissionTypeCount(int missionType) const;
};

/*
 * Holds the rules by which an achievement moves from locked to reached, with its reward waiting,
 * and on to taken. Progress is capped at the goal, so equality is enough to tell that it is
 * reached.
 */
#include "game/training/achievements/mirel_data.h"

#include <algorithm>

#include "game/training/achievements/mirel_manager.h"

void RewardStruct::AddTrophyCnt(TrophyType type, int count) {
    if (type == TrophyType::Bronze) Trophy_Bronze += count;
    if (type == TrophyType::Sliver) Trophy_Silver += count;
    if (type == TrophyType::Gold) Trophy_Gold += count;
    if (type == TrophyType::Platinum) Trophy_Platinum += count;
}

void RewardStruct::AddCoinCnt(CoinType type, int count) {
    if (type == CoinType::Tavenrok) Coin_Tavenrok += count;
    if (type == CoinType::GoldTavenrok) Coin_GoldTavenrok += count;
    if (type == CoinType::Felnia) Coin_Felnia += count;
}

bool MirelData::IsDamageMirel() const {
    // ID 11001 is type 11 and the first of its thousand, so its goal is 1 instead of the damage in
    // GoalProgress.
    return ID % 1000 == 1 && Type() >= MirelType::FirstDamage && Type() <= MirelType::LastDamage;
}

RewardStruct MirelData::GetReward() const {
    RewardStruct reward;
    reward.AddTrophyCnt(TrophyType, 1);
    reward.AddCoinCnt(CoinType, CoinCount);
    return reward;
}

void MirelData::IncreaseNowProgress(int amount) {
    if (IsUnLocked) return;
    // At 3 of 5, an amount of 10 adds only 2.
    NowProgress += std::min(amount, ProgressGoal() - NowProgress);
    if (NowProgress == ProgressGoal()) IsNew = IsUnLocked = true;
}

// Leaves the flags alone; CreateAccurateMirelList derives them afterwards.
void MirelData::SetUpNowProgress(int value) { NowProgress = std::min(value, ProgressGoal()); }

void MirelData::CancelNew() {
    IsNew = false;
    RewardBeenGetted = true;
}

void MirelData::Reset() {
    NowProgress = 0;
    IsUnLocked = IsNew = RewardBeenGetted = false;
}

void MirelData::Unlock() const {
    // Goes through the manager so that the counter and the other achievements of this type rise
    // too.
    if (!IsUnLocked) MirelManager::Instance().AddMirelProgress(Type(), ProgressGoal() - NowProgress, true);
}

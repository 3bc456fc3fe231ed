// One achievement: a flower in Mirel's garden.
#pragma once

#include <string>

#include "save/qav_coin_manager.h"

struct RewardStruct {
    int Coin_Tavenrok = 0, Coin_GoldTavenrok = 0, Coin_Felnia = 0;
    int Trophy_Bronze = 0, Trophy_Silver = 0, Trophy_Gold = 0, Trophy_Platinum = 0;

    void AddTrophyCnt(TrophyType type, int count);
    void AddCoinCnt(CoinType type, int count);  // other coins than these three count for nothing
};

struct MirelData {
    int ID = 0;
    std::string MirelText;  // a label for developers
    bool IsUnLocked = false;
    ::TrophyType TrophyType = ::TrophyType::Bronze;
    ::CoinType CoinType = ::CoinType::Tavenrok;
    int CoinCount = 0;
    bool RewardBeenGetted = false;
    int NowProgress = 0;
    int GoalProgress = 1;  // of a damage achievement: the damage that one hit must deal
    bool IsDaily = false;  // nothing sets it
    bool IsNew = false;    // reached, and the reward waits
    std::string NameKey;

    int Type() const { return ID / 1000; }
    bool IsDamageMirel() const;
    int ProgressGoal() const { return IsDamageMirel() ? 1 : GoalProgress; }
    RewardStruct GetReward() const;

    void IncreaseNowProgress(int amount);
    void SetUpNowProgress(int value);
    void CancelNew();  // the reward has been taken
    void Reset();
    void Unlock() const;  // for developers: adds what is missing to its type
    MirelData Copy() const { return *this; }
};

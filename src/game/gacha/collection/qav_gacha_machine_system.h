// What comes out of the capsule machines. A turn picks a kind by the machine's odds, then one of that kind that the
// player lacks; presents may come again. The odds of a kind that has run out go to the presents.
#pragma once

#include <map>

#include "engine/objects/event.h"
#include "game/gacha/collection/gacha_performance_data_manager.h"
#include "save/qav_coin_manager.h"

class QavGachaMachineSystem : public Component {
public:
    using Reward = QavVending::Reward;

    void InitGacha();  // pools and odds, from what is owned now; so begins each draw
    void RefreshProbabilityTable(GachaType machine);
    std::string OddsText(GachaType machine);  // a line for each kind that can come

    static CoinType ConvertGachaTypeToCoinType(GachaType machine);
    static bool CheckCostMedalIsEnough(GachaType machine, int turns);
    static void SubCostMedal(GachaType machine, int turns);

    // Coins and rewards reach the save file in one write.
    std::vector<Reward> DrowCard(GachaType machine, int turns, bool isSubCost);
    std::vector<Reward> DrowParticularRarityCard(GachaType machine, int turns, RewardType kind);  // for developers

    RewardType PickKind(GachaType machine) const;
    Reward GetRewardByGachaType(GachaType machine) { return GetRewardByRarity(machine, PickKind(machine)); }
    Reward GetRewardByRarity(GachaType machine, RewardType kind);  // takes it out of its pool

private:
    bool HasRunOut(RewardType kind) const;
    RewardType KindInPlaceOf(GachaType machine, RewardType kind) const;
    void FillFramePools(int character);
    void TakeFrame(Reward& reward);
    static void Grant(const std::vector<Reward>& rewards);

    std::array<GachaPerformanceDataManager::Odds, CapsuleOdds::Machines> GachaProbabilityDic{};
    std::map<RewardType, std::vector<int>> RewardRemainPools;  // characters or presents; ordinary frames are not here
    std::map<int, std::vector<int>> WakuCardRemainPool;        // by character, without the rare frame
};

// No more than a machine under another name; no template has it.
class QavGachaTumbMachineManager : public QavGachaMachineSystem {};

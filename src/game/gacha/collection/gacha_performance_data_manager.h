// The sheet of the capsule machines: their odds, and how likely each performance is for the best reward of a draw.
#pragma once

#include <array>

#include "content/sheets/data_convert_base.h"
#include "game/gacha/collection/capsule_odds.h"
#include "game/gacha/collection/reward_type.h"

class GachaPerformanceDataManager : public DataConvertBase<GachaPerformanceDataManager> {
public:
    using Odds = std::array<float, CapsuleOdds::Kinds>;  // by `RewardType`
    using Weights = std::vector<float>;                  // by performance

    const Odds& GetGachaProbabilityDic(GachaType machine) const { return odds.at(static_cast<size_t>(machine)); }
    const Weights& GetPerformanceProbabilityDic(GachaType machine, RewardPermutation best) const;

    void DataProcess(const std::vector<SheetTable>& tables) override;

private:
    void ReadPerformances(GachaType machine, const SheetTable& table);
    void ReadOdds(const SheetTable& table);

    std::array<std::array<Weights, CapsuleOdds::Kinds>, CapsuleOdds::Machines> performances;
    std::vector<Odds> odds;
};

/*
 * Chooses the enemies a battle opens or continues with, and checks that nobody is missing.
 */
#include "game/battle/tables/battle_data.h"

#include <algorithm>

namespace {

template <class List>
bool IsFilled(const List& list) {
    return !list.empty() && std::ranges::find(list, nullptr) == list.end();
}

}  // namespace

void BattleData::BeginWave(int wave) {
    // A copy, so the wave's own rows stay in the map.
    if (HasWave(wave)) EnemyDatas = BattleWaveEnemyDatas.at(wave);
}

EnemyRows BattleData::FirstEnemies() const {
    // Board enemies come before wave 1, and wave 1 before the plain list.
    if (!IkuseiEnemyDatas.empty()) return IkuseiEnemyDatas;
    return HasWave(1) ? BattleWaveEnemyDatas.at(1) : EnemyDatas;
}

bool BattleData::IsComplete() const {
    const auto isFilledWave = [](const auto& wave) { return IsFilled(wave.second); };
    // Without waves the last condition holds by itself.
    return IsFilled(Party()) && IsFilled(FirstEnemies()) && std::ranges::all_of(BattleWaveEnemyDatas, isFilledWave);
}

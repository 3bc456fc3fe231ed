/*
 * Rolls what beaten enemies leave and lists whom a summoner may call. GetFallenItemsList rolls
 * once for a whole enemy, while the other two loot functions roll for each entry of its table.
 * SummonPickList rolls nothing: it expresses chances by repeating enemies in its list. The results
 * are only returned; nothing is credited here.
 */
#include "game/battle/rules/spoils.h"

#include "core/util/weighted_draw.h"
#include "game/battle/tables/enemy_data_manager.h"
#include "game/characters/combat/combat_log.h"

namespace {

int RollOneToHundred() { return Random::Range(1, 101); }

void pickEnemy(int monsterId, float probability, EnemyRows& picks) {
    if (monsterId == -1) return;
    const auto* enemy = EnemyDataManager::Instance->GetEnemyByAnyID(monsterId);
    // The copies act as weights in an even draw: 0.5 gives 5 entries, 0.25 gives 2, and anything
    // below 0.1 gives none. The lower bound of 0 keeps a negative number from being converted into
    // a huge count.
    if (enemy) picks.insert(picks.end(), std::max(Truncate(probability * 10), 0), enemy);
}

}  // namespace

std::optional<int> GetFallenItemsList(const EnemyTable::EnemyList& enemy) {
    if (enemy.m_ID >= EnemyDataManager::FirstBoardEnemy) return std::nullopt;
    const auto& drops = enemy.ElementFallenRateDictionary;
    const auto drop = EntryReachedBy(drops, RollOneToHundred(), &std::pair<int, int>::second);
    // A roll that reaches no entry ends at end(), which means no material.
    return drop == drops.end() ? std::nullopt : std::optional(drop->first);
}

std::vector<int> DebugWinKillAllEnemy(const std::map<int, EnemyRows>& allEnemy) {
    std::vector<int> materials;
    for (const auto* enemy : allEnemy | std::views::values | std::views::join) {
        for (const auto& [material, rate] : enemy->ElementFallenRateDictionary) {
            if (RollOneToHundred() < rate) materials.push_back(material);
        }
    }
    return materials;
}

TrainingSpoils RollTrainingSpoils(const EnemyRows& enemies, bool doubled, float coinAndExpPower) {
    TrainingSpoils spoils;
    for (const auto* enemy : enemies) {
        spoils.AllExps += enemy->Exp;
        spoils.AllCoins += enemy->FallenG;
        for (const auto& [item, rate] : enemy->ElementFallenRateDictionary) {
            // The rate itself still wins, so 30 is met by a roll of 30.
            if (RollOneToHundred() <= rate) spoils.GotItemList.push_back(item);
        }
    }
    for (int* sum : {&spoils.AllExps, &spoils.AllCoins})
        *sum = Truncate(static_cast<float>(doubled ? *sum * 2 : *sum) * coinAndExpPower);
    return spoils;
}

EnemyRows SummonPickList(const EnemyTable::EnemyList& summoner) {
    EnemyRows picks;
    for (const auto* summons : EnemyDataManager::Instance->GetSummonListsByIds(summoner.summonIds)) {
        TraceCombat("PICK SUMMONINFO = {}|{}", summons->InGame_MonsterId, summons->OutGame_MonsterId);
        // A row may name two enemies. Each gets the full weight of the row, and -1 stands for
        // none.
        pickEnemy(summons->InGame_MonsterId, summons->probability, picks);
        pickEnemy(summons->OutGame_MonsterId, summons->probability, picks);
    }
    return picks;
}

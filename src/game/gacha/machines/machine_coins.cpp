/*
 * Writes the player's coin balances into the counters and can hide all but the one a machine
 * takes; texts are matched to coins by their index.
 */
#include "game/gacha/machines/machine_coins.h"

#include "engine/objects/type.h"
#include "game/gacha/collection/qav_gacha_machine_system.h"

DESCRIBE(MachineCoins) {
    c.Base<Component>();
    c.Field("CoinCountTexts", &MachineCoins::CoinCountTexts);
}

void MachineCoins::ShowAll() {
    for (size_t coin = 0; coin < CoinCountTexts.size(); ++coin) {
        CoinCountTexts[coin]->SetText(QAVCoinManager::GetDataByEnum_S(static_cast<CoinType>(coin)));
    }
}

void MachineCoins::ShowOnly(GachaType machine) {
    ShowAll();
    const auto taken = static_cast<size_t>(QavGachaMachineSystem::ConvertGachaTypeToCoinType(machine));
    for (size_t coin = 0; coin < CoinCountTexts.size(); ++coin) {
        // The text's parent is the whole counter, so what surrounds the number disappears with it.
        // Hidden counters have been given their new number too.
        CoinCountTexts[coin]->GetObject().Parent()->SetActive(coin == taken);
    }
}

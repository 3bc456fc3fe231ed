// The counters of the three kinds of coin that the shop takes.
#pragma once

#include "engine/draw/text.h"
#include "game/gacha/collection/capsule_odds.h"

class MachineCoins : public Component {
public:
    std::vector<Ref<Text>> CoinCountTexts;  // by `CoinType`; each stands on its counter

    void ShowAll();
    void ShowOnly(GachaType machine);
};

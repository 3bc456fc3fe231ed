// Holds a machine's draw, and the stages of a turn. The screen's routine leads through a turn by itself, so nothing
// leaves the first stage.
#pragma once

#include "game/gacha/collection/qav_gacha_machine_system.h"

enum class GachaState {
    GachaInitialize,
    GachaMenu,
    GachaStartGacha,
    GachaPutCoin,
    GachaTurnHandle,
    GachaShowResult,
    GachaEndGacha,
};

class Gacha : public Component {
public:
    Ref<QavGachaMachineSystem> GachaMachine;

    GachaState State() const { return state; }
    void Enter(GachaState next);

    void OnStart() override { Enter(GachaState::GachaInitialize); }

private:
    GachaState state = GachaState::GachaInitialize;
};

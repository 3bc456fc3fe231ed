// Holds a machine's draw, and the stages of a turn. The screen's routine leads through a turn by itself, so nothing
// leaves the first stage.
#pragma once

#include "game/gacha/collection/qav_gacha_machine_system.h"

class GachaState;

class Gacha : public Component {
public:
    Ref<QavGachaMachineSystem> GachaMachine;

    void OnStart() override;
    void OnFrame() override;

private:
    Ref<GachaState> state;
};

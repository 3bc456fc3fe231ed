// Lays out the slots of a roulette and lets its lights go round until it is stopped. It serves one pick.
#pragma once

#include "engine/objects/object.h"
#include "game/training/roulette/roulette_wheel.h"

class PoolBehaviour;
class RandomPickInfo;

class RandomPickSystem : public Component {
public:
    using PickData = ::PickData;
    using RandomPickParam = ::RandomPickParam;

    float RandomPickInterval = 0.25f;  // seconds from step to step
    Ref<PoolBehaviour> SlotBaseObj;
    std::vector<Ref<Object>> SlotLayoutPosList;

    void SetPickedDataByParam(RandomPickParam param);
    void StartPick();
    void StopPick();  // counts at the end of the running step
    bool IsSpinning() const { return spin.IsRunning(); }
    const std::vector<std::string>& GetPickResult() const { return pickedResult; }

private:
    void SetPickSlotInfo(const PickData& entry, const Ref<Object>& place);
    Routine StartRandomPick();
    void RandomPickPerformantion();
    void SetPickResultAndHighlightPickedSlot();

    RouletteWheel wheel;
    std::vector<Ref<RandomPickInfo>> AllSlots;
    RoutineHandle spin;
    bool isStopPick = false;
    std::vector<std::string> pickedResult;
};

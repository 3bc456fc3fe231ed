/*
 * Turns the entries of a request into slots on the screen and runs the lights over them. The wheel
 * decides which indexes are lit or win, and this component shows that on the slots. Entry, place
 * and slot share one index, so SetPickedDataByParam must come before StartPick.
 */
#include "game/training/roulette/random_pick_system.h"

#include <algorithm>

#include "audio/audio_system.h"
#include "content/cache/pool_behaviour.h"
#include "engine/objects/time.h"
#include "engine/objects/type.h"
#include "game/training/roulette/random_pick_info.h"

DESCRIBE(RandomPickSystem) {
    c.Base<Component>();
    c.Field("RandomPickInterval", &RandomPickSystem::RandomPickInterval);
    c.Field("SlotBaseObj", &RandomPickSystem::SlotBaseObj);
    c.Field("SlotLayoutPosList", &RandomPickSystem::SlotLayoutPosList);
    c.Operation("StartPick", &RandomPickSystem::StartPick);
}

void RandomPickSystem::SetPickedDataByParam(RandomPickParam param) {
    wheel = RouletteWheel(std::move(param), SlotLayoutPosList.size());
    // AllSlots grows by one with each entry, so its size is the index of the next place. The wheel
    // has already cut the entries to the number of places, which keeps that index in range.
    for (const PickData& entry : wheel.Request().PickDatas) SetPickSlotInfo(entry, SlotLayoutPosList[AllSlots.size()]);
}

void RandomPickSystem::SetPickSlotInfo(const PickData& entry, const Ref<Object>& place) {
    const Ref<RandomPickInfo> slot = SlotBaseObj->LoadOrCreate(place).Get<RandomPickInfo>();
    slot->SetText(entry.Text);
    slot->Init(wheel.Request().Mode);
    if (entry.Sprite) slot->SetIcon(entry.Sprite);
    AllSlots.push_back(slot);
}

void RandomPickSystem::StartPick() {
    AudioSystem::SetAroundBgm("QAV_SE_035_2");
    AudioSystem::PlayAroundBgm();
    isStopPick = false;
    spin = StartRoutine(StartRandomPick());
}

void RandomPickSystem::StopPick() {
    AudioSystem::PauseAroundBgm();
    isStopPick = true;
}

Routine RandomPickSystem::StartRandomPick() {
    // At 60 frames a second, 0.25 seconds make 15 frames. The minimum of 1 keeps the loop from
    // spinning without ever waiting.
    const int waitCount = std::max(static_cast<int>(RandomPickInterval * Time::TargetFrameRate()), 1);
    while (!isStopPick) {
        RandomPickPerformantion();
        for (int frame = 0; frame < waitCount; ++frame) co_await NextFrame();
    }
    // Runs after the last step has been waited out, as the loop looks at isStopPick between steps.
    SetPickResultAndHighlightPickedSlot();
}

void RandomPickSystem::RandomPickPerformantion() {
    wheel.Step();
    // Every slot goes back to rest first, because the lights have moved on and the old ones must
    // go out.
    for (const auto& slot : AllSlots) slot->ResetCardIcon();
    for (const size_t lit : wheel.Lit()) AllSlots[lit]->SetHightLightImg();
}

void RandomPickSystem::SetPickResultAndHighlightPickedSlot() {
    for (const auto& slot : AllSlots) slot->ResetCardIcon();
    for (const size_t winner : wheel.Winners()) {
        pickedResult.push_back(wheel.Request().PickDatas[winner].Text);
        AllSlots[winner]->PlayOnSelectAnimation();
    }
}

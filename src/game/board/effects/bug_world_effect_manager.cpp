/*
 * Switches screen-wide effect sets on and off by name. PlayEffect puts the address of a set from
 * allEffects into playingList; pausing, resuming and the playing check look only in that list,
 * while stopping looks in allEffects. OnFixedStep drops the sets that have run out. Since the list
 * points into allEffects, that vector must not grow or be replaced while something plays.
 */
#include "game/board/effects/bug_world_effect_manager.h"

#include <algorithm>

#include "engine/objects/type.h"
#include "engine/services/log.h"

DESCRIBE(BugWorldEffectManager) {
    c.Base<Component>();
    c.Field("allEffects", &BugWorldEffectManager::allEffects);
}

void BugWorldEffectManager::OnStart() {
    Instance = this;
    IScreenEffects::Current = this;
    for (Effects& set : allEffects) set.Init();
}

ScreenEffectSet* BugWorldEffectManager::Find(const std::string& effectName) {
    const auto found = std::ranges::find_if(allEffects, [&](const Effects& set) { return set.IsCalled(effectName); });
    return found == allEffects.end() ? nullptr : &*found;
}

ScreenEffectSet* BugWorldEffectManager::Playing(const std::string& effectName) const {
    const auto found = std::ranges::find_if(playingList, [&](const Effects* set) { return set->IsCalled(effectName); });
    return found == playingList.end() ? nullptr : *found;
}

void BugWorldEffectManager::PlayEffect(const std::string& effectName) {
    Effects* const set = Find(effectName);
    // The second test keeps a set from entering playingList twice, and a repeated call from
    // restarting it.
    if (!set || CheckIsPlaying(effectName)) return;
    Log::Info("{}", effectName);
    playingList.push_back(set);
    set->Play();
    if (set->autoRepeatTime > 0) set->RepeatAfter(set->autoRepeatTime);
}

// The set stays out of playingList, so PauseEffect and ResumeEffect do not reach it on account of
// this call; StopEffect still does.
void BugWorldEffectManager::PlayOnce(const std::string& effectName) {
    Effects* const set = Find(effectName);
    if (!set) return;
    Log::Info("{}", effectName);
    set->PlayOnce("Once", 0);
}

void BugWorldEffectManager::StopEffect(const std::string& effectName) {
    Effects* const set = Find(effectName);
    if (!set) return;
    std::erase(playingList, set);
    set->Stop();
}

void BugWorldEffectManager::StopAllEffect() {
    playingList.clear();
    for (Effects& set : allEffects) set.Stop();
}

void BugWorldEffectManager::PauseEffect(const std::string& effectName) {
    if (Effects* set = Playing(effectName)) set->Pause();
}

void BugWorldEffectManager::ResumeEffect(const std::string& effectName) {
    if (Effects* set = Playing(effectName)) set->Resume();
}

bool BugWorldEffectManager::CheckIsPause(const std::string& effectName) const {
    const Effects* set = Playing(effectName);
    return set && set->IsPaused();
}

void BugWorldEffectManager::ShowFlicker(bool shown) {
    if (Instance) shown ? Instance->PlayEffect(Flicker) : Instance->StopEffect(Flicker);
}

void BugWorldEffectManager::OnFixedStep() {
    // The loop walks a copy, because erasing from playingList would invalidate the iterators of a
    // loop over the list itself.
    for (Effects* set : std::vector(playingList)) {
        if (!set->CheckIsNeedReplay() || !set->autoRemoveFromPlayListWhenStop) continue;
        std::erase(playingList, set);
        set->Stop();
    }
}

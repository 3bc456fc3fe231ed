// Switches the effects that lie over the whole screen: the flicker of the broken world and the filters of stories. A
// set is called by the class of its component: "CRT" or "SceneTransitionUISetter".
#pragma once

#include "game/board/effects/screen_effect_set.h"
#include "native/render/cameras/screen_effects.h"

class BugWorldEffectManager : public Component, public IScreenEffects {
public:
    using Effects = ScreenEffectSet;

    static constexpr const char* Flicker = "CRT";
    static inline Ref<BugWorldEffectManager> Instance;

    std::vector<Effects> allEffects;

    // An unknown name does nothing.
    void PlayEffect(const std::string& effectName) override;  // nor does one that plays already
    void PlayOnce(const std::string& effectName) override;    // which does not count as playing
    void StopEffect(const std::string& effectName) override;
    void StopAllEffect();
    void PauseEffect(const std::string& effectName);
    void ResumeEffect(const std::string& effectName);
    bool CheckIsPlaying(const std::string& effectName) const { return Playing(effectName) != nullptr; }
    bool CheckIsPause(const std::string& effectName) const;

    static void ShowFlicker(bool shown);  // plays or stops it, if there is a manager

    void OnStart() override;
    void OnFixedStep() override;

private:
    Effects* Find(const std::string& effectName);
    Effects* Playing(const std::string& effectName) const;

    std::vector<Effects*> playingList;  // in `allEffects`
};

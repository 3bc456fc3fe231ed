// One effect over the screen: a component, perhaps an animator that drives it, and how both are switched.
#pragma once

#include <optional>

#include "core/util/timer.h"
#include "engine/objects/object.h"

class Animator;

class ScreenEffectSet {
public:
    Ref<Component> TargetComponent;  // without one, nothing here does anything
    Ref<Animator> animator;
    bool startObjectActiveState = true, startComponentActiveState = true;        // when it plays
    bool defaultObjectActiveState = false, defaultComponentActiveState = false;  // when it is stopped
    float autoRepeatTime = 0;                                                    // above 0: it begins anew so often
    bool useRandomRangeRepeatTime = false;
    Vector2 randomRangeRepeatTime{0};
    bool autoContinueWhenEndPlayOnce = false;               // beginning anew switches it on again
    bool autoClearPlayOnceLastSavedAnimationState = false;  // a single play does not remember the state before it
    bool forcePlayZeroStateWhenPlayStart = false;
    bool autoRemoveFromPlayListWhenStop = false;  // where it would begin anew, it ends

    void Init();
    bool IsCalled(const std::string& name) const { return TargetComponent && componentName == name; }

    void Play();
    void PlayOnce(const std::string& animationName, float autoCloseTime);  // 0: as long as its clip
    void Stop();
    void Pause();
    void Resume();
    bool IsPaused() const { return isPaused; }

    void RepeatAfter(float seconds);
    bool CheckIsNeedReplay();  // true when it has ended it or begun it anew

private:
    struct SavedState {
        std::string name;
        float passes;
    };

    void Reset();
    void SetTimer();
    void ChecklastPlayOnceState();
    void SwitchAnimator(bool on) const;

    std::string componentName;
    Timer timer;
    float repeatSpan = 0, leftAtPause = 0;  // seconds
    bool isPlayOnce = false, isPaused = false;
    std::optional<SavedState> lastAnimationState;  // before a single play
    bool lastComponentActiveState = false;         // before the pause
};

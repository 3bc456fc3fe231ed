/*
 * Switches a component, its object and an optional animator between playing, paused and stopped,
 * and begins them anew when a timer runs out. Play() sets the start states and the repeat timer;
 * PlayOnce() goes through Play() and adds a second timer that ends it. Both timers are read in
 * CheckIsNeedReplay(), so an owner has to keep calling that for anything to end or repeat.
 * isPlayOnce and isPaused steer which states are saved and put back.
 */
#include "game/board/effects/screen_effect_set.h"

#include "engine/animation/animator.h"
#include "engine/services/random.h"

DESCRIBE(ScreenEffectSet) {
    using Set = ScreenEffectSet;
    c.Field("TargetComponent", &Set::TargetComponent);
    c.Field("animator", &Set::animator);
    c.Field("startObjectActiveState", &Set::startObjectActiveState);
    c.Field("startComponentActiveState", &Set::startComponentActiveState);
    c.Field("defaultObjectActiveState", &Set::defaultObjectActiveState);
    c.Field("defaultComponentActiveState", &Set::defaultComponentActiveState);
    c.Field("autoRepeatTime", &Set::autoRepeatTime);
    c.Field("useRandomRangeRepeatTime", &Set::useRandomRangeRepeatTime);
    c.Field("randomRangeRepeatTime", &Set::randomRangeRepeatTime);
    c.Field("autoContinueWhenEndPlayOnce", &Set::autoContinueWhenEndPlayOnce);
    c.Field("autoClearPlayOnceLastSavedAnimationState", &Set::autoClearPlayOnceLastSavedAnimationState);
    c.Field("forcePlayZeroStateWhenPlayStart", &Set::forcePlayZeroStateWhenPlayStart);
    c.Field("autoRemoveFromPlayListWhenStop", &Set::autoRemoveFromPlayListWhenStop);
}

namespace {
constexpr const char *repeatTimer = "Repeat", *onceTimer = "Once";
}

// Until this has run the stored name is empty, and IsCalled() finds no real component name.
void ScreenEffectSet::Init() {
    if (TargetComponent) componentName = TargetComponent->ClassName();
}

void ScreenEffectSet::SwitchAnimator(bool on) const {
    if (animator) animator->SetSwitchedOn(on);
}

void ScreenEffectSet::Play() {
    if (!TargetComponent) return;
    isPaused = false;
    TargetComponent->SetSwitchedOn(startComponentActiveState);
    TargetComponent->GetObject().SetActive(startObjectActiveState);
    SwitchAnimator(true);
    // In a single play isPlayOnce is already set here, so the saved state is kept for the next
    // ordinary Play().
    ChecklastPlayOnceState();
    if (forcePlayZeroStateWhenPlayStart && animator) animator->Play(std::string(animator->StateName()));
    SetTimer();
}

void ScreenEffectSet::PlayOnce(const std::string& animationName, float autoCloseTime) {
    if (!TargetComponent) return;
    const bool remembers = !std::exchange(isPlayOnce, true);  // of two in a row, the state before the first
    autoContinueWhenEndPlayOnce = true;
    Play();
    if (animator) {
        // Read after Play() but before the new clip starts. With A running, single plays of B and
        // then C leave A as the saved state.
        if (remembers) lastAnimationState = SavedState{animator->StateName(), animator->Passes()};
        if (autoClearPlayOnceLastSavedAnimationState) lastAnimationState.reset();
        animator->Play(animationName);
        // Asked after the switch to the new clip, so that it is that clip's length. Without an
        // animator 0 stays 0, and no closing timer is set.
        if (autoCloseTime == 0) autoCloseTime = animator->Length();
    }
    if (autoCloseTime > 0) timer.SetTimerWithSeconds(onceTimer, autoCloseTime);
}

void ScreenEffectSet::ChecklastPlayOnceState() {
    // A saved state comes from a branch that had an animator, hence no test for one.
    if (isPlayOnce || !lastAnimationState) return;
    animator->Play(lastAnimationState->name, lastAnimationState->passes);
    lastAnimationState.reset();
}

// The repeat timer is left running, so a repeating set can come back after a single play. While
// paused, the object's active state is left as it is.
void ScreenEffectSet::Stop() {
    if (!TargetComponent) return;
    SwitchAnimator(false);
    TargetComponent->SetSwitchedOn(defaultComponentActiveState);
    isPlayOnce = false;
    if (!isPaused) TargetComponent->GetObject().SetActive(defaultObjectActiveState);
}

void ScreenEffectSet::Pause() {
    // A second pause is ignored; it would overwrite the remembered component state with false.
    if (!TargetComponent || std::exchange(isPaused, true)) return;
    SwitchAnimator(false);
    lastComponentActiveState = TargetComponent->IsSwitchedOn();
    TargetComponent->SetSwitchedOn(false);
    // With a span of 8 seconds and progress 0.25, 6 are left. Resume() makes those 6 the new span,
    // so a further pause counts from there.
    leftAtPause = repeatSpan * (1 - timer.GetTimeProgress(repeatTimer));
}

void ScreenEffectSet::Resume() {
    if (!TargetComponent || !std::exchange(isPaused, false)) return;
    SwitchAnimator(true);
    TargetComponent->SetSwitchedOn(lastComponentActiveState);
    ChecklastPlayOnceState();
    RepeatAfter(leftAtPause);
}

// A random range wins over the fixed time. With neither, no timer is set.
void ScreenEffectSet::SetTimer() {
    if (useRandomRangeRepeatTime) {
        RepeatAfter(Random::Range(randomRangeRepeatTime.x, randomRangeRepeatTime.y));
    } else if (autoRepeatTime > 0) {
        RepeatAfter(autoRepeatTime);
    }
}

void ScreenEffectSet::RepeatAfter(float seconds) {
    repeatSpan = seconds;
    timer.SetTimerWithSeconds(repeatTimer, seconds);
}

void ScreenEffectSet::Reset() {
    if (!animator) return;
    // Play() comes first, because after a Stop() the animator is switched off.
    if (autoContinueWhenEndPlayOnce) Play();
    animator->Restart();
    animator->Step(0);
}

bool ScreenEffectSet::CheckIsNeedReplay() {
    if (!TargetComponent || isPaused) return false;
    if (isPlayOnce && timer.Contains(onceTimer) && timer.IsEndTime(onceTimer)) {
        // Removed so that the end of a single play is reported once.
        timer.RemoveTime(onceTimer);
        Stop();
        return true;
    }
    const bool repeats = autoRepeatTime > 0 || useRandomRangeRepeatTime;
    if (!repeats || !timer.IsEndTime(repeatTimer)) return false;
    // Set here as well as in Play(), which Reset() does not call in every case; an expired timer
    // would fire again at the next call.
    SetTimer();
    Reset();
    return true;
}

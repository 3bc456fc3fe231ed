/*
 * Turns the end of an animation clip into something to wait for. AnimationEx starts a clip and
 * polls its player, while AnimationExtension sits beside a player, notices each frame whether it
 * has stopped, and then tells its listeners and promises once.
 */
#include "ui/motion/animation_ex.h"

#include "core/util/promise_ex.h"
#include "engine/services/log.h"

DESCRIBE(AnimationExtension) {
    c.Base<Component>();
    c.Field("DestroyOnFinish", &AnimationExtension::DestroyOnFinish);
    c.Field("SoundNames", &AnimationExtension::SoundNames);
    c.Field("OnFinished", &AnimationExtension::OnFinished);
    c.Operation("FinishEvent", &AnimationExtension::FinishEvent);
    c.Operation("PlaySound", &AnimationExtension::PlaySound);
    c.Operation("PlaySound0", &AnimationExtension::PlaySound0);
    c.Operation("PlaySound1", &AnimationExtension::PlaySound1);
    c.Operation("PlaySound2", &AnimationExtension::PlaySound2);
    c.Operation("PlaySound3", &AnimationExtension::PlaySound3);
    c.Operation("PlaySound4", &AnimationExtension::PlaySound4);
    c.Operation("PlaySound5", &AnimationExtension::PlaySound5);
}

DESCRIBE(AnimationClipHolder) {
    c.Base<Component>();
    c.Field("Clips", &AnimationClipHolder::Clips);
}

namespace {

Promise<> WhenIdle(const Ref<ClipPlayer>& animation) {
    // A player that has been destroyed counts as idle, so nobody waits for it forever.
    return PromiseEx::WaitUntil([animation] { return !animation || !animation->IsPlaying(); });
}

}  // namespace

Promise<> AnimationEx::PlayAndWait(const Ref<ClipPlayer>& animation, const std::string& name) {
    animation->Play(name);
    return WhenIdle(animation);
}

Promise<> AnimationEx::ReversePlay(const Ref<ClipPlayer>& animation, const std::string& name) {
    animation->PlayBackwards(name);
    return WhenIdle(animation);
}

void AnimationExtension::OnWake() { animation_ = Get<ClipPlayer>(); }

void AnimationExtension::OnFrame() {
    if (!animation_ || animation_->IsPlaying()) return;
    // Told once per end: FinishEvent clears the flag, and Finished sets it again. If a clip's
    // event has already called FinishEvent, this does not repeat it.
    if (playing_) FinishEvent();
    if (DestroyOnFinish) Destroy(&GetObject());
}

Promise<> AnimationExtension::Finished() {
    // Makes the next idle frame count as an end. Asked while nothing plays, the promise therefore
    // resolves in that frame.
    playing_ = true;
    return waiting.emplace_back();
}

void AnimationExtension::FinishEvent() {
    playing_ = false;
    // Listeners added by code go with the promises. Those who are told may wait again.
    const Event<> told = OnFinished;
    // Emptied before anyone is told, so a listener that calls Finished again lands in the new list
    // and waits for the next end.
    const auto finished = std::exchange(waiting, {});
    if (!finished.empty()) OnFinished.RemoveAll();
    told.Raise();
    for (const auto& promise : finished) promise.Resolve();
}

void AnimationExtension::PlaySound(int n) {
    // With two names, 0 and 1 pass and 2 throws.
    if (n >= static_cast<int>(SoundNames.size())) {
        throw std::out_of_range(fmt::format("アニメーション {0} の音番号{1}は範囲外です", GetObject().Name, n));
    }
    Log::Warning("Animation PlaySound");
}

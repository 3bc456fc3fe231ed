/*
 * Plays a chosen state on each activation and, if a list is given, a random state after each
 * animation end. Everything hangs on two inherited events: StartEvent runs Begin, and Begin hooks
 * the random choice to AnimationEndEvent.
 */
#include "ui/motion/simple_animplayer.h"

#include "engine/services/random.h"

DESCRIBE(SimpleAnimplayer) {
    c.Base<SimpleEventBase>();
    c.Field("OnStartPlayAnimationName", &SimpleAnimplayer::OnStartPlayAnimationName);
    c.Field("RanplayList", &SimpleAnimplayer::RanplayList);
    c.Operation("PlayRandomAnimOnEnd", &SimpleAnimplayer::PlayRandomAnimOnEnd);
    c.Operation("PlayAnim", &SimpleAnimplayer::PlayAnim);
    c.Operation("SetBool_True", &SimpleAnimplayer::SetBool_True);
    c.Operation("SetBool_False", &SimpleAnimplayer::SetBool_False);
    c.Operation("DoDestory", &SimpleAnimplayer::DoDestory);
}

void SimpleAnimplayer::OnEnable() { StartEvent.Raise(); }

void SimpleAnimplayer::OnStart() {
    // Added once, here. Later activations reach Begin through OnEnable's raise.
    StartEvent.Add(nullptr, [this] { Begin(); });
    StartEvent.Raise();
}

void SimpleAnimplayer::Begin() {
    if (animator && !OnStartPlayAnimationName.empty()) animator->Play(OnStartPlayAnimationName);
    if (RanplayList.empty()) return;
    // Without this, the third activation would leave three listeners, and one end would start
    // three states.
    AnimationEndEvent.Remove(playNext);  // of the activation before
    playNext = AnimationEndEvent.Add(nullptr, [this] { PlayRandomAnimOnEnd(); });
}

void SimpleAnimplayer::PlayRandomAnimOnEnd() {
    if (!GetObject().IsActive() || RanplayList.empty()) return;
    // Needs a range that leaves out its upper bound: three names allow 0 to 2.
    PlayAnim(RanplayList[static_cast<size_t>(Random::Range(0, static_cast<int>(RanplayList.size())))]);
}

void SimpleAnimplayer::PlayAnim(std::string state) {
    if (animator && animator->IsEnabled()) animator->Play(state);
}

void SimpleAnimplayer::SetBool(const std::string& name, bool value) {
    if (animator && animator->IsEnabled()) animator->SetBool(name, value);
}

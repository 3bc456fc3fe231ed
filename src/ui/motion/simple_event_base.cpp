/*
 * Passes on start, frame, destruction and animation events to listeners set up in the data, and
 * lets such events in turn drive the animator. The animator calls and both animation events do
 * nothing without an animator; the life events are raised regardless.
 */
#include "ui/motion/simple_event_base.h"

#include "engine/objects/optional.h"

DESCRIBE(SimpleEventBase) {
    c.Base<Component>();
    Optional(c, "animator", &SimpleEventBase::animator);
    c.Field("AnimationEvents", &SimpleEventBase::AnimationEvents);
    c.Field("AnimationEndEvent", &SimpleEventBase::AnimationEndEvent);
    c.Field("StartEvent", &SimpleEventBase::StartEvent);
    c.Field("UpdateEvent", &SimpleEventBase::UpdateEvent);
    c.Field("DestoryEvent", &SimpleEventBase::DestoryEvent);
    c.Operation("SetAnimationNameToPlay", &SimpleEventBase::SetAnimationNameToPlay);
    c.Operation("SetAnimationTriggerName", &SimpleEventBase::SetAnimationTriggerName);
    c.Operation("AnimationEnd", &SimpleEventBase::AnimationEnd);
    c.Operation("AnimationEvent", &SimpleEventBase::AnimationEvent);
}

void SimpleEventBase::OnWake() {
    // An authored animator, perhaps on another object, takes precedence.
    if (!animator) animator = Get<Animator>();
}

// An override that does not call this must raise StartEvent itself, as SimpleAnimplayer does.
void SimpleEventBase::OnStart() { StartEvent.Raise(); }
void SimpleEventBase::OnFrame() { UpdateEvent.Raise(); }
void SimpleEventBase::OnDestroy() { DestoryEvent.Raise(); }

void SimpleEventBase::SetAnimationNameToPlay(std::string name) {
    if (animator) animator->Play(name);
}

void SimpleEventBase::SetAnimationTriggerName(std::string name) {
    if (animator) animator->SetTrigger(name);
}

void SimpleEventBase::AnimationEnd() {
    if (animator) AnimationEndEvent.Raise();
}

void SimpleEventBase::AnimationEvent(int index) {
    // The index comes from a clip, so one outside the list is ignored: with two events, 2 does
    // nothing.
    if (animator && index >= 0 && index < static_cast<int>(AnimationEvents.size())) {
        AnimationEvents[static_cast<size_t>(index)].Raise();
    }
}

// Relays the events of an object's life and of its animations to authored actions.
#pragma once

#include "engine/animation/animator.h"
#include "engine/objects/event.h"

class SimpleEventBase : public Component {
public:
    Ref<Animator> animator;  // the object's own when not set
    std::vector<Event<>> AnimationEvents;
    Event<> AnimationEndEvent, StartEvent, UpdateEvent, DestoryEvent;

    virtual void SetAnimationNameToPlay(std::string name);
    virtual void SetAnimationTriggerName(std::string name);

    // Called by clips.
    void AnimationEnd();
    void AnimationEvent(int index);

    void OnWake() override;
    void OnStart() override;
    void OnFrame() override;
    void OnDestroy() override;
};

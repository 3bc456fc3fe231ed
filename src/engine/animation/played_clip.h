// A clip bound to the object on which it plays, and the moment of the frame in which all of them go on.
#pragma once

#include "engine/animation/clip.h"
#include "engine/objects/checked.h"

// An event that a clip has reached. It fires when all clips have shown their poses.
struct PassedEvent {
    Ref<Object> On;
    std::shared_ptr<const Clip> From;
    const ClipEvent* Event;

    void Fire() const;
};

// For the content builder: an error when one of the clip's events would call nothing, or might call several things.
void CheckEvents(const std::shared_ptr<Clip>& clip, const Object& object);

class Material;

// Names are looked up here once; afterwards only addresses are written.
class PlayedClip {
public:
    PlayedClip(std::shared_ptr<const Clip> clip, Object& on, float passes = 0);

    const Clip& Source() const { return *clip; }
    float Passes() const;                                           // 1 at the end; beyond it for loops
    void Advance(float seconds, std::vector<PassedEvent>& events);  // backwards when negative
    void Show(float weight = 1) const;  // between what it found when it was bound and its own pose

private:
    struct Bound {
        Ref<Entity> entity;
        const ClipTrack* track;
        const Field* field;
        void* object;
        std::shared_ptr<void> changed;      // for fields whose change has consequences
        Material& (*material)(Entity& of);  // for values of materials: the component's own one
        std::vector<float*> numbers;
        Vector4 before;
    };
    void Bind(const ClipTrack& track, Object& on);

    std::shared_ptr<const Clip> clip;
    Ref<Object> on;
    std::vector<Bound> bound;
    double time;
    bool begun = false;  // events at the very beginning are passed, too
};

// A component that plays clips.
class Animated : public Component, public IChecked {
public:
    ~Animated() override;
    void OnEnable() override { GoOn(); }

    static void StepAll();
    static void ShowFresh();

protected:
    void GoOn();  // takes part in the frame's step, as long as it is enabled
    virtual bool GoesOnSwitchedOff() const { return false; }

    // Goes on, but changes nothing on the objects yet.
    virtual void Advance(float seconds, std::vector<PassedEvent>& events) = 0;
    virtual void Show() = 0;

    bool fresh = false;  // something new plays, and its first pose was not shown yet
};

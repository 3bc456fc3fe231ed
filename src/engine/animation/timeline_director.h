// Plays an authored sequence: clips on several objects, each at its time, and signals that call operations.
// Directors run side by side, and a signal may pause or start any of them. docs/animation.md shows the form.
#pragma once

#include "engine/animation/played_clip.h"
#include "engine/objects/event.h"

struct TimelineCut {
    float Start = 0;  // seconds
    std::shared_ptr<::Clip> Clip;
};

// Clips on one object, in the order of their times. Each ends where the next begins, at the latest.
struct TimelineTrack {
    std::string Name;
    Ref<Object> Target;  // none: the track is silent
    std::vector<TimelineCut> Cuts;
};

struct TimelineSignal {
    float Time = 0;
    Event<> Do;
};

class TimelineDirector : public Animated {
public:
    std::vector<TimelineTrack> Tracks;
    std::vector<TimelineSignal> Signals;  // in the order of their times
    float Length = 0;                     // seconds; at least up to the last clip's end and the last signal
    float StartTime = 0;                  // where `Play` begins; earlier signals are left out

    void Play();
    void Pause();  // objects stay as they are, and no further signal comes, not even one of the same moment
    void Resume();
    void Stop();
    bool IsPlaying() const { return state == State::Playing; }
    float Duration() const;

    void Bind(size_t track, Ref<Object> target);

    void OnLateStep() override;
    void OnDisable() override { Stop(); }
    void Check() const override;

protected:
    void Advance(float seconds, std::vector<PassedEvent>& events) override;
    void Show() override;

private:
    enum class State { Stopped, Playing, Paused };

    struct Progress {
        size_t nextCut = 0;
        std::shared_ptr<PlayedClip> playing;
    };
    void AdvanceTrack(size_t track, float seconds, std::vector<PassedEvent>& events);

    State state = State::Stopped;
    double time = 0;
    size_t nextSignal = 0;
    std::vector<Progress> progress;                  // by track
    std::vector<std::shared_ptr<PlayedClip>> poses;  // what this frame shows, the later over the earlier
};

/*
 * Plays clips on several objects along one time, and raises signals at set moments. Play sets up a
 * cursor for each track; Advance moves the time, starts the cuts that are due and gathers poses;
 * Show writes these in the order gathered. OnLateStep raises the signals up to the time reached
 * and stops at the end.
 */
#include "engine/animation/timeline_director.h"

#include <algorithm>

DESCRIBE(TimelineCut) {
    c.Field("Start", &TimelineCut::Start);
    c.Field("Clip", &TimelineCut::Clip);
}
DESCRIBE(TimelineTrack) {
    c.Field("Name", &TimelineTrack::Name);
    c.Field("Target", &TimelineTrack::Target);
    c.Field("Cuts", &TimelineTrack::Cuts);
}
DESCRIBE(TimelineSignal) {
    c.Field("Time", &TimelineSignal::Time);
    c.Field("Do", &TimelineSignal::Do);
}
DESCRIBE(TimelineDirector) {
    c.Base<Component>();
    c.Field("Tracks", &TimelineDirector::Tracks);
    c.Field("Signals", &TimelineDirector::Signals);
    c.Field("Length", &TimelineDirector::Length);
    c.Field("StartTime", &TimelineDirector::StartTime);
    c.Operation("Play", &TimelineDirector::Play);
    c.Operation("Pause", &TimelineDirector::Pause);
    c.Operation("Resume", &TimelineDirector::Resume);
    c.Operation("Stop", &TimelineDirector::Stop);
}

void TimelineDirector::Check() const {
    // Duration, Play and OnLateStep rely on this order: they take the last signal, search by
    // halves or stop at the first that is not due.
    if (!std::ranges::is_sorted(Signals, {}, &TimelineSignal::Time)) throw DataError("the signals are out of order");
    for (const TimelineTrack& track : Tracks) {
        if (!std::ranges::is_sorted(track.Cuts, {}, &TimelineCut::Start)) {
            throw DataError("the clips of the track " + track.Name + " are out of order");
        }
        for (const TimelineCut& cut : track.Cuts) {
            if (!cut.Clip) throw DataError("a cut of the track " + track.Name + " has no clip");
            if (track.Target) CheckEvents(cut.Clip, *track.Target);
        }
    }
}

float TimelineDirector::Duration() const {
    float end = Signals.empty() ? Length : std::max(Length, Signals.back().Time);
    for (const TimelineTrack& track : Tracks) {
        // The last cut is enough, as a later one takes the place of those before. Starting at 4
        // with a clip of 2.5 seconds, it ends at 6.5.
        if (!track.Cuts.empty()) end = std::max(end, track.Cuts.back().Start + track.Cuts.back().Clip->Length);
    }
    return end;
}

void TimelineDirector::Play() {
    if (!IsEnabled()) return;
    state = State::Playing;
    time = StartTime;
    // A signal right at StartTime is still to come: from 2, signals at 1, 2 and 3 go on with the
    // second.
    nextSignal = std::ranges::lower_bound(Signals, StartTime, {}, &TimelineSignal::Time) - Signals.begin();
    progress.assign(Tracks.size(), {});
    poses.clear();
    // The cuts begun up to StartTime leave their poses, but the events up to there are dropped.
    std::vector<PassedEvent> passedOver;
    for (size_t track = 0; track < Tracks.size(); ++track) AdvanceTrack(track, 0, passedOver);
    fresh = true;
}

void TimelineDirector::Pause() {
    if (state == State::Playing) state = State::Paused;
}

void TimelineDirector::Resume() {
    if (state == State::Paused) state = State::Playing;
}

void TimelineDirector::Stop() {
    state = State::Stopped;
    progress.clear();
    poses.clear();
}

// While it plays, the new object takes over from the track's next clip on.
void TimelineDirector::Bind(size_t track, Ref<Object> target) { Tracks.at(track).Target = std::move(target); }

void TimelineDirector::Advance(float seconds, std::vector<PassedEvent>& events) {
    if (!IsPlaying()) return;
    time += seconds;
    for (size_t track = 0; track < Tracks.size(); ++track) AdvanceTrack(track, seconds, events);
}

// A clip that a long step passes over still leaves its last pose.
void TimelineDirector::AdvanceTrack(size_t index, float seconds, std::vector<PassedEvent>& events) {
    const TimelineTrack& track = Tracks[index];
    // Play made one entry for each track, so tracks must not be added while it plays.
    auto& [nextCut, playing] = progress[index];
    if (playing) {
        playing->Advance(seconds, events);
        poses.push_back(playing);
    }
    while (nextCut < track.Cuts.size() && track.Cuts[nextCut].Start <= time) {
        const TimelineCut& cut = track.Cuts[nextCut++];
        if (!track.Target) continue;
        playing = std::make_shared<PlayedClip>(cut.Clip, *track.Target);
        playing->Advance(static_cast<float>(time - cut.Start), events);
        poses.push_back(playing);
    }
    // The last pose of a clip that is over waits in poses and is still shown.
    if (playing && !playing->Source().Loop && playing->Passes() >= 1) playing.reset();
}

void TimelineDirector::Show() {
    // Taken out first, because setters may call Play or Stop, which clear the list.
    for (const auto& pose : std::exchange(poses, {})) pose->Show();
}

void TimelineDirector::OnLateStep() {
    // Asked anew each time, and counted on before Raise, because a signal may stop or restart the
    // timeline.
    while (IsPlaying() && nextSignal < Signals.size() && Signals[nextSignal].Time <= time) {
        Signals[nextSignal++].Do.Raise();
    }
    // Stop would throw away poses that are not shown yet, so it waits for them.
    if (IsPlaying() && time >= Duration() && poses.empty()) Stop();
}

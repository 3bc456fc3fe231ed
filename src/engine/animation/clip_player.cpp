/*
 * Plays one clip at a time: Begin picks and binds it, Advance moves its time, and Show writes the
 * pose and lets go of a clip that is over.
 */
#include "engine/animation/clip_player.h"

#include <algorithm>

DESCRIBE(ClipPlayer) {
    c.Base<Component>();
    c.Field("Clips", &ClipPlayer::Clips);
    c.Field("PlayOnWake", &ClipPlayer::PlayOnWake);
    c.Operation("Play", static_cast<void (ClipPlayer::*)(const std::string&)>(&ClipPlayer::Play));
    c.Operation("PlayBackwards", static_cast<void (ClipPlayer::*)(const std::string&)>(&ClipPlayer::PlayBackwards));
    c.Operation("Stop", &ClipPlayer::Stop);
}

void ClipPlayer::OnWake() {
    if (PlayOnWake) Play();
}

void ClipPlayer::OnDisable() { Stop(); }

void ClipPlayer::Play(const std::string& name) { Begin(name, 1); }

void ClipPlayer::PlayBackwards(const std::string& name) { Begin(name, -1); }

void ClipPlayer::Begin(const std::string& name, float direction) {
    const auto found =
        std::ranges::find_if(Clips, [&](const auto& clip) { return clip && (name.empty() || clip->Name == name); });
    // An unknown name leaves running what already plays.
    if (found == Clips.end()) return;
    speed = direction;
    playing = std::make_shared<PlayedClip>(*found, GetObject(), speed > 0 ? 0 : 1);
    fresh = true;
}

void ClipPlayer::Stop() { playing.reset(); }

void ClipPlayer::Check() const {
    for (const auto& clip : Clips) CheckEvents(clip, GetObject());
}

void ClipPlayer::Advance(float seconds, std::vector<PassedEvent>& events) {
    // Backwards, a step of 0 becomes -0, from which PlayedClip still reads the direction.
    if (playing) playing->Advance(seconds * speed, events);
}

void ClipPlayer::Show() {
    // Writing a pose can run setters that begin another clip. The copy keeps this one alive until
    // then, and the comparison below spares the new one.
    const auto shown = playing;
    if (!shown) return;
    shown->Show();
    const bool over = !shown->Source().Loop && (speed > 0 ? shown->Passes() >= 1 : shown->Passes() <= 0);
    if (over && playing == shown) Stop();
}

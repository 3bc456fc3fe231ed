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
    const auto found = std::ranges::find_if(Clips, [&](const auto& clip) { return clip && (name.empty() || clip->Name == name); });
    if (found == Clips.end()) return;
    speed = direction;
    playing.emplace(*found, GetObject(), speed > 0 ? 0 : 1);
    fresh = true;
}

void ClipPlayer::Stop() { playing.reset(); }

void ClipPlayer::Advance(float seconds, std::vector<PassedEvent>& events) {
    if (playing) playing->Advance(seconds * speed, events);
}

void ClipPlayer::Show() {
    if (!playing) return;
    playing->Show();
    const float passes = playing->Passes();
    if (!playing->Source().Loop && (speed > 0 ? passes >= 1 : passes <= 0)) playing.reset();
}

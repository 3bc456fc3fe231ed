#include "engine/sound/audio_source.h"

#include "engine/objects/type.h"
#include "engine/services/log.h"

#include <AL/al.h>
#include <AL/alc.h>
#include <AL/alext.h>

#include <algorithm>
#include <cmath>
#include <numbers>

DESCRIBE(AudioMixer) { c.Base<Asset>(); }

DESCRIBE(AudioSource) {
    c.Base<Component>();
    c.Field("Clip", &AudioSource::clip, &AudioSource::SetClip);
    c.Field("Volume", &AudioSource::volume, &AudioSource::SetVolume);
    c.Field("Pitch", &AudioSource::Pitch);
    c.Field("Pan", &AudioSource::Pan);
    c.Field("Loop", &AudioSource::Loop);
    c.Field("Mute", &AudioSource::Mute);
    c.Field("PlayOnWake", &AudioSource::PlayOnWake);
    c.Field("Output", &AudioSource::Output);
    c.Operation("Play", &AudioSource::Play);
    c.Operation("Pause", &AudioSource::Pause);
    c.Operation("Stop", &AudioSource::Stop);
}

std::vector<AudioSource*> AudioSource::all;

AudioSource::~AudioSource() {
    std::erase(all, this);
    if (source && alcGetCurrentContext()) alDeleteSources(1, &source);
}

void AudioSource::OnEnable() {
    if (PlayOnWake) Play();
}

void AudioSource::OnDisable() { Stop(); }

void AudioSource::SetClip(std::shared_ptr<Sound> sound) {
    if (clip == sound) return;
    Stop();
    if (source) alSourcei(source, AL_BUFFER, 0);
    clip = std::move(sound);
}

void AudioSource::SetVolume(float value) { volume = std::clamp(value, 0.0f, 1.0f); }

void AudioSource::Play() {
    if (!clip || !IsEnabled() || !alcGetCurrentContext()) return;
    if (!source) {
        alGenSources(1, &source);
        if (!source) {
            Log::Warning("{}: too many sounds", GetObject().Name);
            return;
        }
        alSourcei(source, AL_SOURCE_RELATIVE, AL_TRUE);
        all.push_back(this);
    }
    if (State() != AL_PAUSED) {
        alSourceStop(source);
        const float tone = Output ? std::clamp(Output->Pitch, 0.1f, 10.0f) : 1;
        Sound* stretched = tone == 1 ? nullptr : clip->Stretched(tone);
        stretch = stretched ? tone : 1;
        alSourcei(source, AL_BUFFER, static_cast<ALint>((stretched ? *stretched : *clip).Buffer()));
    }
    Apply();
    alSourcePlay(source);
}

void AudioSource::Pause() {
    if (IsPlaying()) alSourcePause(source);
}

void AudioSource::Resume() {
    if (State() == AL_PAUSED) alSourcePlay(source);
}

void AudioSource::Stop() {
    if (source) alSourceStop(source);
}

bool AudioSource::IsPlaying() const { return State() == AL_PLAYING; }

int AudioSource::Position() const {
    ALint position = 0;
    if (source) alGetSourcei(source, AL_SAMPLE_OFFSET, &position);
    return stretch == 1 ? position : static_cast<int>(static_cast<float>(position) / stretch);
}

void AudioSource::SetPosition(int sample) {
    if (source) alSourcei(source, AL_SAMPLE_OFFSET, static_cast<ALint>(sample * double{stretch}));
}

int AudioSource::State() const {
    ALint state = AL_INITIAL;
    if (source) alGetSourcei(source, AL_SOURCE_STATE, &state);
    return state;
}

void AudioSource::Apply() const {
    alSourcef(source, AL_GAIN, Mute ? 0 : volume);
    alSourcef(source, AL_PITCH, std::max(Pitch * stretch, 0.01f));
    alSourcei(source, AL_LOOPING, Loop);
    // In the middle a sound keeps its own two channels.
    const float angle = std::clamp(Pan, -1.0f, 1.0f) * std::numbers::pi_v<float> / 2;
    alSource3f(source, AL_POSITION, std::sin(angle), 0, -std::cos(angle));
    alSourcei(source, AL_SOURCE_SPATIALIZE_SOFT, Pan == 0 ? AL_AUTO_SOFT : AL_TRUE);
}

void AudioSource::ApplyAll() {
    for (const AudioSource* one : all) {
        if (one->IsPlaying()) one->Apply();
    }
}

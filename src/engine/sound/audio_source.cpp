#include "engine/sound/audio_source.h"

#include "engine/objects/time.h"
#include "engine/objects/type.h"
#include "engine/services/log.h"
#include "engine/sound/sound_stream.h"

#include <AL/al.h>
#include <AL/alc.h>
#include <AL/alext.h>

#include <algorithm>
#include <cmath>
#include <numbers>
#include <utility>

DESCRIBE(AudioMixer) { c.Base<Asset>(); }

DESCRIBE(AudioSource) {
    c.Base<Component>();
    c.Field("Clip", &AudioSource::clip, &AudioSource::SetClip);
    c.Field("Volume", &AudioSource::volume, &AudioSource::SetVolume);
    c.Field("Pitch", &AudioSource::Pitch);
    c.Field("Pan", &AudioSource::Pan);
    c.Field("FadeIn", &AudioSource::FadeIn);
    c.Field("Loop", &AudioSource::Loop);
    c.Field("Mute", &AudioSource::Mute);
    c.Field("PlayOnWake", &AudioSource::PlayOnWake);
    c.Field("Output", &AudioSource::Output);
    c.Static("Loudness", &AudioSource::Loudness);
    c.Operation("Play", &AudioSource::Play);
    c.Operation("Pause", &AudioSource::Pause);
    c.Operation("Stop", &AudioSource::Stop);
}

std::vector<AudioSource*> AudioSource::all;

namespace {

// A wave that ends in its middle clicks. What is cut off gives its place to the next sound at once, but the device
// first takes it down to silence. A tune sinks, and then goes on unheard for a moment, for whoever begins the same one.
struct CutOff {
    const AudioSource* owner;
    ALuint source;
    std::shared_ptr<Sound> sound;  // which the device still reads
    std::shared_ptr<SoundStream> stream;
    double since;
    int position;  // then
    float gain;
    float sunk = 0;  // seconds; a long frame counts little, or it would still be cut

    float Gain() const {  // of a tune, by now. One that had hardly begun is gone at once.
        const float secondsToSink = since - stream->beganAt < 0.4 ? 0.01f : 0.3f;
        return sunk < secondsToSink ? gain * std::cos(sunk / secondsToSink * std::numbers::pi_v<float> / 2) : 0;
    }
};
std::vector<CutOff> cutOff;
constexpr double secondsToSilence = 0.05;  // two periods of a usual device
constexpr double tuneStaysInTheEar = 1;

}  // namespace

AudioSource::~AudioSource() { LeaveDevice(); }

void AudioSource::OnEnable() {
    if (PlayOnWake) Play();
}

void AudioSource::OnDisable() { Stop(); }

void AudioSource::SetClip(std::shared_ptr<Sound> sound) {
    if (clip == sound) return;
    Stop();
    clip = std::move(sound);
}

void AudioSource::SetVolume(float value) { volume = std::clamp(value, 0.0f, 1.0f); }

void AudioSource::Play() {
    if (!clip || !IsEnabled() || !alcGetCurrentContext()) return;
    const auto from = std::exchange(pausedAt, std::nullopt);
    LeaveDevice();
    if (GoOnWithTune(from)) return;
    alGenSources(1, &source);
    if (!source) {
        Log::Warning("{}: too many sounds", GetObject().Name);
        return;
    }
    all.push_back(this);
    alSourcei(source, AL_SOURCE_RELATIVE, AL_TRUE);
    const float tone = Output ? std::clamp(Output->Pitch, 0.1f, 10.0f) : 1;
    Sound* stretched = tone == 1 ? nullptr : clip->Stretched(tone);
    stretch = stretched ? tone : 1;
    if (!clip->file.view.empty()) {
        stream = std::make_shared<SoundStream>(clip->file, source, from.value_or(0));
        stream->Feed(Loop);
    } else {
        alSourcei(source, AL_BUFFER, static_cast<ALint>((stretched ? *stretched : *clip).Buffer()));
        if (from) alSourcei(source, AL_SAMPLE_OFFSET, static_cast<ALint>(*from * double{stretch}));
    }
    cameBackAt = from.value_or(0) > 0 ? Time::Real() : -HUGE_VAL;
    Apply();
    alSourcePlay(source);
}

// The tune that another source plays or has just left goes on from this one as if nothing had been. So does its own,
// unless it has a place to come back to, and is no longer heard or was there in another one.
bool AudioSource::GoOnWithTune(std::optional<int> place) {
    if (!Loop) return false;
    const auto isSame = [&](const auto& stream, const Sound& tune) { return stream && tune.Name == clip->Name; };
    const auto playing = std::ranges::find_if(all, [&](auto one) { return isSame(one->stream, *one->clip); });
    if (playing != all.end()) (*playing)->Pause();
    const auto left = std::find_if(cutOff.rbegin(), cutOff.rend(), [&](const CutOff& one) {
        return isSame(one.stream, *one.sound) &&
               (!place || one.owner != this || (*place == one.position && one.Gain() > 0));
    });
    if (left == cutOff.rend()) return false;
    source = left->source;
    stream = left->stream;
    stretch = 1;
    // It swells again from what is left of it.
    cameBackAt = Time::Real() - (left->Gain() < volume ? FadeIn * std::sqrt(left->Gain() / volume) : FadeIn);
    cutOff.erase(std::prev(left.base()));
    all.push_back(this);
    Apply();
    return true;
}

void AudioSource::Pause() {
    if (!IsPlaying()) return;
    pausedAt = Position();
    LeaveDevice();
}

void AudioSource::Resume() {
    if (pausedAt) Play();
}

void AudioSource::Stop() {
    pausedAt.reset();
    LeaveDevice();
}

void AudioSource::LeaveDevice() {
    if (!source) return;
    std::erase(all, this);
    if (IsPlaying()) {
        float gain = 0;
        alGetSourcef(source, AL_GAIN, &gain);
        if (!stream) alSourcef(source, AL_GAIN, 0);
        cutOff.push_back({this, source, clip, stream, Time::Real(), Position(), gain});
    } else if (alcGetCurrentContext()) {
        alDeleteSources(1, &source);
    }
    source = 0;
    stream = nullptr;
}

void AudioSource::EndCutOff() {
    for (CutOff& one : cutOff) {
        one.sunk += std::min(Time::UnscaledDelta(), 0.05f);
        if (one.stream) alSourcef(one.source, AL_GAIN, one.Gain());
    }
    std::erase_if(cutOff, [](const CutOff& one) {
        if (Time::Real() - one.since < (one.stream ? tuneStaysInTheEar : secondsToSilence)) return false;
        alDeleteSources(1, &one.source);
        return true;
    });
}

bool AudioSource::IsPlaying() const {
    ALint state = AL_INITIAL;
    if (source) alGetSourcei(source, AL_SOURCE_STATE, &state);
    return state == AL_PLAYING || (stream && !stream->HasEnded());
}

int AudioSource::Position() const {
    if (pausedAt) return *pausedAt;
    if (stream) return IsPlaying() ? stream->Position() : 0;
    ALint position = 0;
    if (source) alGetSourcei(source, AL_SAMPLE_OFFSET, &position);
    return stretch == 1 ? position : static_cast<int>(static_cast<float>(position) / stretch);
}

void AudioSource::SetPosition(int sample) {
    if (IsPlaying() && !stream) {
        alSourcei(source, AL_SAMPLE_OFFSET, static_cast<ALint>(sample * double{stretch}));
    } else {
        const bool goesOn = IsPlaying();
        pausedAt = sample;
        if (goesOn) Play();
    }
}

void AudioSource::Apply() const {
    const double back = FadeIn > 0 ? std::clamp((Time::Real() - cameBackAt) / FadeIn, 0.0, 1.0) : 1;
    float gain = Mute ? 0 : volume * static_cast<float>(back * back);
    ALint heard = 0;  // samples of its store
    alGetSourcei(source, AL_SAMPLE_OFFSET, &heard);
    if (stream && heard > 0) {  // a tune sinks, however suddenly its volume does
        float former = 0;
        alGetSourcef(source, AL_GAIN, &former);
        gain = std::max(gain, former * std::pow(0.01f, std::min(Time::UnscaledDelta(), 0.05f) / 0.3f));
    }
    alSourcef(source, AL_GAIN, gain);
    alSourcef(source, AL_PITCH, std::max(Pitch * stretch, 0.01f));
    alSourcei(source, AL_LOOPING, Loop && !stream);
    // In the middle a sound keeps its own two channels.
    const float angle = std::clamp(Pan, -1.0f, 1.0f) * std::numbers::pi_v<float> / 2;
    alSource3f(source, AL_POSITION, std::sin(angle), 0, -std::cos(angle));
    alSourcei(source, AL_SOURCE_SPATIALIZE_SOFT, Pan == 0 ? AL_AUTO_SOFT : AL_TRUE);
}

void AudioSource::ApplyAll() {
    alListenerf(AL_GAIN, Loudness);
    for (const AudioSource* one : all) {
        if (one->IsPlaying()) one->Apply();
    }
}

void AudioSource::FeedAll() {
    for (const AudioSource* one : all) {
        if (one->stream) one->stream->Feed(one->Loop);
    }
}

std::vector<Ref<AudioSource>> AudioSource::AllPlaying() {
    std::vector<Ref<AudioSource>> playing;
    for (AudioSource* one : all) {
        if (one->IsPlaying()) playing.push_back(one);
    }
    return playing;
}

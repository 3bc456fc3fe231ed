// A place that one sound at a time comes from.
#pragma once

#include "engine/objects/component.h"
#include "engine/sound/sound.h"

#include <optional>

class SoundStream;

// Sources with a common output.
class AudioMixer : public Asset {
public:
    // Changes the tone of the effects that begin from now on, and not their speed. The inverse of a source's own pitch
    // keeps the tone of what plays faster.
    float Pitch = 1;
};

class AudioSource : public Component {
public:
    static inline float Loudness = 1;  // of all sources together

    bool PlayOnWake = false;  // and again with each activation
    bool Loop = false, Mute = false;
    float Pitch = 1;
    float Pan = 0;     // -1 is left, 1 is right
    float FadeIn = 0;  // seconds in which it comes back when it goes on in its middle
    std::shared_ptr<AudioMixer> Output;

    const std::shared_ptr<Sound>& Clip() const { return clip; }
    void SetClip(std::shared_ptr<Sound> sound);  // another one stops the source
    float Volume() const { return volume; }
    void SetVolume(float value);  // held to 0 to 1

    void Play();  // goes on after a pause, or with the tune that was heard just now; else begins anew
    void Pause();
    void Resume();  // only after a pause
    void Stop();
    bool IsPlaying() const;        // neither paused nor at its end
    int Position() const;          // in samples
    void SetPosition(int sample);  // where it plays, or will go on

    static std::vector<Ref<AudioSource>> AllPlaying();
    static void FeedAll();  // reads on in the tunes that play

    ~AudioSource() override;
    void OnEnable() override;
    void OnDisable() override;

private:
    friend void StepSound();
    friend void Describe(Class<AudioSource>&);

    void Apply() const;  // hands the values on to the device
    bool GoOnWithTune(std::optional<int> place);
    void LeaveDevice();
    static void ApplyAll();
    static void EndCutOff();

    std::shared_ptr<Sound> clip;
    float volume = 1;
    float stretch = 1;            // of what plays: it is this much longer than the clip, and runs this much faster
    std::optional<int> pausedAt;  // sample
    double cameBackAt = 0;        // when it went on in its middle
    unsigned source = 0;          // the device's, while it plays
    std::shared_ptr<SoundStream> stream;  // what plays on it, if that is a tune

    static std::vector<AudioSource*> all;  // those that have one
};
